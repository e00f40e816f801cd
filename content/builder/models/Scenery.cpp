/*
 * Expands the templates of a scenery source into one document, then builds named materials and
 * models from it. The constructor reads all materials before the models, because materialIn looks
 * them up while addChildren walks a model's elements. That walk hands a Context inward, which
 * gathers place and material until a shape is reached; its triangles then join a mesh of the
 * nearest named node, or of the model's root.
 */
#include "builder/models/Scenery.h"

#include <algorithm>

#include "builder/models/Shapes.h"

namespace models {

Scenery::Scenery(const std::filesystem::path& file, Drawings& drawings) {
  const Source source(file);
  addTemplates(source, "template");
  pugi::xml_document document;
  expandChildren(source, source.root(), document, {});
  for (pugi::xml_node element : document.children("material"))
    materials_[element.attribute("name").value()] = readMaterial(element, drawings);
  for (pugi::xml_node element : document.children("model")) {
    const std::filesystem::path name = element.attribute("file").value();
    Model& model = models_[name.string()];
    model.nodes.push_back({name.filename().string()});
    // Node 0 is the root just added, so shapes outside any named node land there.
    addChildren(model, element, {0});
  }
}

pugi::xml_node Scenery::group(pugi::xml_node into, const Variables&) { return into.append_child("node"); }

// Keeps where an element came from as an attribute, since errors about shapes and materials are
// raised from the expanded document.
void Scenery::mark(pugi::xml_node made, const Source& source, pugi::xml_node from) {
  made.append_attribute("place") = source.place(from).c_str();
}

Material Scenery::readMaterial(pugi::xml_node element, Drawings& drawings) const {
  auto is = [&](const char* flag) { return element.attribute(flag).as_bool(); };
  Material material{element.attribute("name").value(),
                    {},
                    is("shaded"),
                    is("blended"),
                    is("twoSided"),
                    is("repeats"),
                    is("trilinear"),
                    is("coarse"),
                    element.attribute("order").as_int()};
  if (pugi::xml_attribute picture = element.attribute("picture"))
    material.picture = drawings.make(picture.value(), {}, element.attribute("place").value(), true);
  return material;
}

// Copies a material into the model on its first use and returns its index there. Later shapes find
// that copy by name, so the model lists just what it uses, in order of first use.
int Scenery::materialIn(Model& model, const std::string& name, pugi::xml_node user) const {
  const auto index = std::ranges::find(model.materials, name, &Material::name) - model.materials.begin();
  if (index == std::ssize(model.materials)) {
    if (!materials_.contains(name)) throw SourceError(user.attribute("place").value(), "no material '" + name + "'");
    model.materials.push_back(materials_.at(name));
  }
  return int(index);
}

// A node without a name only places its shapes: they join the meshes of the node around it, one for each material.
void Scenery::addChildren(Model& model, pugi::xml_node parent, const Context& outer) const {
  for (pugi::xml_node element : parent.children()) {
    Context own = outer;
    own.material = element.attribute("material").as_string(outer.material.c_str());
    if (std::string_view(element.name()) == "node") {
      const quat rotation =
          turned(yAxis, element.attribute("turn").as_float()) * turned(xAxis, element.attribute("tilt").as_float());
      own.place = outer.place * Transform{pointOf(element, "at"), rotation};
      if (pugi::xml_attribute name = element.attribute("name")) {
        // A named node takes over the place gathered since its parent, and its contents start
        // again from none; otherwise the offset would count twice. Two unnamed nodes at x 10 and 5
        // instead move a shape's vertices by 15.
        model.nodes.push_back({name.value(), outer.node, own.place, {}, element.attribute("camera").as_bool()});
        own.node = int(model.nodes.size()) - 1;
        own.place = {};
      }
      addChildren(model, element, own);
    } else {
      const int material = materialIn(model, own.material, element);
      std::vector<Mesh>& meshes = model.nodes[own.node].meshes;
      auto mesh = std::ranges::find(meshes, material, &Mesh::material);
      if (mesh == meshes.end()) mesh = meshes.insert(mesh, {material});
      mesh->add(shapeOf(element), own.place);
    }
  }
}

}  // namespace models
