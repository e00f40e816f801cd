// The frames text of a whole match, parsed in one go.
#include <random>

#include "bench/measure.h"
#include "match/models/framesText.h"
#include "tests/match/samplePackage.h"

int main() {
  // The fixed seed gives the same text in each run, so that figures can be compared.
  std::mt19937 random(1);
  auto step = [&] {
    // Yields numbers from -8.9 to 8.9, such as "-3.7".
    return (random() % 2 ? "-" : "") + std::to_string(random() % 9) + "." + std::to_string(random() % 10);
  };
  std::string records;
  for (int frame = 0; frame < 2700; frame++) {
    records += step() + "," + step() + "$0;";
    // Each frame has one record before the 22 players; about one player in nine ends in the longer
    // "$123_3;".
    for (int player = 0; player < 22; player++)
      records +=
          step() + "," + step() + "$F$0$" + std::to_string(1 + random() % 8) + (random() % 9 ? "$0;" : "$123_3;");
    records += "0$,#";
  }
  std::string text = sample::framesText(records);
  // Each run parses into new data, so nothing piles up.
  double ms = fastest([&] {
    match::MatchDataInfo data;
    appendFramesText(data, {1, 1, 1, 2700}, text, {});
  });
  std::printf("%.2f ms  parse %zu KB of frames text, %.0f MB/s\n", ms, text.size() / 1000, text.size() / ms / 1000);
}
