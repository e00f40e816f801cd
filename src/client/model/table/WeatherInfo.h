/*
 * Describes the kinds of weather. Each row names its own columns: one it lacks keeps the default,
 * and an unknown one is skipped without a log.
 */
#pragma once
#include "model/table/Table.h"

struct WeatherInfo : Record {
  static constexpr TableForm table{"weatherInfo", "weather", Form::lenientPerRow};
  int id = 0;
  std::string name;
  int type = 0;
  std::string effect;  // "1;5": a language text and its value
  std::string icon;
  int description = 0;
  Fields fields() const override { FIELDS(id, name, type, effect, icon, description); }

  std::string weatherDes() const;
};
