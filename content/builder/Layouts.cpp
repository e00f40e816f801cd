#include "Layouts.h"

#include "PackCompiler.h"

Layouts::Layouts(const std::filesystem::path& common, Drawings& drawings) 
    : Expander(common.parent_path().parent_path() / "tables"), common_(std::make_shared<Source>(common)), drawings_(drawings) {
  addTemplates(*common_, "template");
  for (pugi::xml_node style : common_->root().children("style")) {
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
  return PackCompiler(own, drawings_, shared, file.stem().string()).compile(root);
}

pugi::xml_node Layouts::group(pugi::xml_node into, const Variables& variables) {
  pugi::xml_node group = into.append_child("group");
  group.append_attribute("x") = variables.find("x")->second.c_str();
  group.append_attribute("y") = variables.find("y")->second.c_str();
  return group;
}

void Layouts::mark(pugi::xml_node made, const Source& source, pugi::xml_node from) {
  made.append_attribute("place") = source.place(from).c_str();
}
