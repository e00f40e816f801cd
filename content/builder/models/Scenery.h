#pragma once
#include "builder/models/Model.h"

namespace models {

// The models of models/scenery.xml, which have no bones: stadium, ball, shadows, globe.
class Scenery : public Expander {
 public:
  Scenery(const std::filesystem::path& file, Drawings& drawings);

  const std::map<std::string, Model>& models() const { return models_; }  // by file name, without its ending

 protected:
  pugi::xml_node group(pugi::xml_node into, const Variables& variables) override;
  void mark(pugi::xml_node made, const Source& source, pugi::xml_node from) override;

 private:
  struct Context {  // what an element inherits from those around it
    int node;
    Transform place;
    std::string material;
  };
  Material readMaterial(pugi::xml_node element, Drawings& drawings) const;
  void addChildren(Model& model, pugi::xml_node parent, const Context& outer) const;
  int materialIn(Model& model, const std::string& name, pugi::xml_node user) const;

  std::map<std::string, Material> materials_;
  std::map<std::string, Model> models_;
};

}  // namespace models
