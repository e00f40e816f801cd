/*
 * Builds a fixed screen of 1136 by 768 from titled panels in three columns, each filled by its own
 * method. The constructor makes everything once; afterwards listeners and animations drive it.
 * Taps and touches that reach the sampler are written by note() into the text area that showNotes
 * creates. Positions inside a panel are relative to that panel.
 */
#include "sampler/Sampler.h"

#include "base/Number.h"
#include "display/Clip.h"
#include "display/Engine.h"
#include "display/Particles.h"
#include "display/TiledImage.h"
#include "sampler/PlayerRow.h"
#include "sampler/art.h"
#include "widget/CheckBox.h"
#include "widget/ListWidget.h"
#include "widget/ProgressBar.h"
#include "widget/Radio.h"
#include "widget/Slider.h"
#include "widget/TextInput.h"

namespace {
constexpr double inset = 16, inner = 320;  // of a panel

Ref<TextField> text(Container& into, double x, double y, const std::string& text, double size, int color) {
  auto field = into.add(make<TextField>(0, 0, text, TextFormat{.size = size, .color = color}));
  field->grow = TextField::Grow::both;
  field->place(x, y);
  return field;
}

void caption(Container& into, double middle, double y, const std::string& text) {
  into.add(make<TextField>(120, 24, text, TextFormat{.size = 18, .color = art::pale}))->place(middle - 60, y);
}

// The colour also decides the state: art::edge makes a disabled button with pale text, another
// colour an enabled one. The label doubles as the node's name, which the sampler's listener prints
// on a tap.
void button(Container& into, double x, const std::string& label, int color) {
  auto made = into.add(make<ButtonWidget>());
  made->skin->set(Skins::up, art::box(100, 44, color, color));
  made->skin->set(Skins::down, art::box(100, 44, color, art::white));
  made->skin->set(Skins::disabled, art::box(100, 44, art::panel, art::edge));
  made->label->text = made->name = label;
  made->isEnabled = color != art::edge;
  made->label->format = {.size = 22, .color = made->isEnabled ? art::white : art::pale};
  made->place(x, 264);
}

template <class Box>
Ref<Box> tickBox(Container& into, double x, double y, const std::string& label) {
  bool round = std::is_same_v<Box, Radio>;
  auto made = into.add(make<Box>());
  made->icon->set(Skins::up, make<Image>(art::tick(28, false, round)));
  made->icon->set(Skins::selected, make<Image>(art::tick(28, true, round)));
  made->label->text = made->name = label;
  made->label->format = {.size = 18, .color = art::white};
  made->place(x, y);
  return made;
}

void input(Container& into, double x, const std::string& prompt, bool hidden) {
  auto made = into.add(make<TextInput>());
  made->skin->set(Skins::up, art::box(152, 44, art::night, art::edge));
  made->skin->set(Skins::down, art::box(152, 44, art::night, art::gold));
  made->format.color = art::white;
  made->promptFormat.color = art::pale;
  made->prompt = prompt;
  made->left = 12, made->top = 11;
  made->displayAsPassword = hidden;
  made->maxChars = 20;
  made->place(x, 44);
  if (hidden) made->setText("123456");
}
}  // namespace

Sampler::Sampler() {
  add(make<Quad>(1136, 768))->colors = {0x1B3560, art::panel, art::night, art::night};
  add(make<Image>(art::football(40)))->place(24, 16);
  text(*this, 76, 12, "引擎样张", 36, art::white);
  text(*this, 244, 30, "每一种图像、文字与控件，请用鼠标或手指试试", 18, art::pale);
  // Panels leave gaps of 16 and end level: 72 + 336 + 16 = 424 and 424 + 320 = 744 on the left, 72
  // + 448 + 16 = 536 and 536 + 208 = 744 in the other columns. A changed height has to keep these
  // sums.
  auto panel = [this](double x, double y, double height, const std::string& title) -> Container& {
    auto made = add(make<Container>());
    made->place(x, y);
    made->add(art::box(352, height, art::panel, art::edge));
    text(*made, inset, 12, title, 18, art::gold);
    return *made;
  };
  showTexts(panel(24, 72, 336, "文字"));
  showPictures(panel(24, 424, 320, "图像与滤镜"));
  showList(panel(392, 72, 448, "列表"));
  showMotion(panel(392, 536, 208, "动画"));
  showControls(panel(760, 72, 448, "控件"));
  showNotes(panel(760, 536, 208, "记录"));

  // Put on after the panels are built, so the tap that showList sends during construction leaves
  // no note.
  on(Event::triggered, scope(),
     [this](Event& event) { note("点击 <font color='#F5B83D'>" + event.target->name + "</font>"); });
  // Only the start of a touch is noted, or a drag would flood the text area. The point is
  // converted to the sampler's own space, so the scale that main sets doesn't alter the numbers.
  on(Event::touch, scope(), [this](Event& event) {
    Point at = event.touches[0].in(*this);
    if (event.touches[0].phase == TouchPhase::began)
      note("触摸 " + number::toText(std::round(at.x)) + ", " + number::toText(std::round(at.y)));
  });
}

