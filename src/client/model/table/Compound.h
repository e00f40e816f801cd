#pragma once
#include <algorithm>
#include <array>

#include "base/Convert.h"

// A column that holds several values in one text. It keeps the text beside what it says.
struct Compound {
  std::string text;
};

template <class T>
struct Convert<T, std::enable_if_t<std::is_base_of_v<Compound, T>>> {
  static Value toValue(const T& member) { return Value(member.text); }
  static bool fromValue(const Value& value, T& member) {
    if (!value.is<std::string>()) return false;
    member = T(value.toText());
    return true;
  }
};

// "3,4,5"
struct Numbers : Compound {
  std::vector<int> values;

  Numbers() = default;
  explicit Numbers(std::string text);
  bool has(int value) const { return std::find(values.begin(), values.end(), value) != values.end(); }
  int operator[](size_t index) const { return index < values.size() ? values[index] : 0; }
};

// "1:5;90:2", "1000:1:500", "1,5;90,2": items of up to three numbers; those that are missing are 0.
struct Items : Compound {
  using Item = std::array<int, 3>;
  std::vector<Item> items;

  Items() = default;
  explicit Items(std::string text);
  const int* find(int number) const;  // what follows that number, in the last item that begins with it
};

// What attributes gain: their numbers and the gains. 90 stands for all attributes and adds to the others.
struct Bonuses : Items {
  using Items::Items;
  int of(int attribute) const;
};
