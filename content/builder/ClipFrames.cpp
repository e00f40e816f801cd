/*
 * Turns the keys of a clip's children into a full list of frames. The constructor settles the
 * number of frames and the labels, add() makes a track of absolute values from each child's record
 * and its keys, and value() asks at() for each track's record in each frame and puts the result
 * together. Children are drawn into a frame in the order in which they were added. The number of
 * frames must be known before add(), since a child without an end stays until the last one.
 */
#include "builder/ClipFrames.h"

#include <algorithm>
#include <cmath>

#include "builder/SourceError.h"

namespace {

// Seven numbers from index 2 on are animated, and index 19 takes the number of the instance. Both
// must match the layout of a record.
constexpr size_t placeIndex = 2, numberIndex = 19;

// Maps the share of time between two keys to the share of the change. Halfway, "in" gives 0.25,
// "out" 0.75, "inout" 0.5 and "back" about 1.09; "hold" stays at 0 until the next key is reached.
// A missing or unknown name glides evenly.
double eased(const std::string& ease, double t) {
  if (ease == "in") return t * t;
  if (ease == "out") return 1 - (1 - t) * (1 - t);
  if (ease == "inout") return t * t * (3 - 2 * t);
  if (ease == "back") return 1 + 2.70158 * std::pow(t - 1, 3) + 1.70158 * std::pow(t - 1, 2);  // overshoots and settles
  if (ease == "hold") return t < 1 ? 0 : 1;
  return t;
}

// The frames that a clip runs through, from its attribute or from its last key.
int lastKey(pugi::xml_node node) {
  // Gives a frame number counted from 0, so the constructor adds one. Ends of labels and children
  // count as well as keys: a label to 14 and a last key at 7 make 15 frames. Groups are searched
  // at any depth.
  int last = 0;
  for (pugi::xml_node child : node.children()) {
    if (std::string_view(child.name()) == "group") last = std::max(last, lastKey(child));
    last = std::max(last, child.attribute("to").as_int());
    for (pugi::xml_node key : child.children("key")) last = std::max(last, key.attribute("at").as_int());
  }
  return last;
}

}  // namespace

ClipFrames::ClipFrames(pugi::xml_node clip)
    : count_(clip.attribute("frames").as_int(lastKey(clip) + 1)), loop_(clip.attribute("loop").as_bool(true)) {
  for (pugi::xml_node label : clip.children("label")) {
    int from = label.attribute("from").as_int();
    // A label without an end covers just its first frame.
    labels_.push_back(Value::list({label.attribute("name").value(), from, label.attribute("to").as_int(from)}));
  }
}

void ClipFrames::add(List record, pugi::xml_node child) {
  Track track;
  track.from = child.attribute("from").as_int(0);
  track.to = child.attribute("to").as_int(count_ - 1);
  Key base;
  for (int i = 0; i < 7; ++i) base.values[i] = record[placeIndex + i].toDouble();
  // The record may stand elsewhere than the child's own x and y say, as within a group, and keys
  // are written in the child's terms. With x="10" and a record at 110 the origin is 100, so a key
  // with x="30" goes to 130.
  const double originX = base.values[0] - child.attribute("x").as_double(),
               originY = base.values[1] - child.attribute("y").as_double();
  for (pugi::xml_node node : child.children("key")) {
    // A key starts from the values of the one before, so it names only what changes. Its ease
    // isn't handed on.
    Key key = track.keys.empty() ? base : track.keys.back();
    key.at = node.attribute("at").as_int(-1);
    key.ease = node.attribute("ease").value();
    // A missing frame reads as -1 and is refused here too. at() needs rising frames, both to find
    // the neighbours and to divide by their distance.
    if (key.at < 0 || (!track.keys.empty() && key.at <= track.keys.back().at)) {
      throw SourceError(node.attribute("place").value(), "a key needs a frame (at) after the one before it");
    }
    // Attributes apply in the order written, so scaleX after scale overrides it for one axis.
    for (pugi::xml_attribute attribute : node.attributes()) {
      std::string_view name = attribute.name();
      double value = attribute.as_double();
      if (name == "x")
        key.values[0] = originX + value;
      else if (name == "y")
        key.values[1] = originY + value;
      else if (name == "scale")
        key.values[2] = key.values[3] = value;
      else if (name == "scaleX")
        key.values[2] = value;
      else if (name == "scaleY")
        key.values[3] = value;
      else if (name == "rotate")
        key.values[4] = key.values[5] = value;
      else if (name == "skewX")
        key.values[4] = value;
      else if (name == "skewY")
        key.values[5] = value;
      else if (name == "alpha")
        key.values[6] = value;
      else if (name != "at" && name != "ease" && name != "place")
        throw SourceError(node.attribute("place").value(), "a key takes no '" + std::string(name) + "'");
    }
    track.keys.push_back(key);
  }
  // A child without keys gets a single one and stands still for as long as it is there.
  if (track.keys.empty()) track.keys.push_back(base);
  // Children with the same record name are numbered 0, 1, 2 and so on, and the final count goes
  // out as objCount.
  auto& [kind, count] = instances_[record[0].toText()];
  kind = record[1].toText();
  if (record.size() <= numberIndex) record.resize(numberIndex + 1);
  record[numberIndex] = count++;
  track.record = std::move(record);
  tracks_.push_back(std::move(track));
}

List ClipFrames::at(const Track& track, int frame) const {
  // Before the first key its values hold, and after the last one those of the last.
  auto next = std::find_if(track.keys.begin(), track.keys.end(), [&](const Key& key) { return key.at > frame; });
  const Key& before = next == track.keys.begin() ? *next : *std::prev(next);
  List record = track.record;
  for (int i = 0; i < 7; ++i) {
    double value = before.values[i];
    if (next != track.keys.end() && next != track.keys.begin()) {
      double t = double(frame - before.at) / (next->at - before.at);
      // The ease belongs to the key that is being approached. From scaleX 1 at frame 0 to 0 at
      // frame 7 with "in", frame 3 has t = 3/7, eased 0.184, and so 0.816.
      value += (next->values[i] - value) * eased(next->ease, t);
    }
    value = std::round(value * 1000) / 1000;
    record[placeIndex + i] = value == std::floor(value) ? Value(int(value)) : Value(value);
  }
  return record;
}

Value ClipFrames::value() const {
  Value counts(make<Map>());
  for (auto& [record, instance] : instances_) {
    (**counts.get<Ref<Map>>())[record] = Value::list({instance.first, instance.second});
  }
  auto frames = make<List>();
  Value last;
  for (int frame = 0; frame < count_; ++frame) {
    auto children = make<List>();
    for (const Track& track : tracks_) {
      if (frame >= track.from && frame <= track.to) children->push_back(Value(make<List>(at(track, frame))));
    }
    Value now(children);
    // A frame equal to the one before is written as 0, so a reader has to keep the last full one.
    // The first is written in full, even when it is empty.
    frames->push_back(frame && now == last ? Value(0) : now);
    last = now;
  }
  return Value::map(
      {{"objCount", counts}, {"frames", Value(frames)}, {"labels", Value(make<List>(labels_))}, {"loop", loop_}});
}
