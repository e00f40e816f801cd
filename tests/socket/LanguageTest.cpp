/*
 * Checks the language file against the sources, read as plain text. Every text number written out
 * in a getLanguage call must be configured, and every line must have the form that keeps a text
 * whole.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <sstream>

#include "socket/Program.h"
#include "utils/texts.h"

namespace fs = std::filesystem;

namespace {
const fs::path project = "..";  // tests run in their folder

std::string textOf(const fs::path& file) {
  std::stringstream text;
  text << std::ifstream(file).rdbuf();
  return text.str();
}
}  // namespace

TEST(Language, HasEveryTextThatTheCodeNames) {
  Program program;
  Quick::readLanguage(textOf(project / "content/texts/Language.txt"));
  EXPECT_EQ(Quick::getLanguage(3010, 30), "需要经理等级30级");
  // Finds only numbers written as digits; a call with a variable or an expression is not checked.
  std::regex call("getLanguage\\((\\d+)[,)]");
  for (const auto& file : fs::recursive_directory_iterator(project / "src/client")) {
    if (!file.is_regular_file()) continue;
    std::string code = textOf(file);
    for (std::sregex_iterator found(code.begin(), code.end(), call), end; found != end; ++found)
      EXPECT_THAT(Quick::getLanguage(std::stoi((*found)[1])), testing::Not(testing::HasSubstr("未配置")))
          << file.path().filename();
  }
}

TEST(Language, NoTextIsCutShort) {
  std::ifstream file(project / "content/texts/Language.txt");
  for (std::string line; std::getline(file, line);) {
    // A line like 12-text; passes. A further hyphen or semicolon inside the text fails, as do
    // missing digits or a missing end.
    EXPECT_TRUE(line.empty() || std::regex_match(line, std::regex("\\d+-[^-;]+;"))) << line;
  }
}
