/*
 * Shows a single title with its description and reward, and goes back on the close button or a tap
 * on the mask. The texts are filled in when show is called with the title's id.
 */
#include "module/title/WornTitleView.h"

#include "layout/LayoutPack.h"
#include "model/table/TitleVO.h"
#include "quick/PhotoUtil.h"
#include "runtime/BaseMediator.h"

WornTitleView::WornTitleView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_chenghao_tanchuang2")) {
  on(Event::triggered, scope(), [this](Event& event) {
    // The constructor's parameter hides the method of the same name, hence the explicit this.
    if (event.target->name == "closeBtn" || event.target->name == "maskbg") this->mediator()->back();
  });
}

void WornTitleView::updateLayout() { Triggered::on(*child<Node>("maskbg")); }

void WornTitleView::show(int titleId) {
  auto place = ui()->child<Container>("titleSpr");
  PhotoUtil::getRoleTitleSpr(TitleInfoCache::getTitleNameById(titleId), TitleInfoCache::getTitleQualityById(titleId),
                             {}, *place)
      ->touchable = false;
  // An id that the table doesn't know empties both texts, so none from an earlier title remain.
  auto title = TitleInfoCache::getById(titleId);
  ui()->child<TextField>("descriptionTf")->text = title ? title->getDescriptionStr() : "";
  ui()->child<TextField>("rewardTf")->text = title ? title->getEffectStr() : "";
}
