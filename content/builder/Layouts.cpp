/*
 * Expands the templates in a pack's XML, then compiles the result into records, gathers its
 * pictures or leaves it as plain XML. The constructor loads the common templates and text styles
 * once. Reading a pack or its pictures works on a copy of the object, so templates added for one
 * pack don't reach the next, while the drawings are shared by reference.
 */
#include "builder/Layouts.h"

#include <set>

#include "builder/PackCompiler.h"

Layouts::Layouts(const std::filesystem::path& common, Drawings& drawings)
    : Expander(common.parent_path().parent_path() / "tables"),
      common_(std::make_shared<Source>(common)),
      drawings_(drawings) {
  // For a common file a/b/common.xml the tables are looked for in a/tables.
  addTemplates(*common_, "template");
  for (pugi::xml_node style : common_->root().children("style")) {
    // A style that appears twice is merged, and the later attribute wins.
    Variables& attributes = styles_[style.attribute("name").value()];
    for (pugi::xml_attribute attribute : style.attributes()) attributes[attribute.name()] = attribute.value();
  }
}

PackSource Layouts::read(const std::filesystem::path& file, const PackSource* shared) {
  Layouts own = *this;  // a pack's templates are its own
  Source source(file);
  own.addTemplates(source, "template");
  pugi::xml_document document;
  pugi::xml_node root = document.append_child("pack");
  own.expandChildren(source, source.root(), root, {});
  PackSource pack = PackCompiler(own, drawings_, shared, file.stem().string()).compile(root);
  // Without a file attribute, a pack named shop goes to module/ui/shop.bxa.
  pack.file = source.root().attribute("file").as_string(("module/ui/" + pack.name + ".bxa").c_str());
  return pack;
}

std::vector<Picture> Layouts::readPictures(const std::filesystem::path& file) {
  Layouts own = *this;
  Source source(file);
  own.addTemplates(source, "template");
  pugi::xml_document document;
  own.expandChildren(source, source.root(), document, {});
  std::vector<Picture> pictures;
  std::set<std::string> paths;
  for (const pugi::xpath_node& found : document.select_nodes("//picture")) {
    pugi::xml_node element = found.node();
    const std::string place = element.attribute("place").value(), path = element.attribute("path").value();
    pugi::xml_node drawing = element.first_child();
    if (path.empty() || !drawing) throw SourceError(place, "a picture needs a path and a drawing");
    if (!paths.insert(path).second) continue;  // two rows of a table may share one
    Variables parameters;
    for (pugi::xml_attribute attribute : drawing.attributes()) {
      // The place mark serves error messages and must not reach the drawing as a parameter.
      if (std::string_view(attribute.name()) != "place") parameters[attribute.name()] = attribute.value();
    }
    pictures.push_back({path, drawings_.make(drawing.name(), parameters, place, true)});
  }
  return pictures;
}

void Layouts::readXml(const std::filesystem::path& file, pugi::xml_document& into) {
  Source source(file);
  pugi::xml_node root = into.append_child(source.root().name());
  // XML that is written out must not carry place marks, so mark does nothing during this
  // expansion.
  marks_ = false;
  expandChildren(source, source.root(), root, {});
  marks_ = true;
}

pugi::xml_node Layouts::group(pugi::xml_node into, const Variables& variables) {
  pugi::xml_node group = into.append_child("group");
  // The caller must supply both x and y in the variables.
  group.append_attribute("x") = variables.find("x")->second.c_str();
  group.append_attribute("y") = variables.find("y")->second.c_str();
  return group;
}

void Layouts::mark(pugi::xml_node made, const Source& source, pugi::xml_node from) {
  if (marks_) made.append_attribute("place") = source.place(from).c_str();
}
