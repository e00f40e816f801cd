/*
 * Measures what finished frames cost and compares them with the cheapest painted frame of the same
 * machine. measureFrames runs a callback through FrameTimes::measure, which reads the clocks
 * around it, forces the driver to finish and adds to the sums that the print methods divide by the
 * number of frames. For the comparison, measureFloor opens a second window with a context of its
 * own and goes through the same measurement. A GL context has to be current whenever a frame is
 * measured, and at least one frame must be measured before anything is printed.
 */
#include "bench/frames.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <stdexcept>

#include "bench/measure.h"
#include "device/Window.h"

namespace {
// The corners come from the vertex number alone, so no vertex buffer is needed: 0 to 3 give uv
// (0,0), (1,0), (0,1) and (1,1), which a triangle strip joins to a quad over the whole view.
constexpr const char* vertexSource = R"(#version 300 es
out vec2 uv;
void main() {
  uv = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
})";

constexpr const char* fragmentSource = R"(#version 300 es
precision highp float;
uniform sampler2D picture;
in vec2 uv;
out vec4 color;
void main() { color = texture(picture, uv); })";

// A software driver may drop a frame that nobody looks at, so one pixel is read back.
uint8_t finishAndReadGreen() {
  uint8_t pixel[4]{};
  glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
  glFinish();
  return pixel[1];
}

// In a context of its own and in plain GL: the floor must not move with the engine.
FrameTimes measureFloor() {
  Window window("floor");
  GLuint program = glCreateProgram(), texture = 0;
  for (auto [kind, source] : {std::pair{GL_VERTEX_SHADER, vertexSource}, {GL_FRAGMENT_SHADER, fragmentSource}}) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
  }
  glLinkProgram(program);
  glUseProgram(program);
  std::vector<uint32_t> noise(window.width() * window.height());
  // Green has its top bit set, so it is at least 128 in each pixel, which the check at the end
  // relies on. For i = 1 the result is 0xFF9EB779, with green 0xB7 = 183. The shift keeps the
  // noise out of the alpha byte.
  for (uint32_t i = 0; i < noise.size(); i++) noise[i] = 0xFF008000u | (i * 2654435761u >> 8);
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, window.width(), window.height(), 0, GL_RGBA, GL_UNSIGNED_BYTE, noise.data());
  // The default filter wants mipmaps, and without them the texture would be incomplete and sample
  // as black.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glViewport(0, 0, window.width(), window.height());
  FrameTimes times = measureFrames(200, [] {
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  });
  if (finishAndReadGreen() < 100) throw std::runtime_error("the floor's quad wasn't painted");
  return times;
}
}  // namespace

void FrameTimes::measure(const std::function<void()>& frame) {
  double wall = milliseconds(CLOCK_MONOTONIC), mainThread = cpuTime(), all = milliseconds(CLOCK_PROCESS_CPUTIME_ID);
  frame();
  // Taken before the read-back, so the main thread's figure leaves out the wait for the driver.
  // The other two figures include it, along with the work of the driver's own threads.
  mainThread_ += cpuTime() - mainThread;
  finishAndReadGreen();
  allThreads_ += milliseconds(CLOCK_PROCESS_CPUTIME_ID) - all;
  // From here on wall is the duration, no longer the starting time.
  wall = milliseconds(CLOCK_MONOTONIC) - wall;
  wall_ += wall;
  worst_ = std::max(worst_, wall);
  frames_++;
}

void FrameTimes::print(const std::string& what) const {
  std::printf("%.2f ms a finished frame, %.2f ms the worst; CPU %.2f ms in all threads, %.2f ms in the main one: %s\n",
              wall_ / frames_, worst_, allThreads_ / frames_, mainThread_ / frames_, what.c_str());
}

void FrameTimes::printAgainstFloor() const {
  // Measuring the floor makes another context current, so the caller's window and context are
  // noted first and put back afterwards. Otherwise its next frame would go to the wrong context.
  SDL_Window* window = SDL_GL_GetCurrentWindow();
  SDL_GLContext context = SDL_GL_GetCurrentContext();
  FrameTimes floor = measureFloor();
  SDL_GL_MakeCurrent(window, context);
  floor.print("the floor");
  // Both sides are averages for one frame, so the numbers of frames may differ: 600 ms over 150
  // frames against 400 ms over 200 is 4 / 2 = 2.0.
  std::printf("%.1f x floor\n", (allThreads_ / frames_) / (floor.allThreads_ / floor.frames_));
}

FrameTimes measureFrames(int frames, const std::function<void()>& frame) {
  FrameTimes warmUp, times;
  // These go to an object that is dropped, so first-time work touches neither the sums nor the
  // worst frame.
  for (int i = 0; i < 10; i++) warmUp.measure(frame);
  for (int i = 0; i < frames; i++) times.measure(frame);
  return times;
}
