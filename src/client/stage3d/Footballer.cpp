/*
 * Assembles a player from a body model, textures and hair, and plays actions on it. `dress` loads
 * an outfit and hands it to `wear`, which can also be called directly with a finished one.
 */
#include "stage3d/Footballer.h"

#include "model/Dynamic.h"
#include "model/table/ActionConfig.h"
#include "stage3d/Model3DLoad.h"

namespace {
constexpr const char *headBone = "Bip001 Head", *ballBone = "Bip002";
constexpr const char *bodyMaterial = "m_3", *headMaterial = "m_2";

Ref<scene3d::Node> figureOf(bool goalkeeper, Footballer::Use use) {
  std::string key = goalkeeper ? "gsp_model" : "sp_model";
  if (use == Footballer::showcase && the<Dynamic>().isLargeMemory) key += "_gao";
  auto figure = the<Model3DLoad>().getModelItem(key);
  // The constructor takes `body` from the same search and uses it at once, so a figure without a
  // model must not get through.
  if (!figure->findModel()) throw std::logic_error("the 3D library is not loaded");
  figure->name = "player3d";
  return figure;
}
}  // namespace

Footballer::Footballer(bool goalkeeper, Use use)
    : node(make<scene3d::Node>("player")), figure(figureOf(goalkeeper, use)), body(figure->findModel()) {
  node->add(figure);
  if (use == onPitch) node->add(the<Model3DLoad>().getModelItem("shadow"));
  body->stopAt(Const::stand_frame);
}

void Footballer::setLayers(std::string_view material, const std::vector<scene3d::Layer>& layers) {
  for (scene3d::Surface& surface : body->surfaces) {
    if (surface.material->name != material) continue;
    surface.material = make<scene3d::Material>(*surface.material);  // the model's own is shared by all players
    surface.material->layers = layers;
  }
}

void Footballer::wear(const Outfit& outfit) {
  // Gives up a load that `dress` began earlier, so its outfit can't replace this one later.
  dressing_.reset();
  setLayers(headMaterial, {{.texture = outfit.face}});
  // The kit lies over the skin and has texture coordinates of its own, the second set.
  setLayers(bodyMaterial, {{.texture = outfit.skin}, {.texture = outfit.kit, .uvSet = 1}});
  if (hair_) hair_->detach();
  hair_ = the<Model3DLoad>().hair(outfit.look.hairStyle, outfit.look.hairColor);
  body->attach(hair_, headBone);
}

void Footballer::dress(const Look& look, std::function<void()> done) {
  // Replacing the scope ends the former load: of two quick calls, only the later one dresses the
  // player.
  dressing_ = std::make_unique<Scope>();
  the<Texture3DLoad>().load({look}, *dressing_, [this, done](const std::vector<Outfit>& outfits) {
    wear(outfits.front());
    if (done) done();
  });
}

void Footballer::play(const ActionConfig& action) { play(action, action.blendFrames); }

void Footballer::play(const ActionConfig& action, int blendFrames) {
  // The clamp keeps the cast within modes 0 to 2: a configured 7 plays as 2, a -1 as 0.
  body->play(action.actionName, blendFrames, static_cast<scene3d::PlayMode>(std::clamp(action.animationMode, 0, 2)));
}

void Footballer::lookToward(glm::vec3 direction, float share) {
  // The figure is aligned with the reversed direction, and height is ignored. A purely vertical
  // direction gives no heading and leaves it as it stands.
  if (direction.x != 0 || direction.z != 0) figure->lookAlong({-direction.x, 0, -direction.z}, share);
}

// The fourth column of the bone's matrix is its position.
glm::vec3 Footballer::ballPosition() const { return body->boneWorld(ballBone)[3]; }

// Tells where the ball bone would be at that frame if the player faced the direction. A temporary
// node is turned in place of the figure, which stays as it is. The result is an offset: the
// player's own position isn't in it.
glm::vec3 Footballer::reach(int frame, glm::vec3 direction) const {
  scene3d::Node turned;
  turned.rotation = figure->rotation;
  turned.lookAlong({-direction.x, 0, -direction.z});
  return turned.rotation * (body->boneKey(ballBone, frame) * static_cast<float>(Const::MODEL_SCALE));
}
