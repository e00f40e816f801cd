/*
 * Lists the titles of the table and shows the chosen one's reward, description and a button to
 * wear it. The mediator calls fill once the manager's own titles have arrived, and update after
 * another one has been activated. Rows and button both ask the mediator whether a title is held,
 * so its list has to be current before either call. Choosing a row leads to showChosen through the
 * list's change event.
 */
#include "module/title/TitleView.h"

#include "layout/LayoutPack.h"
#include "model/Manager.h"
#include "model/table/TitleVO.h"
#include "quick/PhotoUtil.h"
#include "runtime/Module.h"

namespace {
constexpr int white = 0xFFFFFF, vipColor = 0xFFCC00;
constexpr double settleSeconds = 0.25;

class TitleItemRender : public ListRow {
 public:
  explicit TitleItemRender(const TitleMediator& titles)
      : titles_(titles), cell_(titles.layoutPack()->createSprite("spr_title_item_render")) {
    add(make<Button>(cell_));
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto title = item.record<TitleVO>();
    if (!title) return;
    // Null for a title the manager doesn't hold: it is then grey and fainter, with no days left
    // and no mark.
    auto held = titles_.getRoleTitleById(title->id);
    auto bar = cell_->child<Container>("titleSpr");
    PhotoUtil::getRoleTitleSpr(title->name, title->quality, {}, *bar);
    bar->filter = held ? nullptr : Filter::gray();
    bar->alpha = held ? 1 : 0.6;
    cell_->child<TextField>("timeTf")->text = held ? held->getLeftDays() : "";
    cell_->child<Node>("gougou")->visible = held && held->isActivate;
  }

  void setSelected(bool selected) override {
    ListRow::setSelected(selected);
    // The old frame goes first, so being told the same state twice doesn't leave two of them.
    if (frame_) frame_->dispose();
    frame_ = selected ? add(titles_.layoutPack()->createImage("img_chenghao_xuanzhong")) : nullptr;
    // The frame lies over the cell's button and would otherwise take its taps.
    if (frame_) frame_->touchable = false;
  }

 private:
  const TitleMediator& titles_;
  const Ref<Container> cell_;
  Ref<Node> frame_;
};
}  // namespace

TitleView::TitleView(TitleMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_chenghao_liebiao")),
      titles_(mediator),
      tab_(ui()->child<Container>("tab")),
      list_(WidgetList::inPlaceOf(*tab_->child<Container>("list"))) {
  list_->layout.direction = ListWidget::Layout::tiles;
  list_->layout.bottom = list_->layout.gapDown;  // the last row, too, ends a drag
  list_->setItemRendererFactory([&mediator] { return make<TitleItemRender>(mediator); });
  list_->on(Event::change, scope(), [this](Event&) { showChosen(); });
  // Where the drag began is what settle needs later to tell which way it went.
  list_->on(ScrollContainer::scrollStart, scope(), [this](Event&) { draggedFrom_ = list_->verticalScrollPosition(); });
  list_->on(ScrollContainer::scrollComplete, scope(), [this](Event&) { settle(); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event.target->name); });
  // The guide points at the first row, and there is none until the list has been filled.
  guide("Guide303", [this] { return list_->itemRenders().empty() ? nullptr : list_->itemRenders().front(); });
  guide("Guide305", [] { return true; });

  const RoleVO& role = *Quick::roleVO();
  auto card = tab_->child<Container>("avatarSpr");
  auto name = card->child<TextField>("Name");
  name->fitOneLine();
  name->text = role.roleName;
  name->format.color = role.isVip() ? vipColor : white;
  card->child<TextField>("levelTf")->text = "LV" + std::to_string(role.roleLevel);
  PhotoUtil::SetCoachHeadImage(role.headImg, card->child<Image>("head"));
}

// Lets a tap on the mask arrive as a triggered event, which onTriggered treats like the close
// button.
void TitleView::updateLayout() { Triggered::on(*child<Node>("maskbg")); }

void TitleView::fill() {
  // All rows of the table, not just the titles held, which are told apart in the rows themselves.
  list_->setDataProvider(collect(rows<TitleVO>()));
  list_->setSelectedIndex(0);
}

void TitleView::update() {
  // An activation can be answered before the first fill, when the list has no data yet.
  if (!list_->dataProvider()) return;
  list_->dataProvider()->updateAllItem();
  // The same row stays chosen, so no change event would bring the button up to date.
  showChosen();
}

void TitleView::showChosen() {
  auto title = list_->selectedItem().record<TitleVO>();
  if (!title) return;
  // The title at the top is the one worn according to the role, whichever row is chosen; the texts
  // and the button below follow the row.
  int worn = Quick::roleVO()->titleXmlId;
  PhotoUtil::getRoleTitleSpr(TitleInfoCache::getTitleNameById(worn), TitleInfoCache::getTitleQualityById(worn), {},
                             *tab_->child<Container>("titleSpr"))
      ->touchable = false;
  tab_->child<TextField>("rewardTf")->text = title->getEffectStr();
  tab_->child<TextField>("descriptionTf")->text = title->getDescriptionStr();
  auto held = titles_.getRoleTitleById(title->id);
  auto button = tab_->child<Button>("useTitleBtn");
  // Three cases: not held, worn now, or held and free to wear. The button can be pressed in the
  // last one alone.
  button->setText(!held ? "已失效" : held->isActivate ? "使用中" : "使用");
  button->setEnabled(held && !held->isActivate);
}

// A drag ends on a whole row.
void TitleView::settle() {
  auto rows = list_->itemRenders();
  if (rows.empty()) return;
  double height = rows.front()->height() + list_->layout.gapDown, at = list_->verticalScrollPosition();
  // Rounds in the direction of the drag, so even a short one moves on by a row. With rows of 100
  // and a gap of 10, dragging from 0 to 130 gives row 2, at 220; dragging back from 220 to 130
  // gives row 1, at 110.
  double row = at > draggedFrom_ ? std::ceil(at / height) : std::floor(at / height);
  // On a whole row there is nothing to do, which also keeps a finished settling scroll from
  // starting another.
  if (row * height != at) list_->scrollToPosition(0, row * height, settleSeconds);
}

void TitleView::onTriggered(const std::string& name) {
  // "close" leaves for the main screen, while "closeBtn" and the mask only go back from the
  // dialog.
  if (name == "close")
    Module::OpenModule("MainScreenModule");
  else if (name == "closeBtn" || name == "maskbg")
    titles_.back();
  else if (auto chosen = list_->selectedItem().record<TitleVO>(); chosen && name == "useTitleBtn")
    titles_.activeTitle(chosen->id);
}
