/*
 * Turns a painter's frame into OpenGL calls. `draw` uploads all vertices at once and walks the
 * batches in their order: quads get their pages from `textureOf` and their shader from
 * `programFor`, while the begin and end of a glow switch between the screen and pictures aside.
 * `depth` says which of these is drawn on, and `use` and `clip` turn the rows by it, so it must be
 * set before either is called. Blending expects colours that are already multiplied by their
 * alpha.
 */
#include "display/gpu/Renderer.h"

#include <epoxy/gl.h>

#include <cstring>
#include <map>
#include <stdexcept>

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

// CHOOSE tests for slots from 1 up, so a quad with slot 0 takes no page and shows its plain tint.
// The colour matrix works on colours without their alpha, hence the division before and the
// multiplication after it; pixels with alpha 0 are left out, as they can't be divided.
const char* pictureSource = R"(
precision highp float;
in vec2 at;
in vec4 tint;
flat in uint page;
uniform sampler2D pages[PAGES];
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
precision highp float;
in vec2 at;
in vec4 tint;
uniform sampler2D pages[2];
uniform vec2 step;
uniform float strength;
uniform vec4 color;
uniform bool last;
out vec4 result;
void main() {
  float sum = 0.0, weight = 0.0;
  for (int i = -6; i <= 6; i++) {
    float share = 1.0 - abs(float(i)) / 7.0;
    sum += texture(pages[0], at + step * float(i)).a * share;
    weight += share;
  }
  result = color * min(sum / weight * strength, 1.0);
  if (last) {
    vec4 picture = texture(pages[1], at);
    result = (picture + result * (1.0 - picture.a)) * tint.a;
  }
})";

// OpenGL doesn't stop at a shader that fails to compile, so the status is asked for and the
// driver's log goes into the exception.
GLuint compile(GLenum kind, const std::string& source) {
  GLuint shader = glCreateShader(kind);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (!fine) {
    char log[1000] = "";
    glGetShaderInfoLog(shader, sizeof log, nullptr, log);
    throw std::runtime_error(std::string("shader: ") + log);
  }
  return shader;
}

struct Program {
  GLuint id = 0;
  GLint size, flip, colors, offset, step, strength, color, last;

  Program(const std::string& defines, const char* fragment, int pages) {
    // The version has to be the first line of a shader, so the defines come after it.
    std::string head = "#version 300 es\n" + defines;
    GLuint vertex = compile(GL_VERTEX_SHADER, head + vertexSource);
    GLuint pixel = compile(GL_FRAGMENT_SHADER, head + fragment);
    id = glCreateProgram();
    glAttachShader(id, vertex);
    glAttachShader(id, pixel);
    glLinkProgram(id);
    // The shaders are only marked here; they stay as long as the program they are attached to.
    glDeleteShader(vertex);
    glDeleteShader(pixel);
    GLint fine = 0;
    glGetProgramiv(id, GL_LINK_STATUS, &fine);
    if (!fine) throw std::runtime_error("the shaders don't fit together");
    // Uniforms are set on the program in use, so this comes before the units.
    glUseProgram(id);
    GLint units[Painter::Batch::slots];
    // Sampler i of `pages` reads texture unit i for good; `drawQuads` binds its pages by the same
    // numbers.
    for (size_t i = 0; i < Painter::Batch::slots; i++) units[i] = static_cast<GLint>(i);
    glUniform1iv(glGetUniformLocation(id, "pages"), pages, units);
    // A uniform that a source doesn't have gives -1, which the setters pass over. So both fragment
    // shaders can share this struct.
    size = glGetUniformLocation(id, "size");
    flip = glGetUniformLocation(id, "flip");
    colors = glGetUniformLocation(id, "colors");
    offset = glGetUniformLocation(id, "offset");
    step = glGetUniformLocation(id, "step");
    strength = glGetUniformLocation(id, "strength");
    color = glGetUniformLocation(id, "color");
    last = glGetUniformLocation(id, "last");
  }
  ~Program() { glDeleteProgram(id); }
};

struct PageOnGpu {
  GLuint texture = 0;
  std::weak_ptr<void> context;  // gone: the texture went with it
  ~PageOnGpu() {
    // Once the context is gone, the same number may name a texture of a newer one, which must not
    // be deleted here.
    if (!context.expired()) glDeleteTextures(1, &texture);
  }
};

// A picture to draw into instead of the screen.
struct Target {
  GLuint texture = 0, buffer = 0;
  Target(int width, int height) {
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // The default filter wants mipmaps; without them the texture would be incomplete and read as
    // black.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &buffer);
    glBindFramebuffer(GL_FRAMEBUFFER, buffer);
    // The new buffer stays bound, so whoever makes a target has to bind the wanted one afterwards.
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
  }
  ~Target() {
    glDeleteFramebuffers(1, &buffer);
    glDeleteTextures(1, &texture);
  }
};

}  // namespace

