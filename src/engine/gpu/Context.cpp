/*
 * Keeps track of the one OpenGL context in use and the objects that depend on it. A Context makes
 * itself current when built, so the platform's own context must be ready by then. Handles watch
 * its `alive_` and don't release their names once it has gone.
 */
#include "gpu/Context.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <stdexcept>

#include "gpu/Mesh.h"

namespace gpu {
namespace {
Context* currentContext = nullptr;

bool drawsInSoftware() {
  auto name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "SwiftShader"}, [&](const char* known) {
    // The name is null when OpenGL can't tell it; that counts as hardware.
    return name && std::string_view(name).find(known) != std::string_view::npos;
  });
}
}  // namespace

// Needs a Context first; `current` throws without one.
Handle::Handle(unsigned name, void (*release)(unsigned))
    : name_(name), release_(release), context_(Context::current().alive_) {}

Handle::~Handle() {
  if (!lost()) release_(name_);
}

Context::Context(int width, int height) : width(width), height(height), software(drawsInSoftware()) {
  currentContext = this;
  // Colours are as the screen shows them. In a window that is capable of sRGB, which some drivers give unasked, OpenGL
  // ES would brighten them.
  if (epoxy_has_gl_extension("GL_EXT_sRGB_write_control")) glDisable(GL_FRAMEBUFFER_SRGB);
}

Context::~Context() { currentContext = nullptr; }

Context& Context::current() {
  if (!currentContext) throw std::logic_error("no window is open");
  return *currentContext;
}

void Context::drawOnScreen() const {
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  glViewport(0, bottom(), width, height);
}

Pixels Context::readScreen() const {
  // Reading takes the bound framebuffer, so the screen is bound first.
  drawOnScreen();
  Pixels pixels{width, height, Bytes(size_t(width) * height * 4)};
  glReadPixels(0, bottom(), width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rgba.data());
  size_t row = size_t(width) * 4;
  for (int y = 0; y < height / 2; y++)
    std::swap_ranges(&pixels.rgba[y * row], &pixels.rgba[y * row] + row, &pixels.rgba[(height - 1 - y) * row]);
  return pixels;
}

unsigned Context::sampler(Filter filter, bool repeats) {
  // Each filter has two places, clamped and repeating: filter 1 with repeating is at 3. OpenGL
  // never hands out 0, so 0 means not made yet.
  unsigned& sampler = samplers_[static_cast<int>(filter) * 2 + repeats];
  if (sampler) return sampler;
  // Indexed by Filter, so the order must follow its enumerators.
  constexpr GLint minifying[] = {GL_NEAREST, GL_LINEAR, GL_NEAREST_MIPMAP_NEAREST, GL_LINEAR_MIPMAP_NEAREST,
                                 GL_LINEAR_MIPMAP_LINEAR};
  glGenSamplers(1, &sampler);
  glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER, minifying[static_cast<int>(filter)]);
  // Enlarging knows no mipmaps, so all but `nearest` become linear.
  glSamplerParameteri(sampler, GL_TEXTURE_MAG_FILTER, filter == Filter::nearest ? GL_NEAREST : GL_LINEAR);
  for (GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
    glSamplerParameteri(sampler, side, repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE);
  return sampler;
}

void clearColor(int rgb, float alpha, const Area* only) {
  // Clearing obeys the scissor, so it is set first.
  State{.scissor = only}.apply();
  glClearColor((rgb >> 16 & 255) / 255.f, (rgb >> 8 & 255) / 255.f, (rgb & 255) / 255.f, alpha);
  glClear(GL_COLOR_BUFFER_BIT);
}

// The stencil shares its memory, and clearing only one of the two is slower.
void clearDepth() {
  // With depth writes off, the clearing would leave the depth as it was.
  State{.depth = Depth::testAndWrite}.apply();
  glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

}  // namespace gpu
