#pragma once
#include <set>

#include "builder/Layouts.h"

// Writes the records of one pack from its expanded XML.
class PackCompiler {
 public:
  PackCompiler(Layouts& layouts, Drawings& drawings, const PackSource* shared, std::string name);
  PackSource compile(pugi::xml_node root);

 private:
  struct Offset {
    double x = 0, y = 0;
  };
  struct Child {  // a record as the children of a sprite have it, and where it came from
    List record;
    pugi::xml_node element;
  };
  using Children = std::vector<Child>;

  void define(pugi::xml_node element);  // what stands at the top of a pack
  Children children(pugi::xml_node parent, const std::string& path, bool clip = false);
  void collect(pugi::xml_node parent, const std::string& path, Offset offset, Children& into);
  Child child(pugi::xml_node element, const std::string& path, Offset offset);
  void refuseTwins(const Children& children) const;

  List text(pugi::xml_node element);
  List image(pugi::xml_node element, Offset& offset);
  List drawing(pugi::xml_node element, Offset& offset, const std::string& record = {});
  List button(pugi::xml_node element, const std::string& path, const std::string& record = {});
  List component(pugi::xml_node element, const std::string& path, const std::string& record = {});
  List sprite(pugi::xml_node element, const std::string& path, const std::string& record = {});
  List clip(pugi::xml_node element, const std::string& path, const std::string& record = {});

  void place(List& record, pugi::xml_node element, Offset offset) const;
  void add(const char* kind, const std::string& record, Value value, pugi::xml_node element);
  bool has(std::string_view kind, std::string_view record) const;
  static Value asValue(const Children& children);

  Layouts& layouts_;
  Drawings& drawings_;
  const PackSource* shared_;
  PackSource pack_;
};