struct Renderer::Gpu {
  int width, height;
  // Nothing reads the number in it. Pages keep a weak pointer to it and learn from its end that
  // their textures are lost.
  std::shared_ptr<void> context = std::make_shared<int>(0);
  std::map<std::pair<int, bool>, std::unique_ptr<Program>> programs;  // by pages and colour matrix
  std::unique_ptr<Program> blur;
  GLuint vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
  GLuint unsmoothed = 0;  // how textures are read whose pixels fall on those of the screen; much faster in software
  size_t indexedQuads = 0;
  std::vector<std::unique_ptr<Target>> targets;
  size_t depth = 0;  // of glows: below the first one we draw on the screen

  GLuint textureOf(TexturePage& page);
  const Program& programFor(int pages, bool colors);
  void indexUpTo(size_t quads);
  void drawOn(size_t target);  // 0 is the screen
  void use(const Program& program) const;
  void clip(const Rect& area) const;
  void drawQuads(const Painter::Frame& frame, const Painter::Batch& batch);
  void drawAside(const Rect& area);
  void endGlow(const Painter::Batch& batch, const Rect& area);
};

Renderer::Renderer(int width, int height) : gpu_(std::make_unique<Gpu>()) {
  gpu_->width = width;
  gpu_->height = height;
  glGenVertexArrays(1, &gpu_->vertexArray);
  glGenBuffers(1, &gpu_->vertexBuffer);
  glGenBuffers(1, &gpu_->indexBuffer);
  // A bound sampler overrides the filter and edges of the texture itself, so one page can be read
  // both ways without changing it.
  glGenSamplers(1, &gpu_->unsmoothed);
  for (GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glSamplerParameteri(gpu_->unsmoothed, side, GL_CLAMP_TO_EDGE);
  for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
    glSamplerParameteri(gpu_->unsmoothed, filter, GL_NEAREST);
  gpu_->blur = std::make_unique<Program>("", blurSource, 2);
}

// Programs and targets delete their own objects when `gpu_` goes, right after this body, so the
// OpenGL context has to be current until then.
Renderer::~Renderer() {
  glDeleteVertexArrays(1, &gpu_->vertexArray);
  glDeleteBuffers(1, &gpu_->vertexBuffer);
  glDeleteBuffers(1, &gpu_->indexBuffer);
  glDeleteSamplers(1, &gpu_->unsmoothed);
}

// Makes a program at its first use and keeps it. For 2 pages CHOOSE becomes "if (page == 1u) color
// *= texture(pages[0], at);" and the same for 2u and pages[1]. The chain is needed because this
// GLSL version takes only constant indices for arrays of samplers.
const Program& Renderer::Gpu::programFor(int pages, bool colors) {
  auto& program = programs[{pages, colors}];
  if (!program) {
    std::string defines = colors ? "#define COLORS\n" : "";
    // An array can't have 0 elements, so a batch without pages still declares one and never reads
    // it.
    defines += "#define PAGES " + std::to_string(std::max(pages, 1)) + "\n#define CHOOSE ";
    for (int i = 0; i < pages; i++)
      defines += "if (page == " + std::to_string(i + 1) + "u) color *= texture(pages[" + std::to_string(i) + "], at); ";
    program = std::make_unique<Program>(defines + "\n", pictureSource, std::max(pages, 1));
  }
  return *program;
}

// Returns the texture at once when it is up to date, uploads only the changed area when the
// texture still exists, and builds it anew when there is none or its context has gone. It binds to
// the active unit, so the caller chooses that first.
GLuint Renderer::Gpu::textureOf(TexturePage& page) {
  auto held = std::static_pointer_cast<PageOnGpu>(page.gpu);
  if (held && !held->context.expired() && page.changed.empty()) return held->texture;
  if (page.pixels.rgba.empty() && page.restore) page.pixels = page.restore();
  bool whole = !held || held->context.expired();
  if (whole) {
    held = std::make_shared<PageOnGpu>();
    held->context = context;
    glGenTextures(1, &held->texture);
    page.gpu = held;
  }
  glBindTexture(GL_TEXTURE_2D, held->texture);
  // Null makes a whole upload only reserve the room, and a partial one is left out.
  const uint8_t* pixels = page.pixels.rgba.empty() ? nullptr : page.pixels.rgba.data();
  if (whole) {
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, page.width, page.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    GLint filter = page.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  } else if (pixels) {
    const Rect& area = page.changed;
    // The rows of the area lie a whole page width apart in memory, not an area width. For a page
    // 100 wide and an area at 10, 2 the first pixel is at byte (2 * 100 + 10) * 4 = 840.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, page.width);
    glTexSubImage2D(GL_TEXTURE_2D, 0, area.x, area.y, area.width, area.height, GL_RGBA, GL_UNSIGNED_BYTE,
                    pixels + (size_t(area.y) * page.width + size_t(area.x)) * 4);
    // Set back, since this holds for later uploads of other pages too.
    glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
  }
  page.changed = {};
  if (page.restore) page.pixels.rgba = Bytes();
  return held->texture;
}

void Renderer::Gpu::indexUpTo(size_t quads) {
  // Comes before the early return because `draw` needs the buffer bound even when it is large
  // enough.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
  if (quads <= indexedQuads) return;
  // Grows to twice the need, so that slowly growing frames don't rebuild it each time: 100 quads
  // make room for 1024, 600 for 1200.
  indexedQuads = std::max<size_t>(quads * 2, 1024);
  std::vector<uint32_t> indices;
  indices.reserve(indexedQuads * 6);
  // Quad 1 owns the vertices 4 to 7 and gets 4, 5, 6 and 6, 5, 7: two triangles that share the
  // edge between its second and third corner.
  for (uint32_t first = 0; first < indexedQuads * 4; first += 4)
    for (uint32_t corner : {0, 1, 2, 2, 1, 3}) indices.push_back(first + corner);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * 4, indices.data(), GL_STATIC_DRAW);
}

