#pragma once
#include <map>
#include <string>

#include "gpu/Context.h"

namespace gpu {

// Two shaders of GLSL ES 3.00, each with `defines` in front. The array of samplers "textures" reads the units from 0
// on. Throws with the driver's log when they don't compile or link.
class Program {
 public:
  Program(const std::string& defines, const char* vertexSource, const char* fragmentSource);

  void use() const;

  // Of the program in use; a uniform that it lacks is ignored.
  void set(std::string_view uniform, std::initializer_list<float> vector) const;  // of 1 to 4 numbers
  void setVectors(std::string_view uniform, const float* numbers, size_t vec4s) const;
  void setMatrix(std::string_view uniform, const float* columns) const;

 private:
  int location(std::string_view uniform) const;

  Handle name_;
  mutable std::map<std::string, int, std::less<>> locations_;
};

}  // namespace gpu
