/*
 * Lists the goals of a finished match and answers the two buttons of a row. Each row holds just an
 * index, which leads to the goal in goals_ and to its video path in recordPaths_. One button plays
 * the goal through play_. The other shares the goal's recording if there is one, or else asks
 * first and then plays and records. onPlayed ends that recording, keeps its path for the goal and
 * shares it.
 */
#include "match/module/end/MatchShotView.h"

#include <numeric>

#include "quick/prompts.h"
#include "sdk/extensions.h"

namespace match {
namespace {
// Its item is the goal's index.
class ShotRender : public ListRow {
 public:
  ShotRender(const LayoutPack& pack, const std::vector<MatchGreatShotsVo>& goals)
      : goals_(goals),
        sprite_(add(pack.createSprite("spr_shotRender2"))),
        button_(sprite_->child<Button>("subRenderBtn")) {
    button_->canScale = false;
    sprite_->child<Node>("matchRecordBtn")->visible = RecorderUtil::isEnabled();
    // Read before setData first paints the field, so that a row can go back from yellow when it
    // gets another goal.
    awayColor_ = button_->skinSprite()->child<TextField>("nameTf")->format.color;
  }

  void setData(const Value& item) override {
    ListRow::setData(item);
    const MatchGreatShotsVo& goal = goals_.at(item.toInt());
    for (auto [name, text] : {std::pair{"timeTf", goal.time}, {"stateTf", goal.name}, {"nameTf", goal.people}}) {
      auto field = button_->skinSprite()->child<TextField>(name);
      field->text = text;
      field->format.color = goal.isMain == "T" ? 0xFFFF00 : awayColor_;
    }
  }

 private:
  // Refers to the view's own vector, so the view must outlive its rows.
  const std::vector<MatchGreatShotsVo>& goals_;
  const Ref<Container> sprite_;
  const Ref<Button> button_;
  int awayColor_;
};
}  // namespace

MatchShotView::MatchShotView(Container& place, std::vector<MatchGreatShotsVo> goals, const Ref<LayoutPack>& pack,
                             Play play)
    : goals_(std::move(goals)),
      play_(std::move(play)),
      list_(make<WidgetList>(place.width(), place.height() - 70)),
      recordPaths_(goals_.size()) {
  constexpr size_t goalsInView = 4;
  for (const char* sample : {"item1Spr", "item2Spr"}) place.child<Node>(sample)->dispose();
  if (!goals_.empty())
    place.child<Container>("stateSpr")->child<TextField>("stateTf")->text = "点击进球信息即可查看精彩录像";
  // Three goals leave the arrow hidden, four show it.
  place.child<Node>("downArrowImg")->visible = goals_.size() >= goalsInView;
  std::vector<int> indices(goals_.size());
  std::iota(indices.begin(), indices.end(), 0);
  list_->name = "shotList";
  list_->setItemRendererFactory([this, pack] { return make<ShotRender>(*pack, goals_); });
  list_->setDataProvider(collect(std::move(indices)));
  list_->on(Event::triggered, list_->scope(), [this](Event& event) { onTriggered(event.target->name); });
  place.add(list_);
}

void MatchShotView::onTriggered(const std::string& button) {
  // The row that was tapped is known only from the list's selection.
  if (list_->selectedItem().isNull()) return;
  int chosen = list_->selectedItem().toInt();
  if (button == "subRenderBtn") return play_(goals_[chosen]);
  if (button != "matchRecordBtn") return;
  if (!recordPaths_[chosen].empty()) return RecorderUtil::fastShare(recordPaths_[chosen]);
  Quick::AlertYESNO("是否录制并分享该进球精彩回放？", {list_->scope(), [this, chosen] {
                                                         // The index was copied when the question was put, so
                                                         // a later change of selection does no harm.
                                                         // recording_ is set before play_, so isRecording()
                                                         // is already true while play_ runs.
                                                         recording_ = chosen;
                                                         play_(goals_[chosen]);
                                                         RecorderUtil::startRecord();
                                                       }});
}

void MatchShotView::onPlayed() {
  // Cleared before anything else: after plain watching, or on a second call, there is nothing to
  // stop or share.
  auto recorded = std::exchange(recording_, std::nullopt);
  if (!recorded) return;
  RecorderUtil::stopRecord();
  // An empty path is stored too; the goal then counts as not recorded, and the next tap asks
  // again.
  const std::string& path = recordPaths_[*recorded] = RecorderUtil::getVideoPath();
  if (!path.empty()) RecorderUtil::fastShare(path);
}

}  // namespace match
