/*
 * Draws a scene from copies of its geometry and textures on the GPU, made when first drawn. `draw`
 * drops the copies whose source is gone, collects the items and passes them one by one to
 * `drawItem`, which picks geometry, textures and a shader program. Programs are built on demand
 * for each combination of switches. Fine drawing goes through a multisampled target where that is
 * usable, and is copied to the screen at the end.
 */
#include "scene3d/Renderer.h"

#include <algorithm>
#include <glm/gtc/type_ptr.hpp>

#include "base/Errors.h"
#include "base/FormatError.h"
#include "scene3d/shaders.h"

namespace scene3d {
namespace {
// A file that fails to decode becomes one opaque grey texel. The result is kept like any other
// copy, so decoding isn't tried again for each frame. Other exceptions pass through.
Pixels decodedOrPlaceholder(const Bytes& file) {
  try {
    return picture::decode(file);
  } catch (const FormatError&) {
    return {1, 1, {170, 170, 170, 255}};
  }
}

// It turns with the camera's yaw, so that no face is dark.
glm::vec3 keyLightOf(const Camera& camera) {
  // Only the yaw is used, so looking up or down leaves the light where it is.
  glm::quat yaw = glm::angleAxis(glm::radians(camera.angles().y), glm::vec3(0, 1, 0));
  return yaw * glm::normalize(glm::vec3(-.5f, .68f, -.6f));
}

gpu::Filter filterOf(const Texture& texture, bool fine, bool small) {
  // This comes before `fine`, because `TextureCopy` makes no mipmaps for such a texture.
  if (texture.mipmaps == Texture::Mipmaps::none) return gpu::Filter::linear;
  if (fine || texture.mipmaps == Texture::Mipmaps::smooth) return gpu::Filter::trilinear;
  return small || texture.mipmaps == Texture::Mipmaps::coarse ? gpu::Filter::nearestOfMipmap
                                                              : gpu::Filter::linearOfMipmap;
}

gpu::State stateOf(const Material& material) {
  // `additive` has no effect unless the material is blended.
  if (!material.blended) return {gpu::Blend::none, gpu::Depth::testAndWrite, !material.twoSided};
  // What is shaded is a solid, such as hair: its far side must not be drawn over its near one.
  const gpu::Depth depth = material.shaded ? gpu::Depth::testAndWrite : gpu::Depth::test;
  return {material.additive ? gpu::Blend::add : gpu::Blend::over, depth, !material.twoSided};
}

// Makes the copy only if the source isn't in the map yet. Later changes to the source are not
// noticed, which is why geometry must stay unchanged once shared.
auto& copyOf(auto& copies, const auto& source) { return copies.try_emplace(source, *source).first->second; }

// The keys don't keep their sources alive; an expired one means that nobody holds the geometry or
// texture any more.
void dropOrphans(auto& copies) {
  std::erase_if(copies, [](const auto& entry) { return entry.first.expired(); });
}
}  // namespace

// The list must match the members of `Vertex` in type and offset. Both uv sets travel as one
// attribute of four floats.
Renderer::GeometryCopy::GeometryCopy(const Geometry& geometry)
    : mesh(sizeof(Vertex), {{gpu::Attribute::floats, 3, offsetof(Vertex, position)},
                            {gpu::Attribute::floats, 3, offsetof(Vertex, normal)},
                            {gpu::Attribute::floats, 4, offsetof(Vertex, uv)},
                            {gpu::Attribute::byteFractions, 4, offsetof(Vertex, color)},
                            {gpu::Attribute::bytes, 4, offsetof(Vertex, bones)},
                            {gpu::Attribute::byteFractions, 4, offsetof(Vertex, weights)}}),
      influences(std::ranges::any_of(geometry.vertices, [](const Vertex& v) { return v.weights.z > 0; }) ? 4 : 2) {
  mesh.setVertices(std::as_bytes(std::span(geometry.vertices)));
  mesh.setIndices(geometry.indices);
}

Renderer::TextureCopy::TextureCopy(const scene3d::Texture& texture)
    : gpu::Texture(decodedOrPlaceholder(texture.file), texture.mipmaps != scene3d::Texture::Mipmaps::none) {}

void Renderer::draw(const Scene& scene, int background, bool fine) {
  dropOrphans(geometries_);
  dropOrphans(textures_);
  list_.collect(scene);

  // Made on the first fine drawing and kept until `freeMemory`. If it isn't usable, the scene is
  // drawn straight to the screen.
  if (fine && !multisampled_) multisampled_.emplace();
  const bool multisamples = fine && multisampled_->usable();
  const gpu::Context& screen = gpu::Context::current();
  screen.drawOnScreen();
  if (multisamples) {
    if (!screen.fillsWindow()) gpu::clearColor(background, 1);  // the copy leaves out the margin
    multisampled_->drawOn();
  }
  // Clears whichever target was chosen above, so it must follow `drawOn`.
  gpu::clearColor(background, 1);
  gpu::clearDepth();
  glm::vec3 eye = scene.camera->worldPosition(), keyLight = keyLightOf(*scene.camera);
  // The list's order is kept, as blended surfaces depend on what was drawn before them.
  for (const DrawList::Item& item : list_.items) drawItem(item, eye, keyLight, fine);
  if (multisamples) multisampled_->copyToScreen();
}

// The next drawing makes the copies anew from the scene's own data. Programs are kept.
void Renderer::freeMemory() {
  geometries_.clear();
  textures_.clear();
  multisampled_.reset();
}

void Renderer::drawItem(const DrawList::Item& item, glm::vec3 eye, glm::vec3 keyLight, bool fine) {
  const Surface& surface = *item.surface;
  // The distant version is a saving for small items only, and fine drawing never uses it.
  const auto& geometry = item.small && surface.distant && !fine ? surface.distant : surface.geometry;
  const auto& material = surface.material;
  const GeometryCopy& copy = copyOf(geometries_, geometry);
  int layers = 0;
  glm::vec4 rects[2]{};
  glm::vec2 sets{0};
  for (const Layer& layer : material->layers) {
    // Layers without a texture leave no gap: if only the second has one, it is bound to unit 0 and
    // `layers` becomes 1.
    if (!layer.texture || layers == 2) continue;
    copyOf(textures_, layer.texture).bind(layers, filterOf(*layer.texture, fine, item.small), layer.texture->repeats);
    rects[layers] = {layer.offset, layer.scale};
    sets[layers++] = static_cast<float>(layer.uvSet);
  }

  // Each bone takes three rows, so 60 rows mean 20 bones. An item without rows gets 0 and is drawn
  // without skinning.
  const gpu::Program& program = programFor(static_cast<int>(item.rows / 3), copy.influences, layers, material->shaded);
  program.use();
  program.setMatrix("toClip", glm::value_ptr(list_.viewProjection * item.world));
  program.setVectors("tint", &material->color.x, 1);
  // Bone rows, layers and light are each set under the same condition that switches them on in the
  // program.
  if (item.rows) program.setVectors("boneRows", &list_.boneRows[item.firstRow].x, item.rows);
  if (layers) {
    program.setVectors("layerRects", &rects[0].x, 2);
    program.set("layerSets", {sets.x, sets.y});
  }
  if (material->shaded) {
    program.setMatrix("toWorld", glm::value_ptr(item.world));
    program.set("eye", {eye.x, eye.y, eye.z});
    program.set("keyLight", {keyLight.x, keyLight.y, keyLight.z});
  }
  // The count must come from the geometry chosen above, which may be the distant one.
  copy.mesh.draw(stateOf(*material), 0, geometry->indices.size());
}

const gpu::Program& Renderer::programFor(int bones, int influences, int layers, bool shaded) {
  // The order must match the names below, since the loop pairs them by position. Twenty bones give
  // the line `#define BONES 20`, and another number of bones makes another program.
  std::array switches{bones, influences, layers, int(shaded)};
  if (auto known = programs_.find(switches); known != programs_.end()) return known->second;
  std::string defines;
  for (int i = 0; const char* name : {"BONES", "INFLUENCES", "LAYERS", "SHADED"})
    defines += std::string("#define ") + name + " " + std::to_string(switches[i++]) + "\n";
  return programs_.try_emplace(switches, defines, shaders::vertex, shaders::fragment).first->second;
}

}  // namespace scene3d
