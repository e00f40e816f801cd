/*
 * Walks the expanded XML of one pack and fills its layout maps with records and its texture map
 * with drawings. Nested elements are compiled recursively: a maker is chosen by tag, registers its
 * record under a kind and returns a short list that begins with name and kind, and place then adds
 * position, scale and the rest at fixed indexes. Texts are the exception, as they stay inline and
 * register nothing. Errors carry the place mark that the expansion left on the element. An object
 * serves for one compile, which moves the pack out.
 */
#include "builder/PackCompiler.h"

#include <cmath>

#include "base/Number.h"
#include "base/Text.h"
#include "builder/ClipFrames.h"
#include "builder/Disk.h"
#include "builder/Palette.h"

namespace {

std::string placeOf(pugi::xml_node element) { return element.attribute("place").value(); }

[[noreturn]] void refuse(pugi::xml_node element, const std::string& message) {
  throw SourceError(placeOf(element), message);
}

// The whole value must be a number: "12px" and an empty value are refused, while an absent
// attribute gives the fallback.
double real(pugi::xml_node element, const char* attribute, double missing) {
  pugi::xml_attribute found = element.attribute(attribute);
  if (!found) return missing;
  char* end = nullptr;
  double value = std::strtod(found.value(), &end);
  if (*end || end == found.value()) refuse(element, std::string(attribute) + "=\"" + found.value() + "\" is no number");
  return value;
}

Value rounded(double value) {
  value = std::round(value * 1000) / 1000;
  return value == std::floor(value) ? Value(int(value)) : Value(value);
}

// Grows the record as needed, so indexes that are skipped hold null.
void set(List& record, size_t index, Value value) {
  if (record.size() <= index) record.resize(index + 1);
  record[index] = std::move(value);
}

bool isAny(std::string_view name, std::initializer_list<std::string_view> names) {
  return std::find(names.begin(), names.end(), name) != names.end();
}

// These attributes are accepted on every element and never passed to a template or drawing as
// parameters. A new attribute that place reads has to be listed here, or allow will refuse it.
bool placesChild(std::string_view attribute) {
  return isAny(attribute, {"name", "x", "y", "scale", "scaleX", "scaleY", "skewX", "skewY", "rotate", "alpha", "tint",
                           "clip", "place", "as", "pivot", "from", "to", "sample"});
}

bool isKey(pugi::xml_node element) { return isAny(element.name(), {"key", "label"}); }

// Text, keys and labels don't count, so a button with nothing but a caption still gets a skin.
bool hasElements(pugi::xml_node element) {
  for (pugi::xml_node child : element.children()) {
    if (child.type() == pugi::node_element && !isKey(child)) return true;
  }
  return false;
}

// Refusing unknown attributes turns a misspelt name into an error instead of a silently missing
// setting.
void allow(pugi::xml_node element, std::initializer_list<std::string_view> names) {
  for (pugi::xml_attribute attribute : element.attributes()) {
    if (!placesChild(attribute.name()) && !isAny(attribute.name(), names)) {
      refuse(element, std::string(element.name()) + " takes no '" + attribute.name() + "'");
    }
  }
}

// Pivots are measured from the inside of the margin but stored from the outer corner. A drawing
// 100 by 40 with margin 5 has an inner size of 90 by 30, so "center" gives 50, 20 and "bottom"
// gives 50, 35. Without a pivot the result is 0, 0, and drawing shifts the child instead.
Value pivotOf(const Drawing& drawing, pugi::xml_node element) {
  std::string pivot = element.attribute("pivot").value();
  if (pivot.empty()) return Value::list({0, 0});
  double x = drawing.margin, y = drawing.margin;
  const double w = drawing.width - 2 * drawing.margin, h = drawing.height - 2 * drawing.margin;
  if (pivot == "center") {
    x += w / 2, y += h / 2;
  } else if (pivot == "bottom") {
    x += w / 2, y += h;
  } else {
    auto parts = text::split(pivot, " ");
    if (parts.size() != 2) refuse(element, "pivot is \"center\", \"bottom\" or \"X Y\"");
    x += number::toReal(parts[0]), y += number::toReal(parts[1]);
  }
  return Value::list({rounded(x), rounded(y)});
}

}  // namespace

