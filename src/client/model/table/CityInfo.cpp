/*
 * Answers questions about servers by their code, from the city rows themselves and from a tree
 * built out of them. Servers walks the rows in order and hangs each city on a nation; serverArr
 * and getServerByCode then share the same ServerVO objects.
 */
#include "model/table/CityInfo.h"

#include "utils/Log.h"

namespace {
struct Servers {
  std::vector<Ref<ServerVO>> nations;
  std::unordered_map<std::string, Ref<ServerVO>> byCode;

  Servers() {
    for (const auto& row : rows<CityInfo>()) {
      // A city belongs to the last nation before it, so the order of rows matters. Cities ahead of
      // the first nation are skipped and don't get into byCode either.
      if (!row->isNation() && nations.empty()) continue;
      auto server = make<ServerVO>();
      server->code = row->serialNumber;
      server->name = row->isNation() ? row->state : row->city;
      server->pointId = row->pointId;
      (row->isNation() ? nations : nations.back()->childServers).push_back(server);
      // When a code occurs twice, the later row replaces the earlier one here, but both stay in
      // the tree.
      byCode[server->code] = server;
    }
  }
};
}  // namespace

Ref<CityInfo> CityInfoStatic::getInfoByCode(const std::string& code) {
  auto& found = rowsBy<&CityInfo::serialNumber>(code);
  return found.empty() ? nullptr : found.front();
}

std::string CityInfoStatic::getServerCityName(const std::string& code) {
  if (auto city = getInfoByCode(code)) return city->city;
  Quick::logs("没找到Server对应城市， 编号:" + code, Log::error);
  return code.empty() ? "??" : code;
}

const std::vector<Ref<ServerVO>>& CityInfoStatic::serverArr() { return the<Servers>().nations; }

Ref<ServerVO> CityInfoStatic::getServerByCode(const std::string& code) {
  auto& known = the<Servers>().byCode;
  auto found = known.find(code);
  return found == known.end() ? nullptr : found->second;
}