void Sampler::showTexts(Container& panel) {
  text(panel, inset, 40, "足球经理 Aa 36", 36, art::white);
  text(panel, inset, 90, "足球经理，主场迎战 28", 28, art::white);
  text(panel, inset, 130, "足球经理，主场迎战劲旅 22", 22, art::white);
  text(panel, inset, 162, "足球经理，主场迎战劲旅，二比一 18", 18, art::white);
  auto marked = panel.add(make<TextField>(
      inner, 66,
      "<font color='#F5B83D'>金币 1,200</font>，<font color='#1E9E5A' size='24'>胜利</font>，<b>粗体</b>，"
      "<i>斜体</i>：过长的文字自动换行，标点不在行首。",
      TextFormat{.size = 18, .color = art::pale}));
  marked->markup = true;
  marked->align = Align::start;
  marked->place(inset, 190);
  // Added before the text at the same place, so it lies beneath and shows the text's filter
  // against gold and green at once.
  auto ground = panel.add(make<Quad>(inner, 56));
  ground->colors = {art::gold, art::green, art::gold, art::green};
  ground->place(inset, 264);
  auto rimmed =
      panel.add(make<TextField>(inner, 56, "描边文字在任何底色上都清晰", TextFormat{.size = 22, .color = art::white}));
  rimmed->filter = Filter::label();
  rimmed->place(inset, 264);
}

void Sampler::showPictures(Container& panel) {
  struct {
    const char* name;
    Ref<Filter> filter;
    double rotation = 0;
  } looks[] = {{"原图", nullptr},
               {"灰度", Filter::gray()},
               {"变亮", Filter::brightness(0.3)},
               {"发光", Filter::ofGlow(art::gold, 1, 8, 2)},
               {"旋转", nullptr, 0.4}};
  auto portrait = art::portrait(52, art::red);
  // The centres run 42, 109, 176, 243, 310. With 26 to each side the row spans 16 to 336, exactly
  // the inner width. The pivot in the middle makes place() set the centre and turns the rotated
  // picture on the spot.
  double x = 42;
  for (const auto& look : looks) {
    auto image = panel.add(make<Image>(portrait));
    image->pivotX = image->pivotY = 26;
    image->place(x, 72);
    image->filter = look.filter;
    image->rotation = look.rotation;
    caption(panel, x, 108, look.name);
    x += 67;
  }

  auto window = panel.add(make<Container>());
  window->place(inset, 148);
  // The ball reaches from y 8 to 96 but the clip ends at 64, so its lowest 32 are cut away.
  window->clip = Rect{0, 0, 96, 64};
  window->add(make<Quad>(96, 64, art::green));
  window->add(make<Image>(art::football(88)))->place(4, 8);
  caption(panel, inset + 48, 218, "剪裁");

  auto tiles = panel.add(make<TiledImage>(art::star(24, art::gold)));
  tiles->place(128, 148);
  tiles->setWidth(96);
  tiles->setHeight(64);
  caption(panel, 176, 218, "平铺");

  auto filling = panel.add(make<Container>());
  filling->add(make<Image>(art::ball(64, art::red)));
  filling->place(256, 148);
  filling->fill = 60;
  caption(panel, 288, 218, "充能 60%");

  panel.add(art::box(inner, 48, art::edge, art::gold, 20))->place(inset, 256);
  panel.add(make<TextField>(inner, 48, "九宫格：圆角不随宽度变形", TextFormat{.size = 18, .color = art::white}))
      ->place(inset, 256);
}