void Renderer::clear(int color) {
  // A scissor left on would limit the clearing to its rectangle.
  glDisable(GL_SCISSOR_TEST);
  glClearColor((color >> 16 & 255) / 255.f, (color >> 8 & 255) / 255.f, (color & 255) / 255.f, 1);
  glClearDepthf(1);
  glClearStencil(0);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

// Starts on the framebuffer that is bound and expects `depth` to be 0. Each beginGlow needs its
// endGlow in the same frame, or what follows lands in a picture aside.
void Renderer::draw(const Painter::Frame& frame) {
  Gpu& gpu = *gpu_;
  const auto& vertices = frame.vertices;
  glViewport(0, 0, gpu.width, gpu.height);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glBindVertexArray(gpu.vertexArray);
  gpu.indexUpTo(vertices.size() / 4);
  glBindBuffer(GL_ARRAY_BUFFER, gpu.vertexBuffer);
  glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Painter::Vertex), vertices.data(), GL_STREAM_DRAW);
  const GLsizei stride = sizeof(Painter::Vertex);
  auto offset = [](size_t bytes) { return reinterpret_cast<const void*>(bytes); };
  // These offsets must match Painter::Vertex: place at byte 0, texture place at 8, colour at 16,
  // slot at 20.
  glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, stride, offset(0));
  glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, stride, offset(8));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride, offset(16));
  // The integer form keeps the slot whole; the shader declares it as uint.
  glVertexAttribIPointer(3, 1, GL_UNSIGNED_INT, stride, offset(20));
  for (GLuint i = 0; i < 4; i++) glEnableVertexAttribArray(i);

  for (const Painter::Batch& batch : frame.batches) {
    if (batch.kind == Painter::Batch::beginGlow)
      gpu.drawAside(frame.clips[batch.clip]);
    else if (batch.kind == Painter::Batch::endGlow)
      gpu.endGlow(batch, frame.clips[batch.clip]);
    else
      gpu.drawQuads(frame, batch);
  }
  glBindVertexArray(0);
}

void Renderer::Gpu::drawOn(size_t target) {
  while (targets.size() < target) targets.push_back(std::make_unique<Target>(width, height));
  // Binds after the loop, since making a target binds that one. Targets are kept for later glows.
  glBindFramebuffer(GL_FRAMEBUFFER, target ? targets[target - 1]->buffer : 0);
  depth = target;
}

// Pictures drawn aside stand upright in memory, the screen's rows begin at the bottom.
void Renderer::Gpu::use(const Program& program) const {
  glUseProgram(program.id);
  glUniform2f(program.size, width, height);
  // For y 0 the shader gives 1, the top of the screen; with -1 it gives -1, the first row in a
  // picture's memory.
  glUniform1f(program.flip, depth ? -1 : 1);
}

void Renderer::Gpu::clip(const Rect& area) const {
  // The scissor counts from the bottom. On a screen 600 high, an area at y 100 with height 50
  // starts at 600 - 150 = 450; aside it starts at 100.
  int top = depth ? int(area.y) : height - int(area.bottom());
  glScissor(int(area.x), top, int(area.width), int(area.height));
}

namespace {
void drawRange(size_t first, size_t count) {
  // A quad has 6 indices of 4 bytes, so quad 10 starts at byte 240.
  glDrawElements(GL_TRIANGLES, GLsizei(count * 6), GL_UNSIGNED_INT, reinterpret_cast<const void*>(first * 24));
}

void enable(GLenum what, bool on) {
  if (on)
    glEnable(what);
  else
    glDisable(what);
}
}  // namespace

