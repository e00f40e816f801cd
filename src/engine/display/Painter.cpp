/*
 * Turns a walk over the nodes into vertices and batches for one frame. Between begin() and end(),
 * node() sets up matrix, alpha, clip and colours for a node, lets it draw, and restores the state,
 * so what it sets holds for its own content alone. Quads are moved to the screen, cut or dropped
 * at the clip, and join the last batch if their looks agree. Batches refer to clips and colour
 * matrices by index. end() compares the frame with the one before.
 */
#include "display/Painter.h"

#include "display/Node.h"

namespace {
// Red goes into the lowest byte and alpha into the highest: 0xFF8000 at alpha 0.5 becomes
// 0x80004080.
uint32_t premultiplied(int color, double alpha) {
  double a = std::clamp(alpha, 0.0, 1.0);
  auto channel = [&](int shift) { return static_cast<uint32_t>((color >> shift & 0xFF) * a + 0.5); };
  return channel(16) | channel(8) << 8 | channel(0) << 16 | static_cast<uint32_t>(a * 255 + 0.5) << 24;
}

// The inner matrix works first. Each has four rows of five, the fifth column being an offset; the
// row left out counts as 0 0 0 0 1, which is why the outer offset is added on its own.
Filter::ColorMatrix combined(const Filter::ColorMatrix& outer, const Filter::ColorMatrix& inner) {
  Filter::ColorMatrix both{};
  for (int row = 0; row < 4; row++) {
    for (int column = 0; column < 5; column++)
      for (int i = 0; i < 4; i++) both[row * 5 + column] += outer[row * 5 + i] * inner[i * 5 + column];
    both[row * 5 + 4] += outer[row * 5 + 4];
  }
  return both;
}

// Takes the colour as opaque, so the alpha column counts with 255. A matrix that inverts, with -1
// on the diagonal and offsets of 255, turns 0xFF0000 into 0x00FFFF.
int recolored(const Filter::ColorMatrix& matrix, int color) {
  int result = 0;
  for (int row = 0; row < 3; row++) {
    double value = matrix[row * 5 + 3] * 255 + matrix[row * 5 + 4];
    for (int i = 0; i < 3; i++) value += matrix[row * 5 + i] * (color >> (16 - 8 * i) & 255);
    result = result << 8 | static_cast<int>(std::clamp(value, 0.0, 255.0) + 0.5);
  }
  return result;
}
}  // namespace

void Painter::begin(double width, double height) {
  // The swap keeps the last frame for end() to compare, and reuses the memory of the older one.
  std::swap(now_, before_);
  now_.vertices.clear();
  now_.batches.clear();
  now_.clips.clear();
  now_.matrices.clear();
  now_.pages.clear();
  state_ = {};
  state_.clip = {0, 0, width, height};
  width_ = width, height_ = height;
  fills_ = false;
}

void Painter::end() {
  // A batch knows its pages by pointer alone; the versions make the frame count as changed when
  // the content of a page did.
  for (const Batch& batch : now_.batches)
    for (size_t i = 0; i < batch.pageCount; i++) now_.pages.emplace_back(batch.pages[i]->id, batch.pages[i]->version);
  changed_ = now_ != before_;
}

void Painter::node(const Node& node) {
  if (!node.visible || node.alpha <= 0) return;
  State outer = state_;
  state_.matrix = outer.matrix * node.matrix();
  state_.alpha *= node.alpha;
  // A flat matrix leaves no area to show.
  if (!state_.matrix.flat()) draw(node);
  state_ = outer;
}

void Painter::draw(const Node& node) {
  const Filter* filter = node.filter.get();
  if (filter && filter->kind == Filter::colors) setColors(filter->matrix);
  if (!filter || filter->kind != Filter::glow || node.drawsGlow()) return node.draw(*this);

  // What glows is drawn aside, opaque, so that it fades as a whole.
  Rect seen = state_.matrix * node.bounds();
  auto around = [&](double reach) {
    double left = std::floor(seen.x - reach), top = std::floor(seen.y - reach);
    return Rect{left, top, std::ceil(seen.right() + reach) - left, std::ceil(seen.bottom() + reach) - top};
  };
  // What the glow can reach on the screen, within the clip. It's the part that is painted back at
  // the end.
  Rect area = around(filter->blur).common(state_.clip);
  if (area.empty()) return;
  // Limited by the screen and not by the clip, as letters or pictures just outside the clip may
  // still glow into it. A blur of 4 gives 4 pixels around for the area above and 9 for this one.
  int room = addClip(around(2 * filter->blur + 1).common({0, 0, width_, height_}));  // that its blur may look at
  now_.batches.push_back({.kind = Batch::beginGlow, .clip = room});
  // Taken off the content and given to the closing quad, so that overlapping parts don't shine
  // through each other. node() restores the state afterwards.
  double alpha = std::exchange(state_.alpha, 1);
  state_.clip = now_.clips[room];
  state_.aside = true;
  node.draw(*this);
  // Its first quad is the one pushed below, so this must be made after the content is drawn and
  // before those vertices.
  Batch end{.kind = Batch::endGlow, .clip = room, .first = now_.vertices.size() / 4, .count = 1, .glow = *filter};
  // The glow's colour isn't part of the content's quads, so the colour filters around it are
  // applied here.
  if (state_.colors >= 0) end.glow.color = recolored(now_.matrices[state_.colors], filter->color);
  now_.batches.push_back(end);
  for (Point p :
       {Point{area.x, area.y}, {area.right(), area.y}, {area.x, area.bottom()}, {area.right(), area.bottom()}})
    now_.vertices.push_back(
        {float(p.x), float(p.y), float(p.x / width_), float(p.y / height_), premultiplied(0xFFFFFF, alpha), 0});
}

