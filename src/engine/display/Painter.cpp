#include "Painter.h"

#include "Container.h"

namespace {
uint32_t premultiplied(int color, double alpha) {
  double a = std::clamp(alpha, 0.0, 1.0);
  auto channel = [&](int shift) { return static_cast<uint32_t>((color >> shift & 0xFF) * a + 0.5); };
  return channel(16) | channel(8) << 8 | channel(0) << 16 | static_cast<uint32_t>(a * 255 + 0.5) << 24;
}

Filter::ColorMatrix combined(const Filter::ColorMatrix& outer, const Filter::ColorMatrix& inner) {
  Filter::ColorMatrix both{};
  for (int row = 0; row < 4; row++) {
    for (int column = 0; column < 5; column++)
      for (int i = 0; i < 4; i++) both[row * 5 + column] += outer[row * 5 + i] * inner[i * 5 + column];
    both[row * 5 + 4] += outer[row * 5 + 4];
  }
  return both;
}
}  // namespace

void Painter::begin(double width, double height) {
  vertices_.clear();
  batches_.clear();
  matrices_.clear();
  clips_.assign(1, Rect{0, 0, width, height});
  state_ = {};
  state_.clip = 0;
  if (!white_) white_ = make<TexturePage>(Pixels{1, 1, Bytes(4, 255)});
}

void Painter::node(Node& node) {
  if (!node.visible || node.alpha <= 0) return;
  State outer = state_;
  state_.matrix = outer.matrix * node.matrix();
  state_.alpha *= node.alpha;
  if (!state_.matrix.flat()) draw(node);
  state_ = outer;
}

void Painter::draw(Node& node) {
  auto container = dynamic_cast<Container*>(&node);
  if (container && container->clip) {
    Rect visible = clips_[state_.clip].common(state_.matrix * *container->clip);
    if (visible.empty()) return;
    state_.clip = static_cast<int>(clips_.size());
    clips_.push_back(visible);
  }
  const Filter* filter = node.filter.get();
  if (filter && filter->kind == Filter::colors) {
    matrices_.push_back(state_.colors < 0 ? filter->matrix : combined(matrices_[state_.colors], filter->matrix));
    state_.colors = static_cast<int>(matrices_.size()) - 1;
  }
  bool glows = filter && filter->kind == Filter::glow && !node.drawsGlow();
  if (glows) {
    double margin = filter->blur * 2;
    Rect area = state_.matrix * node.bounds();
    area = Rect{area.x - margin, area.y - margin, area.width + 2 * margin, area.height + 2 * margin};
    batches_.push_back({.kind = Batch::beginGlow, .clip = state_.clip, .glow = *filter, .area = area});
  }
  node.draw(*this);
  if (glows) batches_.push_back({.kind = Batch::endGlow, .clip = state_.clip});
}

void Painter::snap() {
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
  addQuad(texture.page.get(), where, {texture.part.x + part.x, texture.part.y + part.y, part.width, part.height},
          {packed, packed, packed, packed});
}

void Painter::quad(const Rect& where, const std::array<int, 4>& colors, const std::array<double, 4>& alphas) {
  std::array<uint32_t, 4> packed;
  for (int i = 0; i < 4; i++) packed[i] = premultiplied(colors[i], alphas[i] * state_.alpha);
  if (!(packed[0] | packed[1] | packed[2] | packed[3])) return;
  addQuad(white_.get(), where, {0.5, 0.5, 0, 0}, packed);
}

void Painter::addQuad(TexturePage* page, const Rect& where, const Rect& part, const std::array<uint32_t, 4>& colors) {
  const Matrix& m = state_.matrix;
  Point corners[] = {m * Point{where.x, where.y}, m * Point{where.right(), where.y}, m * Point{where.x, where.bottom()},
                     m * Point{where.right(), where.bottom()}};
  const Rect& clip = clips_[state_.clip];
  auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
  auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
  if (right <= clip.x || left >= clip.right() || bottom <= clip.y || top >= clip.bottom()) return;

  uint32_t slot = slotOf(page);
  float u[] = {float(part.x / page->width), float(part.right() / page->width)};
  float v[] = {float(part.y / page->height), float(part.bottom() / page->height)};
  for (int i = 0; i < 4; i++)
    vertices_.push_back({float(corners[i].x), float(corners[i].y), u[i & 1], v[i >> 1], colors[i], slot});
  batches_.back().count++;
}

uint32_t Painter::slotOf(TexturePage* page) {
  if (!batches_.empty()) {
    Batch& last = batches_.back();
    if (last.kind == Batch::quads && last.clip == state_.clip && last.colors == state_.colors &&
        last.blend == state_.blend) {
      for (size_t i = 0; i < last.pageCount; i++)
        if (last.pages[i] == page) return static_cast<uint32_t>(i);
      if (last.pageCount < Batch::slots) {
        last.pages[last.pageCount] = page;
        return static_cast<uint32_t>(last.pageCount++);
      }
    }
  }
  Batch batch;
  batch.pages[0] = page;
  batch.pageCount = 1;
  batch.clip = state_.clip;
  batch.colors = state_.colors;
  batch.blend = state_.blend;
  batch.first = vertices_.size() / 4;
  batches_.push_back(batch);
  return 0;
}
