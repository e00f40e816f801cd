/*
 * Registers each file with the Output as a path, a text of its sources and a function that makes
 * the bytes. Models pass from a Body or a Scenery through addModel, which packs the glTF binary
 * into a zip. Looks are drawn pictures, and the ending of their path picks the encoding. Since the
 * makers are handed over rather than called here, they capture copies and build their own Body and
 * Motions.
 */
#include "builder/models/Files.h"

#include <cstdio>
// jpeglib.h needs FILE.
#include <jpeglib.h>

#include <climits>

#include "builder/models/Motions.h"
#include "builder/models/Scenery.h"
#include "codec/ZipFile.h"

namespace models {
namespace {

const std::string root = "match/dll/";
// It stands in front of the sources of each model, so a new number changes that text even where
// the sources stay the same.
const std::string modelForm = "4 ";  // raise it when models of the same sources must be made again

// The game appends the two animation sets to the frames that a figure has of its own.
constexpr int firstSetStart = 210, secondSetStart = 1200;

// The pixels are four bytes each, and the fourth is skipped as padding, so transparency is lost.
Bytes jpeg(Pixels pixels) {
  jpeg_compress_struct encoder{};
  jpeg_error_mgr errors{};
  encoder.err = jpeg_std_error(&errors);
  jpeg_create_compress(&encoder);
  unsigned char* data = nullptr;
  unsigned long size = 0;
  // With a null pointer the library allocates the buffer itself and enlarges it as needed. `data`
  // and `size` are final only after jpeg_finish_compress, and the buffer must then be freed here.
  jpeg_mem_dest(&encoder, &data, &size);
  encoder.image_width = pixels.width;
  encoder.image_height = pixels.height;
  encoder.input_components = 4;
  encoder.in_color_space = JCS_EXT_RGBX;
  // The defaults depend on in_color_space, so that has to be set before this call.
  jpeg_set_defaults(&encoder);
  jpeg_set_quality(&encoder, 92, true);
  jpeg_start_compress(&encoder, true);
  for (int y = 0; y < pixels.height; ++y) {
    JSAMPROW row = &pixels.rgba[size_t(y) * pixels.width * 4];
    jpeg_write_scanlines(&encoder, &row, 1);
  }
  jpeg_finish_compress(&encoder);
  jpeg_destroy_compress(&encoder);
  Bytes file(data, data + size);
  std::free(data);
  return file;
}

void addModel(Output& output, const std::string& name, const std::string& sources, std::function<Model()> make) {
  output.add(root + name + ".dl", modelForm + sources, [make = std::move(make)] {
    const Bytes file = glb(make());
    return zipFile({{"model.glb", std::string(file.begin(), file.end())}});
  });
}

void addPlayers(Output& output, const std::filesystem::path& folder) {
  const auto bodyFile = folder / "models/body.txt", motionFile = folder / "models/motions.txt";
  const auto table = folder / "tables/actionConfigs.xml";
  // A change to the body, the motions or the table changes the sources of all the animated models
  // alike.
  const std::string sources = disk::readText(bodyFile) + disk::readText(motionFile) + disk::readText(table);
  auto addAnimated = [&](const std::string& name, int from, int to, std::function<Model(const Body&)> make) {
    // Captures by value, because the paths and `make` are locals of functions that may have
    // returned when the maker runs.
    addModel(output, name, sources, [=] {
      const Body body(bodyFile);
      Model model = make(body);
      model.frames = Motions(motionFile, table, body).timeline(from, to);
      return model;
    });
  };
  for (bool keeper : {false, true}) {
    for (bool fine : {false, true}) {
      addAnimated(std::string(keeper ? "gsp" : "sp") + (fine ? "_model_gao" : "_model"), 0, firstSetStart,
                  [=](const Body& body) {
                    Model figure = body.figure(fine, keeper);
                    // Only the coarse figure carries the distant body as a further node.
                    if (!fine) figure.nodes.push_back(body.distantBody(keeper));
                    return figure;
                  });
    }
  }
  // The range excludes its end: this set holds frames 210 to 1199, and the next starts at 1200.
  addAnimated("Sp2_action", firstSetStart, secondSetStart, &Body::bones);
  // Motions::timeline cuts INT_MAX down to the end of the last clip.
  addAnimated("Sp3_action", secondSetStart, INT_MAX, &Body::bones);
  addModel(output, "hair/style/hair09", disk::readText(bodyFile), [=] { return Body(bodyFile).hairStyles(); });
}

void addScenery(Output& output, const std::filesystem::path& file, Drawings& drawings) {
  const Scenery scenery(file, drawings);
  for (auto& [name, model] : scenery.models()) {
    // The drawings count as sources too, so an edited picture changes the text even if the scenery
    // file does not.
    std::string sources = disk::readText(file);
    for (const Material& material : model.materials)
      if (material.picture) sources += material.picture->svg;
    addModel(output, name, sources, [copy = model] { return copy; });
  }
}

// The list of an atlas: the parts of its drawing that say where they lie.
std::string subTextures(const Drawing& atlas) {
  pugi::xml_document svg;
  svg.load_string(atlas.svg.c_str());
  std::string text = "<TextureAtlas>\n";
  // Only svg elements with a class are parts. One with class "ball", x 0, y 8, width 16 and height
  // 16 gives a SubTexture named "ball" with the same four numbers.
  for (const pugi::xpath_node& part : svg.select_nodes("//svg[@class]")) {
    text += "  <SubTexture name=\"" + std::string(part.node().attribute("class").value()) + "\"";
    for (std::string side : {"x", "y", "width", "height"})
      text += " " + side + "=\"" + part.node().attribute(side.c_str()).value() + "\"";
    text += "/>\n";
  }
  return text + "</TextureAtlas>\n";
}

}  // namespace

void addFiles(Output& output, const std::filesystem::path& folder, Drawings& drawings, Layouts& layouts) {
  addPlayers(output, folder);
  addScenery(output, folder / "models/scenery.xml", drawings);
  for (const Picture& look : layouts.readPictures(folder / "models/looks.xml")) {
    output.add(root + look.path, look.drawing.svg, [look] {
      // A path ending in .m holds a JPEG, one ending in .xml the list of its atlas, and any other
      // a PNG.
      if (look.path.ends_with(".m")) return jpeg(render(look.drawing));
      if (!look.path.ends_with(".xml")) return picture::encodePng(render(look.drawing));
      const std::string text = subTextures(look.drawing);
      return Bytes(text.begin(), text.end());
    });
  }
}

}  // namespace models
