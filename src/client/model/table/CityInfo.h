#pragma once
#include "model/table/Table.h"
#include "model/wire/ServerVO.h"

// A server, and the city or nation that it is named after. Each nation is followed by its cities.
struct CityInfo : Record {
  static constexpr TableForm table{"cityInfo", "", Form::perRow};
  int id = 0;
  std::string state, city;
  std::string region;        // the nation's server code
  std::string serialNumber;  // the server's own
  std::string pointId;       // its marker on the globe
  Fields fields() const override { FIELDS(id, state, city, region, serialNumber, pointId); }

  bool isNation() const { return region == serialNumber; }
};

namespace CityInfoStatic {
Ref<CityInfo> getInfoByCode(const std::string& code);
std::string getServerCityName(const std::string& code);  // the code itself when nobody knows it
const std::vector<Ref<ServerVO>>& serverArr();           // the nations with their cities
Ref<ServerVO> getServerByCode(const std::string& code);
}  // namespace CityInfoStatic