int Painter::addClip(const Rect& area) {
  // Only the last one is compared, which is enough for a run of quads under the same clip to share
  // a batch.
  if (now_.clips.empty() || now_.clips.back() != area) now_.clips.push_back(area);
  return static_cast<int>(now_.clips.size()) - 1;
}

void Painter::apart(const std::function<void()>& draw) {
  State outer = state_;
  draw();
  state_ = outer;
}

bool Painter::clip(const Rect& area) {
  Rect seen = state_.matrix * area;
  double left = std::round(seen.x), top = std::round(seen.y);
  // Rounds both edges rather than the width, so neighbours that share an edge still meet: 10.4 to
  // 20.6 becomes 10 to 21. A turned node clips to the upright rectangle around its area.
  seen = {left, top, std::round(seen.right()) - left, std::round(seen.bottom()) - top};
  state_.clip = state_.clip.common(seen);
  return !state_.clip.empty();
}

void Painter::setColors(const Filter::ColorMatrix& matrix) {
  auto whole = state_.colors < 0 ? matrix : combined(now_.matrices[state_.colors], matrix);
  // Equal matrices share an index, because slotOf() compares indices to decide whether quads go
  // together.
  auto known = std::find(now_.matrices.begin(), now_.matrices.end(), whole);
  state_.colors = static_cast<int>(known - now_.matrices.begin());
  if (known == now_.matrices.end()) now_.matrices.push_back(whole);
}

void Painter::snap() {
  // A turned or skewed node has no pixel grid to fall on.
  if (state_.matrix.b != 0 || state_.matrix.c != 0) return;
  state_.matrix.tx = std::round(state_.matrix.tx);
  state_.matrix.ty = std::round(state_.matrix.ty);
}

void Painter::quad(const Texture& texture, const Rect& where, int color, double alpha) {
  quad(texture, where, {0, 0, texture.width, texture.height}, color, alpha);
}

void Painter::quad(const Texture& texture, const Rect& where, const Rect& part, int color, double alpha) {
  if (!texture.page) return;
  uint32_t packed = premultiplied(color, alpha * state_.alpha);
  // Parts are given in units of the texture, pages are read in pixels: 50 units kept in 100 pixels
  // have density 2, so a part at 10 starts 20 pixels in.
  const double density = texture.width > 0 ? texture.part.width / texture.width : 1;  // pixels to a unit
  addQuad(texture.page.get(), where,
          {texture.part.x + part.x * density, texture.part.y + part.y * density, part.width * density,
           part.height * density},
          {packed, packed, packed, packed});
}

void Painter::quad(const Rect& where, const std::array<int, 4>& colors, const std::array<double, 4>& alphas) {
  Colors packed;
  for (int i = 0; i < 4; i++) packed[i] = premultiplied(colors[i], alphas[i] * state_.alpha);
  // Alpha 0 packs to 0 whatever the colour, so four zeros mean there is nothing to see.
  if (packed[0] | packed[1] | packed[2] | packed[3]) addQuad(nullptr, where, {}, packed);
}

namespace {
// Cuts a side of a quad, and what it shows of its texture, where the clip ends.
void cut(double& from, double& length, double& part, double& partLength, double low, double high) {
  double first = std::clamp(from, low, high), last = std::clamp(from + length, low, high);
  double scale = partLength / length;
  part += (first - from) * scale;
  partLength = (last - first) * scale;
  from = first;
  length = last - first;
}

// Whether pixels of the screen and of the texture fall on one another along that side, or there is but one to show.
bool exactAlong(double from, double length, double partLength) {
  auto same = [](double a, double b) { return std::abs(a - b) < 1e-3; };
  return partLength <= 1 || (same(length, partLength) && same(from, std::round(from)));
}

bool isLarge(const Rect& area) { return area.width * area.height > 128 * 256; }
}  // namespace

