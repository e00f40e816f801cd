/*
 * Builds a shader program from source and feeds its uniforms. The constructor compiles both
 * shaders behind a common head, links them and assigns the texture units; the setters then find
 * their uniforms through a cache of locations. They write to whatever program is in use, so `use`
 * must come first.
 */
#include "gpu/Program.h"

#include <epoxy/gl.h>

#include <stdexcept>

namespace gpu {
namespace {
void attachShader(GLuint program, GLenum kind, const std::string& source) {
  // OpenGL puts off the deletion of an attached shader until its program goes, so the handle may
  // end with this function, also when it throws.
  Handle shader(glCreateShader(kind), [](GLuint old) { glDeleteShader(old); });
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (!compiled) {
    char log[1000] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    throw std::runtime_error(std::string("shader: ") + log);
  }
  glAttachShader(program, shader);
}
}  // namespace

Program::Program(const std::string& defines, const char* vertexSource, const char* fragmentSource)
    : name_(glCreateProgram(), [](GLuint old) { glDeleteProgram(old); }) {
  // The version must stand before all else, and fragment shaders have no default precision for
  // floats.
  std::string head = "#version 300 es\nprecision highp float;\n" + defines + "\n";
  attachShader(name_, GL_VERTEX_SHADER, head + vertexSource);
  attachShader(name_, GL_FRAGMENT_SHADER, head + fragmentSource);
  glLinkProgram(name_);
  GLint linked = 0;
  glGetProgramiv(name_, GL_LINK_STATUS, &linked);
  if (!linked) {
    char log[1000] = "";
    glGetProgramInfoLog(name_, sizeof log, nullptr, log);
    throw std::runtime_error(std::string("shaders don't link: ") + log);
  }
  use();
  // Stops at the first element without a location: with two samplers in use, units 0 and 1 are set
  // and "textures[2]" ends the loop.
  for (int unit = 0, at; (at = location("textures[" + std::to_string(unit) + "]")) >= 0; unit++) glUniform1i(at, unit);
}

void Program::use() const { glUseProgram(name_); }

int Program::location(std::string_view uniform) const {
  if (auto known = locations_.find(uniform); known != locations_.end()) return known->second;
  std::string name(uniform);
  // A missing uniform is remembered too, as -1, which OpenGL ignores when it is set.
  return locations_[name] = glGetUniformLocation(name_, name.c_str());
}

void Program::set(std::string_view uniform, std::initializer_list<float> vector) const {
  // The length picks the function, so three numbers take `glUniform3fv`. An empty list wraps
  // around to a huge index, and `at` throws for it as for five numbers.
  std::array{glUniform1fv, glUniform2fv, glUniform3fv, glUniform4fv}.at(vector.size() - 1)(location(uniform), 1,
                                                                                           vector.begin());
}

void Program::setVectors(std::string_view uniform, const float* numbers, size_t vec4s) const {
  glUniform4fv(location(uniform), static_cast<GLsizei>(vec4s), numbers);
}

void Program::setMatrix(std::string_view uniform, const float* columns) const {
  glUniformMatrix4fv(location(uniform), 1, GL_FALSE, columns);
}

}  // namespace gpu
