/*
 * Turns a league's number into its name, title image and map file by its place in a fixed table,
 * so the order of the rows is itself data.
 */
#include "module/coachMatch/leagues.h"

const LeagueLook* lookOfLeague(int mapNumber) {
  // A row put in the middle would renumber the leagues after it. Rows may share a map: 4 and 16
  // both use "img_league_04_bg".
  static constexpr LeagueLook all[] = {
      {"中超联赛", "img_liancai_zhongchao", "img_league_01_bg"},
      {"亚冠联赛", "img_liancai_yaguan", "img_league_02_bg"},
      {"北美联赛", "img_liancai_beimei", "img_league_03_bg"},
      {"非洲联赛", "img_liancai_feizhou", "img_league_04_bg"},
      {"南美联赛", "img_liancai_nanmei", "img_league_05_bg"},
      {"法甲联赛", "img_liancai_fajia", "img_league_06_bg"},
      {"意甲联赛", "img_liancai_yijia", "img_league_07_bg"},
      {"德甲联赛", "img_liancai_demei", "img_league_08_bg"},
      {"英超联赛", "img_liancai_yingchao", "img_league_09_bg"},
      {"西甲联赛", "img_liancai_xijia", "img_league_10_bg"},
      {"欧联一", "img_liancai_oulian_1", "img_league_12_bg"},
      {"欧联二", "img_liancai_oulian_2", "img_league_12_bg"},
      {"欧冠一", "img_liancai_ouguan_1", "img_league_12_bg"},
      {"欧冠二", "img_liancai_ouguan_2", "img_league_12_bg"},
      {"亚洲杯", "img_liancai_yazhoubei", "img_league_13_bg"},
      {"非洲杯", "img_liancai_feizhoubei", "img_league_04_bg"},
      {"美洲杯", "img_liancai_meizhoubei", "img_league_14_bg"},
      {"欧洲杯一", "img_liancai_ouzhoubei_1", "img_league_12_bg"},
      {"欧洲杯二", "img_liancai_ouzhoubei_2", "img_league_12_bg"},
      {"世界杯一", "img_shijiebei1", "img_league_11_bg"},
      {"世界杯二", "img_shijiebei2", "img_league_11_bg"},
  };
  // Numbers start at 1: 3 gives all[2], while 0 and 22 give null. The table is static, so the
  // pointer stays valid.
  return mapNumber >= 1 && mapNumber <= std::ssize(all) ? &all[mapNumber - 1] : nullptr;
}
