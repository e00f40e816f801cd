#pragma once
#include "model/table/Table.h"

struct TitleVO : Record {
  static constexpr TableForm table{"titleInfo", "", Form::perRow};
  int id = 0;
  std::string name;
  int turnOnOrOff = 0, type = 0, number = 0;
  int quality = 0;  // 1 to 7: its colour
  int duration = 0;
  std::string reward;  // "1:5;2:10", named in the text of `effect`
  std::string icon;
  std::string description, effect;  // of texts
  Fields fields() const override {
    FIELDS(id, name, turnOnOrOff, type, number, quality, duration, reward, icon, description, effect);
  }

  std::string getDescriptionStr() const;
  std::string getEffectStr() const;
};

namespace TitleInfoCache {
inline Ref<TitleVO> getById(int id) { return rowBy<&TitleVO::id>(id); }
std::string getTitleNameById(int id);  // "无" when there is none
int getTitleQualityById(int id);       // then 1
}  // namespace TitleInfoCache
