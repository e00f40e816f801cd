/*
 * Fills a library of models and the hair atlas, then hands out clones of them. `initLibrary` asks
 * `lacking` what isn't there yet, and `take` stores whatever arrives intact. When nothing is
 * lacking any more, `preparePlayers` changes the players' models in place, one time only.
 * `getModelItem` and `hair` read the result; `hair` waits for that preparation, `getModelItem`
 * doesn't.
 */
#include "stage3d/Model3DLoad.h"

#include "base/FormatError.h"
#include "base/Number.h"
#include "base/Text.h"
#include "model/Dynamic.h"
#include "model/table/ActionConfig.h"
#include "model/table/Table.h"
#include "scene3d/Model.h"
#include "stage3d/files3D.h"
#include "utils/Log.h"

namespace {
// The order of the kinds counts: `preparePlayers` skips whatever is less than `player`, so a new
// kind that isn't a player belongs before it. From `motions` on, a file is accepted only if
// `findModel` finds something in it.
struct LibraryRow {
  enum Kind { prop, motions, player, detailedPlayer };
  const char *key, *file;
  Kind kind = prop;
};
// `take` finds the row by its file, so no two rows may name the same one.
constexpr LibraryRow libraryRows[] = {
    {"stadium", "stadium.dl"},
    {"fanwei", "fangshou_fanwei.dl"},
    {"ball", "football.dl"},
    {"sp2_action1", "Sp2_action.dl", LibraryRow::motions},
    {"sp3_action1", "Sp3_action.dl", LibraryRow::motions},
    {"sp_model", "sp_model.dl", LibraryRow::player},
    {"gsp_model", "gsp_model.dl", LibraryRow::player},
    {"sp_model_gao", "sp_model_gao.dl", LibraryRow::detailedPlayer},
    {"gsp_model_gao", "gsp_model_gao.dl", LibraryRow::detailedPlayer},
    {"faxing", "hair/style/hair09.dl"},
    {"shadow", "shadow/shadow.dl"},
    {"ballShadow", "shadow/ballShadow.dl"},
    {"line", "line/line.dl"},
};
constexpr const char *hairAtlasFile = "hair/match_hair.png", *hairRectsFile = "hair/match_hair.xml";
constexpr float hairAtlasSize = 1024;
}  // namespace

void Model3DLoad::initLibrary(Scope& scope, std::function<void(double share)> progress,
                              std::function<void(const std::string& file)> failed) {
  auto each = [this](const std::string& file, Ref<Bytes> bytes) { take(file, std::move(bytes)); };
  loadFiles3D(lacking(), scope, each, [=, this](double share) {
    if (share < 1) return progress(share);
    // `take` stores nothing for a missing or damaged file, so what is still lacking after the last
    // arrival has failed. Only the first such file is told.
    if (auto files = lacking(); !files.empty()) return failed(files.front());
    // A later call with nothing lacking comes straight here with share 1. Preparing again would
    // append both sets of motions a second time.
    if (!std::exchange(prepared_, true)) preparePlayers();
    progress(1);
  });
}

std::vector<std::string> Model3DLoad::lacking() const {
  std::vector<std::string> files;
  // With little memory the detailed models are neither loaded nor counted as lacking, so their
  // absence doesn't fail the start-up.
  for (const LibraryRow& row : libraryRows)
    if (!models_.contains(row.key) && (row.kind != LibraryRow::detailedPlayer || the<Dynamic>().isLargeMemory))
      files.push_back(row.file);
  if (!hairAtlas_) files.push_back(hairAtlasFile);
  if (!hairRects_) files.push_back(hairRectsFile);
  return files;
}

