/*
 * Builds the panel that lists the questions of a match, what the user answered and whether he was
 * right. Empty rows are dropped; the others go to a list whose renderer fills in the layout's
 * texts and colours the result.
 */
#include "match/module/end/guessResults.h"

#include "components/Components.h"
#include "utils/texts.h"

namespace match {
namespace {
class QuestionRender : public ListRow {
 public:
  // The question's pattern and the result's colour are kept from the layout, because setData
  // overwrites both fields and a reused row would have no |p1| left to replace.
  explicit QuestionRender(const LayoutPack& pack)
      : sprite_(add(pack.createSprite("spr_questionRender"))),
        question_(sprite_->child<TextField>("tfQuestion")->text),
        rightColor_(sprite_->child<TextField>("tfResult")->format.color) {}

  void setData(const Value& row) override {
    constexpr int sameText = 21100;  // its neighbours are "the away side" and "the home side"
    ListRow::setData(row);
    // Both uses of right test answered as well, so whatever number a null answer turns into, it
    // shows as "--".
    bool answered = !row[2].isNull(), right = row[2].toInt() == row[1].toInt();
    sprite_->child<TextField>("tfQuestion")->text = text::replaceFirst(question_, "|p1|", row[0].toText());
    // An answer of 1 takes text 21101, one of -1 takes 21099.
    sprite_->child<TextField>("tfAnswer")->text = answered ? Quick::getLanguage(sameText + row[2].toInt()) : "--";
    auto result = sprite_->child<TextField>("tfResult");
    result->text = !answered ? "--" : right ? "正确" : "错误";
    result->format.color = answered && !right ? 0xFF0000 : rightColor_;
  }

 private:
  const Ref<Container> sprite_;
  const std::string question_;
  const int rightColor_;
};
}  // namespace

Ref<Container> createGuessResults(const Value& rows, const Ref<LayoutPack>& pack) {
  std::vector<Value> asked;
  for (const Value& row : rows.items())
    if (row.size()) asked.push_back(row);
  auto panel = pack->createSprite("spr_questions_ui");
  panel->name = "questionUI";
  auto list = panel->add(make<WidgetList>(951.5, 284.6, 15.4));
  list->name = "questionList";
  list->place(2, 206);
  list->setItemRendererFactory([pack] { return make<QuestionRender>(*pack); });
  list->setDataProvider(collect(std::move(asked)));
  return panel;
}

}  // namespace match