void Renderer::Gpu::drawQuads(const Painter::Frame& frame, const Painter::Batch& batch) {
  // Counts down so that unit 0 is active at the end, where `endGlow` binds its pictures.
  for (size_t i = batch.pageCount; i-- > 0;) {
    glActiveTexture(GL_TEXTURE0 + i);
    glBindSampler(i, batch.exact ? unsmoothed : 0);
    glBindTexture(GL_TEXTURE_2D, textureOf(*batch.pages[i]));
  }
  const Program& program = programFor(static_cast<int>(batch.pageCount), batch.colors >= 0);
  use(program);
  if (batch.colors >= 0) {
    const auto& m = frame.matrices[batch.colors];
    float columns[16], offsets[4];
    for (int row = 0; row < 4; row++) {
      // The matrix comes in rows of five, OpenGL wants columns of four.
      for (int column = 0; column < 4; column++) columns[column * 4 + row] = float(m[row * 5 + column]);
      // The fifth number of a row is on a scale up to 255, the shader's colours go up to 1: 51
      // becomes 0.2.
      offsets[row] = float(m[row * 5 + 4] / 255);
    }
    glUniformMatrix4fv(program.colors, 1, GL_FALSE, columns);
    glUniform4fv(program.offset, 1, offsets);
  }
  enable(GL_BLEND, batch.blend);
  enable(GL_SCISSOR_TEST, batch.clip >= 0);
  if (batch.clip >= 0) clip(frame.clips[batch.clip]);
  drawRange(batch.first, batch.count);
  glDisable(GL_SCISSOR_TEST);
  // A sampler stays with its unit and would also rule how the blur reads its pictures.
  for (size_t i = 0; i < batch.pageCount; i++) glBindSampler(i, 0);
}

// On the next picture aside, which is empty within that area.
void Renderer::Gpu::drawAside(const Rect& area) {
  // Has to come before `clip`, which picks its rows by the new depth.
  drawOn(depth + 1);
  clip(area);
  glEnable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  glDisable(GL_SCISSOR_TEST);
}

// Blurs the picture on top and puts it, with its glow, one level down. At depth 1 the picture is
// in targets[0]: the pass across writes into targets[1], then the pass down reads that and draws
// on the screen. Both passes use the batch's one quad.
void Renderer::Gpu::endGlow(const Painter::Batch& batch, const Rect& area) {
  const Filter& glow = batch.glow;
  // The shader takes 6 steps to each side, so a blur of 12 gives steps of 2 pixels and reaches 12
  // pixels far.
  float reach = float(std::max(glow.blur, 1.0) / 6);
  auto pass = [&](GLuint texture, float across, float down, int color, double alpha, double strength) {
    use(*blur);
    glBindTexture(GL_TEXTURE_2D, texture);
    // Texture places run from 0 to 1, so pixels are divided by the size.
    glUniform2f(blur->step, across * reach / width, down * reach / height);
    glUniform1f(blur->strength, float(strength));
    // Multiplied by alpha, as the blending expects: a full channel at alpha 0.5 becomes 0.5.
    auto channel = [&](int shift) { return float((color >> shift & 255) / 255.0 * alpha); };
    glUniform4f(blur->color, channel(16), channel(8), channel(0), float(alpha));
    // Only the pass down adds the picture and blends with what is below; the pass across just
    // overwrites its cleared area.
    glUniform1i(blur->last, down > 0);
    enable(GL_BLEND, down > 0);
    drawRange(batch.first, 1);
  };
  // Taken before `drawAside`, which raises `depth` and so changes what this index means.
  GLuint picture = targets[depth - 1]->texture;
  drawAside(area);
  // White at full strength, since the second pass reads nothing but the alpha of this result.
  pass(picture, 1, 0, 0xFFFFFF, 1, 1);
  GLuint blurred = targets[depth - 1]->texture;
  drawOn(depth - 2);
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, picture);
  // Back to unit 0, because `pass` binds its texture to the active unit.
  glActiveTexture(GL_TEXTURE0);
  pass(blurred, 0, 1, glow.color, glow.alpha, glow.strength);
}

// Reads the framebuffer that is bound. OpenGL gives the bottom row first, so rows are swapped from
// outside in: of 5 rows, 0 with 4 and 1 with 3, while 2 stays.
Pixels Renderer::read() const {
  Pixels pixels{gpu_->width, gpu_->height, Bytes(size_t(gpu_->width) * gpu_->height * 4)};
  glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rgba.data());
  size_t row = size_t(pixels.width) * 4;
  for (int y = 0; y < pixels.height / 2; y++)
    std::swap_ranges(&pixels.rgba[y * row], &pixels.rgba[y * row] + row, &pixels.rgba[(pixels.height - 1 - y) * row]);
  return pixels;
}