PackCompiler::PackCompiler(Layouts& layouts, Drawings& drawings, const PackSource* shared, std::string name)
    : layouts_(layouts), drawings_(drawings), shared_(shared) {
  pack_.name = std::move(name);
  // Every kind gets its map here, because add and has dereference the lookup without a check. A
  // new kind must be added to this list.
  for (const char* kind : {"spr", "btn", "comp", "img", "s9", "shapeImg", "mc"}) {
    (*pack_.layout)[kind] = Value(make<Map>());
  }
}

PackSource PackCompiler::compile(pugi::xml_node root) {
  // The first pass takes all that is not a sprite, button, component or clip, the second pass
  // takes those four. Within the second pass document order counts, since a use finds only records
  // that are already there.
  for (bool images : {true, false}) {  // sprites may use images that stand further down
    for (pugi::xml_node element : root.children()) {
      if (element.type() != pugi::node_element || isAny(element.name(), {"style"})) continue;
      if (std::string_view(element.name()) == "group") {
        for (pugi::xml_node inner : element.children()) {
          if (isAny(inner.name(), {"sprite", "button", "component", "clip"}) != images) define(inner);
        }
      } else if (isAny(element.name(), {"sprite", "button", "component", "clip"}) != images) {
        define(element);
      }
    }
  }
  return std::move(pack_);
}

void PackCompiler::define(pugi::xml_node element) {
  std::string tag = element.name(), name = element.attribute("name").value();
  if (name.empty()) refuse(element, "what stands at the top of a pack needs a name");
  if (tag == "sprite") {
    // The name serves as record name and also as the path from which the names of nested records
    // are built.
    sprite(element, name, name);
  } else if (tag == "button") {
    button(element, name, name);
  } else if (tag == "component") {
    component(element, name, name);
  } else if (tag == "clip") {
    clip(element, name, name);
  } else if (tag == "pivot") {  // of a picture that has a file of its own
    auto parts = text::split(element.attribute("at").value(), " ");
    if (parts.size() != 2) refuse(element, "a pivot stands at=\"X Y\"");
    add("img", name, Value::list({rounded(number::toReal(parts[0])), rounded(number::toReal(parts[1]))}), element);
  } else {
    // Nothing is placed at the top of a pack, so the margin shift that drawing puts here is
    // dropped.
    Offset offset;
    drawing(element, offset, name);
  }
}

// Children of a clip may share a name; elsewhere that is refused.
PackCompiler::Children PackCompiler::children(pugi::xml_node parent, const std::string& path, bool clip) {
  Children result;
  collect(parent, path, {}, result);
  if (!clip) refuseTwins(result);
  return result;
}

// Dissolves groups: they leave no record, and their x and y are added to all that stands inside. A
// child at x 3 in a group at 10 within a group at 5 ends up at 18.
void PackCompiler::collect(pugi::xml_node parent, const std::string& path, Offset offset, Children& into) {
  for (pugi::xml_node element : parent.children()) {
    if (element.type() != pugi::node_element || isKey(element)) continue;
    if (std::string_view(element.name()) == "group") {
      collect(element, path, {offset.x + real(element, "x", 0), offset.y + real(element, "y", 0)}, into);
    } else {
      std::string name = element.attribute("name").value();
      // An unnamed child is called by its position in the flattened list, so the third child of
      // shop gets the path shop.2. Inserting a child before it changes that path and the record
      // names made from it.
      into.push_back(child(element, path + "." + (name.empty() ? std::to_string(into.size()) : name), offset));
    }
  }
}

PackCompiler::Child PackCompiler::child(pugi::xml_node element, const std::string& path, Offset offset) {
  std::string tag = element.name();
  List record = tag == "sprite"      ? sprite(element, path)
                : tag == "text"      ? text(element)
                : tag == "button"    ? button(element, path)
                : tag == "component" ? component(element, path)
                : tag == "clip"      ? clip(element, path)
                : tag == "image"     ? image(element, offset)
                                     : drawing(element, offset);
  // Must follow the maker, because image and drawing may change the offset to make up for a
  // margin.
  place(record, element, offset);
  return {std::move(record), element};
}

