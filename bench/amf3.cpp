// A list of typed records, as leaderboards, markets and squads send them.
#include "codec/Amf3.h"

#include "base/Record.h"
#include "bench/measure.h"

// The twelve fields mix what such a list holds: small counters, numbers beyond 32 bits, fractions,
// a flag and texts.
struct RankRow : Record {
  int id = 0, rank = 0, level = 0, headImg = 0, win = 0;
  std::string name, serverName, team;
  double roleId = 0, power = 0;
  bool online = false;
  int64_t time = 0;
  Fields fields() const override {
    FIELDS(id, rank, level, headImg, win, name, serverName, team, roleId, power, online, time);
  }
};

int main() {
  // Done before any row is encoded or decoded, with the class under its long and its short name.
  RecordTypes::add<RankRow>("com.example.rank.RankRow", "RankRow");
  auto rows = make<List>();
  for (int i = 0; i < 10000; i++) {
    auto row = make<RankRow>();
    row->id = 100000 + i;
    row->rank = i + 1;
    row->level = i % 90;
    row->headImg = 1000 + i % 20;
    row->win = i * 7 % 300;
    // Names differ in each row, while a team name comes back 20 times and a server name is one of
    // two. AMF3 can send a repeated string as a reference, so this mix bears on both size and
    // speed.
    row->name = "教练" + std::to_string(i);
    row->serverName = i % 3 ? "上海" : "北京";
    row->team = "第" + std::to_string(i % 500) + "球队";
    row->roleId = 5e9 + i;
    row->power = i * 1.25;
    row->online = i % 2;
    row->time = 1'700'000'000'000 + i;
    rows->push_back(row);
  }
  Value value(rows);
  Bytes bytes = amf3::encode(value);
  auto show = [&](const char* what, double ms) {
    // Bytes per millisecond, divided by 1000, are MB/s: 2,000,000 bytes in 10 ms print as 200.
    std::printf("%.2f ms  %s 10,000 records of %zu bytes, %.0f MB/s\n", ms, what, bytes.size() / 10000,
                bytes.size() / ms / 1000);
  };
  show("decode", fastest([&] { amf3::decode(bytes); }));
  show("encode", fastest([&] { amf3::encode(value); }));
}
