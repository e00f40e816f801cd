#pragma once
#include "builder/models/Model.h"

namespace models {
// The triangles of one element of models/scenery.xml, whose head lists the kinds.
Mesh shapeOf(pugi::xml_node element);

std::vector<float> numbersOf(pugi::xml_node element, const char* attribute,
                             std::vector<float> otherwise);   // as many as these
vec3 pointOf(pugi::xml_node element, const char* attribute);  // the origin when it is missing
}  // namespace models
