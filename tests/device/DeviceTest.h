/*
 * Gives device tests an event loop, a scope and folders that are removed with the fixture. A test
 * starts its work and then turns the loop with turnUntil() or settle() until the answer has come.
 */
#pragma once
#include <gmock/gmock.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "base/EventLoop.h"
#include "device/Files.h"

// A running loop and folders of the test's own.
struct DeviceTest : testing::Test {
  EventLoop loop;
  Scope scope;
  // The process id keeps test processes that run side by side out of each other's files.
  std::string root = std::filesystem::temp_directory_path() / ("device-test-" + std::to_string(getpid()));

  DeviceTest() { folders() = {root + "/home", root + "/storage", root + "/desktop", root + "/package"}; }
  ~DeviceTest() override { std::filesystem::remove_all(root); }

  template <class Condition>
  void turnUntil(Condition condition) {
    auto start = std::chrono::steady_clock::now();
    while (!condition()) {
      // A failed ASSERT returns from turnUntil() but not from the test that called it.
      ASSERT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(20)) << "it never came";
      loop.turn();
      std::this_thread::sleep_for(std::chrono::microseconds(100));
    }
  }
  void settle() {
    turnUntil([this] { return loop.idle(); });
  }
};
