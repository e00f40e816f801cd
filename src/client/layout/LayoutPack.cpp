/*
 * Reads the layout data of a pack into records by kind and name, and builds display objects from
 * them. `build` picks the maker for a kind; containers and clips come back to it through
 * `buildChild` for their children, which also sets place, filter and clip. Images are made at
 * once, with a blank if their texture is still to come. The records don't change after the
 * constructor.
 */
#include "layout/LayoutPack.h"

#include "base/Errors.h"
#include "base/FormatError.h"
#include "base/Slots.h"
#include "codec/Json.h"
#include "codec/Zlib.h"
#include "layout/ComponentConfig.h"
#include "layout/LayoutUpdateManager.h"
#include "load/AssetLoad.h"
#include "utils/Log.h"

namespace {
constexpr int deepest = 50;         // layouts in layouts; more is a damaged pack
constexpr int mostInstances = 999;  // of one record in a clip

// Counts down on leaving the scope, by an exception too, so a failed build leaves the pack's
// counter as it was.
struct Depth {
  explicit Depth(int& depth) : depth(depth) { depth++; }
  ~Depth() { depth--; }
  int& depth;
};

// Places in a child's record.
enum Index {
  recordName,
  kind,
  x,
  y,
  scaleX,
  scaleY,
  skewX,
  skewY,
  alpha,
  instanceName,
  width,
  // Place 10 has two meanings: the width, or for a component its properties. `height` goes on at
  // 11.
  properties = width,
  height,
  font,
  color,
  size,
  align,
  italic,
  bold,
  text,
  instance,  // in clips
  colorTransform = 30,
  clipRect
};

// Data that can't be inflated is parsed as it stands; errors of the parser go on to the caller.
Value readLayout(const Bytes& data) {
  Bytes inflated;
  try {
    inflated = zlib::inflate(data);
  } catch (const FormatError&) {  // it may be plain
    inflated = data;
  }
  return json::parse({reinterpret_cast<const char*>(inflated.data()), inflated.size()});
}

// Anything but a map has no members, so loops over it simply don't run. The result belongs to the
// map in `value` and must not outlive it.
const auto& membersOf(const Value& value) {
  static const decltype(Map::members) none;
  auto map = value.get<Ref<Map>>();
  return map ? (**map).members : none;
}

// These two get width and height in `build`; `placement` leaves their scale at 1, or they would be
// sized twice.
bool hasOwnSize(const Value& child) { return child[kind] == Value("s9") || child[kind] == Value("shapeImg"); }

std::string nameOf(const Value& child) {
  std::string name = child[instanceName].toText();
  return name.empty() ? child[recordName].toText() : name;
}

// Records hold skews in degrees, nodes take radians: 90 becomes about 1.57.
Clip::Placement placement(const Value& child, Ref<Node> node) {
  constexpr double degree = M_PI / 180;
  bool scales = !hasOwnSize(child);
  return {std::move(node),
          nameOf(child),
          child[x].toDouble(),
          child[y].toDouble(),
          scales ? child[scaleX].toDouble() : 1,
          scales ? child[scaleY].toDouble() : 1,
          child[skewX].toDouble() * degree,
          child[skewY].toDouble() * degree,
          child[alpha].toDouble()};
}

void put(const Clip::Placement& place) {
  Node& node = *place.node;
  node.name = place.name;
  node.place(place.x, place.y);
  node.scaleX = place.scaleX, node.scaleY = place.scaleY;
  node.skewX = place.skewX, node.skewY = place.skewY;
  node.alpha = place.alpha;
}

// Four rows of five: the multiplier goes on the diagonal, the offset at the end of the row. Green,
// row 1, fills places 6 and 9; alpha, row 3, fills 18 and 19.
Ref<Filter> filterOf(const Value& transform) {
  Filter::ColorMatrix matrix{};
  const char* channels[] = {"red", "green", "blue", "alpha"};
  for (size_t i = 0; i < 4; i++) {
    matrix[i * 5 + i] = transform.member(channels[i] + std::string("Multiplier")).toDouble();
    matrix[i * 5 + 4] = transform.member(channels[i] + std::string("Offset")).toDouble();
  }
  return Filter::ofColors(matrix);
}

Rect rectOf(const Value& area) {
  return {area.member("x").toDouble(), area.member("y").toDouble(), area.member("width").toDouble(),
          area.member("height").toDouble()};
}

// `addInstances` has no child's record to give, so such a field starts empty at 10 by 10. A side
// other than left or right is centered.
Ref<LayoutTextField> textField(const Value& child) {
  if (child.isNull()) return make<LayoutTextField>(10, 10);
  TextFormat format{child[font].toText(), child[size].toDouble(), child[color].toInt(), child[bold].toBool(),
                    child[italic].toBool()};
  auto field = make<LayoutTextField>(child[width].toInt(), child[height].toInt(), child[text].toText(), format);
  std::string side = child[align].toText();
  field->align = side == "left" ? Align::start : side == "right" ? Align::end : Align::center;
  return field;
}
}  // namespace