// Works on the flattened list, so twins in different groups are found too. Unnamed children never
// clash.
void PackCompiler::refuseTwins(const Children& children) const {
  std::set<std::string> names;
  for (const Child& child : children) {
    std::string name = child.element.attribute("name").value();
    if (!name.empty() && !names.insert(name).second)
      refuse(child.element, "there are two children named '" + name + "'");
  }
}

// Fills indexes 2 to 9 and, where asked for, the sample, tint and clip; 0, 1 and 10 to 18 belong
// to the makers.
void PackCompiler::place(List& record, pugi::xml_node element, Offset offset) const {
  // These are fallbacks for the single axes: scale="2" with scaleX="3" gives 3 and 2. A rotation
  // is stored as two equal skews.
  double scale = real(element, "scale", 1), turn = real(element, "rotate", 0);
  set(record, 2, rounded(real(element, "x", 0) + offset.x));
  set(record, 3, rounded(real(element, "y", 0) + offset.y));
  set(record, 4, rounded(real(element, "scaleX", scale)));
  set(record, 5, rounded(real(element, "scaleY", scale)));
  set(record, 6, rounded(real(element, "skewX", turn)));
  set(record, 7, rounded(real(element, "skewY", turn)));
  set(record, 8, rounded(real(element, "alpha", 1)));
  set(record, 9, element.attribute("name").value());
  if (layouts_.samples && element.attribute("sample")) set(record, sampleIndex, element.attribute("sample").value());
  // Each channel becomes a multiplier: #ff8000 gives 1, 0.502 and 0. The palette's "white" is
  // #f2f6ff, so it darkens red to 0.949 and is not the same as no tint.
  if (const char* tint = element.attribute("tint").value(); *tint) {
    int color = palette::number(tint);
    Value transform = Value::map(
        {{"alphaMultiplier", 1}, {"redOffset", 0}, {"greenOffset", 0}, {"blueOffset", 0}, {"alphaOffset", 0}});
    Map& members = **transform.get<Ref<Map>>();
    members["redMultiplier"] = rounded((color >> 16 & 255) / 255.0);
    members["greenMultiplier"] = rounded((color >> 8 & 255) / 255.0);
    members["blueMultiplier"] = rounded((color & 255) / 255.0);
    set(record, 30, transform);
  }
  if (const char* clip = element.attribute("clip").value(); *clip) {
    auto parts = text::split(clip, " ");
    if (parts.size() != 4) refuse(element, "clip is \"X Y WIDTH HEIGHT\"");
    auto side = [&](int index) { return rounded(number::toReal(parts[index])); };
    set(record, 31, Value::map({{"x", side(0)}, {"y", side(1)}, {"width", side(2)}, {"height", side(3)}}));
  }
}

List PackCompiler::text(pugi::xml_node element) {
  allow(element, {"w", "h", "style", "size", "color", "align", "bold", "italic", "font"});
  // Texts without a style use "body", so the common file has to define it.
  std::string styleName = element.attribute("style").as_string("body");
  auto style = layouts_.styles_.find(styleName);
  if (style == layouts_.styles_.end()) refuse(element, "there is no text style '" + styleName + "'");
  // An attribute on the element wins over the style, and the style wins over the default.
  auto look = [&](const char* attribute, const char* missing) -> std::string {
    if (auto own = element.attribute(attribute)) return own.value();
    auto given = style->second.find(attribute);
    return given == style->second.end() ? missing : given->second;
  };
  // The size is needed before the record is filled, as the default height is one and a half times
  // the size, rounded up: 22 gives 33.
  double size = number::toReal(look("size", "22"));
  if (!element.attribute("w")) refuse(element, "a text needs a width (w)");
  // Indexes 10 to 18 hold what only texts have. A backslash followed by n in the XML becomes a
  // line break.
  List record{"tf", "text"};
  set(record, 10, rounded(real(element, "w", 0)));
  set(record, 11, rounded(real(element, "h", std::ceil(size * 1.5))));
  set(record, 12, look("font", "黑体"));
  set(record, 13, palette::number(look("color", "white")));
  set(record, 14, rounded(size));
  set(record, 15, look("align", "left"));
  set(record, 16, isTrue(look("italic", "")));
  set(record, 17, isTrue(look("bold", "")));
  set(record, 18, text::replaceAll(element.text().get(), "\\n", "\n"));
  return record;
}

