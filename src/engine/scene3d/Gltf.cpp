/*
 * Translates a parsed glTF file into a tree of nodes with geometry, materials and textures.
 * `GltfFile` gives checked access to the data and `GltfRig` tells which nodes are bones; the
 * reader walks the nodes from the roots, leaves the bones out of the tree and makes a `Model` of
 * each skinned mesh. Materials and textures are made when first used and then shared. Rigid nodes
 * under a bone are noted on the way and attached at the end, once a model is sure to have been
 * made.
 */
#include "scene3d/Gltf.h"

#include <algorithm>
#include <numeric>

#include "scene3d/GltfRig.h"
#include "scene3d/Model.h"

namespace scene3d {
namespace {

glm::vec4 premultiplied(glm::vec4 color) {
  // Clamped first, so that no colour exceeds its alpha: (1, 0.5, 0, 0.5) becomes (0.5, 0.25, 0,
  // 0.5).
  color = glm::clamp(color, 0.f, 1.f);
  return {glm::vec3(color) * color.a, color.a};
}

class GltfReader {
 public:
  // `rig_` reads from `file_`, so `file_` must stay declared before it.
  explicit GltfReader(std::span<const uint8_t> bytes) : file_(bytes), rig_(file_) {}

  Ref<Node> read() {
    auto top = make<Node>();
    // Without a node for the armature, a model made only of bones hangs from the top.
    if (rig_.armature < 0) armature_ = top;
    for (int root : file_.roots) addNode(root, *top);
    // No skinned mesh turned up in the walk, so the skeleton gets a model without surfaces to play
    // its animations.
    if (rig_.skeleton && !model_) armature_->add(model_ = make<Model>(rig_.skeleton, rig_.timeline));
    for (auto& [node, bone] : carried_) model_->attach(node, rig_.skeleton->names[bone]);
    return top;
  }

 private:
  void addNode(int index, Node& parent) {
    auto& source = file_.model.nodes[index];
    // A bone lives on in the skeleton and gets no node; its children move up to the nearest parent
    // that has one.
    if (rig_.boneOfNode[index] >= 0) {
      for (int child : source.children) addNode(child, parent);
      return;
    }
    bool skinned = source.mesh >= 0 && source.skin >= 0;
    file_.require(!skinned || (source.skin == 0 && !rig_.boneOfJoint.empty()), "it has no such skin");
    Ref<Node> node = skinned ? model_ = make<Model>(rig_.skeleton, rig_.timeline) : make<Node>();
    node->name = source.name;
    if (source.mesh >= 0)
      for (auto& primitive : file_.at(file_.model.meshes, source.mesh).primitives)
        node->surfaces.push_back({geometry(primitive, skinned), material(primitive.material)});

    // The bones alone place a skinned mesh, so it stands where they do.
    if (!skinned || index == rig_.armature) static_cast<Transform&>(*node) = file_.transform(index);
    parent.add(node);
    if (index == rig_.armature) armature_ = node;
    // Only the direct child of a bone is noted, as what lies deeper follows its own parent. A
    // skinned mesh is left out because its bones already move it.
    if (int above = file_.parents[index]; !skinned && above >= 0 && rig_.boneOfNode[above] >= 0)
      carried_.emplace_back(node, rig_.boneOfNode[above]);
    for (int child : source.children) addNode(child, *node);
  }

  Ref<Geometry> geometry(const tinygltf::Primitive& primitive, bool skinned) {
    file_.require(primitive.mode == TINYGLTF_MODE_TRIANGLES, "a surface is not of triangles");
    auto position = primitive.attributes.find("POSITION");
    file_.require(position != primitive.attributes.end(), "a surface has no positions");
    // The positions set the number of vertices, and every other attribute must match it.
    size_t count = file_.numbers(position->second, 3).size() / 3;
    // Accounted for before the vertices are allocated; keep this order.
    file_.spend(count * sizeof(Vertex) + 1024);
    auto made = make<Geometry>();
    made->vertices.resize(count);

    auto read = [&](const char* name, int width, auto set) {
      auto found = primitive.attributes.find(name);
      if (found == primitive.attributes.end()) return;
      if (width == 4 && file_.width(found->second) == 3) width = 3;  // colours may come without alpha
      std::vector<float> numbers = file_.numbers(found->second, width);
      file_.require(numbers.size() == count * width, "attributes differ in length");
      for (size_t i = 0; i < count; i++) {
        // Starts as all ones, so a colour that comes without alpha is opaque.
        glm::vec4 value{1};
        std::copy_n(&numbers[i * width], width, &value.x);
        set(made->vertices[i], value);
      }
    };
    read("POSITION", 3, [&](Vertex& to, glm::vec3 value) { made->bounds.include(to.position = mirrored(value)); });
    read("NORMAL", 3, [](Vertex& to, glm::vec3 value) { to.normal = mirrored(value); });
    read("TEXCOORD_0", 2, [](Vertex& to, glm::vec2 value) { to.uv[0] = value; });
    read("TEXCOORD_1", 2, [](Vertex& to, glm::vec2 value) { to.uv[1] = value; });
    // The half rounds to the nearest step: 0.25 gives 64.25 and is kept as 64.
    read("COLOR_0", 4, [](Vertex& to, glm::vec4 value) { to.color = premultiplied(value) * 255.f + .5f; });
    if (skinned) {
      read("JOINTS_0", 4, [&](Vertex& to, glm::vec4 joints) {
        // The clamp keeps huge numbers within the range of an int, and `at` then checks the index
        // against the joints of the skin.
        for (int i = 0; i < 4; i++) to.bones[i] = file_.at(rig_.boneOfJoint, int(std::clamp(joints[i], -1.f, 1e6f)));
      });
      // Must follow the joints, since it reorders them together with their weights.
      read("WEIGHTS_0", 4, setWeights);
    }
    made->indices = indices(primitive.indices, count);
    return made;
  }

