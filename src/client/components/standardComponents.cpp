/*
 * Registers, for each known beginning of a record's name, a function that builds the widget from a
 * layout's content. Most of these functions take the named parts out of the content and hand them
 * to the widget as looks for its states, then copy text settings from a sample field. The two blue
 * buttons keep the whole content instead. Properties that the layout sets on the single component
 * come last, so they win over what the parts gave.
 */
#include "base/Slots.h"
#include "components/BlueButton.h"
#include "components/Components.h"
#include "layout/ComponentConfig.h"

namespace {
// A part that must be there, or may be; null when it isn't. It leaves the content.
Ref<Node> take(Container& content, const char* name, bool needed = false) {
  auto part = content.findChild(name);
  if (part)
    part->removeFromParent();
  else if (needed)
    content.child<Image>(name);  // which reports it
  return part;
}

using Part = std::pair<Skins::State, const char*>;
// The up look is always needed, the others only with allNeeded; a missing one is set as null.
void takeSkins(Skins& skins, Container& content, std::initializer_list<Part> parts, bool allNeeded = false) {
  for (auto [state, name] : parts) {
    auto look = take(content, name, allNeeded || state == Skins::up);
    // The part's place in the layout was relative to the content; within the skins it starts at
    // the origin.
    if (look) look->place(0, 0);
    skins.set(state, look);
  }
}

void takeLabel(ButtonWidget& button, Container& content) {
  auto text = content.findChild<TextField>("_labelTextField");
  if (!text) return;
  button.label->text = text->text;
  button.label->format = text->format;
  // Only right once the icon has its looks, so takeSkins must run before. With an icon 30 wide and
  // a text at 38 the gap becomes 8; a text that starts within the icon leaves the gap as it was.
  double icon = button.icon->width();
  if (text->x > icon) button.gap = text->x - icon;
}

template <class Widget>
Ref<Widget> check(const Ref<Container>& content) {
  auto widget = make<Widget>();
  // The looks go to the icon, not to the skin behind the whole widget as in button, and all six
  // must be there.
  takeSkins(*widget->icon, *content,
            {{Skins::up, "_defaultSkin"},
             {Skins::down, "_downSkin"},
             {Skins::disabled, "_disabledSkin"},
             {Skins::selected, "_defaultSelectedSkin"},
             {Skins::selectedDown, "_downSelectedSkin"},
             {Skins::selectedDisabled, "_disabledSelectedSkin"}},
            true);
  takeLabel(*widget, *content);
  return widget;
}

Ref<Node> tab(const Ref<Container>& content) {
  auto widget = check<Radio>(content);
  widget->iconPlace = ButtonWidget::IconPlace::manual;
  return widget;
}

Ref<Node> button(const Ref<Container>& content) {
  auto widget = make<ButtonWidget>();
  takeSkins(*widget->skin, *content,
            {{Skins::up, "_upSkin"},
             {Skins::down, "_downSkin"},
             {Skins::disabled, "_disabledSkin"},
             {Skins::selected, "_selectUpSkin"},
             {Skins::selectedDisabled, "_selectDisabledSkin"}});
  takeLabel(*widget, *content);
  return widget;
}

Ref<Node> input(const Ref<Container>& content) {
  auto widget = make<TextInput>();
  // Taken directly, not through takeSkins, so the backgrounds keep their place and a missing one
  // isn't reported. The focused look is stored under the state down.
  widget->skin->set(Skins::up, take(*content, "_backgroundSkin"));
  widget->skin->set(Skins::disabled, take(*content, "_backgroundDisabledSkin"));
  widget->skin->set(Skins::down, take(*content, "_backgroundFocusedSkin"));
  if (auto text = content->findChild<TextField>("_textFormat")) {
    // The field serves only as a sample: typed text and prompt share its font, size and colour,
    // and its place becomes the left and top margins. Nothing else of its format is carried over.
    widget->format = widget->promptFormat = {text->format.font, text->format.size, text->format.color};
    widget->prompt = text->text;
    widget->left = text->x;
    widget->top = text->y;
  }
  return widget;
}

Ref<Node> progressBar(const Ref<Container>& content) {
  auto widget = make<ProgressBar>();
  // Background and fill keep their places from the layout, so an inset between the two survives.
  // Only the disabled looks may be missing.
  widget->background->set(Skins::up, take(*content, "_backgroundSkin", true));
  widget->background->set(Skins::disabled, take(*content, "_backgroundDisabledSkin"));
  widget->fill->set(Skins::up, take(*content, "_fillSkin", true));
  widget->fill->set(Skins::disabled, take(*content, "_fillDisabledSkin"));
  return widget;
}

Ref<Node> slider(const Ref<Container>& content) {
  auto widget = make<Slider>();
  // Both parts count as the up look, so a layout without either is reported.
  takeSkins(*widget->track, *content, {{Skins::up, "track"}});
  takeSkins(*widget->thumb, *content, {{Skins::up, "thumb"}});
  return widget;
}

void setProperties(Node& node, const Value& properties) {
  // Calls set only for a property that is there. False and 0 count as given; only null leaves the
  // widget as it is.
  auto given = [&](const char* name, auto set) {
    if (Value value = properties.member(name); !value.isNull()) set(value);
  };
  // The checks don't exclude each other: a node gets the properties of every class it belongs to.
  if (auto widget = dynamic_cast<Widget*>(&node))
    given("isEnabled", [&](const Value& value) { widget->isEnabled = value.toBool(); });
  if (auto button = dynamic_cast<ButtonWidget*>(&node)) {
    given("label", [&](const Value& value) { button->label->text = value.toText(); });
    given("isSelected", [&](const Value& value) { button->setSelected(value.toBool()); });
  }
  if (auto input = dynamic_cast<TextInput*>(&node)) {
    given("prompt", [&](const Value& value) { input->prompt = value.toText(); });
    given("displayAsPassword", [&](const Value& value) { input->displayAsPassword = value.toBool(); });
    // A negative number becomes 0.
    given("maxChars", [&](const Value& value) { input->maxChars = std::max(0, value.toInt()); });
    given("isEditable", [&](const Value& value) { input->isEditable = value.toBool(); });
  }
  auto setRange = [&](auto& ranged) {
    given("minimum", [&](const Value& value) { ranged.minimum = value.toDouble(); });
    given("maximum", [&](const Value& value) { ranged.maximum = value.toDouble(); });
  };
  if (auto bar = dynamic_cast<ProgressBar*>(&node)) {
    setRange(*bar);
    given("value", [&](const Value& value) { bar->value = value.toDouble(); });
  }
  if (auto slider = dynamic_cast<Slider*>(&node)) {
    // The range goes first, so that setValue already works with the new limits.
    setRange(*slider);
    given("value", [&](const Value& value) { slider->setValue(value.toDouble()); });
  }
}
}  // namespace

void addStandardComponents() {
  // None of these names is the beginning of another, so a record's name fits one of them at most.
  const std::pair<const char*, std::function<Ref<Node>(const Ref<Container>&)>> classes[] = {
      {"comp_widget_button", button},
      {"comp_widget_check", check<CheckBox>},
      {"comp_widget_input", input},
      {"comp_widget_progressbar", progressBar},
      {"comp_widget_slider", slider},
      {"comp_checkbox", check<CheckBox>},
      {"comp_radio", check<Radio>},
      {"comp_tab_radio", tab},
      {"comp_blue_button", make<BlueButton, const Ref<Container>&>},
      {"comp_player_info_blue_button", make<PlayerInfoButton, const Ref<Container>&>}};
  for (const auto& [prefix, create] : classes)
    the<ComponentConfig>().addComponentClass(prefix, [create = create](const auto& content, const Value& properties) {
      auto component = create(content);
      if (!properties.isNull()) setProperties(*component, properties);
      return component;
    });
}
