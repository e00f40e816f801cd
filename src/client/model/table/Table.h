#pragma once
#include <unordered_map>

#include "base/Record.h"
#include "base/Slots.h"
#include "model/AccountData.h"

// How a table's columns find the fields of its rows. A column that no field has is logged by `strict` and `perRow`.
enum class Form {
  strict,  // the first row names the columns; what another row lacks is 0 or empty
  lenient,
  perRow,  // each row names its own; what it lacks keeps the field's default
  lenientPerRow,
  fixed,  // the record's fields name them; what a row lacks is 0 or empty
};

struct TableForm {
  std::string_view name;     // "itemInfo"
  std::string_view element;  // of its rows; when empty, every child of the root is one
  Form form = Form::strict;
};

// A configuration table is a record that says where its rows are. They are read when they are first asked for, and all
// share them.
//
//   struct ItemLibVO : Record {
//     static constexpr TableForm table{"itemLibInfo", "itemLib", Form::fixed};
//     int id = 0, itemLibId = 0;
//     Fields fields() const override { FIELDS(id, itemLibId); }
//   };
//   rows<ItemLibVO>()                        all of them, in the table's order
//   rowsBy<&ItemLibVO::itemLibId>(7)         those whose library is 7
//   rowBy<&ItemLibVO::id>(1)                 the last whose id is 1, or null
template <class Row>
const std::vector<Ref<Row>>& rows();
template <auto key, class Key>
const auto& rowsBy(const Key& value);
template <auto key, class Key>
const auto& rowBy(const Key& value);

namespace detail {
void readTable(const TableForm& form, std::string_view className, const std::function<Record&()>& addRow);

template <class Row>
struct Table : AccountData {
  std::vector<Ref<Row>> rows;

  Table() {
    readTable(Row::table, className<Row>(), [this]() -> Record& { return *rows.emplace_back(make<Row>()); });
    if constexpr (requires(Row & row) { row.onLoaded(); })
      for (auto& row : rows) row->onLoaded();
  }
  // Some rows also hold what the account has of them.
  void resetAccount() override {
    if constexpr (requires(Row & row) { row.resetAccount(); })
      for (auto& row : rows) row->resetAccount();
  }
};

template <auto key>
struct Index {
  using Row = typename MemberOf<decltype(key)>::Class;
  using Rows = std::vector<Ref<Row>>;
  std::unordered_map<typename MemberOf<decltype(key)>::Type, Rows> byKey;
  const Rows none;

  Index() {
    for (auto& row : ::rows<Row>()) byKey[(*row).*key].push_back(row);
  }
};
}  // namespace detail

template <class Row>
const std::vector<Ref<Row>>& rows() {
  return the<detail::Table<Row>>().rows;
}

template <auto key, class Key>
const auto& rowsBy(const Key& value) {
  auto& index = the<detail::Index<key>>();
  auto found = index.byKey.find(value);
  return found == index.byKey.end() ? index.none : found->second;
}

template <auto key, class Key>
const auto& rowBy(const Key& value) {
  static const Ref<typename detail::Index<key>::Row> none;
  auto& found = rowsBy<key>(value);
  return found.empty() ? none : found.back();
}

// The first row of a list for which `fits` holds, or null.
template <class Row, class Fits>
Ref<Row> firstOf(const std::vector<Ref<Row>>& rows, Fits fits) {
  for (auto& row : rows)
    if (fits(*row)) return row;
  return nullptr;
}
