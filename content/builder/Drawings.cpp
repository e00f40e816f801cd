/*
 * Turns XML templates with parameters into SVG documents that know their size, margin and
 * stretchable middle, and rasterises them with librsvg on a cairo surface. make() settles the
 * parameters, derives the geometry from them and then has the base class expand the body into an
 * svg element. While that runs, the base class calls group() and finish() for each template used
 * inside. render() needs nothing but the finished Drawing.
 */
#include "builder/Drawings.h"

#include <librsvg/rsvg.h>

#include <algorithm>
#include <sstream>

#include "base/Text.h"
#include "builder/Surface.h"

Drawings::Drawings(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  for (auto& entry : std::filesystem::directory_iterator(folder)) {
    if (entry.path().extension() == ".xml") files.push_back(entry.path());
  }
  // A directory is listed in no fixed order; sorting makes the files load alike everywhere.
  std::sort(files.begin(), files.end());
  // Templates keep a pointer to their Source, so sources_ is a list: its elements stay where they
  // are as more are added.
  for (auto& file : files) addTemplates(sources_.emplace_back(file), "drawing");
}

Drawing Drawings::make(const std::string& name, const Variables& given, const std::string& place, bool whole) {
  const Template& made = find(name, place);
  Variables own = parameters(made, given, place);
  // A parameter that is missing or can't be read gives 0, and 2.6 gives 3. The lambda refers to
  // own itself, so calls after own is replaced below see the new values.
  auto number = [&](const char* parameter) {
    auto found = own.find(parameter);
    return found == own.end() ? 0 : static_cast<int>(std::strtod(found->second.c_str(), nullptr) + 0.5);
  };
  const std::string stretch = whole || !own.count("stretch") ? "" : own["stretch"];
  const int edge = number("edge"), middle = 8;
  // A side that stretches is drawn only as long as its two edges and the middle: edge 12 gives 2 *
  // 12 + 8 = 32, whatever length was given. The parameters are worked out again because defaults
  // may depend on w and h.
  if (!stretch.empty()) {
    Variables small = given;
    for (std::string side : {"w", "h"}) {
      if (stretch.find(side) != std::string::npos) small[side] = std::to_string(2 * edge + middle);
    }
    own = parameters(made, small, place);
  }
  Drawing drawing;
  drawing.margin = number("margin");
  drawing.density = std::max(1, number("density"));
  const int w = number("w"), h = number("h"), margin = drawing.margin;
  if (w <= 0 || h <= 0) throw SourceError(place, "'" + name + "' has no size");
  drawing.width = w + 2 * margin;
  drawing.height = h + 2 * margin;
  if (!stretch.empty()) {
    // A side that doesn't stretch keeps a third at either end: length 20 gives 20 - 2 * 6 = 8, and
    // that slice starts at margin + 6.
    auto part = [&](char side, int length) {
      return stretch.find(side) != std::string::npos ? middle : length - 2 * (length / 3);
    };
    int sliceW = part('w', w), sliceH = part('h', h);
    drawing.slice = {margin + (w - sliceW) / 2, margin + (h - sliceH) / 2, sliceW, sliceH};
  }
  pugi::xml_document document;
  pugi::xml_node svg = document.append_child("svg");
  svg.append_attribute("xmlns") = "http://www.w3.org/2000/svg";
  svg.append_attribute("xmlns:xlink") = "http://www.w3.org/1999/xlink";
  svg.append_attribute("width") = drawing.width;
  svg.append_attribute("height") = drawing.height;
  // Starting at minus the margin puts 0,0 of the drawing's own coordinates just inside the margin.
  std::string box = std::to_string(-margin) + " " + std::to_string(-margin) + " " + std::to_string(drawing.width) +
                    " " + std::to_string(drawing.height);
  svg.append_attribute("viewBox") = box.c_str();
  // Counting afresh gives a drawing the same ids whatever was made before it.
  groups_ = 0;
  try {
    expandBody(made, svg, std::move(own));
  } catch (const SourceError& error) {
    throw SourceError(place, error.what());  // most often what it was given is wrong
  }
  std::ostringstream text;
  document.save(text, "", pugi::format_raw | pugi::format_no_declaration);
  drawing.svg = text.str();
  return drawing;
}

std::vector<std::pair<std::string, Variables>> Drawings::list() const {
  std::vector<std::pair<std::string, Variables>> result;
  for (const Source& source : sources_) {
    for (pugi::xml_node node : source.root().children("drawing")) {
      Variables parameters;
      for (pugi::xml_attribute attribute : node.attributes()) parameters[attribute.name()] = attribute.value();
      result.emplace_back(node.attribute("name").value(), parameters);
    }
  }
  return result;
}

pugi::xml_node Drawings::group(pugi::xml_node into, const Variables& variables) {
  pugi::xml_node group = into.append_child("g");
  // parameters() puts x and y into every result, so both are found here.
  std::string x = variables.find("x")->second, y = variables.find("y")->second;
  if (x != "0" || y != "0") group.append_attribute("transform") = ("translate(" + x + "," + y + ")").c_str();
  return group;
}

namespace {
void collectIds(pugi::xml_node node, std::vector<std::string>& ids) {
  if (auto id = node.attribute("id")) ids.push_back(id.value());
  for (pugi::xml_node child : node.children()) collectIds(child, ids);
}

void renameIds(pugi::xml_node node, const std::vector<std::string>& ids, const std::string& ending) {
  for (pugi::xml_attribute attribute : node.attributes()) {
    std::string value = attribute.value();
    if (std::string_view(attribute.name()) == "id") {
      attribute = (value + ending).c_str();
    } else if (value.find('#') != std::string::npos) {
      // Only ids from inside the group are renamed, and only where they are the whole reference:
      // with the ending _1, url(#a) becomes url(#a_1). References to ids elsewhere stay as they
      // are.
      for (const std::string& id : ids) {
        if (value == "#" + id) attribute = (value + ending).c_str();
        if (value == "url(#" + id + ")") attribute = ("url(#" + id + ending + ")").c_str();
      }
    }
  }
  for (pugi::xml_node child : node.children()) renameIds(child, ids, ending);
}
}  // namespace

// A drawing inside of another keeps its gradients to itself.
void Drawings::finish(pugi::xml_node group) {
  std::vector<std::string> ids;
  collectIds(group, ids);
  // Inner groups finish before outer ones, so an id gains an ending at each level: a, a_1, a_1_2.
  if (!ids.empty()) renameIds(group, ids, "_" + std::to_string(++groups_));
}

Pixels render(const Drawing& drawing, int density) {
  GError* error = nullptr;
  RsvgHandle* handle =
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(drawing.svg.data()), drawing.svg.size(), &error);
  if (!handle) {
    std::string message = error->message;
    g_error_free(error);
    throw std::runtime_error(message + "\n" + drawing.svg.substr(0, 2000));
  }
  // The density comes from the caller; drawing.density isn't read here. A drawing of 20 by 20
  // units at density 2 fills 40 by 40 pixels, while the area below stays in units.
  Surface surface(drawing.width * density, drawing.height * density);
  cairo_scale(surface.cairo(), density, density);
  RsvgRectangle area{0, 0, double(drawing.width), double(drawing.height)};
  bool drawn = rsvg_handle_render_document(handle, surface.cairo(), &area, &error);
  g_object_unref(handle);
  if (!drawn) {
    std::string message = error->message;
    g_error_free(error);
    throw std::runtime_error(message);
  }
  return surface.pixels();
}
