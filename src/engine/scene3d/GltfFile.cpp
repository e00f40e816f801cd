/*
 * Parses a binary glTF file with tinygltf and turns its accessors and node transforms into
 * checked, plain values. The constructor checks the chunk lengths first, then parses, then walks
 * the scene's nodes to fill `parents`. A read goes from accessor to buffer view to buffer, with
 * each index and range checked on the way, and is charged to one budget before memory is taken for
 * it. Transforms come out mirrored in z, by the helpers at the end.
 */
#include "scene3d/GltfFile.h"

#include <algorithm>
#include <cstring>
#define GLM_ENABLE_EXPERIMENTAL  // which newer versions ask for
#include <glm/gtx/matrix_decompose.hpp>

#include "base/Text.h"
#include "codec/Json.h"

namespace scene3d {
namespace {
// Marks a node that the scene doesn't reach. It differs from -1, which is the parent of a root.
constexpr int notInScene = -2;

// Copies the bytes, since a cast pointer to them might be misaligned for T.
template <class T>
T unaligned(const uint8_t* bytes) {
  T value;
  std::memcpy(&value, bytes, sizeof value);
  return value;
}

// The parser reads past the end of a short binary chunk, and follows JSON to any depth.
void checkChunks(std::span<const uint8_t> file) {
  // The size is tested first, so that the reads at 8 and 12 stay inside the file: a header of 12
  // bytes, then the length and type of the JSON chunk.
  GltfFile::require(file.size() >= 20 && unaligned<uint32_t>(&file[8]) == file.size(), "it is not of its own length");
  size_t jsonSize = unaligned<uint32_t>(&file[12]);
  GltfFile::require(jsonSize <= file.size() - 20, "its JSON is cut short");
  json::parse({reinterpret_cast<const char*>(file.data()) + 20, jsonSize});
  auto rest = file.subspan(20 + jsonSize);
  // Nothing may follow the JSON; if something does, it needs its own 8 bytes of length and type
  // before the length can be compared.
  GltfFile::require(rest.empty() || (rest.size() >= 8 && unaligned<uint32_t>(rest.data()) <= rest.size() - 8),
                    "its data is cut short");
}

template <class T>
void convert(const uint8_t* from, size_t stride, int perElement, bool normalized, std::vector<float>& to) {
  // Normalised integers are divided by their type's maximum: for uint8_t 255 becomes 1 and 51
  // becomes 0.2. Floats ignore the flag.
  float unit = normalized && std::is_integral_v<T> ? 1.f / static_cast<float>(std::numeric_limits<T>::max()) : 1;
  // The size of `to` alone ends the loop, so it must be a multiple of `perElement`, and the caller
  // must have checked that the source reaches that far.
  for (float *next = to.data(), *end = next + to.size(); next < end; from += stride)
    for (int i = 0; i < perElement; i++) *next++ = static_cast<float>(unaligned<T>(from + i * sizeof(T))) * unit;
}

// False for NaN and infinity too, as comparisons with NaN fail.
bool plausible(double number) { return std::abs(number) < 1e12; }

template <int size>
glm::vec<size, float> vectorOf(const std::vector<double>& numbers, size_t first = 0) {
  GltfFile::require(numbers.size() >= first + size && std::ranges::all_of(numbers, plausible), "a node's transform");
  glm::vec<size, float> vector;
  for (int i = 0; i < size; i++) vector[i] = static_cast<float>(numbers[first + i]);
  return vector;
}
}  // namespace

GltfFile::GltfFile(std::span<const uint8_t> file) {
  checkChunks(file);
  tinygltf::TinyGLTF parser;
  parser.SetImageLoader([](auto...) { return true; }, nullptr);  // textures keep their files
  // With these callbacks a model that names an outside file finds none, so nothing is read from
  // disk.
  parser.SetFsCallbacks({.FileExists = [](auto&, auto) { return false; },
                         .ExpandFilePath = [](auto& path, auto) { return path; },
                         .ReadWholeFile = [](auto, auto, auto&, auto) { return false; }});
  std::string error, warning;
  bool parsed = false;
  try {
    parsed = parser.LoadBinaryFromMemory(&model, &error, &warning, file.data(), static_cast<unsigned>(file.size()));
  } catch (const std::exception& thrown) {
    error = thrown.what();
  }
  require(parsed, error.c_str());

  // The default scene is -1 when the file names none, which makes it scene 0. A file without
  // scenes fails in `at`.
  roots = at(model.scenes, std::max(model.defaultScene, 0)).nodes;
  parents.assign(model.nodes.size(), notInScene);
  for (int root : roots) adopt(root, -1, 0);
}

// A node met twice, through a cycle or a second parent, already has its parent set and is refused.
// The depth limit bounds this recursion and the later ones over the same tree.
void GltfFile::adopt(int node, int parent, int depth) {
  require(at(parents, node) == notInScene && depth < 100, "its nodes are no tree");
  parents[node] = parent;
  for (int child : model.nodes[node].children) adopt(child, node, depth + 1);
}

void GltfFile::spend(size_t bytes) {
  constexpr size_t most = 128 << 20;
  // Compared by subtraction, which can't wrap as `spent_` never exceeds `most`; a sum could
  // overflow. Nothing is ever given back.
  require(bytes <= most - spent_, "it is too large");
  spent_ += bytes;
}

std::span<const uint8_t> GltfFile::bytes(int bufferView) {
  auto& view = at(model.bufferViews, bufferView);
  auto& data = at(model.buffers, view.buffer).data;
  // The offset is tested first, or the subtraction could wrap. The result points into `model`, so
  // it lasts only as long as that buffer.
  require(view.byteOffset <= data.size() && view.byteLength <= data.size() - view.byteOffset,
          "a view overruns its buffer");
  return std::span(data).subspan(view.byteOffset, view.byteLength);
}

int GltfFile::width(int accessor) const { return tinygltf::GetNumComponentsInType(at(model.accessors, accessor).type); }

std::vector<float> GltfFile::numbers(int index, int perElement) {
  auto& accessor = at(model.accessors, index);
  int size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
  require(width(index) == perElement && size > 0 && !accessor.sparse.isSparse, "an accessor is of the wrong kind");
  auto data = bytes(accessor.bufferView);
  // A stride of 0 means tightly packed: three floats give an element of 12 bytes and a stride of
  // 12, while a given stride of 32 stays.
  size_t element = size * perElement, stride = std::max(model.bufferViews[accessor.bufferView].byteStride, element);
  // The last element needs no full stride. Three elements of 12 bytes at stride 16 need 44 bytes:
  // (44 - 12) / 16 = 2, just enough, while 43 gives 1. Dividing avoids an overflow with a huge
  // count, and a count of 0 would wrap in `count - 1`.
  require(accessor.count > 0 && accessor.byteOffset <= data.size() && element <= data.size() - accessor.byteOffset &&
              accessor.count - 1 <= (data.size() - accessor.byteOffset - element) / stride,
          "an accessor overruns its view");
  spend(accessor.count * perElement * sizeof(float));

  std::vector<float> result(accessor.count * perElement);
  // The argument's value is unused; it only carries the type to read.
  auto as = [&](auto kind) {
    convert<decltype(kind)>(data.data() + accessor.byteOffset, stride, perElement, accessor.normalized, result);
  };
  switch (accessor.componentType) {
    case TINYGLTF_COMPONENT_TYPE_BYTE:
      as(int8_t());
      break;
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
      as(uint8_t());
      break;
    case TINYGLTF_COMPONENT_TYPE_SHORT:
      as(int16_t());
      break;
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
      as(uint16_t());
      break;
    case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
      as(uint32_t());
      break;
    default:
      // Refuses the remaining component types. Only floats need the check below, as integers are
      // always finite.
      require(accessor.componentType == TINYGLTF_COMPONENT_TYPE_FLOAT, "an accessor is of the wrong kind");
      as(float());
      require(std::ranges::all_of(result, plausible), "a number is not finite");
  }
  return result;
}

Transform GltfFile::transform(int index) const {
  auto& node = at(model.nodes, index);
  Transform local;
  if (auto& m = node.matrix; !m.empty()) {
    // glTF lists matrices column by column, as glm takes them. The matrix is mirrored before it is
    // split, so its parts need no mirroring of their own.
    glm::mat4 matrix(vectorOf<4>(m, 0), vectorOf<4>(m, 4), vectorOf<4>(m, 8), vectorOf<4>(m, 12));
    glm::vec3 skew;
    glm::vec4 perspective;
    glm::decompose(mirrored(matrix), local.scale, local.rotation, local.position, skew, perspective);
  }
  if (!node.translation.empty()) local.position = mirrored(vectorOf<3>(node.translation));
  if (!node.rotation.empty()) local.rotation = mirroredRotation(vectorOf<4>(node.rotation));
  if (!node.scale.empty()) local.scale = vectorOf<3>(node.scale);
  return local;
}

// Mirroring z reverses turns about x and y and keeps those about z: 90° about y becomes -90°.
// Normalising matters for callers that pass a blend of two rotations.
glm::quat mirroredRotation(glm::vec4 q) { return glm::normalize(glm::quat(q.w, -q.x, -q.y, q.z)); }

// Mirrors on both sides, so that points are in the mirrored space before and after: a translation
// of (1, 2, 3) becomes (1, 2, -3), while a scale along z is negated twice and stays.
glm::mat4 mirrored(const glm::mat4& matrix) {
  glm::mat4 mirror(1);
  mirror[2][2] = -1;
  return mirror * matrix * mirror;
}

}  // namespace scene3d