  // Sorts the four influences by weight, the strongest first, and stores them as bytes that add up
  // to exactly 255. Weights 1, 5, 2, 0 for bones 10, 11, 12, 13 become 161, 63, 31, 0 for bones
  // 11, 12, 10, 13.
  static void setWeights(Vertex& vertex, glm::vec4 weights) {
    weights = glm::max(weights, 0.f);
    float sum = weights.x + weights.y + weights.z + weights.w;
    // Without any weight there is nothing to divide by, and the vertex keeps the weights it had.
    if (sum < 1e-6f) return;
    int order[] = {0, 1, 2, 3};
    std::ranges::sort(order, std::greater(), [&](int i) { return weights[i]; });
    glm::u8vec4 bones = vertex.bones;
    for (int i = 0; i < 4; i++) {
      vertex.bones[i] = bones[order[i]];
      vertex.weights[i] = static_cast<uint8_t>(weights[order[i]] / sum * 255);
    }
    // The other three were rounded down, so the strongest takes what is left: 255 - 63 - 31 = 161
    // rather than 159.
    vertex.weights.x = 255 - vertex.weights.y - vertex.weights.z - vertex.weights.w;
  }

  std::vector<uint32_t> indices(int accessor, size_t vertices) {
    // Without an accessor the vertices are used in their own order, as 0, 1, 2 and so on;
    // otherwise the list starts empty.
    std::vector<uint32_t> list(accessor < 0 ? vertices : 0);
    std::iota(list.begin(), list.end(), 0);
    if (accessor >= 0)
      for (float index : file_.numbers(accessor, 1)) {
        file_.require(index >= 0 && index < static_cast<float>(vertices), "a triangle has no such vertex");
        list.push_back(static_cast<uint32_t>(index));
      }
    file_.require(list.size() % 3 == 0, "a triangle lacks a corner");
    return list;
  }

  Ref<Material> material(int index) {
    // A reference into a map stays valid while others are added, so filling `made` also fills the
    // cache. Index -1 holds the plain material shared by surfaces that name none.
    Ref<Material>& made = materials_[index];
    if (made) return made;
    made = make<Material>();
    if (index < 0) return made;
    auto& source = file_.at(file_.model.materials, index);
    auto& base = source.pbrMetallicRoughness;
    auto flag = [&](const char* name) {  // Blender writes 1 for true
      if (!source.extras.Has(name)) return false;
      const tinygltf::Value& value = source.extras.Get(name);
      return value.IsNumber() ? value.GetNumberAsDouble() != 0 : value.Get<bool>();
    };
    made->name = source.name;
    // Whatever isn't opaque is blended, "MASK" included.
    made->blended = source.alphaMode != "OPAQUE";
    made->twoSided = source.doubleSided;
    made->shaded = flag("shaded");
    made->additive = flag("additive");
    if (source.extras.Has("order"))
      made->order = static_cast<int>(std::clamp(source.extras.Get("order").GetNumberAsDouble(), -1e6, 1e6));
    glm::vec4 color;
    for (int i = 0; i < 4; i++) color[i] = static_cast<float>(std::clamp(file_.at(base.baseColorFactor, i), 0., 1.));
    made->color = premultiplied(color);
    // The second set of texture coordinates is taken for 1, the first for any other number.
    if (auto& picture = base.baseColorTexture; picture.index >= 0)
      made->layers.push_back({.texture = texture(picture.index), .uvSet = picture.texCoord == 1});
    return made;
  }

  Ref<Texture> texture(int index) {
    Ref<Texture>& made = textures_[index];
    if (made) return made;
    auto& source = file_.at(file_.model.textures, index);
    auto sampler = source.sampler < 0 ? tinygltf::Sampler() : file_.at(file_.model.samplers, source.sampler);
    // The picture is copied as it stands in the file, still encoded.
    auto bytes = file_.bytes(file_.at(file_.model.images, source.source).bufferView);
    file_.spend(bytes.size());
    made = make<Texture>(Texture{.file = Bytes(bytes.begin(), bytes.end())});
    // One flag serves both directions, so repeating in either one is enough.
    made->repeats = sampler.wrapS == TINYGLTF_TEXTURE_WRAP_REPEAT || sampler.wrapT == TINYGLTF_TEXTURE_WRAP_REPEAT;
    // Filters not named here, or none at all, leave the default of `Texture`.
    if (sampler.minFilter == TINYGLTF_TEXTURE_FILTER_LINEAR_MIPMAP_LINEAR) made->mipmaps = Texture::Mipmaps::smooth;
    if (sampler.minFilter == TINYGLTF_TEXTURE_FILTER_NEAREST_MIPMAP_NEAREST) made->mipmaps = Texture::Mipmaps::coarse;
    if (sampler.minFilter == TINYGLTF_TEXTURE_FILTER_LINEAR || sampler.minFilter == TINYGLTF_TEXTURE_FILTER_NEAREST)
      made->mipmaps = Texture::Mipmaps::none;
    return made;
  }

  GltfFile file_;
  GltfRig rig_;
  Ref<Node> armature_;
  Ref<Model> model_;
  std::vector<std::pair<Ref<Node>, int>> carried_;  // rigid meshes below a bone
  std::map<int, Ref<Material>> materials_;
  std::map<int, Ref<Texture>> textures_;
};

}  // namespace

// The reader lasts only for this call; the nodes returned keep what they refer to.
Ref<Node> readGltf(std::span<const uint8_t> file) { return GltfReader(file).read(); }

}  // namespace scene3d
