#include "model/table/Table.h"

#include <set>

#include "Xml.h"
#include "utils/Log.h"
#include "utils/quick/tables.h"

void detail::readTable(const TableForm& form, std::string_view className, const std::function<Record&()>& addRow) {
  std::string name(form.name);
  XmlElement root = Quick::GetXML(name);
  bool firstNames = form.form == Form::strict || form.form == Form::lenient;
  bool reported = form.form == Form::strict || form.form == Form::perRow;
  std::string record = form.form == Form::perRow ? "[object " + std::string(className) + "]" : std::string(className);
  std::vector<const Field*> columns;
  std::set<std::string, std::less<>> unknown;

  auto fieldOf = [&](const Record& row, std::string_view column) {
    const Field* field = row.find(column);
    if (!field && reported && unknown.emplace(column).second)
      Quick::logs(record + "::" + std::string(column) + "属性不存在", Log::error);
    return field;
  };

  for (const XmlElement& element : root.children) {
    if (!form.element.empty() && element.name != form.element) continue;
    Record& row = addRow();
    if (form.form == Form::perRow || form.form == Form::lenientPerRow) {
      for (const auto& [column, text] : element.attributes)
        if (auto field = fieldOf(row, column)) field->set(row, Value(text));
      continue;
    }
    if (columns.empty() && firstNames)
      for (const auto& [column, text] : element.attributes)
        if (auto field = fieldOf(row, column)) columns.push_back(field);
    if (columns.empty() && !firstNames)
      for (const Field& field : row.fields()) columns.push_back(&field);
    for (const Field* field : columns) field->set(row, Value(element.attribute(field->name)));
  }
  Quick::RemoveXML(name);
}