// Data that is missing or damaged is logged and not thrown on: the pack then has no records, and
// each `has` says no. The bytes are removed in that case too.
LayoutPack::LayoutPack(const std::string& name, Ref<AssetStore> from, bool removeBytes)
    : assets(std::move(from)), name_(name) {
  try {
    auto data = assets->getRawBytes(name);
    if (!data) throw FormatError("it isn't there");
    Value layout = readLayout(*data);
    for (auto& [kind, records] : membersOf(layout))
      for (auto& [record, content] : membersOf(records)) records_[kind].emplace(record, content);
  } catch (const std::exception& error) {
    Quick::logs("the layout data of '" + name + "' can't be used: " + error.what(), Log::error);
  }
  if (removeBytes) assets->removeRawBytes(name);
}

bool LayoutPack::has(const std::string& kind, const std::string& name) const {
  auto records = records_.find(kind);
  return records != records_.end() && records->second.contains(name);
}

// The reference stays good as long as the pack, and for an unknown record as long as the program.
const Value& LayoutPack::record(const std::string& kind, const std::string& name) const {
  static const Value none;
  if (has(kind, name)) return records_.at(kind).at(name);
  Quick::logs("the pack '" + name_ + "' has no " + kind + " '" + name + "'", Log::error);
  return none;
}

Point LayoutPack::GetImageData(const std::string& name) const {
  if (!hasImage(name)) return {};
  const Value& pivot = records_.at("img").at(name);
  return {pivot[0].toDouble(), pivot[1].toDouble()};
}

// Returns the texture if the store has it, else a blank of the listed size, or 2 by 2 for a name
// that isn't listed. It logs an error when the name is unlisted or nothing is loading. The waiting
// call ends with the image's scope.
Ref<Texture> LayoutPack::textureFor(
    const std::string& name, Node& image,
    std::function<void(const Ref<Texture>& blank, const Ref<Texture>& loaded)> show) const {
  if (auto texture = assets->getTexture(name)) return texture;
  const auto& listed = the<ResourceList>().images;
  auto known = listed.find(name);
  ResourceList::Image size = known == listed.end() ? ResourceList::Image{2, 2} : known->second;
  if (known == listed.end() || !assets->isLoading())
    Quick::logs("ERROR" + std::string(24, '-') + "TEXTURE NOT FIND" + std::string(59, '-') + name, Log::error);
  auto blank = Texture::blank(size.width, size.height);
  // The call holds the store weakly, so that waiting doesn't keep it alive, and nothing of the
  // pack, which may be gone by then.
  assets->addCompleteCall(size.kind == -1 ? assets->mQuote : name, image.scope(),
                          [=, store = std::weak_ptr(assets), show = std::move(show)] {
                            auto held = store.lock();
                            if (auto texture = held ? held->getTexture(name) : nullptr) show(blank, texture);
                          });
  return blank;
}

Ref<Image> LayoutPack::createImage(const std::string& name) const {
  auto image = make<Image>();
  // A plain pointer will do, as the call ends with the image. A texture that was set in the
  // meantime is kept, since only the blank is replaced.
  image->texture = textureFor(name, *image, [image = image.get()](auto& blank, auto& loaded) {
    if (image->texture == blank) image->texture = loaded;
  });
  Point pivot = GetImageData(name);
  image->pivotX = pivot.x, image->pivotY = pivot.y;
  image->name = image->exportName = name;
  return image;
}

Ref<NineSlice> LayoutPack::createS9Image(const std::string& name) const {
  const Value& grid = record("s9", name);
  Rect center{grid[0].toDouble(), grid[1].toDouble(), grid[2].toDouble(), grid[3].toDouble()};
  auto image = make<NineSlice>();
  auto texture = textureFor(name, *image, [image = image.get(), center](auto& blank, auto& loaded) {
    if (image->texture() == blank) image->setTexture(loaded, center);
  });
  image->setTexture(texture, center);
  // The size comes from the texture at hand, perhaps the blank; `build` replaces it with that of a
  // child's record.
  image->setWidth(texture->width);
  image->setHeight(texture->height);
  image->name = image->exportName = name;
  return image;
}

Ref<TiledImage> LayoutPack::createShapeImage(const std::string& name) const {
  auto image = make<TiledImage>();
  image->texture = textureFor(name, *image, [image = image.get()](auto& blank, auto& loaded) {
    if (image->texture == blank) image->texture = loaded;
  });
  image->setWidth(image->texture->width);
  image->setHeight(image->texture->height);
  image->name = image->exportName = name;
  return image;
}

Ref<Container> LayoutPack::container(const std::string& kind, const std::string& name) const {
  auto sprite = make<Container>();
  sprite->name = sprite->exportName = name;
  for (const Value& child : record(kind, name).items()) sprite->add(buildChild(child));
  return sprite;
}

Ref<Container> LayoutPack::createSprite(const std::string& name) const { return container("spr", name); }

