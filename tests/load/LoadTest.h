/*
 * Gives tests an engine without a window, a private folder tree and a clock that moves only when
 * told to. A test advances time through frame, waits for real background work through settle, and
 * puts files in place with install, whose picture packs can come from pack.
 */
#pragma once
#include <gmock/gmock.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "base/ByteWriter.h"
#include "base/Slots.h"
#include "base/Text.h"
#include "codec/Zlib.h"
#include "device/Files.h"
#include "display/Engine.h"
#include "utils/Log.h"
#include "utils/Settings.h"
#include "utils/WorldFrame.h"

// A program without a window, in folders of the test's own. Its clock is turned by hand.
struct LoadTest : testing::Test {
  // The process number keeps test programs that run side by side out of each other's folders.
  std::string root = std::filesystem::temp_directory_path() / ("load-test-" + std::to_string(getpid()));
  Engine engine{1136, 768};
  Slots slots;
  Scope scope;

  LoadTest() {
    folders() = {root + "/home", root + "/storage", root + "/desktop", root + "/package"};
    engine.loop.clock.setByHand(0);
    the<Settings>().sound = false;
  }
  ~LoadTest() override { std::filesystem::remove_all(root); }

  void frame(double ms = 0) {
    engine.loop.clock.advance(ms);
    engine.frame();
    the<WorldFrame>().onEnterFrame();
  }
  // The program's clock stands still here, so no timeout elapses; the sleep and the 20-second
  // limit are real time. A failed ASSERT leaves only this method, and the calling test goes on.
  void settle() {
    auto start = std::chrono::steady_clock::now();
    do {
      frame();
      std::this_thread::sleep_for(std::chrono::microseconds(100));
      ASSERT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(20)) << "it never came";
    } while (!engine.loop.idle());
    frame();
  }
  std::vector<std::string> errors() const {
    auto& lines = the<Log>().channel(Log::error);
    return {lines.begin(), lines.end()};
  }

  struct Picture {
    std::string name;
    int width, height, color = 0xFFFFFF;
  };
  // One page a picture, at density 1; the layout is JSON.
  static Bytes pack(const std::vector<Picture>& pictures, const std::string& layout = "") {
    Bytes bytes;
    ByteWriter out(bytes);
    out.writeText("PACK");
    out.writeInt(static_cast<int>(pictures.size()));
    for (const Picture& picture : pictures) {
      out.writeInt(picture.width);
      out.writeInt(picture.height);
      // The colour moves up one byte to make room for a full low byte: 0x112233 is written as
      // 0x112233FF.
      for (int i = 0; i < picture.width * picture.height; i++) out.writeInt(picture.color << 8 | 0xFF);
    }
    out.writeInt(static_cast<int>(pictures.size()));
    for (size_t i = 0; i < pictures.size(); i++) {
      out.writeInt(static_cast<int>(pictures[i].name.size()));
      out.writeText(pictures[i].name);
      for (int number : {static_cast<int>(i), 0, 0, pictures[i].width, pictures[i].height, 1}) out.writeInt(number);
    }
    // Without a layout the length written is 0. Deflating an empty string would still give some
    // bytes, and so a length above 0.
    Bytes data = layout.empty() ? Bytes() : zlib::deflate(std::span((const uint8_t*)layout.data(), layout.size()));
    out.writeInt(static_cast<int>(data.size()));
    out.writeBytes(data);
    return zlib::deflate(bytes);
  }
  static void install(const std::string& path, const Bytes& bytes) { files::write("assets/" + path, bytes); }
};
