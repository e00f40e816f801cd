/*
 * Pairs a cairo surface with the context that draws on it, and deletes copying so that the two raw
 * pointers keep a single holder.
 */
#pragma once
#include <cairo.h>

#include "codec/Picture.h"

// A picture that cairo draws on.
class Surface {
 public:
  Surface(int width, int height);
  explicit Surface(const Pixels& pixels);
  ~Surface();
  Surface(const Surface&) = delete;
  Surface& operator=(const Surface&) = delete;

  cairo_t* cairo() { return cairo_; }
  cairo_surface_t* get() { return surface_; }
  Pixels pixels() const;

 private:
  cairo_surface_t* surface_;
  cairo_t* cairo_;
};
