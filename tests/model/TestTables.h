/*
 * Gives a test a temporary table folder of its own: the constructor makes and opens it, add()
 * writes XML files into it, and the destructor deletes it.
 */
#pragma once
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

#include "base/EventLoop.h"
#include "base/Slots.h"
#include "utils/Log.h"
#include "utils/tables.h"

// A program that has the tables a test writes: each row as the attributes of its element.
class TestTables {
 public:
  TestTables() {
    std::filesystem::create_directories(folder_);
    Quick::openTableFolder(folder_);
    the<Log>();
  }
  ~TestTables() { std::filesystem::remove_all(folder_); }

  // Rows go into the XML unescaped. The stream closes on return, so the file is complete before
  // the test goes on.
  void add(const std::string& name, const std::string& element, std::initializer_list<std::string> rows) {
    std::ofstream file(folder_ + "/" + name + ".xml");
    file << "<root>";
    for (const auto& row : rows) file << "<" << element << " " << row << "/>";
    file << "</root>";
  }
  static const auto& errors() { return the<Log>().channel(Log::error); }

 private:
  EventLoop loop_;
  Slots slots_;
  std::string folder_ = std::filesystem::temp_directory_path() / ("football-" + std::to_string(getpid()));
};
