/*
 * Shows the ranking as a list beside the manager's own rank, points and number of entries. fill()
 * alone carries the proxy's data to the screen: once at construction, with whatever the proxy
 * holds, and again at each RANKING. The rows build their content from the team they are given.
 */
#include "module/worldcup/WorldCupPreliminaryView.h"

#include "quick/Alert.h"
#include "quick/PhotoUtil.h"
#include "quick/icons.h"
#include "runtime/Module.h"
#include "utils/texts.h"

namespace {
class WorldCupPreliminaryRankItemRender : public ListRow {
 public:
  explicit WorldCupPreliminaryRankItemRender(Ref<LayoutPack> pack) : pack_(std::move(pack)) {}

  void setData(const Value& item) override {
    ListRow::setData(item);
    auto team = item.record<PreliminaryTeamVO>();
    if (!team) return;
    // A row can be given another team later; without this the sprites would pile up.
    removeAll(true);
    auto row = add(pack_->createSprite("spr_32qiang_wanjia_1"));
    auto number = row->child<Container>("numberSpr");
    number->removeAll(true);
    // A negative rank is drawn as 0.
    auto place = number->add(Quick::bitmapNumber(*pack_, std::max(0, team->rank), true));
    // Centres the number on the holder's origin, however many digits it has: one 60 wide and 40
    // high goes to -30, -20.
    place->place(-place->width() / 2, -place->height() / 2);
    row->child<TextField>("uname")->text = team->roleName;
    row->child<TextField>("num")->text = std::to_string(team->point);
    PhotoUtil::SetCoachHeadImage(team->headImg, row->child<Container>("head")->child<Image>("headImg"));
  }

 private:
  const Ref<LayoutPack> pack_;
};
}  // namespace

WorldCupPreliminaryView::WorldCupPreliminaryView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_32qiang_zigesai")) {
  constexpr double rowGap = 5;
  ui()->child<Node>("moduleInfoSpr")->x -= screen().fitOffsetX;
  auto place = ui()->child<Container>("list");
  list_ = make<WidgetList>(place->width(), place->height(), rowGap);
  list_->name = "ranking";
  // The factory holds the pack itself and not the view, so it doesn't depend on the view's
  // lifetime.
  list_->setItemRendererFactory(
      [pack = mediator.layoutPack()] { return make<WorldCupPreliminaryRankItemRender>(pack); });
  place->removeAll(true);
  place->add(list_);
  on(Event::triggered, scope(), [this](Event& tap) { onTap(tap.target->name); });
  hear(WorldCupPreliminaryProxy::RANKING, &WorldCupPreliminaryView::fill);
  fill();
}

void WorldCupPreliminaryView::release() {
  // The rules lie on the tip layer, outside this view, and have to be closed with it.
  if (rules_) rules_->dispose();
  BaseView::release();
}

WorldCupPreliminaryProxy& WorldCupPreliminaryView::proxy() const {
  return mediator()->proxy<WorldCupPreliminaryProxy>();
}

void WorldCupPreliminaryView::fill() {
  constexpr int unplaced = 51008;  // a text
  const PreliminaryVO& standing = *proxy().preliminaryVO;
  list_->setDataProvider(collect(proxy().rankTeams));
  auto rank = ui()->child<Container>("sprMyRank"), points = ui()->child<Container>("sprMyJifen");
  bool takesPart = standing.totalCount > 0;
  rank->visible = points->visible = takesPart;
  // Before the first answer totalCount is 0 merely because nothing is known yet, so the text waits
  // for isReady.
  ui()->child<Node>("eligibleTf")->visible = proxy().isReady && !takesPart;
  // A rank of 0 or less is no place, and a text stands in for the number.
  rank->child<TextField>("rankNumTf")->text =
      standing.myRank > 0 ? std::to_string(standing.myRank) : Quick::getLanguage(unplaced);
  points->child<TextField>("jifenTf")->text = std::to_string(standing.myPoint);
  ui()->child<TextField>("joinTimesTf")->text =
      "当前参赛次数:" + std::to_string(standing.count) + "/" + std::to_string(standing.totalCount);
}

void WorldCupPreliminaryView::onTap(const std::string& name) {
  if (name == "btnRule")
    rules_ = Quick::ShowAlertTip("spr_rule_ui", {}, mediator()->layoutPack().get());
  else if (name == "btnChallenge")
    proxy().preliminaryChallenge();
  else if (name == "closeBtn")
    mediator()->back();
}
