/*
 * Plays one piece of music at a time, and effects on as many mixer channels as they need. Music
 * and effects draw their ids from one counter, and 0 means that nothing was started. channels_
 * keeps for each channel the id last started on it, so an id whose channel has been taken over is
 * no longer found, and stopping it does nothing.
 */
#include "device/Sound.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

#include "base/Errors.h"
#include "device/Files.h"

namespace {
bool openDevice() { return Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 2048) == 0; }

// The mixer counts repeats after the first play: 3 becomes 2, while 1, 0 and -5 become 0.
int extraTimes(int times) { return std::max(times, 1) - 1; }  // less than that would be without end

// The mixer's full volume is 128, so 0.5 gives 64 and 2.0 is held at 128.
int mixerVolume(double volume) { return static_cast<int>(std::lround(std::clamp(volume, 0.0, 1.0) * MIX_MAX_VOLUME)); }
}  // namespace

Sound::Sound() {
  Mix_Init(MIX_INIT_MP3);
  if (openDevice()) return;
  SDL_QuitSubSystem(SDL_INIT_AUDIO);  // a driver that started but found no card would stay in use
  SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
  if (!openDevice()) debugLine(std::string("no sound: ") + Mix_GetError());
}

Sound::~Sound() {
  // Music and effects must be freed while the device is still open.
  music_.reset();
  for (auto& [name, effect] : effects_) Mix_FreeChunk(effect);
  Mix_CloseAudio();
  Mix_Quit();
}

PlaybackId Sound::playMusic(const std::string& path, int times, double volume) {
  music_.reset();  // which ends it
  musicId_ = 0;
  Mix_Music* music = Mix_LoadMUS(files::absolute(path).c_str());
  if (!music) {
    // Told once while the same path is asked for again and again; another unreadable path is told
    // anew.
    if (path != unreadableMusic_ && onError) onError(path, Mix_GetError());
    unreadableMusic_ = path;
    return 0;
  }
  music_.reset(music, Mix_FreeMusic);
  Mix_VolumeMusic(mixerVolume(volume));
  // Unlike the call for effects, this one counts plays, so nothing is subtracted.
  if (Mix_PlayMusic(music, std::max(times, 1)) != 0) return 0;
  return musicId_ = ++lastId_;
}

PlaybackId Sound::play(const std::string& path, int times, double volume) {
  if (!has(path)) {
    guarded("sound", [&] {
      try {
        add(path, files::read(path));
      } catch (const std::exception& error) {
        effects_[path] = nullptr;
        if (onError) onError(path, error.what());
      }
    });
  }
  Mix_Chunk* effect = effects_[path];
  if (!effect) return 0;
  int channel = Mix_PlayChannel(-1, effect, extraTimes(times));
  if (channel < 0) {
    // All channels are busy: their number is doubled, say from 8 to 16, and the effect tried once
    // more.
    Mix_AllocateChannels(Mix_AllocateChannels(-1) * 2);
    channel = Mix_PlayChannel(-1, effect, extraTimes(times));
  }
  if (channel < 0) return 0;
  Mix_Volume(channel, mixerVolume(volume));
  channels_.resize(Mix_AllocateChannels(-1));
  return channels_[channel] = ++lastId_;
}

void Sound::add(const std::string& name, std::span<const uint8_t> mp3) {
  // The mixer decodes into memory of its own, so the given bytes are needed only during this call.
  Mix_Chunk* effect = Mix_LoadWAV_RW(SDL_RWFromConstMem(mp3.data(), static_cast<int>(mp3.size())), 1);
  if (!effect) throw std::runtime_error(name + ": " + Mix_GetError());
  // Only after decoding has worked, so a bad file leaves the earlier effect of that name in place.
  forget(name);
  effects_[name] = effect;
}

void Sound::forget(const std::string& name) {
  auto found = effects_.find(name);
  if (found == effects_.end()) return;
  Mix_FreeChunk(found->second);
  effects_.erase(found);
}

void Sound::stop(PlaybackId id) {
  if (id && id == musicId_) Mix_HaltMusic();
  if (int channel = channelOf(id); channel >= 0) Mix_HaltChannel(channel);
}

void Sound::setVolume(PlaybackId id, double volume) {
  if (id && id == musicId_) Mix_VolumeMusic(mixerVolume(volume));
  if (int channel = channelOf(id); channel >= 0) Mix_Volume(channel, mixerVolume(volume));
}

bool Sound::playing(PlaybackId id) const {
  if (id && id == musicId_) return Mix_PlayingMusic();
  int channel = channelOf(id);
  return channel >= 0 && Mix_Playing(channel);
}

int Sound::channelOf(PlaybackId id) const {
  auto found = std::find(channels_.begin(), channels_.end(), id);
  // Channels not yet used hold 0, so the id 0 must not match them.
  return id && found != channels_.end() ? static_cast<int>(found - channels_.begin()) : -1;
}
