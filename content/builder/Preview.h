/*
 * Holds what the recursive drawing methods share: the extent gathered so far, the frame asked for
 * and the textures rendered by name.
 */
#pragma once
#include "builder/PackSource.h"
#include "builder/Surface.h"

// Draws a sprite, button, component, clip or image of a pack as the game would at that frame.
class Preview {
 public:
  // Neither pack is copied, so both must outlive the Preview; shared may be null.
  Preview(const PackSource& pack, const PackSource* shared) : pack_(pack), shared_(shared) {}
  Pixels show(const std::string& record, int frame);

 private:
  struct Box {
    // Starts inverted, so that the first measured point sets all four sides.
    double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
  };
  void children(cairo_t* to, const Value& records);
  void child(cairo_t* to, const Value& record);
  void body(cairo_t* to, const Value& record);
  void component(cairo_t* to, const std::string& name, const Value& properties);
  void clip(cairo_t* to, const std::string& name, int frame);
  void image(cairo_t* to, const std::string& name, double width, double height);
  void text(cairo_t* to, const Value& record);
  void measure(cairo_t* to, double width, double height);
  Value record(const char* kind, const std::string& name) const;
  Surface* texture(const std::string& name);

  const PackSource& pack_;
  const PackSource* shared_;
  std::map<std::string, std::unique_ptr<Surface>> textures_;
  // measure only widens it, so it covers all that this object has drawn.
  Box box_;
  int frame_ = 0;
};
