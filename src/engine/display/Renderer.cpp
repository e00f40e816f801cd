/*
 * Turns the vertices and batches of a frame into draw calls on the GPU. All vertices are uploaded
 * once, then the batches are drawn in their order: quads bind their texture pages and pick a
 * program, while the marks of a glow move drawing to an offscreen target and back. `depth_` tells
 * which target is drawn on, and both the flip of the picture and the scissor follow from it, so
 * drawOn has to come before use and scissor. Colours are multiplied by their alpha throughout.
 */
#include "display/Renderer.h"

namespace {

// One program for each number of pages, since every pixel pays for all of them. CHOOSE takes the one that it shows.
const char* vertexSource = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 texturePlace;
layout(location = 2) in vec4 color;
layout(location = 3) in uint slot;
uniform vec2 size;
uniform float flip;
out vec2 at;
out vec4 tint;
flat out uint page;
void main() {
  gl_Position = vec4(place.x / size.x * 2.0 - 1.0, (1.0 - place.y / size.y * 2.0) * flip, 0.0, 1.0);
  at = texturePlace;
  tint = color;
  page = slot;
})";

// The colour matrix works on plain colours, so the alpha is divided out before it and multiplied
// in again after it. Clear pixels skip this, as they would divide by zero.
const char* pictureSource = R"(
in vec2 at;
in vec4 tint;
flat in uint page;
uniform sampler2D textures[PAGES];
#ifdef COLORS
uniform mat4 colors;
uniform vec4 offset;
#endif
out vec4 result;
void main() {
  vec4 color = tint;
  CHOOSE
#ifdef COLORS
  if (color.a > 0.0) {
    color = clamp(colors * vec4(color.rgb / color.a, color.a) + offset, 0.0, 1.0);
    color.rgb *= color.a;
  }
#endif
  result = color;
})";

// One direction of a blur over the alpha of a picture. The second one gives it its colour and puts the picture on it.
const char* blurSource = R"(
in vec2 at;
in vec4 tint;
uniform sampler2D textures[2];
uniform vec2 stride;
uniform float strength;
uniform vec4 color;
uniform float last;
out vec4 result;
void main() {
  float sum = 0.0, weight = 0.0;
  for (int i = -6; i <= 6; i++) {
    float share = 1.0 - abs(float(i)) / 7.0;
    sum += texture(textures[0], at + stride * float(i)).a * share;
    weight += share;
  }
  result = color * min(sum / weight * strength, 1.0);
  if (last > 0.0) {
    vec4 picture = texture(textures[1], at);
    result = (picture + result * (1.0 - picture.a)) * tint.a;
  }
})";

// Gives the page's texture, brought up to date first. A missing or lost texture is made whole;
// otherwise only the changed area is sent.
const gpu::Texture& uploaded(TexturePage& page) {
  bool whole = !page.gpu || page.gpu->lost();
  if (!whole && page.changed.empty()) return *page.gpu;
  // Pixels that were dropped after an earlier upload have to come back before anything can be
  // sent.
  if (page.pixels.rgba.empty() && page.restore) page.pixels = page.restore();
  const Rect& area = page.changed;
  if (whole)
    page.gpu = make<gpu::Texture>(page.pixels);
  else if (!page.pixels.rgba.empty())
    page.gpu->update(page.pixels, {int(area.x), int(area.y), int(area.width), int(area.height)});
  page.changed = {};
  // Only what `restore` can bring back is dropped. Other pages keep their pixels, which are needed
  // again if the texture is lost.
  if (page.restore) page.pixels.rgba = Bytes();
  return *page.gpu;
}

}  // namespace

Renderer::Renderer()
    : quads_(sizeof(Painter::Vertex), {{gpu::Attribute::floats, 2, offsetof(Painter::Vertex, x)},
                                       {gpu::Attribute::floats, 2, offsetof(Painter::Vertex, u)},
                                       {gpu::Attribute::byteFractions, 4, offsetof(Painter::Vertex, color)},
                                       {gpu::Attribute::integers, 1, offsetof(Painter::Vertex, slot)}}),
      blur_("", vertexSource, blurSource) {}

void Renderer::draw(const Painter::Frame& frame) {
  drawOn(0);
  // Four vertices make a quad. The indices must reach the last one before a batch is drawn.
  indexUpTo(frame.vertices.size() / 4);
  quads_.setVertices(std::as_bytes(std::span(frame.vertices)), true);
  for (const Painter::Batch& batch : frame.batches) {
    if (batch.kind == Painter::Batch::beginGlow)
      beginOffscreen(frame.clips[batch.clip]);
    else if (batch.kind == Painter::Batch::endGlow)
      endGlow(batch, frame.clips[batch.clip]);
    else
      drawQuads(frame, batch);
  }
}

// Slot 0 stands for no texture and leaves the plain tint, so page i is asked for as slot i + 1.
// For one page CHOOSE becomes "if (page == 1u) color *= texture(textures[0], at);".
const gpu::Program& Renderer::programFor(size_t pages, bool colors) {
  if (auto known = programs_.find({pages, colors}); known != programs_.end()) return known->second;
  std::string defines = colors ? "#define COLORS\n" : "";
  // The shader's array needs at least one element, even when no page is used.
  defines += "#define PAGES " + std::to_string(std::max<size_t>(pages, 1)) + "\n#define CHOOSE ";
  for (size_t i = 0; i < pages; i++)
    defines +=
        "if (page == " + std::to_string(i + 1) + "u) color *= texture(textures[" + std::to_string(i) + "], at); ";
  // A map never moves its entries, so the reference stays good when more programs are added.
  return programs_.try_emplace({pages, colors}, defines, vertexSource, pictureSource).first->second;
}

