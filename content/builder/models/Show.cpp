/*
 * Renders models, hairstyles and motions in software and lays the pictures out in sheets. Scenery
 * goes through drawModel, which sorts its meshes for blending; a player goes through Studio, which
 * dresses him and draws his skinned body with the hair placed on the head bone. Both end in a
 * Sketch, and where there are several pictures, tiled joins them.
 */
#include "builder/models/Show.h"

#include <algorithm>

#include "builder/Surface.h"
#include "builder/models/Scenery.h"
#include "builder/models/Sketch.h"

namespace models {
namespace {

Pixels tiled(const std::vector<Pixels>& cells, int columns) {
  // A spare pixel to the right of and below each cell keeps them apart. All cells are taken to be
  // as large as the first, and an empty list throws here. Rows round up: 11 cells in 8 columns
  // need (11 + 7) / 8 = 2.
  const int width = cells.at(0).width + 1, height = cells[0].height + 1, count = int(cells.size());
  Surface sheet(width * columns, height * ((count + columns - 1) / columns));
  for (int i = 0; i < count; ++i) {
    Surface cell(cells[i]);
    cairo_set_source_surface(sheet.cairo(), cell.get(), i % columns * width, i / columns * height);
    cairo_paint(sheet.cairo());
  }
  return sheet.pixels();
}

void drawModel(Sketch& sketch, const Model& model, const Transform& place) {
  std::vector<Transform> places;
  // Sorted by blending, then by order, so opaque meshes come first; equal keys keep the order of
  // insertion. A blended mesh mixes with what is already drawn and would miss anything added
  // behind it later.
  std::multimap<std::pair<bool, int>, std::pair<const Mesh*, Transform>> queue;
  for (const Node& node : model.nodes) {
    // A parent must stand before its children in the list, since its place is looked up here.
    places.push_back((node.parent < 0 ? place : places[node.parent]) * node.transform);
    for (const Mesh& mesh : node.meshes) {
      const Material& material = model.materials[mesh.material];
      queue.insert({{material.blended, material.order}, {&mesh, places.back()}});
    }
  }
  std::vector<Pixels> pictures;
  // One picture for each material, at the same index. A material without one gets an empty
  // picture, which Sketch reads as white.
  for (const Material& material : model.materials)
    pictures.push_back(material.picture ? render(*material.picture) : Pixels());
  for (auto& [order, item] : queue)
    sketch.draw(*item.first, item.second, model.materials[item.first->material], pictures[item.first->material]);
}

// The sources of a player, and a look to show him in.
struct Studio {
  // The order of these members matters: `motions` and `hair` are built from `body`.
  Drawings drawings;
  Body body;
  Motions motions;
  Model hair = body.hairStyles();
  Pixels looks[3];  // body, face, hair
  int style = 0;

  explicit Studio(const std::filesystem::path& folder)
      : drawings(folder / "art"),
        body(folder / "models/body.txt"),
        motions(folder / "models/motions.txt", folder / "tables/actionConfigs.xml", body) {
    dress(2);
  }

  void dress(int hairStyle) {
    style = hairStyle;
    // Styles count from 1 and each trait cycles at its own length: style 9 gets skin 2, colour 8
    // and hair colour 0.
    auto choice = [&](int count) { return std::to_string((style - 1) % count); };
    auto picture = [&](const char* name, const Variables& parameters) {
      return render(drawings.make(name, parameters, name));
    };
    const std::string cut = std::to_string(style);
    looks[0] = picture("dressed-map", {{"skin", choice(6)}, {"colour", choice(12)}});
    looks[1] = picture("player-face", {{"seed", cut}, {"skin", choice(6)}, {"hair", cut}, {"hairColor", choice(4)}});
    looks[2] = picture("hair-map", {{"style", cut}, {"color", choice(4)}});
  }