// An image that is drawn elsewhere in the pack or in the shared one, or the place of one that comes later.
List PackCompiler::image(pugi::xml_node element, Offset& offset) {
  allow(element, {"use", "w", "h"});
  std::string name = element.attribute("use").value();
  if (name.empty()) return drawing(element, offset);
  // An image from the shared pack is registered here with its pivot but without a texture, so a
  // second use finds it at once.
  if (!has("img", name)) {
    const Value* images = shared_ ? shared_->layout->find("img") : nullptr;
    Value pivot = images ? images->member(name) : Value();
    if (pivot.isNull()) refuse(element, "there is no image '" + name + "'");
    add("img", name, pivot, element);
  }
  return {name, "img"};
}

List PackCompiler::drawing(pugi::xml_node element, Offset& offset, const std::string& record) {
  std::string tag = element.name(), as = element.attribute("as").value();
  // An image without a use is only a placeholder, drawn by the "blank" template.
  if (tag == "image") tag = "blank";
  if (!drawings_.hasTemplate(tag)) refuse(element, "there is no element or drawing '" + tag + "'");
  Variables parameters;
  for (pugi::xml_attribute attribute : element.attributes()) {
    if (!placesChild(attribute.name())) parameters[attribute.name()] = attribute.value();
  }
  if (const char* text = element.text().get(); *text) parameters["text"] = text;
  Drawing made = drawings_.make(tag, parameters, placeOf(element), !as.empty());
  // The kind decides which map holds the record: tiles first, then drawings with a slice, then
  // plain images.
  const char* kind = as == "tile" ? "shapeImg" : made.slice.width ? "s9" : "img";
  std::string name = record;
  // Equal drawings get the same name and so share one texture. The pivot is part of the hash
  // because it is stored in the record: the same picture with two pivots needs two records.
  if (name.empty()) name = tag + "." + disk::hash(made.svg + element.attribute("pivot").value()).substr(0, 8);
  Value value = made.slice.width ? Value::list({made.slice.x, made.slice.y, made.slice.width, made.slice.height})
                                 : pivotOf(made, element);
  // A derived name may come up again and is then reused, but a name given at the top of a pack
  // must be new, which add checks.
  if (!record.empty() || !has(kind, name)) add(kind, name, value, element);
  List result{name, kind};
  // Drawings that stretch or tile carry their target size. The w and h in the XML leave out the
  // margin, so w="100" with margin 5 is stored as 110.
  if (made.slice.width || as == "tile") {
    set(result, 10, rounded(real(element, "w", made.width - 2 * made.margin) + 2 * made.margin));
    set(result, 11, rounded(real(element, "h", made.height - 2 * made.margin) + 2 * made.margin));
  }
  // Moves the picture back by its scaled margin, so that its inner corner lies at x and y: margin
  // 4 at scale 2 shifts by -8. A given pivot already includes the margin.
  if (!element.attribute("pivot")) {
    double scale = real(element, "scale", 1);
    offset.x -= made.margin * real(element, "scaleX", scale);
    offset.y -= made.margin * real(element, "scaleY", scale);
  }
  // Comes last, as the lines above still read the drawing.
  pack_.textures[name] = std::move(made);
  return result;
}

List PackCompiler::button(pugi::xml_node element, const std::string& path, const std::string& record) {
  if (std::string use = element.attribute("use").value(); !use.empty()) {
    // A record is added only after its children are compiled, so a button can't use itself.
    if (!has("btn", use)) refuse(element, "there is no button '" + use + "' above");
    return {use, "btn"};
  }
  if (!hasElements(element)) {
    Variables parameters;
    for (pugi::xml_attribute attribute : element.attributes()) {
      if (!placesChild(attribute.name())) parameters[attribute.name()] = attribute.value();
    }
    // skin="tab" picks the template tab-skin; a color alone picks button-skin. With neither, the
    // button is refused.
    std::string skin = parameters.count("skin") ? parameters["skin"] : parameters.count("color") ? "button" : "";
    if (skin.empty()) refuse(element, "button '" + path + "' has no skin: give it a color, a skin or children");
    parameters.erase("skin");
    if (const char* text = element.text().get(); *text) parameters["text"] = text;
    // Expands the skin into the element itself, so its parts are compiled below like children
    // written by hand.
    layouts_.useTemplate(skin + "-skin", parameters, element, placeOf(element));
  } else {
    allow(element, {});
  }
  std::string name = record.empty() ? path : record;
  add("btn", name, asValue(children(element, name)), element);
  return {name, "btn"};
}

