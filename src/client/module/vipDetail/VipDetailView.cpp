/*
 * Shows the manager's VIP level, his progress to the next one and the privileges of a level he can
 * page through. The figures come from the proxy and the level tables, and initVipInfo() writes
 * them anew on each INIT_DATA. The level that showPrivileges() records is the one from which the
 * arrow buttons step.
 */
#include "module/vipDetail/VipDetailView.h"

#include "base/Text.h"
#include "layout/LayoutPack.h"
#include "model/table/DescriptionInfo.h"
#include "model/table/VipInfo.h"
#include "module/vipDetail/VipDetailProxy.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"

namespace {
constexpr int lowest = 1, highest = 10;  // VIP levels
constexpr double barWidth = 747;

std::string vip(int level) { return "VIP" + std::to_string(level); }

class VipNoticeRender : public ListRow {
 public:
  explicit VipNoticeRender(const LayoutPack& pack) : content_(add(pack.createSprite("spr_notice_item"))) {}

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto privilege = item.record<VipInfo>();
    if (!privilege) return;
    std::string text = DescriptionInfoCache::getDescriptionStringById(privilege->description);
    // Both spellings of the placeholder are tried, and the first occurrence of each is replaced:
    // with a value of 5, xN becomes x5.
    for (const char* place : {"xN", "XN"})
      text = text::replaceFirst(text, place, "x" + std::to_string(privilege->value));
    content_->child<TextField>("noticeTF")->text = text;
  }

 private:
  const Ref<Container> content_;
};
}  // namespace

VipDetailView::VipDetailView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_vip_detail_ui")),
      experience_(ui()->child<Container>("vipExpSpr")),
      privileges_(ui()->child<Container>("vipSpr")),
      list_(WidgetList::inPlaceOf(*privileges_->child<Container>("noticeListSpr"))) {
  list_->setItemRendererFactory([pack = mediator.layoutPack()] { return make<VipNoticeRender>(*pack); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  // The lowest level fills the screen until the server has answered. If the data is already there,
  // initVipInfo() replaces this straight away.
  showPrivileges(lowest);
  showPictures(lowest);
  initVipInfo();
  hear(VipDetailProxy::INIT_DATA, &VipDetailView::initVipInfo);
}

void VipDetailView::initVipInfo() {
  const auto& role = mediator()->proxy<VipDetailProxy>().roleVip;
  if (!role) return;
  // The row of the own level holds the experience at which the next one is reached. With 1000
  // there and 400 collected, 600 are still to be bought. When no next row exists, the own level
  // stands in for it and the text says the top is reached.
  auto own = rowBy<&VipLevelInfo::level>(role->vipLevel), next = rowBy<&VipLevelInfo::level>(role->vipLevel + 1);
  int needed = own ? own->exp : 0, nextLevel = next ? next->level : role->vipLevel;
  auto show = [this](const char* name, const std::string& text) { experience_->child<TextField>(name)->text = text; };
  show("vipTF", vip(role->vipLevel));
  show("vipLvTF", vip(role->vipLevel));
  show("nextVipLvTF", vip(nextLevel));
  show("expTF", std::to_string(role->vipExp) + "/" + std::to_string(needed));
  show("upVipTF", next ? "您只需要再购买" + std::to_string(needed - role->vipExp) + "钻即可升级至" + vip(nextLevel)
                       : "您已经是最高级别VIP");
  // Converting to double first avoids integer division, which would give 0 for any unfinished
  // level. 300 of 1200 gives 0.25 and a bar 186.75 wide. A need of 0 counts as full and is never
  // divided by, and the clamp keeps the bar inside its frame.
  double share = needed > 0 ? std::clamp(double(role->vipExp) / needed, 0.0, 1.0) : 1;
  experience_->child<Node>("experienceScroll")->setWidth(barWidth * share);
  showPrivileges(nextLevel);
  // The level becomes part of an image name, so it is held between 1 and 10.
  showPictures(std::clamp(nextLevel, lowest, highest));
  // Must follow showPrivileges(), which has just set this field to the level it lists.
  level_ = role->vipLevel;
}

void VipDetailView::showPrivileges(int level) {
  level_ = level;
  privileges_->child<TextField>("vip_ExclusivePrivilege")->text = "VIP专属特权-" + vip(level);
  list_->setDataProvider(collect(rowsBy<&VipInfo::level>(level)));
}

void VipDetailView::showPictures(int level) {
  for (const char* part : {"1", "2"}) {
    auto picture =
        std::dynamic_pointer_cast<Image>(privileges_->child<Container>(std::string("ImgNotice") + part)->at(0));
    // The cast gives null if the first child is not an image, and that place is then left alone.
    // Level 4 takes img_VIP4_01 and img_VIP4_02.
    if (picture) picture->texture = mediator()->layoutPack()->createImage("img_" + vip(level) + "_0" + part)->texture;
  }
}

// Paging stops at levels 1 and 10 with a prompt, so showPrivileges() gets no level beyond them
// from here.
void VipDetailView::onTriggered(const std::string& button) {
  if (button == "back")
    mediator()->back();
  else if (button == "btn_vip_left")
    level_ > lowest ? showPrivileges(level_ - 1) : Quick::openPrompt("已是最低级VIP");
  else if (button == "btn_vip_right")
    level_ < highest ? showPrivileges(level_ + 1) : Quick::openPrompt("已是最高级VIP");
}
