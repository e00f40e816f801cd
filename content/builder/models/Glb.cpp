/*
 * Turns a Model into a binary glTF file. The constructor of GlbWriter does the work: it fills
 * named JSON lists and one binary buffer, and file() then joins the two behind a header. Items
 * refer to each other by their index in a list, so materials and nodes are added in the order of
 * the model and keep its numbers. Numeric data goes from addAccessor to addView and so into the
 * buffer, whose length is recorded last, when nothing more is appended.
 */
#include <algorithm>
#include <glm/gtc/type_precision.hpp>

#include "builder/models/Model.h"
#include "codec/Json.h"

namespace models {
namespace {

// The values of both enums are the OpenGL codes that glTF uses, so they go into the file as they
// are.
enum Component { unsignedByte = 5121, unsignedShort = 5123, real = 5126 };
enum Sampling {
  linear = 9729,
  // Takes one texel of one mip level, while nearestMip blends the texels within one level and
  // trilinear blends between two levels as well.
  nearestTexel = 9984,
  nearestMip = 9985,
  trilinear = 9987,
  repeat = 10497,
  clamp = 33071
};

Value listOf(vec3 v) { return Value::list({v.x, v.y, v.z}); }
// glTF stores w last, whereas the constructor of glm's quat takes it first.
vec4 xyzw(quat q) { return {q.x, q.y, q.z, q.w}; }

class GlbWriter {
 public:
  // Keeps a reference, so the model must outlive the writer.
  explicit GlbWriter(const Model& model) : model_(model) {
    for (const Material& material : model.materials) addMaterial(material);
    for (int i = 0; i < int(model.nodes.size()); ++i) addNode(i);
    if (!model.frames.empty()) addAnimation();
    // The scene lists the nodes without a parent, which are those whose parent is -1.
    add("scenes", Value::map({{"nodes", childrenOf(-1)}}));
    add("buffers", Value::map({{"byteLength", int(buffer_.size())}}));
  }

  Bytes file() const {
    auto root = make<Map>();
    (*root)["asset"] = Value::map({{"version", "2.0"}});
    (*root)["scene"] = 0;
    for (auto& [name, list] : lists_) (*root)[name] = make<List>(list);
    std::string text = json::write(root);
    // Chunks must have a length divisible by four, and JSON is padded with spaces: 101 bytes
    // become 104. The buffer needs no padding here, as addView keeps it aligned.
    text.resize((text.size() + 3) / 4 * 4, ' ');
    Bytes bytes;
    auto write = [&](size_t number) {
      // Writes 32 bits with the lowest byte first, as the format demands on any machine.
      for (int shift = 0; shift < 32; shift += 8) bytes.push_back(uint8_t(number >> shift));
    };
    auto writeAll = [&](const auto& part) { std::copy(part.begin(), part.end(), std::back_inserter(bytes)); };
    using namespace std::literals;
    // 28 bytes are the file header of 12 and two chunk headers of 8. With 100 bytes of JSON and a
    // buffer of 40 the total is 168.
    writeAll("glTF"sv), write(2), write(28 + text.size() + buffer_.size());
    write(text.size()), writeAll("JSON"sv), writeAll(text);
    // The sv literal keeps the zero byte, which belongs to the four-byte chunk type.
    write(buffer_.size()), writeAll("BIN\0"sv), writeAll(buffer_);
    return bytes;
  }

 private:
  // Returns the index of the new item in its list, by which other items refer to it.
  int add(const char* list, Value item) {
    lists_[list].push_back(std::move(item));
    return int(lists_[list].size()) - 1;
  }

  template <class T>
  int addView(const std::vector<T>& items) {
    // Both are taken before the padding below: the offset is where the items start, and the length
    // counts only their own bytes.
    const int offset = int(buffer_.size()), length = int(items.size() * sizeof(T));
    const auto* bytes = reinterpret_cast<const uint8_t*>(items.data());
    buffer_.insert(buffer_.end(), bytes, bytes + length);
    // Pads so that the next view starts at a multiple of four. Three 16-bit indices take 6 bytes,
    // and the next view begins 8 after their start.
    buffer_.resize((buffer_.size() + 3) / 4 * 4);
    return add("bufferViews", Value::map({{"buffer", 0}, {"byteOffset", offset}, {"byteLength", length}}));
  }