void Renderer::indexUpTo(size_t quads) {
  if (quads <= indexedQuads_) return;
  // Twice the need is made, so that a slowly growing frame doesn't rebuild the indices each time:
  // 2000 quads give room for 4000.
  indexedQuads_ = std::max<size_t>(quads * 2, 1024);
  std::vector<uint32_t> indices;
  indices.reserve(indexedQuads_ * 6);
  for (uint32_t first = 0; first < indexedQuads_ * 4; first += 4)
    for (uint32_t corner : {0, 1, 2, 2, 1, 3}) indices.push_back(first + corner);
  // Every quad is two triangles, 0 1 2 and 2 1 3, that share a side; the second quad starts at
  // vertex 4.
  quads_.setIndices(indices);
}

void Renderer::drawOn(size_t depth) {
  depth_ = depth;
  if (depth)
    targets_[depth].drawOn();
  else
    screen_.drawOnScreen();
}

// Offscreen pictures stand upright in memory; the screen's rows begin at the bottom.
void Renderer::use(const gpu::Program& program) const {
  // The flip depends on `depth_`, so this is called anew for each draw, after the target has been
  // chosen.
  program.use();
  program.set("size", {float(screen_.width), float(screen_.height)});
  program.set("flip", {depth_ ? -1.f : 1.f});
}

gpu::Area Renderer::scissor(const Rect& area) const {
  // On the screen the lower edge counts from the bottom: in a window 600 high, an area from 100 to
  // 150 starts at 450.
  return {int(area.x), depth_ ? int(area.y) : screen_.windowHeight - int(area.bottom()), int(area.width),
          int(area.height)};
}

void Renderer::drawQuads(const Painter::Frame& frame, const Painter::Batch& batch) {
  for (size_t i = 0; i < batch.pageCount; i++) {
    bool smooth = batch.pages[i]->smooth && !batch.exact;  // filtering is dear in software
    uploaded(*batch.pages[i]).bind(int(i), smooth ? gpu::Filter::linear : gpu::Filter::nearest);
  }
  const gpu::Program& program = programFor(batch.pageCount, batch.colors >= 0);
  use(program);
  if (batch.colors >= 0) {
    const auto& m = frame.matrices[batch.colors];
    float columns[16], offsets[4];
    for (int row = 0; row < 4; row++) {
      // The frame keeps rows of five numbers, the shader wants columns of four: m[1], row 0 and
      // column 1, goes to columns[4]. The fifth number is an offset on the scale of 255 and is
      // brought to that of 1.
      for (int column = 0; column < 4; column++) columns[column * 4 + row] = float(m[row * 5 + column]);
      offsets[row] = float(m[row * 5 + 4] / 255);
    }
    program.setMatrix("colors", columns);
    program.setVectors("offset", offsets, 1);
  }
  gpu::Area clip = batch.clip < 0 ? gpu::Area() : scissor(frame.clips[batch.clip]);
  quads_.draw({.blend = batch.blend ? gpu::Blend::over : gpu::Blend::none, .scissor = batch.clip < 0 ? nullptr : &clip},
              batch.first * 6, batch.count * 6);
}

// Goes on to the next offscreen target, cleared within that area.
void Renderer::beginOffscreen(const Rect& area) {
  drawOn(depth_ + 1);
  gpu::Area clip = scissor(area);
  gpu::clearColor(0, 0, &clip);
}

void Renderer::endGlow(const Painter::Batch& batch, const Rect& area) {
  const Filter& glow = batch.glow;
  // The blur takes samples from -6 to 6, so the outermost lies `blur` pixels away: a blur of 12
  // makes steps of 2 pixels.
  float reach = float(std::max(glow.blur, 1.0) / 6);
  auto pass = [&](const gpu::Texture& source, float across, float down, int color, double alpha, double strength) {
    use(blur_);
    source.bind(0, gpu::Filter::linear);
    blur_.set("stride", {across * reach / screen_.width, down * reach / screen_.height});
    blur_.set("strength", {float(strength)});
    auto channel = [&](int shift) { return float((color >> shift & 255) / 255.0 * alpha); };
    blur_.set("color", {channel(16), channel(8), channel(0), float(alpha)});
    // `down` is 1 only in the second pass, so it also tells the shader to colour the blur and lay
    // the picture over it.
    blur_.set("last", {down});
    quads_.draw({.blend = down > 0 ? gpu::Blend::over : gpu::Blend::none}, batch.first * 6, 6);
  };
  // Needs the beginGlow that drew this picture. The reference outlives the making of the next
  // target, since a map doesn't move its entries.
  const gpu::Texture& picture = targets_.at(depth_).texture;
  // Stays bound at 1 during both passes; the second one reads it there.
  picture.bind(1, gpu::Filter::linear);
  beginOffscreen(area);
  // White at full strength keeps nothing but the blurred alpha for the second pass.
  pass(picture, 1, 0, 0xFFFFFF, 1, 1);
  const gpu::Texture& blurred = targets_.at(depth_).texture;
  // Back to where the glow began: for an outermost one the picture lies at depth 1, the half-done
  // blur at 2 and the result goes to 0.
  drawOn(depth_ - 2);
  pass(blurred, 0, 1, glow.color, glow.alpha, glow.strength);
}