void Sampler::showList(Container& panel) {
  auto list = panel.add(make<ListWidget>(inner, 388));
  list->place(inset, 44);
  list->layout.gapDown = 8;
  list->layout.recycled = false;  // each row remembers whether it is open
  list->setItemRendererFactory([] { return make<PlayerRow>(); });
  const char* places[] = {"门将", "后卫", "中场", "前锋"};
  const int shirts[] = {art::gold, art::red, art::red, art::red};
  const char* names[] = {"陈守一", "林立", "赵长风", "周远", "何西", "孙小山", "马天行", "郑平"};
  std::vector<Ref<Player>> players;
  for (int i = 0; i < 24; i++) {
    auto player = players.emplace_back(make<Player>());
    player->name = names[i % 8];
    player->place = places[i % 4];
    player->shirt = shirts[i % 4];
    player->strength = 92 - i;
    // % binds before +, so the values vary within 60 to 99, 50 to 99 and 55 to 99. For i = 6 they
    // are 62, 66 and 88.
    player->more = "速度 " + std::to_string(60 + i * 7 % 40) + "，射门 " + std::to_string(50 + i * 11 % 50) +
                   "，传球 " + std::to_string(55 + i * 13 % 45) + "。再点一下收起，其余各行随之移动。";
  }
  list->setDataProvider(collect(players));
  // Opens the second row by sending it the event that its own listener waits for, as a tap would.
  // The rows must exist by now, so this follows setDataProvider.
  list->itemRenders()[1]->send(Event::triggered, {}, true);
}