  // An accessor of what `take` makes of each item.
  int addAccessor(const auto& items, auto take, const char* type, Component component = real, Map more = {}) {
    // The element type is whatever `take` returns, and it must match `type` and `component`, which
    // are written unchecked. The items[0] is not evaluated, so empty lists do no harm here.
    std::vector<std::decay_t<decltype(std::invoke(take, items[0]))>> values;
    for (auto& item : items) values.push_back(std::invoke(take, item));
    more["bufferView"] = addView(values);
    more["componentType"] = int(component);
    more["count"] = int(values.size());
    more["type"] = type;
    return add("accessors", make<Map>(more));
  }

  Value childrenOf(int parent) const {
    auto children = make<List>();
    for (int i = 0; i < int(model_.nodes.size()); ++i)
      if (model_.nodes[i].parent == parent) children->push_back(i);
    return children;
  }

  void addMaterial(const Material& material) {
    // glTF reads a missing metallicFactor as 1, fully metallic, so the 0 has to be written out.
    auto surface = make<Map>();
    (*surface)["metallicFactor"] = 0;
    if (material.picture) {
      // `trilinear` wins over `coarse` if both are set.
      const int wrap = material.repeats ? repeat : clamp, filter = material.trilinear ? trilinear
                                                                   : material.coarse  ? nearestTexel
                                                                                      : nearestMip;
      const int view = addView(picture::encodePng(render(*material.picture)));
      const int image = add("images", Value::map({{"bufferView", view}, {"mimeType", "image/png"}}));
      const int sampler =
          add("samplers",
              Value::map({{"magFilter", int(linear)}, {"minFilter", filter}, {"wrapS", wrap}, {"wrapT", wrap}}));
      const int texture = add("textures", Value::map({{"source", image}, {"sampler", sampler}}));
      (*surface)["baseColorTexture"] = Value::map({{"index", texture}});
    }
    // Every material adds exactly one entry, with or without a picture, so that Mesh::material
    // stays a valid index. What glTF has no field for goes into the extras.
    add("materials", Value::map({{"name", material.name},
                                 {"pbrMetallicRoughness", surface},
                                 {"alphaMode", material.blended ? "BLEND" : "OPAQUE"},
                                 {"doubleSided", material.twoSided},
                                 {"extras", Value::map({{"shaded", material.shaded}, {"order", material.order}})}}));
  }

  Value primitive(const Mesh& mesh, bool skinned) {
    const auto& vertices = mesh.vertices;
    // glTF requires the bounds of the positions. A mesh without vertices makes at() throw.
    vec3 low = vertices.at(0).position, high = low;
    for (const Vertex& vertex : vertices) low = min(low, vertex.position), high = max(high, vertex.position);
    // Adding .5 rounds instead of cutting off: .5 becomes 128, and 1 becomes 255.5, which is cut
    // to 255.
    auto color = [](const Vertex& v) { return glm::u8vec4(glm::clamp(v.color, 0.f, 1.f) * 255.f + .5f); };
    // Bones are stored as bytes, so their numbers must stay below 256. A second bone without a
    // share is written as 0.
    auto joints = [](const Vertex& v) { return glm::u8vec4(v.bone, v.otherShare > 0 ? v.otherBone : 0, 0, 0); };
    auto weights = [](const Vertex& v) { return vec4(1 - v.otherShare, v.otherShare, 0, 0); };
    Map attributes;
    attributes["POSITION"] = addAccessor(vertices, &Vertex::position, "VEC3", real,
                                         {.members = {{"min", listOf(low)}, {"max", listOf(high)}}});
    attributes["COLOR_0"] = addAccessor(vertices, color, "VEC4", unsignedByte, {.members = {{"normalized", true}}});
    const int uv = addAccessor(vertices, &Vertex::uv, "VEC2");
    attributes["TEXCOORD_0"] = uv;
    // Unshaded meshes go without normals, which saves their space in the buffer.
    if (model_.materials[mesh.material].shaded) attributes["NORMAL"] = addAccessor(vertices, &Vertex::normal, "VEC3");
    if (skinned) {
      attributes["TEXCOORD_1"] = uv;  // skin and kit are drawn to one plan
      attributes["JOINTS_0"] = addAccessor(vertices, joints, "VEC4", unsignedByte);
      attributes["WEIGHTS_0"] = addAccessor(vertices, weights, "VEC4");
    }
    return Value::map({{"attributes", make<Map>(attributes)},
                       {"indices", addAccessor(mesh.indices, std::identity(), "SCALAR", unsignedShort)},
                       {"material", mesh.material}});
  }