  // Seen from `degrees` to his right, on a floor; `span` centimetres around the height `middle` fill the picture.
  Sketch shoot(const Model& figure, const Pose& pose, glm::ivec2 size, float degrees, float middle, float span) const {
    constexpr float distance = 600;
    const vec3 target = yAxis * middle;
    // For so narrow a view the angle in radians is close to span / distance: 225 / 600 = .375, or
    // 21.5 degrees.
    Sketch sketch(size.x, size.y, target + turned(yAxis, -degrees) * vec3(0, 30, distance), target,
                  glm::degrees(span / distance));
    std::vector<Vertex> floor;
    for (float z : {-150.f, 150.f})
      for (float x : {-150.f, 150.f}) floor.push_back({{x, 0, z}, {}, {.25f, .5f, .2f, 1}});
    sketch.draw(Mesh::grid(floor, 2), {}, {}, {});
    // Skinning needs the bones in the figure's space, as the bind pose is. The hair is rigid and
    // simply takes the place of the head bone.
    const Pose bones = body.skeleton().inFigure(pose);
    for (const Mesh& mesh : figure.nodes.back().meshes)
      sketch.draw(skinned(mesh, movesBetween(figure.bind, bones)), {}, figure.materials[mesh.material],
                  looks[mesh.material]);
    sketch.draw(hair.nodes[style - 1].meshes[0], bones[body.skeleton().find("head")], hair.materials[0], looks[2]);
    return sketch;
  }
};

constexpr int idleAction = 111, cheerAction = 405;

Pixels showPlayer(const std::filesystem::path& folder) {
  const Studio studio(folder);
  const Model fine = studio.body.figure(true, false), coarse = studio.body.figure(false, false);
  const Pose idle = studio.motions.frames(idleAction)[0], cheer = studio.motions.frames(cheerAction)[0];
  auto cell = [&](const Model& figure, const Pose& pose, float degrees) {
    return studio.shoot(figure, pose, {380, 800}, degrees, 104, 225).pixels();
  };
  return tiled(
      {cell(fine, idle, 0), cell(fine, idle, 70), cell(fine, idle, 160), cell(fine, cheer, 20), cell(coarse, idle, 20)},
      5);
}

Pixels showHair(const std::filesystem::path& folder) {
  Studio studio(folder);
  const Model figure = studio.body.figure(true, false);
  std::vector<Pixels> cells;
  for (int style = 1; style <= int(studio.hair.nodes.size()); ++style) {
    studio.dress(style);
    for (float degrees : {10.f, 75.f})
      cells.push_back(studio.shoot(figure, studio.body.skeleton().upright(), {220, 280}, degrees, 169, 46).pixels());
  }
  // Two views of each style, so a row of eight holds four styles.
  return tiled(cells, 8);
}

}  // namespace

Pixels showModel(const std::filesystem::path& folder, const std::string& name, const std::string& view) {
  if (name == "player") return showPlayer(folder);
  if (name == "hair") return showHair(folder);
  Drawings drawings(folder / "art");
  const Scenery scenery(folder / "models/scenery.xml", drawings);
  if (!scenery.models().contains(name)) throw std::runtime_error("there is no model '" + name + "'");
  const Model& model = scenery.models().at(name);
  // Ends as the largest distance of a vertex from its node's origin, but at least 5. The default
  // eye is then 2.72 sizes away, where a view of 45 degrees takes in a sphere of 2.72 * sin(22.5
  // degrees) = 1.04 sizes around the origin.
  float size = 5;
  for (const Node& node : model.nodes)
    for (const Mesh& mesh : node.meshes)
      for (const Vertex& vertex : mesh.vertices) size = std::max(size, glm::length(vertex.position));
  Words numbers(view, "the view");
  // The eye must be read before the target, as both come from the same words in turn.
  const vec3 eye = numbers.empty() ? vec3(0, 1.6f, 2.2f) * size : numbers.point();
  Sketch sketch(1136, 768, eye, numbers.empty() ? vec3(0) : numbers.point(), 45);
  drawModel(sketch, model, {});
  return sketch.pixels();
}

Pixels showMotions(const std::filesystem::path& folder, const std::vector<int>& actions) {
  constexpr int shown = 10;  // from the side; then the contact, or the middle, from the front
  Studio studio(folder);
  const Model figure = studio.body.figure(false, false);
  const Model ball = Scenery(folder / "models/scenery.xml", studio.drawings).models().at("football");
  std::vector<Pixels> cells;
  for (int id : actions) {
    if (!studio.motions.actions().contains(id)) throw std::runtime_error("there is no action " + std::to_string(id));
    const Motions::Action action = studio.motions.actions().at(id);
    const std::vector<Pose> frames = studio.motions.frames(id);
    // Counted from the action's first frame; a contact of 0 stands for none and becomes -1.
    const int length = int(frames.size()), contact = action.contact ? action.contact - action.first : -1;
    auto addCell = [&](int frame, float degrees) {
      Sketch sketch = studio.shoot(figure, frames[frame], {172, 200}, degrees, 112, 260);
      // The ball is in scene units and the player in centimetres, so it grows by 1 / .16 = 6.25.
      // The last bone's position is used without going through inFigure.
      if (frame == contact)
        drawModel(sketch, ball, {.position = frames[frame].back().position, .scale = 1 / figureScale});
      cells.push_back(sketch.pixels());
    };
    // The contact takes the slot of the nearest sampled frame: with 40 frames and contact 13, slot
    // (130 + 20) / 40 = 3 shows frame 13 instead of 12.
    for (int i = 0; i < shown; ++i)
      addCell(contact >= 0 && i == (contact * shown + length / 2) / length ? contact : i * length / shown, 65);
    addCell(contact < 0 ? length / 2 : contact, 0);
    const Clip& clip = studio.motions.clip(id);
    // Without a contact the index would be -1; frame 0 is read instead and `touch` stays
    // unprinted.
    const vec3 touch = frames[std::max(contact, 0)].back().position * figureScale;
    std::printf("%d: at a speed of %.1f, planted feet slide %.2f a frame", id, clip.speed,
                clip.sliding(studio.body.skeleton(), frames));
    if (contact >= 0)
      std::printf("; the ball is met %.1f to his left, %.1f high, %.1f ahead", touch.x, touch.y, touch.z);
    std::puts("");
  }
  return tiled(cells, shown + 1);
}

}  // namespace models
