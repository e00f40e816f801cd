/*
 * Fills a table's records from its XML. Each matching child of the root gets a new record from
 * `addRow`, whose fields are then set from the attributes of the same names. The form decides
 * whether those fields are picked from each row, from the first row or from the record itself.
 */
#include "model/table/Table.h"

#include <set>

#include "codec/Xml.h"
#include "utils/Log.h"
#include "utils/tables.h"

void detail::readTable(const TableForm& form, std::string_view className, const std::function<Record&()>& addRow) {
  std::string name(form.name);
  XmlElement root = Quick::GetXML(name);
  bool eachRow = form.form == Form::perRow || form.form == Form::lenientPerRow;
  bool reported = form.form == Form::perRow || form.form == Form::strict;
  std::string record = eachRow ? "[object " + std::string(className) + "]" : std::string(className);
  // Shared by all rows, so that an unknown column is logged once and not for each row.
  std::set<std::string, std::less<>> unknown;

  auto fieldsOf = [&](const XmlElement& element, const Record& row) {
    std::vector<const Field*> fields;
    for (const auto& [column, text] : element.attributes) {
      if (const Field* field = row.find(column))
        fields.push_back(field);
      else if (reported && unknown.insert(column).second)
        Quick::logs(record + "::" + column + "属性不存在", Log::error);
    }
    return fields;
  };

  std::vector<const Field*> fields;
  bool first = true;
  for (const XmlElement& element : root.children) {
    if (!form.element.empty() && element.name != form.element) continue;
    Record& row = addRow();
    // Outside the per-row forms the list is made once, so a column that first appears in a later
    // row is ignored.
    if (eachRow || (first && form.form != Form::fixed)) fields = fieldsOf(element, row);
    if (first && form.form == Form::fixed)
      for (const Field& field : row.fields()) fields.push_back(&field);
    first = false;
    // `set` is told which row to write, so a list made from the first record serves the later ones
    // too.
    for (const Field* field : fields) field->set(row, Value(element.attribute(field->name)));
  }
  Quick::RemoveXML(name);
}
