/*
 * Builds a skeleton and a timeline of evenly spaced key frames from a parsed glTF file. The
 * constructor finds the armature, adds the bones below it together with their rest pose, maps the
 * skin's joints to them and then appends one animation after another. The keys form one flat list,
 * with a row of local transforms for each frame, ordered by bone. Bones must be complete before
 * the first animation, as their number is the length of a row.
 */
#include "scene3d/GltfRig.h"

#include <algorithm>
#include <glm/gtc/type_ptr.hpp>

namespace scene3d {
namespace {
constexpr float keyFramesPerSecond = 30;

// Takes the joints of the first skin. Without skins, a file that has no meshes either is taken as
// pure animation, and the targets of its channels serve instead. The list may hold duplicates and
// unchecked indices.
std::vector<int> movedNodes(const tinygltf::Model& model) {
  if (!model.skins.empty()) return model.skins[0].joints;
  std::vector<int> nodes;
  if (model.meshes.empty())
    for (auto& animation : model.animations)
      for (auto& channel : animation.channels) nodes.push_back(channel.target_node);
  return nodes;
}

// A root has depth 1. It ends because `GltfFile` has made sure that the nodes form a tree, but it
// needs a node whose index is already checked.
int depthOf(const GltfFile& file, int node) { return node < 0 ? 0 : 1 + depthOf(file, file.parents[node]); }

// The values of one property of one bone over time.
struct Track {
  int bone;
  glm::vec3 Transform::*vector;  // null: the rotation
  bool stepped, cubic;           // a cubic key is its value between two tangents, which are ignored
  std::vector<float> times, values;

  // For the third cubic key of a position, index 2, it reads from float (2 * 3 + 1) * 3 = 21. A
  // vector's fourth number is never read, as it may lie past the end.
  glm::vec4 key(size_t index) const {
    const float* first = values.data() + (cubic ? index * 3 + 1 : index) * (vector ? 3 : 4);
    return {first[0], first[1], first[2], vector ? 0 : first[3]};
  }

