/*
 * Expands XML templates into a target tree. children() walks the nodes and hands elements to
 * expand(), which carries out control elements, copies plain ones and replaces those named like a
 * template by its body, coming back to children() for what is inside. Call records, chained
 * through outer, remember who used a template, so that its content elements can be expanded with
 * the user's variables. Templates have to be added before anything that uses them is expanded.
 */
#include "builder/Expander.h"

#include "base/Text.h"

namespace {

// Runs a call and gives its errors a place.
template <class Run>
auto placed(const Source& source, pugi::xml_node node, Run&& run) {
  try {
    return run();
  } catch (const SourceError&) {
    // This error already has a place, nearer to its cause, so it passes unchanged.
    throw;
  } catch (const std::exception& error) {
    throw SourceError(source.place(node), error.what());
  }
}

// "1..5" or "a,b,c"
std::vector<std::string> values(const std::string& text) {
  size_t dots = text.find("..");
  if (dots == std::string::npos) return text::split(text, ",");
  std::vector<std::string> numbers;
  // Both ends count: "2..4" gives 2, 3, 4, and "4..2" gives an empty list. stoi stops at the first
  // dot, so it can read the start from the whole text.
  for (int i = std::stoi(text); i <= std::stoi(text.substr(dots + 2)); ++i) numbers.push_back(std::to_string(i));
  return numbers;
}

}  // namespace

// The source is kept by pointer, so it must outlive the templates and not move. Names from
// different sources share one map, so a duplicate is an error across files too.
void Expander::addTemplates(const Source& source, const char* element) {
  for (pugi::xml_node node : source.root().children(element)) {
    std::string name = node.attribute("name").value();
    if (name.empty()) throw SourceError(source.place(node), "this " + std::string(element) + " has no name");
    if (!templates_.insert_or_assign(name, Template{&source, node}).second) {
      throw SourceError(source.place(node), "there are two of the name '" + name + "'");
    }
  }
}

const Expander::Template& Expander::find(std::string_view name, const std::string& place) const {
  auto found = templates_.find(name);
  if (found == templates_.end()) throw SourceError(place, "there is no '" + std::string(name) + "'");
  return found->second;
}

// Defaults are filled in the order they are written, each seeing the results before it: with
// w="100" h="{w/2}" and 40 given for w, h becomes 20. A default can't use a parameter declared
// after it.
Variables Expander::parameters(const Template& made, Variables given, const std::string& place) const {
  Variables result{{"x", "0"}, {"y", "0"}, {"name", ""}, {"text", ""}};
  for (pugi::xml_attribute parameter : made.node.attributes()) {
    std::string_view name = parameter.name();
    if (name == "name") continue;
    auto own = given.find(name);
    result[std::string(name)] = own != given.end()
                                    ? own->second
                                    : placed(*made.source, made.node, [&] { return fill(parameter.value(), result); });
  }
  for (auto& [name, value] : given) {
    // x, y, name and text are in the result from the start, so a template accepts them undeclared.
    if (!result.count(name)) {
      throw SourceError(place, "'" + std::string(made.node.attribute("name").value()) + "' takes no '" + name + "'");
    }
    result[name] = value;
  }
  return result;
}

void Expander::expandBody(const Template& made, pugi::xml_node into, Variables variables, const Call* call) {
  // Only nested template bodies count, not plain elements; the 41st throws before endless
  // recursion can exhaust the stack.
  if (++depth_ > 40) throw SourceError(made.source->place(made.node), "this template uses itself");
  children(*made.source, made.node, into, std::move(variables), call);
  --depth_;
}

void Expander::expandChildren(const Source& source, pugi::xml_node from, pugi::xml_node into, Variables variables) {
  children(source, from, into, std::move(variables), nullptr);
}

// The body goes straight into the target, without group() or finish(). As there is no Call, a
// content element in it writes nothing.
void Expander::useTemplate(std::string_view name, Variables attributes, pugi::xml_node into, const std::string& place) {
  const Template& made = find(name, place);
  expandBody(made, into, parameters(made, std::move(attributes), place));
}

void Expander::children(const Source& source, pugi::xml_node from, pugi::xml_node into, Variables variables,
                        const Call* call) {
  // All children share this call's own copy of the variables. A let therefore reaches the siblings
  // after it and what they contain, but nothing outside.
  for (pugi::xml_node child : from.children()) {
    if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata) {
      // Trimming comes before filling, so spaces that an expression yields are kept.
      std::string text = placed(source, from, [&] { return fill(text::trim(child.value()), variables); });
      if (!text.empty()) into.append_child(pugi::node_pcdata).set_value(text.c_str());
    } else if (child.type() == pugi::node_element) {
      expand(source, child, into, variables, call);
    }
  }
}

