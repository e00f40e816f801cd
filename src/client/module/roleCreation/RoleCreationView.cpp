/*
 * Lets the player name a new coach, choose his head and create him. The opening is a chain: the
 * constructor asks for the server's name, its answer asks for a role name, and that answer fills
 * the field and picks a random head. The roll button repeats the last step. The chosen head is
 * kept in RoleCreationProxy::trainerID, which the head window and create both read.
 */
#include "module/roleCreation/RoleCreationView.h"

#include "base/EventLoop.h"
#include "base/Text.h"
#include "codec/Gbk.h"
#include "layout/LayoutPack.h"
#include "model/CoachStatic.h"
#include "model/table/CityInfo.h"
#include "module/roleCreation/HeadTile.h"
#include "module/roleCreation/RoleCreationProxy.h"
#include "quick/Alert.h"
#include "quick/PhotoUtil.h"
#include "quick/Session.h"
#include "quick/prompts.h"
#include "runtime/BaseMediator.h"
#include "utils/Log.h"

// Drops whole letters from the end until the GBK form fits, so no character is cut in half: seven
// Chinese characters take 14 bytes, and losing one brings them to 12. The loop ends at the latest
// with an empty name.
std::string shortened(const std::string& name) {
  constexpr size_t MAX_NAME_BYTE_LENGTH = 12;
  std::u32string letters = text::decode(name);
  while (gbk::encode(text::encode(letters)).size() > MAX_NAME_BYTE_LENGTH) letters.pop_back();
  return text::encode(letters);
}

RoleCreationView::RoleCreationView(BaseMediator& mediator)
    : BaseView(&mediator, mediator.layoutPack()->createSprite("spr_RoleCreationUI")),
      name_(ui()->child<TextInput>("nameTf")) {
  removeLoadUIBG();
  ui()->child<Node>("s9Circle")->touchable = false;
  name_->on(Event::change, scope(), [this](Event&) { limitName(); });
  on(Event::triggered, scope(), [this](Event& event) { onTriggered(event); });
  setHeadOfRow(0);
  proxy().askServerName();
  hear(RoleCreationProxy::ROLE_NAME, &RoleCreationView::updateRoleName);
  hear(RoleCreationProxy::SERVER_NAME, &RoleCreationView::updateServerName);
}

RoleCreationProxy& RoleCreationView::proxy() const { return mediator()->proxy<RoleCreationProxy>(); }

void RoleCreationView::limitName() {
  std::string name = shortened(name_->text());
  // A name within the limit comes back unchanged and needs no prompt. This also ends any change
  // event that setText below may cause, as the shortened name fits.
  if (name == name_->text()) return;
  name_->setText(name);
  Quick::openPrompt("长度12位，每个汉字算2位字母算1位");
}

// "S_1": the second part is the server's code.
void RoleCreationView::updateServerName(const std::string& name) {
  auto parts = text::split(name, "_");
  ui()->child<LayoutTextField>("curAreaTf")->text =
      parts.size() > 1 ? CityInfoStatic::getServerCityName(parts[1]) : "??";
  proxy().askRoleName();
}

void RoleCreationView::replaceName() {
  // Noted before asking, so that updateRoleName can tell whether the field has been edited since.
  replaced_ = name_->text();
  proxy().askRoleName();
}

void RoleCreationView::updateRoleName(const std::string& name) {
  if (name_->text() != replaced_) return;  // he has typed one meanwhile
  name_->setText(name);
  // The product is cut down to a whole row: 0.5 with 41 trainers gives row 20.
  setHeadOfRow(static_cast<size_t>(EventLoop::current().random() * CoachStatic::getAllTrainerInfo().size()));
}

// A row outside the table, which with an empty table is every row, is logged and leaves the
// current head as it is.
void RoleCreationView::setHeadOfRow(size_t row) {
  const auto& trainers = CoachStatic::getAllTrainerInfo();
  if (row < trainers.size()) return setHead(trainers[row]->id);
  Quick::logs("Error: SetCoachHeadImage", Log::error);
}

// Sets the id that create will send and the picture on the button together, so the two agree.
void RoleCreationView::setHead(int trainerID) {
  proxy().trainerID = trainerID;
  auto button = ui()->child<Button>("btnHead");
  PhotoUtil::SetCoachHeadImage(std::to_string(trainerID), button->skinSprite()->child<Image>("head"));
}

void RoleCreationView::onTriggered(Event& event) {
  const std::string& name = event.target->name;
  if (name == "enterGameBtn")
    createCoach();
  else if (name == "rollBtn")
    replaceName();
  else if (name == "btnHead")
    showHeads();
}

// A second tap while the answer is on its way would ask again.
void RoleCreationView::createCoach() {
  proxy().create(std::string(text::trim(name_->text())));
  touchable = false;
  // The lock ends after three seconds whatever the answer, so a refused name can be changed and
  // sent again.
  timers().after(3000, scope(), [this] { touchable = true; });
}

// Opens the window with all heads. Selecting a tile only changes the large picture; the head is
// taken over when btn2 calls take, so closing the window otherwise leaves the old one.
void RoleCreationView::showHeads() {
  auto pack = mediator()->layoutPack();
  auto take = [this] {
    if (auto trainer = headList_->selectedItem().record<TrainerInfo>()) setHead(trainer->id);
  };
  heads_ = Quick::ShowAlertTip("spr_RolePhotoUI", {.btn2 = {scope(), take}}, pack.get());
  auto card = heads_->child<Container>("coachCardSpr");
  for (const char* other : {"levelTf", "bar", "sprVip"}) card->child<Node>(other)->visible = false;
  card->child<LayoutTextField>("nameTf")->text = name_->text();

  const auto& trainers = CoachStatic::getAllTrainerInfo();
  auto place = heads_->child<Container>("sprHeadList");
  headList_ = place->add(make<WidgetList>(492, 360, 30, WidgetList::GRID));
  headList_->layout.top = 16;
  headList_->layout.left = 15;
  // The factory holds its own reference to the pack, as it may run after this method has returned.
  headList_->setItemRendererFactory([pack] { return make<HeadTile>(*pack); });
  headList_->on(Event::change, scope(),
                [this](Event&) { showBody(headList_->selectedItem().record<TrainerInfo>()->id); });
  // The rows have to be in place before one is selected. They are in the order of trainers, so the
  // index below fits both.
  headList_->setDataProvider(collect(trainers));
  for (size_t i = 0; i < trainers.size(); i++)
    if (trainers[i]->id == proxy().trainerID) headList_->setSelectedIndex(static_cast<int>(i));
}

void RoleCreationView::showBody(int trainerID) {
  auto card = heads_->child<Container>("coachCardSpr");
  PhotoUtil::SetCoachBodyImage(std::to_string(trainerID), card->child<Image>("playerPhoto"));
}

void RoleCreationView::release() {
  // The window was opened through Quick and is disposed of here, so that it doesn't outlive the
  // view its callbacks use.
  if (heads_) heads_->dispose();
  BaseView::release();
}
