#pragma once
#include <list>
#include <map>
#include <vector>

#include "builder/Expression.h"
#include "builder/Source.h"

// Writes out what a source says once: {expressions}, <repeat>, <let>, if="…", and templates, which are elements of
// their own name.
//
//   <template name="stat" label="" w="200">                 <stat x="20" y="40" label="速度"/>
//     <text w="{w}" h="28" style="body">{label}</text>
//   </template>
//
// The attributes of a template are its parameters with their defaults; {text} is the text inside of the element, and
// <content/> stands for its children. <insert of="NAME"/> is the element called NAME, or the one called `else`; what is
// empty isn't handed to it.
// <repeat table="teamInfo"> goes through the rows of a table; their columns are its names.
class Expander {
 public:
  explicit Expander(std::filesystem::path tables = {}) : tables_(std::move(tables)) {}
  virtual ~Expander() = default;

  void addTemplates(const Source& source, const char* element);  // every child of that kind
  bool hasTemplate(std::string_view name) const { return templates_.find(name) != templates_.end(); }

  void expandChildren(const Source& source, pugi::xml_node from, pugi::xml_node into, Variables variables);
  void useTemplate(std::string_view name, Variables attributes, pugi::xml_node into, const std::string& place);

 protected:
  struct Template {
    const Source* source;
    pugi::xml_node node;
  };
  struct Call {  // a template's use
    const Source* source;
    pugi::xml_node node;
    const Variables* variables;
    const Call* outer;
  };
  const Template& find(std::string_view name, const std::string& place) const;
  Variables parameters(const Template& made, Variables given, const std::string& place) const;
  void expandBody(const Template& made, pugi::xml_node into, Variables variables, const Call* call = nullptr);

  // Where the elements of a template go: a new child of `into` that stands at its place.
  virtual pugi::xml_node group(pugi::xml_node into, const Variables& variables) = 0;
  virtual bool knows(std::string_view) const { return false; }  // whether there is such an element, besides templates
  virtual void finish(pugi::xml_node) {}                        // a group that is full
  virtual void mark(pugi::xml_node, const Source&, pugi::xml_node) {}  // notes where an element came from

 private:
  void expand(const Source& source, pugi::xml_node from, pugi::xml_node into, Variables& variables, const Call* call);
  void children(const Source& source, pugi::xml_node from, pugi::xml_node into, Variables variables, const Call* call);
  void repeat(const Source& source, pugi::xml_node from, pugi::xml_node into, const Variables& variables,
              const Call* call);
  std::vector<Variables> rows(const Source& source, pugi::xml_node from, const Variables& variables) const;

  std::filesystem::path tables_;
  std::map<std::string, Template, std::less<>> templates_;
  int depth_ = 0;
};