void Expander::expand(const Source& source, pugi::xml_node from, pugi::xml_node into, Variables& variables,
                      const Call* call) {
  std::string tag = from.name();
  if (tag == "template") return;
  Variables attributes;
  std::vector<std::string> order;
  for (pugi::xml_attribute attribute : from.attributes()) {
    std::string value = placed(source, from, [&] { return fill(attribute.value(), variables); });
    if (std::string_view(attribute.name()) == "if") {
      // The attribute is evaluated as it stands, so a condition needs no braces. Attributes
      // written before it are already filled by then, and an error in them is raised even if the
      // condition is false.
      if (!isTrue(placed(source, from, [&] { return evaluate(attribute.value(), variables); }))) return;
    } else {
      attributes[attribute.name()] = value;
      // The map sorts by name; this list keeps the written order for the output.
      order.push_back(attribute.name());
    }
  }
  if (tag == "let") {
    // All values were filled before the first is set, so the attributes of one let don't see each
    // other's new values.
    for (auto& [name, value] : attributes) variables[name] = value;
    return;
  }
  if (tag == "repeat") return repeat(source, from, into, variables, call);
  if (tag == "content") {
    // These children were written by the template's user, so they get the user's variables.
    // Passing outer makes a content element among them mean the children of the next use further
    // out.
    if (call) children(*call->source, call->node, into, *call->variables, call->outer);
    return;
  }
  if (tag == "insert") {
    tag = attributes["of"];
    // With of="BRA_flag" else="flag", flag is taken when no template is called BRA_flag.
    if (!hasTemplate(tag) && attributes.count("else")) tag = attributes["else"];
    attributes.erase("of");
    attributes.erase("else");
    // Without the empty ones, the template's defaults apply. The order list has to lose the same
    // names, or the plain copy below would write them again as empty attributes.
    std::erase_if(attributes, [](auto& attribute) { return attribute.second.empty(); });
    std::erase_if(order, [&](auto& name) { return !attributes.count(name); });
    // find() is called for its exception, when the name is neither a template nor a known element.
    if (!knows(tag)) find(tag, source.place(from));
  }
  if (!hasTemplate(tag)) {
    pugi::xml_node made = into.append_child(tag.c_str());
    for (const std::string& name : order) made.append_attribute(name.c_str()) = attributes[name].c_str();
    mark(made, source, from);
    return children(source, from, made, variables, call);
  }
  const Template& made = find(tag, source.place(from));
  // Text inside the element wins over a text attribute, but only if it isn't empty.
  std::string text = placed(source, from, [&] { return fill(text::trim(from.text().get()), variables); });
  if (!text.empty()) attributes["text"] = text;
  Variables own = parameters(made, std::move(attributes), source.place(from));
  pugi::xml_node place = group(into, own);
  mark(place, source, from);
  // This record points at the caller's variables and lives on the stack, so it is valid only while
  // the body is being expanded.
  Call use{&source, from, &variables, call};
  expandBody(made, place, std::move(own), &use);
  finish(place);
}

void Expander::repeat(const Source& source, pugi::xml_node from, pugi::xml_node into, const Variables& variables,
                      const Call* call) {
  for (const Variables& row : rows(source, from, variables)) {
    // Each round starts from a fresh copy, so a let in one round doesn't reach the next.
    Variables inner = variables;
    for (auto& [name, value] : row) inner[name] = value;
    children(source, from, into, std::move(inner), call);
  }
}

std::vector<Variables> Expander::rows(const Source& source, pugi::xml_node from, const Variables& variables) const {
  std::vector<Variables> rows;
  // With a table, the other attributes give no lists.
  if (pugi::xml_attribute table = from.attribute("table")) {
    Source content(tables_ / (std::string(table.value()) + ".xml"));
    Variables columns;  // what a row lacks is empty
    for (pugi::xml_node element : content.root().children()) {
      // Gathering the columns of all rows first keeps an expression from failing on an unknown
      // name in a row that lacks one.
      for (pugi::xml_attribute column : element.attributes()) columns[column.name()];
    }
    for (pugi::xml_node element : content.root().children()) {
      Variables& row = rows.emplace_back(columns);
      for (pugi::xml_attribute column : element.attributes()) row[column.name()] = column.value();
    }
    return rows;
  }
  std::map<std::string, std::vector<std::string>> lists;
  size_t count = std::string::npos;
  for (pugi::xml_attribute attribute : from.attributes()) {
    if (std::string_view(attribute.name()) == "if") continue;
    auto& list = lists[attribute.name()];
    list = placed(source, from, [&] { return values(fill(attribute.value(), variables)); });
    // Lists run side by side and the shortest decides: i="1..3" it="a,b" gives the rows 1,a and
    // 2,b.
    count = std::min(count, list.size());
  }
  if (lists.empty())
    throw SourceError(source.place(from), "repeat needs a range (i=\"1..5\"), a list (it=\"a,b\") or a table");
  for (size_t i = 0; i < count; ++i) {
    Variables& row = rows.emplace_back();
    for (auto& [name, list] : lists) row[name] = list[i];
  }
  return rows;
}
