#pragma once
#include <optional>

#include "gpu/Mesh.h"
#include "gpu/Program.h"
#include "gpu/Texture.h"
#include "scene3d/DrawList.h"

namespace scene3d {

// Draws a scene on the screen. It lives as long as the GPU's context, and uploads what it meets for the first time.
class Renderer {
 public:
  // `fine` means multisampled where the GPU allows it, trilinear and in full detail at any distance.
  void draw(const Scene& scene, int background, bool fine);
  void freeMemory();  // all but the programs
  bool hasUploads() const { return !geometries_.empty(); }

 private:
  struct GeometryCopy {
    explicit GeometryCopy(const Geometry& geometry);
    gpu::Mesh mesh;
    int influences;
  };
  struct TextureCopy : gpu::Texture {
    explicit TextureCopy(const scene3d::Texture& texture);
  };
  template <class Source, class Copy>
  using Copies = std::map<std::weak_ptr<const Source>, Copy, std::owner_less<>>;

  void drawItem(const DrawList::Item& item, glm::vec3 eye, glm::vec3 keyLight, bool fine);
  const gpu::Program& programFor(int bones, int influences, int layers, bool shaded);

  DrawList list_;
  Copies<Geometry, GeometryCopy> geometries_;
  Copies<Texture, TextureCopy> textures_;
  std::map<std::array<int, 4>, gpu::Program> programs_;
  std::optional<gpu::MultisampledTarget> multisampled_;
};

}  // namespace scene3d