  int addSkin() {
    auto joints = make<List>();
    // Bone 0 is node 1, because node 0 is the parent space of the bones. Three bones give the
    // joints 1, 2 and 3.
    for (int bone = 0; bone < int(model_.bind.size()); ++bone) joints->push_back(bone + 1);
    // The matrix takes over rotation and position only, so a bone's bind transform must have a
    // scale of 1.
    auto inverse = [](const Transform& bone) {
      mat4 matrix = glm::mat4_cast(bone.inverse().rotation);
      matrix[3] = vec4(bone.inverse().position, 1);
      return matrix;
    };
    return add("skins",
               Value::map({{"joints", joints}, {"inverseBindMatrices", addAccessor(model_.bind, inverse, "MAT4")}}));
  }

  void addNode(int index) {
    const Node& node = model_.nodes[index];
    const quat rotation = node.transform.rotation;
    Map made;
    made["name"] = node.name;
    made["translation"] = listOf(node.transform.position);
    made["rotation"] = Value::list({rotation.x, rotation.y, rotation.z, rotation.w});
    made["scale"] = listOf(vec3(node.transform.scale));
    // glTF forbids empty arrays, so `children` is left out when there are none. The same goes for
    // a mesh without primitives below.
    if (const Value children = childrenOf(index); children.size()) made["children"] = children;
    auto primitives = make<List>();
    for (const Mesh& mesh : node.meshes) primitives->push_back(primitive(mesh, node.skinned));
    if (!primitives->empty())
      made["mesh"] = add("meshes", Value::map({{"name", node.name}, {"primitives", primitives}}));
    // All skinned nodes share one skin, made when the first of them is met.
    if (node.skinned && skin_ < 0) skin_ = addSkin();
    if (node.skinned) made["skin"] = skin_;
    if (node.camera) {
      // The angle is in radians, 45 degrees. Without a zfar the projection reaches to infinity.
      const Value lens = Value::map({{"yfov", M_PI / 4}, {"znear", 4.0}});
      made["camera"] = add("cameras", Value::map({{"type", "perspective"}, {"perspective", lens}}));
    }
    add("nodes", make<Map>(made));
  }

  void addAnimation() {
    const auto& frames = model_.frames;
    // The time follows from where the pose lies in the array, so it must be passed by reference,
    // never as a copy. Frame 45 is at 1.5 seconds.
    auto timeOf = [&](const Pose& frame) { return float(&frame - frames.data()) / 30; };
    // All channels share this one list of times.
    const int times =
        addAccessor(frames, timeOf, "SCALAR", real,
                    {.members = {{"min", Value::list({0.0})}, {"max", Value::list({timeOf(frames.back())})}}});
    auto samplers = make<List>(), channels = make<List>();
    for (int bone = 0; bone < int(model_.bind.size()); ++bone) {
      auto addChannel = [&](const char* path, int values) {
        const Value target = Value::map({{"node", bone + 1}, {"path", path}});
        // The channel goes in before its sampler, so the current size is the index that the
        // sampler is about to get.
        channels->push_back(Value::map({{"sampler", int(samplers->size())}, {"target", target}}));
        samplers->push_back(Value::map({{"input", times}, {"output", values}}));
      };
      addChannel("rotation", addAccessor(
                                 frames, [&](const Pose& pose) { return xyzw(pose[bone].rotation); }, "VEC4"));
      // A bone that keeps the position of its node in every frame needs no translation channel,
      // since the node's own value holds then. The comparison is exact.
      if (std::ranges::any_of(frames, [&](const Pose& pose) {
            return pose[bone].position != model_.nodes[bone + 1].transform.position;
          }))
        addChannel("translation", addAccessor(
                                      frames, [&](const Pose& pose) { return pose[bone].position; }, "VEC3"));
    }
    add("animations", Value::map({{"samplers", samplers}, {"channels", channels}}));
  }

  const Model& model_;
  std::map<std::string, List> lists_;
  Bytes buffer_;
  int skin_ = -1;
};

}  // namespace

// The writer lives only during this call, so the model need not last any longer.
Bytes glb(const Model& model) { return GlbWriter(model).file(); }

}  // namespace models