// Clips cost no batch of their own as long as quads are upright and can be cut.
void Painter::addQuad(TexturePage* page, Rect where, Rect part, const Colors& colors) {
  const Matrix& m = state_.matrix;
  const Rect& clip = state_.clip;
  auto beyond = [&](const Rect& r) {
    return r.right() <= clip.x || r.x >= clip.right() || r.bottom() <= clip.y || r.y >= clip.bottom();
  };
  auto within = [&](const Rect& r) {
    return r.x >= clip.x && r.y >= clip.y && r.right() <= clip.right() && r.bottom() <= clip.bottom();
  };
  // Mirrored quads take the other way too, since the tests and cuts below count on positive sizes.
  if (m.b == 0 && m.c == 0 && m.a > 0 && m.d > 0) {
    Rect r{m.a * where.x + m.tx, m.d * where.y + m.ty, m.a * where.width, m.d * where.height};
    if (beyond(r)) return;
    auto fills = [this](const Rect& r) {  // the middle of every pixel
      return r.x < 0.5 && r.y < 0.5 && r.right() > width_ - 0.5 && r.bottom() > height_ - 0.5;
    };
    // Not for an offscreen target, whose opening batch would be lost. Clips and matrices stay,
    // because the current state still refers to them by index.
    if (!state_.blend && !state_.aside && fills(r) && fills(clip)) {  // so nobody sees what was drawn before
      now_.vertices.clear();
      now_.batches.clear();
      fills_ = true;
    }
    int needed = -1;
    if (!within(r)) {
      // With one colour, cutting the corners changes nothing else. A gradient would begin and end
      // with the wrong colours, so it keeps its shape and takes a clip, at the price of a batch.
      if (colors[0] == colors[1] && colors[0] == colors[2] && colors[0] == colors[3]) {
        cut(r.x, r.width, part.x, part.width, clip.x, clip.right());
        cut(r.y, r.height, part.y, part.height, clip.y, clip.bottom());
      } else {
        needed = addClip(clip);
      }
    }
    // Tested after the cut, which may have moved the edges.
    bool exact = exactAlong(r.x, r.width, part.width) && exactAlong(r.y, r.height, part.height);
    addVertices(page, {Point{r.x, r.y}, {r.right(), r.y}, {r.x, r.bottom()}, {r.right(), r.bottom()}}, part, colors,
                needed, exact, isLarge(r));
  } else {
    Rect around = m * where;
    if (beyond(around)) return;
    addVertices(page,
                {m * Point{where.x, where.y}, m * Point{where.right(), where.y}, m * Point{where.x, where.bottom()},
                 m * Point{where.right(), where.bottom()}},
                part, colors, within(around) ? -1 : addClip(clip), false, isLarge(around));
  }
}

void Painter::addVertices(TexturePage* page, const std::array<Point, 4>& corners, const Rect& part,
                          const Colors& colors, int clip, bool exact, bool large) {
  // Comes before the vertices, as a new batch takes its first quad from their present number.
  uint32_t slot = slotOf(page, clip, exact, large);
  double width = page ? page->width : 1, height = page ? page->height : 1;
  float u[] = {float(part.x / width), float(part.right() / width)};
  float v[] = {float(part.y / height), float(part.bottom() / height)};
  // Corners run top left, top right, bottom left, bottom right: the low bit of i picks the side,
  // the high bit the row.
  for (int i = 0; i < 4; i++)
    now_.vertices.push_back({float(corners[i].x), float(corners[i].y), u[i & 1], v[i >> 1], colors[i], slot});
  now_.batches.back().count++;
}

uint32_t Painter::slotOf(TexturePage* page, int clip, bool exact, bool large) {
  auto placeIn = [page](Batch& batch) {
    return std::find(batch.pages.begin(), batch.pages.begin() + batch.pageCount, page) - batch.pages.begin();
  };
  auto fits = [&](Batch& batch) {
    if (batch.kind != Batch::quads || batch.clip != clip || batch.colors != state_.colors ||
        batch.blend != state_.blend || batch.large != large)
      return false;
    // A page not yet in the batch gets the place after the last, so a fifth page yields 4 and
    // doesn't fit. Plain colour needs no place and fits even a full batch, unless it is large.
    if (large) return batch.pages[0] == page && batch.exact == exact;
    return !page || placeIn(batch) < static_cast<int>(Batch::slots);
  };
  // Looks at the last batch alone; joining an earlier one would change what covers what.
  if (now_.batches.empty() || !fits(now_.batches.back()))
    now_.batches.push_back({.clip = clip,
                            .colors = state_.colors,
                            .blend = state_.blend,
                            .exact = exact,
                            .large = large,
                            .first = now_.vertices.size() / 4});
  Batch& batch = now_.batches.back();
  // One small quad that needs smoothing makes the whole batch smoothed.
  batch.exact &= exact;
  if (!page) return 0;
  size_t place = placeIn(batch);
  if (place == batch.pageCount) batch.pages[batch.pageCount++] = page;
  return static_cast<uint32_t>(place + 1);
}
