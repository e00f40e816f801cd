#pragma once
#include <span>

#include "gpu/Context.h"

namespace gpu {

enum class Blend { none, over, add };  // of premultiplied colours
enum class Depth { ignore, test, testAndWrite };

struct State {
  Blend blend = Blend::none;
  Depth depth = Depth::ignore;
  bool cullsBackFaces = false;
  const Area* scissor = nullptr;

  void apply() const;
};

// A member of a vertex. Its place in the list is its location in the shader.
struct Attribute {
  enum Kind { floats, byteFractions, bytes, integers } kind;
  int count;
  size_t offset;
};

// A vertex buffer with the indices of its triangles.
class Mesh {
 public:
  Mesh(size_t vertexSize, std::initializer_list<Attribute> attributes);

  void setVertices(std::span<const std::byte> vertices, bool everyFrame = false);
  void setIndices(std::span<const uint32_t> indices);
  void draw(const State& state, size_t firstIndex, size_t count) const;  // with the program and textures in use

 private:
  Handle layout_, vertices_, indices_;
};

}  // namespace gpu