// Unlike other makers, it takes any attribute: those that don't place the child or name the kind
// become properties.
List PackCompiler::component(pugi::xml_node element, const std::string& path, const std::string& record) {
  static const std::map<std::string, std::string> prefixes = {
      {"checkbox", "comp_checkbox"},    {"radio", "comp_radio"},
      {"tab", "comp_tab_radio"},        {"button", "comp_widget_button"},
      {"check", "comp_widget_check"},   {"input", "comp_widget_input"},
      {"slider", "comp_widget_slider"}, {"progress", "comp_widget_progressbar"},
      {"blue", "comp_blue_button"},     {"player", "comp_player_info_blue_button"}};
  auto prefix = prefixes.find(element.attribute("kind").value());
  if (prefix == prefixes.end()) refuse(element, "a component has a kind: checkbox, radio, tab, slider, …");
  // Stays null when there are no properties, and null is then what index 10 holds.
  Value properties;
  for (pugi::xml_attribute attribute : element.attributes()) {
    std::string name = attribute.name(), value = attribute.value();
    if (placesChild(name) || name == "kind" || value.empty()) continue;
    if (properties.isNull()) properties = Value(make<Map>());
    char* end = nullptr;
    // true and false become booleans and numbers become numeric values, except that a label or
    // prompt such as "5" stays text.
    double decimal = std::strtod(value.c_str(), &end);
    (**properties.get<Ref<Map>>())[name] = value == "true"                                ? Value(true)
                                           : value == "false"                             ? Value(false)
                                           : !*end && name != "label" && name != "prompt" ? rounded(decimal)
                                                                                          : Value(value);
  }
  std::string name = record.empty() ? prefix->second + "." + path : record;
  // Derived names get the prefix above, as in comp_checkbox.shop.2; names from the top of a pack
  // must bring it along.
  if (!name.starts_with(prefix->second)) refuse(element, "its name must begin with '" + prefix->second + "'");
  add("comp", name, asValue(children(element, name)), element);
  List result{name, "comp"};
  set(result, 10, properties);
  return result;
}

List PackCompiler::sprite(pugi::xml_node element, const std::string& path, const std::string& record) {
  allow(element, {"use"});
  if (std::string use = element.attribute("use").value(); !use.empty()) {
    if (!has("spr", use)) refuse(element, "there is no sprite '" + use + "' above");
    return {use, "spr"};
  }
  std::string name = record.empty() ? path : record;
  add("spr", name, asValue(children(element, name)), element);
  return {name, "spr"};
}

List PackCompiler::clip(pugi::xml_node element, const std::string& path, const std::string& record) {
  allow(element, {"use", "loop", "frames"});
  if (std::string use = element.attribute("use").value(); !use.empty()) {
    if (!has("mc", use)) refuse(element, "there is no clip '" + use + "' above");
    return {use, "mc"};
  }
  std::string name = record.empty() ? path : record;
  // A clip's value comes from ClipFrames, which gets each record together with its element, and
  // not from asValue as for a sprite.
  ClipFrames frames(element);
  for (Child& child : children(element, name, true)) frames.add(child.record, child.element);
  add("mc", name, frames.value(), element);
  return {name, "mc"};
}

// The kind must be one that the constructor created. Names are unique within a kind, while two
// kinds may use the same name.
void PackCompiler::add(const char* kind, const std::string& record, Value value, pugi::xml_node element) {
  Map& records = **pack_.layout->find(kind)->get<Ref<Map>>();
  if (records.find(record)) refuse(element, "there are two of the name '" + record + "'");
  records[record] = std::move(value);
}

// A missing record reads as null, so a record must never be stored with a null value.
bool PackCompiler::has(std::string_view kind, std::string_view record) const {
  return !pack_.layout->find(kind)->member(record).isNull();
}

// Keeps the order of the children and copies each record into a list of its own.
Value PackCompiler::asValue(const Children& children) {
  auto list = make<List>();
  for (const Child& child : children) list->push_back(Value(make<List>(child.record)));
  return Value(list);
}
