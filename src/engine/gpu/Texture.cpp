/*
 * Keeps pictures on the GPU and offers offscreen targets of the screen's size. Textures are
 * uploaded through a unit of their own and get their filter only when bound. A multisampled
 * picture reaches the window in two copies, first into a plain target and from there to the
 * screen. Sizes come from the current `Context`, which must exist before a target is made.
 */
#include "gpu/Texture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <bit>
#include <cstdio>

#include "base/Errors.h"
#include "gpu/Mesh.h"

namespace gpu {
namespace {
constexpr int samples = 4;      // every OpenGL ES 3 has that many
constexpr int uploadUnit = 15;  // so that an upload leaves the textures of a draw bound

Handle newTexture() {
  GLuint name = 0;
  glGenTextures(1, &name);
  return {name, [](GLuint old) { glDeleteTextures(1, &old); }};
}

Handle newFramebuffer() {
  GLuint name = 0;
  glGenFramebuffers(1, &name);
  // It stays bound, since the constructors attach their images to it right after.
  glBindFramebuffer(GL_FRAMEBUFFER, name);
  return {name, [](GLuint old) { glDeleteFramebuffers(1, &old); }};
}

Handle newSamples(GLenum format) {
  GLuint name = 0;
  glGenRenderbuffers(1, &name);
  glBindRenderbuffer(GL_RENDERBUFFER, name);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, Context::current().width,
                                   Context::current().height);
  return {name, [](GLuint old) { glDeleteRenderbuffers(1, &old); }};
}

void bindTexture(int unit, GLuint name) {
  glActiveTexture(GL_TEXTURE0 + unit);
  glBindTexture(GL_TEXTURE_2D, name);
}

// Of the framebuffer that is bound.
bool isComplete(const char* what) {
  GLenum status = glCheckFramebufferStatus(GL_FRAMEBUFFER);
  if (status == GL_FRAMEBUFFER_COMPLETE) return true;
  char message[100];
  std::snprintf(message, sizeof message, "the GPU refuses %s: status 0x%04X, error 0x%04X", what, status, glGetError());
  reportProblem(message);
  return false;
}

void drawOffscreen(GLuint buffer) {
  glBindFramebuffer(GL_FRAMEBUFFER, buffer);
  glViewport(0, 0, Context::current().width, Context::current().height);
}

void copyColors(GLuint from, GLuint to, int toRow) {
  const Context& screen = Context::current();
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  // Nothing is scaled. For a multisampled source OpenGL ES also wants equal rectangles on both
  // sides, so `toRow` must then be 0.
  glBlitFramebuffer(0, 0, screen.width, screen.height, 0, toRow, screen.width, toRow + screen.height,
                    GL_COLOR_BUFFER_BIT, GL_NEAREST);
}
}  // namespace

Texture::Texture(const Pixels& pixels, bool mipmaps) : name_(newTexture()) {
  bindTexture(uploadUnit, name_);
  // One level for each halving down to a single pixel: a longer side of 300 has 9 bits and gives
  // 300, 150, 75, 37, 18, 9, 4, 2, 1.
  const int levels = mipmaps ? std::bit_width(unsigned(std::max(pixels.width, pixels.height))) : 1;
  glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, pixels.width, pixels.height);  // once, not again for the mipmaps
  if (!pixels.rgba.empty()) update(pixels, {0, 0, pixels.width, pixels.height});
  if (mipmaps) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::update(const Pixels& pixels, const Area& changed) {
  bindTexture(uploadUnit, name_);
  // Lets OpenGL step over the rest of each row when only a part is sent. In a picture 100 wide, a
  // change at x 10, y 2 starts at byte (2 × 100 + 10) × 4 = 840. The length is put back to 0
  // afterwards, because it would skew later uploads.
  glPixelStorei(GL_UNPACK_ROW_LENGTH, pixels.width);
  glTexSubImage2D(GL_TEXTURE_2D, 0, changed.x, changed.y, changed.width, changed.height, GL_RGBA, GL_UNSIGNED_BYTE,
                  pixels.rgba.data() + (size_t(changed.y) * pixels.width + changed.x) * 4);
  glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
}

void Texture::bind(int unit, Filter filter, bool repeats) const {
  bindTexture(unit, name_);
  // A sampler object overrules the texture's own settings, so one texture can be read differently
  // on two units.
  glBindSampler(unit, Context::current().sampler(filter, repeats));
}

Target::Target() : texture(Pixels{Context::current().width, Context::current().height}), buffer_(newFramebuffer()) {
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.name_, 0);
  usable_ = isComplete("an offscreen target");
}

void Target::drawOn() const { drawOffscreen(buffer_); }

MultisampledTarget::MultisampledTarget()
    : colors_(newSamples(GL_RGBA8)), depths_(newSamples(GL_DEPTH24_STENCIL8)), buffer_(newFramebuffer()) {
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colors_);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depths_);
  // `buffer_` is the last member to be made, so its framebuffer is the one bound and checked here.
  // If the plain target was refused, the check is skipped and no second problem reported.
  usable_ = resolved_.usable_ && isComplete("a multisampled target");
}

void MultisampledTarget::drawOn() const { drawOffscreen(buffer_); }

void MultisampledTarget::copyToScreen() const {
  // Copies between framebuffers obey the scissor test, which a draw may have left on; the default
  // state turns it off.
  State().apply();
  copyColors(buffer_, resolved_.buffer_, 0);
  // The shift is possible only in this second copy, whose source has single samples. In a window
  // 800 high with a screen of 720, the picture lands on rows 80 to 799.
  copyColors(resolved_.buffer_, 0, Context::current().bottom());
  Context::current().drawOnScreen();
}

}  // namespace gpu
