/*
 * Draws indexed triangles on the target in use. The constructor records the vertex layout once in
 * a vertex array, the setters fill the two buffers, and `draw` then needs only that array and a
 * `State`. Program and textures must be chosen before drawing.
 */
#include "gpu/Mesh.h"

#include <epoxy/gl.h>

namespace gpu {
namespace {
void enable(GLenum what, bool on) { (on ? glEnable : glDisable)(what); }

Handle newBuffer() {
  GLuint name = 0;
  glGenBuffers(1, &name);
  return {name, [](GLuint old) { glDeleteBuffers(1, &old); }};
}

Handle newVertexArray() {
  GLuint name = 0;
  glGenVertexArrays(1, &name);
  return {name, [](GLuint old) { glDeleteVertexArrays(1, &old); }};
}
}  // namespace

void State::apply() const {
  enable(GL_BLEND, blend != Blend::none);
  // Colours already contain their alpha, so the source counts in full. Red 0.5 with alpha 0.5 on
  // red 0.4 gives 0.5 + 0.4 × 0.5 = 0.7 for `over` and 0.9 for `add`.
  glBlendFuncSeparate(GL_ONE, blend == Blend::add ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  enable(GL_DEPTH_TEST, depth != Depth::ignore);
  glDepthFunc(GL_LEQUAL);
  glDepthMask(depth == Depth::testAndWrite);
  enable(GL_CULL_FACE, cullsBackFaces);
  enable(GL_SCISSOR_TEST, scissor);
  if (scissor) glScissor(scissor->x, scissor->y, scissor->width, scissor->height);
}

Mesh::Mesh(size_t vertexSize, std::initializer_list<Attribute> attributes)
    : layout_(newVertexArray()), vertices_(newBuffer()), indices_(newBuffer()) {
  glBindVertexArray(layout_);
  // The attribute pointers below remember the buffer bound here, and the vertex array remembers
  // the index buffer, so both must be bound before the loop.
  glBindBuffer(GL_ARRAY_BUFFER, vertices_);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices_);
  const auto stride = static_cast<GLsizei>(vertexSize);
  GLuint location = 0;
  for (auto [kind, count, offset] : attributes) {
    auto start = reinterpret_cast<const void*>(offset);
    // Byte fractions reach the shader as floats from 0 to 1; the other branch keeps whole numbers,
    // for integer inputs.
    if (kind == Attribute::floats || kind == Attribute::byteFractions)
      glVertexAttribPointer(location, count, kind == Attribute::floats ? GL_FLOAT : GL_UNSIGNED_BYTE,
                            kind == Attribute::byteFractions, stride, start);
    else
      glVertexAttribIPointer(location, count, kind == Attribute::bytes ? GL_UNSIGNED_BYTE : GL_UNSIGNED_INT, stride,
                             start);
    glEnableVertexAttribArray(location++);
  }
}

void Mesh::setVertices(std::span<const std::byte> vertices, bool everyFrame) {
  glBindBuffer(GL_ARRAY_BUFFER, vertices_);
  glBufferData(GL_ARRAY_BUFFER, vertices.size(), vertices.data(), everyFrame ? GL_STREAM_DRAW : GL_STATIC_DRAW);
}

void Mesh::setIndices(std::span<const uint32_t> indices) {
  // The index buffer's binding belongs to the vertex array. Without this line the data would go to
  // the mesh bound last.
  glBindVertexArray(layout_);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size_bytes(), indices.data(), GL_STATIC_DRAW);
}

void Mesh::draw(const State& state, size_t firstIndex, size_t count) const {
  state.apply();
  glBindVertexArray(layout_);
  glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(count), GL_UNSIGNED_INT,
                 reinterpret_cast<const void*>(firstIndex * sizeof(uint32_t)));
}

}  // namespace gpu
