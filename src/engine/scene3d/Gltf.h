#pragma once
#include <span>

#include "scene3d/Node.h"

namespace scene3d {

// The scene of a binary glTF file, below a nameless node. Throws a FormatError for a damaged one.
//
// - z is negated, so what faces +z in the file faces -z here, and a camera's node looks along its z axis.
// - A skinned mesh becomes a `Model`, as do the bones of a file with animations and no mesh. One skin a file.
// - Animations are sampled at 30 frames a second and follow one another; each has a label of its name.
// - A material's extras may hold "shaded", "additive" and "order", as `Material` explains them. Colours are taken as
//   they stand, without gamma. Pictures must lie within the file.
Ref<Node> readGltf(std::span<const uint8_t> file);

}  // namespace scene3d