  // Writes this track's property into its bone's place in each row. Time only grows, so `index`
  // only moves forward. `bones` must not be 0, or the loop would never end.
  void sample(std::span<Transform> keys, size_t bones) const {
    constexpr float nearEnough = 1e-3f;  // seconds; times are rounded
    size_t index = 0;
    for (size_t frame = 0; frame * bones < keys.size(); frame++) {
      float time = static_cast<float>(frame) / keyFramesPerSecond;
      while (index + 1 < times.size() && times[index + 1] <= time + nearEnough) index++;
      glm::vec4 value = key(index);
      // Before the first key and after the last the nearest value holds. Between keys at 0 and 0.1
      // s, frame 1 is at 0.033 s and takes a third of the way. Cubic tracks are blended linearly
      // too.
      if (!stepped && index + 1 < times.size() && time > times[index] + nearEnough) {
        glm::vec4 next = key(index + 1);
        // A quaternion and its negative are the same rotation; the flip makes the blend go the
        // shorter way round.
        if (!vector && glm::dot(value, next) < 0) next = -next;
        value = glm::mix(value, next, (time - times[index]) / (times[index + 1] - times[index]));
      }
      Transform& local = keys[frame * bones + bone];
      if (!vector)
        local.rotation = mirroredRotation(value);
      else
        local.*vector = vector == &Transform::position ? mirrored(glm::vec3(value)) : glm::vec3(value);
    }
  }
};
}  // namespace

GltfRig::GltfRig(GltfFile& file) : boneOfNode(file.model.nodes.size(), -1) {
  const auto& model = file.model;
  std::vector<int> moved = movedNodes(model);
  if (moved.empty()) return;
  // This must come before `depthOf`, which doesn't check its index. A node outside the scene has
  // the parent -2 and fails.
  for (int node : moved) file.require(file.at(file.parents, node) >= -1, "a bone is not in the scene");
  armature = file.parents[std::ranges::min(moved, {}, [&](int node) { return depthOf(file, node); })];
  skeleton = make<Skeleton>();
  addBones(file, armature < 0 ? file.roots : model.nodes[armature].children, -1);
  // Nodes with a mesh are skipped, so nothing may be left. `Track::sample` relies on at least one
  // bone.
  file.require(skeleton->size() > 0, "it has no bones");

  if (!model.skins.empty()) {
    int accessor = model.skins[0].inverseBindMatrices;
    std::vector<float> binds = accessor < 0 ? std::vector<float>() : file.numbers(accessor, 16);
    for (int node : moved) {
      int bone = boneOfNode[node];
      // A joint fails here if it has a mesh, lies below a node with one, or isn't below the
      // armature.
      file.require(bone >= 0, "a joint is no bone");
      // Joint 2 reads floats 32 to 47. Joints beyond the end of the list keep the identity that
      // `addBones` gave them.
      if (size_t first = boneOfJoint.size() * 16; first < binds.size())
        skeleton->inverseBinds[bone] = mirrored(glm::make_mat4(&binds[first]));
      boneOfJoint.push_back(bone);
    }
  }

  timeline = make<Timeline>(Timeline{.bones = skeleton->size()});
  for (auto& animation : model.animations) addAnimation(file, animation);
  // Without animations the timeline is a single frame, the rest pose.
  if (timeline->keys.empty()) timeline->keys = rest_;
}

// Adds each bone before its children, so a parent's index is always lower than its child's. A node
// with a mesh is left out with all below it. The lists filled here must grow together, as they
// share the bone's index.
void GltfRig::addBones(GltfFile& file, const std::vector<int>& nodes, int parentBone) {
  for (int index : nodes) {
    auto& node = file.model.nodes[index];
    if (node.mesh >= 0) continue;
    file.require(skeleton->size() < Skeleton::mostBones, "it has too many bones");
    boneOfNode[index] = static_cast<int>(skeleton->size());
    skeleton->names.push_back(node.name);
    skeleton->parents.push_back(parentBone);
    skeleton->inverseBinds.emplace_back(1);
    rest_.push_back(file.transform(index));
    addBones(file, node.children, boneOfNode[index]);
  }
}

void GltfRig::addAnimation(GltfFile& file, const tinygltf::Animation& animation) {
  std::vector<Track> tracks;
  float seconds = 0;
  for (auto& channel : animation.channels) {
    int bone = file.at(boneOfNode, channel.target_node);
    // Channels that move something other than a bone are ignored, as are morph weights.
    if (bone < 0 || channel.target_path == "weights") continue;
    auto& sampler = file.at(animation.samplers, channel.sampler);
    auto vector = channel.target_path == "translation" ? &Transform::position
                  : channel.target_path == "scale"     ? &Transform::scale
                                                       : nullptr;
    int width = vector ? 3 : 4;
    Track track{bone,
                vector,
                sampler.interpolation == "STEP",
                sampler.interpolation == "CUBICSPLINE",
                file.numbers(sampler.input, 1),
                file.numbers(sampler.output, width)};
    // `Track::key` reads without checks and relies on this. Five cubic rotation keys need 5 * 4 *
    // 3 = 60 numbers.
    file.require(track.values.size() == track.times.size() * width * (track.cubic ? 3 : 1), "keys and times differ");
    seconds = std::max(seconds, track.times.back());
    tracks.push_back(std::move(track));
  }
  file.require(seconds < 600, "an animation is too long");
  // Both ends count: 2 seconds give 61 frames. The limit above keeps this to 18001 at most.
  int first = timeline->frames(), frames = static_cast<int>(std::lround(seconds * keyFramesPerSecond)) + 1;
  // Tracks may outnumber bones, and each is sampled for every frame, so the larger number is
  // charged.
  file.spend(frames * std::max(rest_.size(), tracks.size()) * sizeof(Transform));
  // Rows start as the rest pose, which stays wherever no track writes.
  for (int frame = 0; frame < frames; frame++) timeline->keys.insert(timeline->keys.end(), rest_.begin(), rest_.end());
  // The span is taken only now, since the insertions may have moved the keys.
  for (const Track& track : tracks) track.sample(std::span(timeline->keys).subspan(first * rest_.size()), rest_.size());
  // An animation without a name keeps its frames but gets no label.
  if (!animation.name.empty()) timeline->labels[animation.name] = {first, first + frames - 1};
}

}  // namespace scene3d
