// Drivers differ in what they forgive, so every program that the renderers make is shown to the reference compiler.
#include <epoxy/gl.h>

#include <filesystem>

#include "display/Engine.h"
#include "display/Image.h"
#include "display/Quad.h"
#include "scene3d/figure.h"

struct ShaderTest : testing::Test {
  Engine engine{60, 40};
  const std::string folder = std::filesystem::temp_directory_path() / ("shader-test-" + std::to_string(getpid()));

  ShaderTest() {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    engine.openWindow("test");
    std::filesystem::create_directories(folder);
  }
  ~ShaderTest() override { std::filesystem::remove_all(folder); }

  void drawAll2D() {
    auto group = engine.stage->add(make<Container>());
    group->add(make<Quad>(1, 1));
    // Each round draws the group with as many different textures as pages says, from none, where
    // the quad is alone, to a full batch, and each time without and with the filter: (slots + 1) *
    // 2 variants.
    for (size_t pages = 0; pages <= Painter::Batch::slots; pages++) {
      for (const Ref<Filter>& filter : {Ref<Filter>(), Filter::gray()}) {
        group->filter = filter;
        engine.frame();
      }
      group->add(make<Image>(Texture::of(Pixels{1, 1, Bytes(4, 255)})));
    }
  }

  void drawAll3D() {
    auto figure = scene3d::readGltf(figureFile());
    auto skinned = figure->findModel();
    auto rigid = make<scene3d::Node>();
    figure->add(rigid);
    // A copy, so that the change of weights stays out of the figure's own geometry; the four bones
    // share 252 + 1 + 1 + 1 = 255.
    auto fourBones = make<scene3d::Geometry>(*skinned->surfaces[0].geometry);
    fourBones->vertices[0].weights = {252, 1, 1, 1};
    const Ref<const scene3d::Geometry> geometries[] = {skinned->surfaces[0].geometry, fourBones};
    for (const auto& geometry : geometries)
      for (size_t layers : {0, 1, 2})
        for (bool shaded : {false, true}) {
          auto material = make<scene3d::Material>();
          material->layers.assign(layers, {.texture = make<scene3d::Texture>()});
          material->shaded = shaded;
          rigid->surfaces.push_back({geometry, material});
        }
    // The same 2 * 3 * 2 = 12 surfaces are drawn once on a rigid node and once on the skinned one,
    // 24 in all.
    skinned->surfaces = rigid->surfaces;
    engine.scene->add(figure);
    engine.scene->camera->position = {0, 4, -20};
    engine.frame();
  }

  // Writes the shaders of a program as the driver got them, and gives their files as arguments.
  std::string save(GLuint program) const {
    std::string arguments;
    GLuint shaders[2] = {};
    glGetAttachedShaders(program, 2, nullptr, shaders);
    for (GLuint shader : shaders) {
      GLint kind = 0, length = 0;
      glGetShaderiv(shader, GL_SHADER_TYPE, &kind);
      glGetShaderiv(shader, GL_SHADER_SOURCE_LENGTH, &length);
      // The length includes the closing zero, so data() can be written as a C string.
      std::vector<char> source(length);
      glGetShaderSource(shader, length, nullptr, source.data());
      // The validator tells the stage by the file's ending.
      std::string path = folder + "/" + std::to_string(program) + (kind == GL_VERTEX_SHADER ? ".vert" : ".frag");
      std::ofstream(path) << source.data();
      arguments += " '" + path + "'";
    }
    return arguments;
  }
};

TEST_F(ShaderTest, TheReferenceCompilerTakesEveryVariant) {
  drawAll2D();
  drawAll3D();
  size_t programs = 0;
  // OpenGL gives no list of its programs, so the names are tried one by one; one from 1000 up
  // would be passed over and show as a wrong count at the end.
  for (GLuint name = 1; name < 1000; name++) {
    if (!glIsProgram(name)) continue;
    programs++;
    // save writes the files before the command runs; -l links both stages, so that mismatched
    // inputs and outputs fail too.
    std::string command = "glslangValidator -l --quiet" + save(name);
    ASSERT_EQ(std::system(command.c_str()), 0) << command;
  }
  constexpr size_t blur = 1, pictures = (Painter::Batch::slots + 1) * 2, surfaces = 2 * 2 * 3 * 2;
  EXPECT_EQ(programs, blur + pictures + surfaces) << "a variant wasn't drawn";
}