// Whatever can't be used leaves its field empty, which is how `lacking` knows to ask for it again.
// A model's null bytes are dealt with by `readModelArchive`; those of the two hair files match no
// branch.
void Model3DLoad::take(const std::string& file, Ref<Bytes> bytes) {
  if (auto row = std::ranges::find(libraryRows, file, &LibraryRow::file); row != std::end(libraryRows)) {
    auto model = readModelArchive(file, bytes);
    // `preparePlayers` uses the result of `findModel` on motions and players without a check, so a
    // file without one is turned away here.
    if (model && (row->kind == LibraryRow::prop || model->findModel())) models_[row->key] = model;
  } else if (bytes && file == hairAtlasFile) {
    hairAtlas_ = make<scene3d::Texture>(scene3d::Texture{.file = std::move(*bytes)});
  } else if (bytes) {
    try {
      hairRects_ = xml::parse(text::view(*bytes));
    } catch (const FormatError& error) {
      Quick::logs("3D: " + file + ": " + error.what(), Log::error);
    }
  }
}

// The action table counts its frames over a player's own motions and both sets, one after the other.
void Model3DLoad::preparePlayers() {
  for (const LibraryRow& row : libraryRows) {
    // Detailed players may be absent here, when memory is small.
    if (row.kind < LibraryRow::player || !models_.contains(row.key)) continue;
    auto far = models_[row.key]->find("SP_far");
    auto body = models_[row.key]->findModel();
    // The sparse figure must be a model itself and not the one that plays. It leaves the tree, so
    // that it isn't drawn as a second body, and lives on as the `distant` geometry of those
    // surfaces whose material has the same name.
    if (far && far != body && far->findModel() == far) {
      far->detach();
      for (scene3d::Surface& surface : body->surfaces)
        for (const scene3d::Surface& sparse : far->surfaces)
          if (sparse.material->name == surface.material->name) surface.distant = sparse.geometry;
    }
    // The set of "sp2_action1" must come first: the other way round, the table's frames would
    // point into the wrong motions. Both exist by now, as nothing is lacking when this runs.
    for (const char* motions : {"sp2_action1", "sp3_action1"}) body->appendTimeline(*models_[motions]->findModel());
    for (auto& action : rows<ActionConfig>()) body->addLabel(action->actionName, action->startFrame, action->endFrame);
  }
}

// A key whose model hasn't loaded yet gives the empty node too. The copy bears the key as its
// name, whatever the file called it.
Ref<scene3d::Node> Model3DLoad::getModelItem(std::string_view key) const {
  auto found = models_.find(key);
  Ref<scene3d::Node> copy = found == models_.end() ? make<scene3d::Node>() : found->second->clone();
  copy->name = key;
  return copy;
}

// A colour that the atlas lacks shows the style's first one.
Ref<scene3d::Node> Model3DLoad::hair(int style, int color) const {
  // Once prepared, the library surely holds "faxing", the atlas and its rectangles, so the uses
  // below need no checks of their own.
  auto mesh = prepared_ ? models_.at("faxing")->find("mat_" + std::to_string(style)) : nullptr;
  if (!mesh) return nullptr;
  // The closing underscore keeps style 1 from matching the names of style 12.
  std::string stem = "img_hair_" + std::to_string(style) + "_";
  const XmlElement* rect = nullptr;
  for (const XmlElement& candidate : hairRects_->children) {
    std::string_view name = candidate.attribute("name");
    // An exact name wins wherever it stands; a name with only the right stem counts while nothing
    // has been found. For style 9 and colour 3, "img_hair_9_1" is taken first and then gives way
    // to "img_hair_9_3".
    if (name == stem + std::to_string(color) || (!rect && name.starts_with(stem))) rect = &candidate;
  }
  // From pixels to a share of the atlas: an x of 256 becomes 256 / 1024 = 0.25. Call it only when
  // there is a `rect`.
  auto share = [&](const char* name) {
    return static_cast<float>(number::toReal(rect->attribute(name))) / hairAtlasSize;
  };

  auto copy = mesh->clone();
  copy->name = "HairStyle/" + std::to_string(style);
  for (scene3d::Surface& surface : copy->surfaces) {
    // The clone shares its materials with the library, so it gets its own before the change;
    // otherwise one player's colour would show on others of that style.
    surface.material = make<scene3d::Material>(*surface.material);
    surface.material->blended = surface.material->twoSided = true;
    if (rect)
      surface.material->layers = {
          {.texture = hairAtlas_, .offset = {share("x"), share("y")}, .scale = {share("width"), share("height")}}};
  }
  return copy;
}
