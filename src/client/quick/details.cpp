/*
 * Shows two kinds of popup on the tip layer: the details of an item or title, and a newly won
 * title with its animation. One Details object holds what is open: showItem refills an open popup,
 * while showTitle closes the old one first. A new title stays invisible while its animation plays,
 * and the end of the animation reveals it. Each popup's onDispose takes its mask along, so the two
 * leave together.
 */
#include "quick/details.h"

#include "layout/LayoutPack.h"
#include "load/ResourceManager.h"
#include "model/Cmd.h"
#include "model/ItemInfoCache.h"
#include "model/table/TitleVO.h"
#include "quick/PhotoUtil.h"
#include "quick/SharedPacks.h"
#include "quick/icons.h"
#include "quick/place.h"
#include "runtime/Module.h"
#include "socket/GameSocket.h"
#include "utils/Defined.h"

namespace {
constexpr int iconOfTitles = 1008;  // an item

class Details {
 public:
  void showItem(int id, int type);
  void showTitle(const TitleVO& title);

 private:
  void closeTitle();
  void playAnimation(const TitleVO& title);

  Ref<Container> item_, title_;
  Ref<Clip> animation_;  // before the title
};

Ref<Quad> addMask(double alpha) {
  auto mask = layers().layerTip->add(Quick::fullScreenQuad(alpha));
  mask->name = "maskbg";
  return mask;
}

void Details::showItem(int id, int type) {
  // A popup that went with a cleared layer leaves item_ set but disposed, so both are tested.
  if (!item_ || item_->disposed()) {
    auto mask = addMask(0.2);
    item_ = Quick::domainPack().createSprite("spr_itemDetail_ui");
    item_->touchable = false;
    item_->onDispose = [mask] { mask->dispose(); };
    Triggered::on(*mask);
    // The exchange empties item_ first and holds the popup until dispose has returned.
    mask->on(Event::triggered, item_->scope(), [this](Event&) { std::exchange(item_, nullptr)->dispose(); });
    layers().layerTip->add(item_);
    Quick::updateStageSize(*item_);
  }
  std::string name, description;
  // Items and titles are looked up by the same id, so the type decides which one counts; without a
  // match both texts are empty.
  if (auto item = ItemInfoCache::getItemVOById(id); item && type == Quick::itemDetail) {
    name = item->name;
    description = item->description;
  }
  if (auto title = TitleInfoCache::getById(id); title && type == Quick::titleDetail) {
    name = title->name;
    description = title->getDescriptionStr();
  }
  item_->child<TextField>("tfTitle")->text = name;
  item_->child<TextField>("tfMsg")->text = description;
  auto icon = item_->child<Container>("iconBox");
  Quick::replaceIcon(*icon, type == Quick::titleDetail ? iconOfTitles : id);
  icon->child<TextField>("numTf")->text = "";
}

void Details::closeTitle() {
  // Disposing of the title calls closeTitle again through onDispose. title_ is already null then,
  // so the inner call only disposes of the animation, and the outer one finds nothing left.
  if (auto title = std::exchange(title_, nullptr)) title->dispose();
  if (auto animation = std::exchange(animation_, nullptr)) animation->dispose();
}

// Only its buttons close it.
void Details::showTitle(const TitleVO& title) {
  closeTitle();
  auto mask = addMask(0.4);
  title_ = Quick::domainPack().createSprite("spr_chenghao_tanchuang1");
  title_->visible = false;
  title_->onDispose = [this, mask] {
    mask->dispose();
    closeTitle();
  };
  layers().layerTip->add(title_);
  Quick::updateStageSize(*title_);
  auto name = title_->child<Container>("titleNameSpr");
  PhotoUtil::getRoleTitleSpr(title.name, title.quality, {}, *name)->touchable = false;
  title_->child<TextField>("rewardTf")->text = title.getDescriptionStr();
  Module::EnabledUI(false, title_->scope());
  title_->on(Event::triggered, title_->scope(), [this, id = title.id](Event& event) {
    // The name is copied, since closeTitle disposes of the tree that the target belongs to.
    std::string button = event.target->name;
    closeTitle();
    if (button == "useBtn") the<GameSocket>().sendData(Cmd::ACTIVATE_TITLE, id);
    if (button == "lookBtn") Module::OpenModule("TitleModule");
  });
  playAnimation(title);
}

void Details::playAnimation(const TitleVO& title) {
  const std::string path = the<Defined>().EFFECT + "TileAnimation.bxa";
  auto play = [this, path, name = title.name, quality = title.quality](const Ref<AssetLoad>& load) {
    auto pack = make<LayoutPack>("TileAnimation", load->assets, false);
    // Without the clip nothing would reveal the title later, so it is shown at once.
    if (!pack->hasClip("mc_chenghao_huode")) return void(title_->visible = true);
    animation_ = layers().layerEffect->add(pack->createClip("mc_chenghao_huode"));
    animation_->touchable = false;
    Quick::updateStageSizeHalf(*animation_);
    // Its parts come and go while it plays.
    animation_->on(Event::enterFrame, animation_->scope(), [clip = animation_.get(), name, quality](Event&) {
      if (auto text = clip->findChild<Container>("textSpr")) text->child<TextField>("textTF")->text = name;
      // This runs on each frame, so the bar is set only when its text differs.
      if (auto bar = clip->findChild<Button>("card2"); bar && bar->text() != name)
        PhotoUtil::setTitle(*bar, name, quality);
    });
    animation_->completeFunction = [clip = animation_.get()] { clip->dispose(); };
    animation_->onDispose = [this, path] {
      // title_ is null when closeTitle has led here; then only the file is released.
      if (title_) title_->visible = true;
      the<ResourceManager>().dispose(path);
    };
    animation_->playFromFrame(0);
  };
  // The load is bound to the title's scope, so a title closed in the meantime starts no animation.
  the<ResourceManager>().loadMcBase(path, title_->scope(), play);
}
}  // namespace

void Quick::showItemDetailUI(int id, int type) { the<Details>().showItem(id, type); }

void Quick::showGetNewTitleUi(int titleXmlId) {
  // An unknown id shows nothing.
  if (auto title = TitleInfoCache::getById(titleXmlId)) the<Details>().showTitle(*title);
}
