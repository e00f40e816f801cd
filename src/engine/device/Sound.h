#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct Mix_Chunk;

using PlaybackId = unsigned;  // one start of one sound; 0 is none. It stays harmless once the sound has ended

// One music, streamed from its file, and any number of effects, decoded at their first playback and kept. Where there
// is no sound device everything goes on in silence.
class Sound {
 public:
  Sound();
  ~Sound();
  Sound(const Sound&) = delete;

  // A file that can't be read is told once and stays silent.
  std::function<void(const std::string& path, const std::string& error)> onError;

  PlaybackId playMusic(const std::string& path, int times = 1, double volume = 1);  // ends the music before
  PlaybackId play(const std::string& path, int times = 1, double volume = 1);
  void add(const std::string& name, std::span<const uint8_t> mp3);  // an effect from memory, played by its name
  bool has(const std::string& name) const { return effects_.contains(name); }
  void forget(const std::string& name);  // ends its playbacks too

  void stop(PlaybackId id);
  void setVolume(PlaybackId id, double volume);  // 0 to 1
  bool playing(PlaybackId id) const;

 private:
  int channelOf(PlaybackId id) const;

  std::map<std::string, Mix_Chunk*> effects_;  // null for one that can't be played
  std::vector<PlaybackId> channels_;           // what each was last given to
  std::shared_ptr<void> music_;                // a Mix_Music, which SDL_mixer's versions declare differently
  std::string unreadableMusic_;
  PlaybackId musicId_ = 0, lastId_ = 0;
};
