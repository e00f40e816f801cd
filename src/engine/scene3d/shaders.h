/*
 * Holds the GLSL sources that draw a mesh: the vertex stage bends, projects and lights each
 * vertex, and the fragment stage multiplies that light by the layered picture. The sources use the
 * switches without defining them, so they must be defined ahead of the text, with the same LAYERS
 * in both stages, because `at` passes between them.
 */
#pragma once

// One pair of shaders with switches, since in software every instruction counts: BONES (0: rigid), INFLUENCES (bones a
// vertex), LAYERS (0 to 2) and SHADED.
namespace scene3d::shaders {

// A bone is three rows of a matrix, so bone 2 reads boneRows[6] to [8]. A vector times a mat3x4 is
// its dot product with each row: w = 1 lets the fourth number move the point, w = 0 keeps it out
// of the normal. The weights are used as they come, so those in use must add up to 1. A
// `layerSets` value of 0 picks uvs.xy, 1 picks uvs.zw.
inline constexpr const char* vertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 uvs;
layout(location = 3) in vec4 color;
layout(location = 4) in uvec4 bones;
layout(location = 5) in vec4 weights;
uniform mat4 toClip, toWorld;
uniform vec4 tint;
uniform vec4 layerRects[2];  // offset and scale
uniform vec2 layerSets;
uniform vec3 eye, keyLight;
#if BONES > 0
uniform vec4 boneRows[BONES * 3];
mat3x4 weighted(int influence) {
  int row = int(bones[influence]) * 3;
  return mat3x4(boneRows[row], boneRows[row + 1], boneRows[row + 2]) * weights[influence];
}
#endif
out vec4 light;
#if LAYERS > 0
out vec4 at;
#endif

void main() {
  vec4 point = vec4(position, 1.0);
  vec3 facing = normal;
#if BONES > 0
  mat3x4 skin = weighted(0) + weighted(1);
#if INFLUENCES > 2
  skin += weighted(2) + weighted(3);
#endif
  point.xyz = point * skin;
  facing = vec4(normal, 0.0) * skin;
#endif
  gl_Position = toClip * point;
#if LAYERS > 0
  at = vec4(layerRects[0].xy + mix(uvs.xy, uvs.zw, layerSets.x) * layerRects[0].zw,
            layerRects[1].xy + mix(uvs.xy, uvs.zw, layerSets.y) * layerRects[1].zw);
#endif
  light = color * tint;
#if SHADED
  // Sky and ground, a key light from over the viewer's left shoulder, and a bluish rim that fades out downward.
  vec3 n = normalize(mat3(toWorld) * facing);
  float upward = n.y * 0.5 + 0.5;
  float edge = 1.0 - abs(dot(n, normalize(eye - (toWorld * point).xyz)));
  light.rgb *= mix(vec3(0.40, 0.42, 0.38), vec3(0.62, 0.63, 0.70), upward) +
               vec3(0.58, 0.55, 0.47) * max(0.85 * dot(n, keyLight) + 0.15, 0.0);
  light.rgb += vec3(0.75, 0.88, 1.15) * (0.34 * edge * edge * edge * min(upward * 1.6, 1.0) * light.a);
#endif
})";

// The second layer is laid over the first as premultiplied colour: where its alpha is 0.25, three
// quarters of the first remain. Without layers the picture is white and the light alone gives the
// colour.
inline constexpr const char* fragment = R"(
in vec4 light;
#if LAYERS > 0
in vec4 at;
uniform sampler2D textures[LAYERS];
#endif
out vec4 result;

void main() {
  vec4 picture = vec4(1.0);
#if LAYERS > 0
  picture = texture(textures[0], at.xy);
#endif
#if LAYERS > 1
  vec4 over = texture(textures[1], at.zw);
  picture = over + picture * (1.0 - over.a);
#endif
  result = picture * light;
})";

}  // namespace scene3d::shaders