void Sampler::showMotion(Container& panel) {
  // Flakes start at y 30, above the clip's top edge at 40, and so drift into view instead of
  // popping up.
  auto snow = panel.add(make<Container>());
  snow->clip = Rect{4, 40, 344, 164};
  auto flakes = snow->add(make<Particles>(art::dot(12), xml::parse(R"(
      <particles perSecond="30" seconds="5" spreadSeconds="1">
        <place x="176" y="30" spreadX="180"/>
        <speed x="-8" y="36" spreadX="10" spreadY="12"/>
        <look size="6" spreadSize="3" alpha="0.8" endAlpha="0.1"/>
      </particles>)")));
  flakes->start();

  auto star = make<Image>(art::star(40, art::gold));
  std::vector<Clip::Frame> frames;
  // The star rises from y 124 to 52 at frame 15 and sinks again. Frame 30 would equal frame 0, so
  // ending at 29 avoids a doubled frame when the clip starts over. The frames share one image and
  // differ in its y.
  for (int i = 0; i < 30; i++) {
    Clip::Placement place{star, "star", 32, 124 - 72 * std::sin(M_PI * i / 30)};
    frames.push_back(make<std::vector<Clip::Placement>>(1, place));
  }
  auto clip = panel.add(make<Clip>(frames, std::vector<Clip::Label>(), Clip::Instances()));
  // The clip itself holds this listener, so it captures a bare pointer; a Ref would keep the clip
  // alive through its own listener.
  clip->on(Event::enterFrame, scope(), [clip = clip.get()](Event&) { clip->update(); });
  caption(panel, 52, 172, "逐帧");

  auto ball = panel.add(make<Image>(art::football(56)));
  ball->pivotX = ball->pivotY = 28;
  ball->place(288, 140);
  // Sends the ball home and turns it meanwhile. From x 288 to 176 is 112 to the left, and 112 / 28
  // of radius = 4 radians, the turn of a ball that rolls without slipping. The turn starts from
  // the present rotation, so it also works after a drag.
  auto roll = [this, ball = ball.get()] {
    tween(scope(), *ball, 2).move(176, 140).ease(ease::bounceInOut);
    tween(scope(), *ball, 2).to(&Node::rotation, ball->rotation - 4);
  };
  ball->on(Event::touch, scope(), [ball = ball.get(), roll](Event& event) {
    const Touch& touch = event.touches[0];
    // Stopping the tweens first lets a touch catch the rolling ball, and keeps an old roll from
    // pulling against the finger or the next roll.
    Engine::current().tweens.stop(*ball);
    if (touch.phase == TouchPhase::ended) return roll();
    Point at = touch.in(*ball->parent());
    // With a radius of 28 these limits keep the ball's edges within x 4 to 348 and y 40 to 204,
    // the same rectangle that clips the snow.
    ball->place(std::clamp(at.x, 32.0, 320.0), std::clamp(at.y, 68.0, 176.0));
  });
  roll();
  caption(panel, 176, 172, "拖动足球");
  caption(panel, 304, 172, "粒子");
}

void Sampler::showControls(Container& panel) {
  input(panel, 16, "请输入姓名", false);
  input(panel, 184, "密码", true);
  tickBox<CheckBox>(panel, 16, 104, "音乐")->setSelected(true);
  tickBox<CheckBox>(panel, 126, 104, "音效");
  tickBox<Radio>(panel, 16, 144, "进攻")->setSelected(true);
  tickBox<Radio>(panel, 126, 144, "均衡");
  tickBox<Radio>(panel, 236, 144, "防守");

  auto slider = panel.add(make<Slider>());
  slider->track->set(Skins::up, art::box(inner, 12, art::night, art::edge, 6));
  slider->thumb->set(Skins::up, make<Image>(art::ball(36, art::gold)));
  slider->place(inset, 184);
  auto bar = panel.add(make<ProgressBar>());
  bar->background->set(Skins::up, art::box(inner, 16, art::night, art::edge, 8));
  bar->fill->set(Skins::up, art::box(inner, 16, art::green, art::green, 8));
  bar->place(inset, 232);
  // Connected before setValue, so that the starting value can reach the bar too: 64 on the slider
  // becomes 0.64.
  slider->on(Event::change, scope(), [=](Event&) { bar->value = slider->value() / 100; });
  slider->setValue(64);

  button(panel, 16, "确定", art::green);
  button(panel, 126, "删除", art::red);
  button(panel, 236, "不可用", art::edge);

  // The tabs get a container of their own so that count() counts nothing else: after each add it
  // is 1, 2, 3, which gives x 0, 110, 220 and selects the second.
  auto tabs = panel.add(make<Container>());
  tabs->place(inset, 324);
  for (const char* name : {"阵容", "战术", "教练"}) {
    auto tab = tabs->add(make<Radio>());
    tab->iconPlace = ButtonWidget::IconPlace::manual;
    tab->icon->set(Skins::up, art::box(100, 44, art::night, art::edge, 8));
    tab->icon->set(Skins::selected, art::box(100, 44, art::edge, art::gold, 8));
    tab->label->text = tab->name = name;
    tab->label->format = {.size = 22, .color = art::white};
    tab->x = 110 * (tabs->count() - 1.0);
    tab->setSelected(tabs->count() == 2);
  }

  auto tiles = panel.add(make<ListWidget>(inner, 48));
  tiles->place(inset, 384);
  tiles->layout.direction = ListWidget::Layout::horizontal;
  tiles->layout.gapAcross = 8;
  // The item is just a shirt colour and setData takes the whole look from it, so a row keeps
  // nothing of an earlier item. Ten tiles of 48 with gaps of 8 need 552, more than the 320 in
  // view.
  struct Tile : ListRow {
    Ref<Image> face = add(make<Image>());
    void setData(const Value& item) override { face->texture = art::portrait(48, item.toInt()); }
  };
  tiles->setItemRendererFactory([] { return make<Tile>(); });
  tiles->setDataProvider(collect(std::vector<int>{art::red, art::gold, art::pale, art::edge, art::white, art::red,
                                                  art::gold, art::pale, art::edge, art::white}));
}

void Sampler::showNotes(Container& panel) {
  notes_ = panel.add(make<TextArea>(inner, 148));
  notes_->place(inset, 44);
  notes_->format = {.size = 18, .color = art::white};
  notes_->borderColor = art::edge;
  for (const char* line : {"这里记录每一次触摸与点击。", "列表、滑块和足球都可以拖动。"}) note(line);
}

// Does nothing until showNotes has made the text area. The scroll target is read after the append,
// so that it takes in the new line.
void Sampler::note(const std::string& line) {
  if (!notes_) return;
  notes_->appendText(line);
  notes_->scrollToPosition(0, notes_->maxVerticalScrollPosition(), 0.2);
}