Ref<Container> LayoutPack::createButtonSkin(const std::string& name) const { return container("btn", name); }

Ref<Button> LayoutPack::createButton(const std::string& name) const {
  auto button = make<Button>(createButtonSkin(name));
  button->name = button->exportName = name;
  return button;
}

// `container` names the content after its record, and that name decides the class. The component
// may be another object than the content, so it is named again here.
Ref<Node> LayoutPack::createComponent(const std::string& name, const Value& properties) const {
  auto content = container("comp", name);
  auto component = the<ComponentConfig>().build(content, properties);
  component->name = component->exportName = name;
  return component;
}

// `child` is null for an instance that no frame shows. An image of its own size then keeps that of
// its texture. An unknown kind gives an empty container, so that the parent still has a node to
// place.
Ref<Node> LayoutPack::build(const std::string& kind, const std::string& name, const Value& child) const {
  if (kind == "img") return createImage(name);
  if (kind == "text") return textField(child);
  if (kind == "spr") return createSprite(name);
  if (kind == "btn") return createButton(name);
  if (kind == "mc") return createClip(name);
  if (kind == "comp") return createComponent(name, child[properties]);
  if (kind != "s9" && kind != "shapeImg") {
    Quick::logs("the pack '" + name_ + "' has '" + name + "' of the unknown kind '" + kind + "'", Log::error);
    return make<Container>();
  }
  Ref<Node> image;
  if (kind == "s9")
    image = createS9Image(name);
  else
    image = createShapeImage(name);
  if (child.isNull()) return image;
  image->setWidth(child[width].toDouble());
  image->setHeight(child[height].toDouble());
  return image;
}

// One counter serves all nested calls on this pack: a sprite that holds itself throws at the
// fiftieth level instead of using up the stack.
Ref<Node> LayoutPack::buildChild(const Value& child) const {
  if (depth_ == deepest) throw FormatError("the pack '" + name_ + "' has layouts that hold themselves");
  Depth deeper(depth_);
  auto node = build(child[kind].toText(), child[recordName].toText(), child);
  // `exportName` keeps the record's name; `put` sets `name` to the instance name, if there is one.
  node->exportName = child[recordName].toText();
  put(placement(child, node));
  if (const Value& transform = child[colorTransform]; !transform.isNull()) node->filter = filterOf(transform);
  if (const Value& area = child[clipRect]; !area.isNull())
    if (auto sprite = dynamic_cast<Container*>(node.get())) sprite->clip = rectOf(area);
  return node;
}

// A frame lists the children that it shows; one that it doesn't list is not there in it. 0 is the frame before.
Ref<Clip> LayoutPack::createClip(const std::string& name) const {
  const Value& data = record("mc", name);
  Clip::Instances instances;
  std::vector<Clip::Frame> frames;
  for (const Value& frame : data["frames"].items()) {
    // A frame that isn't a list shares the placements of the one before, without a copy. The first
    // has none to share and is read as it is.
    if (!frame.is<Ref<List>>() && !frames.empty()) {
      frames.push_back(frames.back());
      continue;
    }
    std::vector<Clip::Placement> placements;
    for (const Value& child : frame.items()) {
      // Nodes are kept by record and number, and frames share them. Number 2 as the first makes
      // three slots, 0 and 1 still null; -1 counts as 0 and 5000 as 999.
      auto& nodes = instances[child[recordName].toText()];
      size_t number = std::clamp(child[instance].toInt(), 0, mostInstances);
      if (nodes.size() <= number) nodes.resize(number + 1);
      // Built once, where it first appears: its text, filter and clip come from that record, and
      // later frames change only its placement.
      if (!nodes[number]) nodes[number] = buildChild(child);
      placements.push_back(placement(child, nodes[number]));
    }
    frames.push_back(make<const std::vector<Clip::Placement>>(std::move(placements)));
  }
  addInstances(instances, data["objCount"]);

  std::vector<Clip::Label> labels;
  for (const Value& label : data["labels"].items())
    labels.push_back({label[0].toText(), label[1].toInt(), label[2].toInt()});
  auto clip = make<Clip>(std::move(frames), std::move(labels), std::move(instances));
  clip->loop = data["loop"].toBool();
  clip->name = clip->exportName = name;
  // Puts the clip among those that are moved on each frame.
  the<LayoutUpdateManager>().addLayoutClip(clip);
  return clip;
}

// Those that no frame shows: code may want them all the same.
void LayoutPack::addInstances(Clip::Instances& instances, const Value& counts) const {
  // A count holds the kind and the number. With two slots from the frames and a count of 5, slots
  // 2 to 4 are added and built; a smaller count never takes any away. These nodes get no placement
  // here.
  for (auto& [record, count] : membersOf(counts)) {
    auto& nodes = instances[record];
    nodes.resize(std::max<size_t>(nodes.size(), std::clamp(count[1].toInt(), 0, mostInstances)));
    for (auto& node : nodes)
      if (!node) node = build(count[0].toText(), record, {});
  }
}
