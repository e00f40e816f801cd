/*
 * Reads the table of actions and the text of clips, then checks that they fit together. Each clip
 * is stored under the first frame of its action, and the lines after a clip's heading add keys or
 * plants to it. The timeline bakes the stored clips with the skeleton and figure and lays their
 * poses at their frames.
 */
#include "builder/models/Motions.h"

namespace models {

Motions::Motions(const std::filesystem::path& file, const std::filesystem::path& table, const Body& body)
    : skeleton_(body.skeleton()), figure_(body.figure(false, false)) {
  const Source rows(table);
  for (pugi::xml_node row : rows.root().children("actionConfig")) {
    auto column = [&](const char* name) { return row.attribute(name).as_int(); };
    actions_[column("id")] = {column("startFrame"), column("endFrame"), column("touchFrame")};
  }

  std::map<std::string, Words> poses;
  // Points into the map, whose entries stay in place while others are added.
  Clip* clip = nullptr;
  bool stride = false;
  auto finishClip = [&] {
    // A stride can be completed only after its last key, hence at the next clip or the end of the
    // file. The exchange makes sure that it happens once.
    if (std::exchange(stride, false)) clip->completeStride();
  };
  for (Words& line : Words::ofFile(file)) {
    if (line.take("pose")) {
      const std::string name = line.word();
      // Keeps the rest of the line under its name. A later pose of the same name replaces it for
      // the keys that follow.
      poses.insert_or_assign(name, line);
      continue;
    }
    if (line.take("clip")) {
      finishClip();
      const Action& action = actionOf(line);
      // Actions that start at the same frame share one clip.
      clip = &clips_[action.first];
      // The last frame belongs to the action: 210 to 239 makes 30 frames.
      clip->length = action.last - action.first + 1;
      stride = line.take("stride");
      clip->loops = stride || line.take("loop");
      if (line.take("speed")) clip->speed = line.number();
      if (line.take("standing")) clip->plants = {{'L', 0, clip->length - 1}, {'R', 0, clip->length - 1}};
      // Replaces the whole clip, including the length just set, so the clip it mirrors must have
      // been read before.
      if (line.take("mirrors")) *clip = clips_[actionOf(line).first].mirrored();
    } else if (!clip) {
      line.fail("this belongs to no clip");
    } else if (line.take("plant")) {
      while (!line.empty()) clip->plants.push_back({line.word()[0], int(line.number()), int(line.number())});
    } else {
      const int frame = int(line.number());
      // A stride is keyed in its first half only: of 30 frames, 0 to 14 are allowed.
      if (frame < 0 || frame >= clip->length / (stride ? 2 : 1)) line.fail("the clip has no such frame");
      // Starts from the key with the highest frame so far, so a line need only name what changes.
      Stance stance = clip->keys.empty() ? Stance() : clip->keys.rbegin()->second;
      stance.read(line, poses, skeleton_);
      clip->keys[frame] = stance;
    }
    if (!line.empty()) line.fail("'" + line.word() + "' is too much");
  }
  finishClip();

  for (auto& [id, action] : actions_) {
    // A missing clip is created empty here and then fails the check for keys.
    const Clip& found = clips_[action.first];
    if (found.keys.empty() || found.length != action.last - action.first + 1)
      throw SourceError("models/motions.txt", "no clip fills the frames of action " + std::to_string(id));
  }
}

const Motions::Action& Motions::actionOf(Words& line) const {
  const auto found = actions_.find(int(line.number()));
  if (found == actions_.end()) line.fail("the table has no such action");
  return found->second;
}

std::vector<Pose> Motions::timeline(int from, int to) const {
  // Limits an open end such as INT_MAX to the frame after the last clip. There must be at least
  // one clip.
  to = std::min(to, clips_.rbegin()->first + clips_.rbegin()->second.length);
  // Frames that no clip covers stay upright, and at least one pose is returned even for an empty
  // range.
  std::vector<Pose> all(std::max(to - from, 1), skeleton_.upright());
  for (auto& [first, clip] : clips_) {
    if (first >= to || first + clip.length <= from) continue;
    const std::vector<Pose> frames = clip.bake(skeleton_, figure_);
    // Clips are baked whole and then cut to the range: of 30 frames from 200 on, a timeline from
    // 210 takes frames 10 to 29 into its places 0 to 19.
    for (int frame = std::max(first, from); frame < std::min(first + clip.length, to); ++frame)
      all[frame - from] = frames[frame - first];
  }
  return all;
}

}  // namespace models
