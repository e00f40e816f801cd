#pragma once
#include <algorithm>
#include <cmath>

struct Point {
  double x = 0, y = 0;
  Point operator+(Point other) const { return {x + other.x, y + other.y}; }
  Point operator-(Point other) const { return {x - other.x, y - other.y}; }
  Point operator*(double factor) const { return {x * factor, y * factor}; }
  bool operator==(const Point&) const = default;
};

struct Rect {
  double x = 0, y = 0, width = 0, height = 0;

  double right() const { return x + width; }
  double bottom() const { return y + height; }
  bool empty() const { return !(width > 0 && height > 0); }
  bool contains(Point p) const { return p.x >= x && p.y >= y && p.x < right() && p.y < bottom(); }
  Rect common(const Rect& other) const {  // empty when they don't meet
    double left = std::max(x, other.x), top = std::max(y, other.y);
    return {left, top, std::max(0.0, std::min(right(), other.right()) - left),
            std::max(0.0, std::min(bottom(), other.bottom()) - top)};
  }
  Rect around(const Rect& other) const {  // the smallest one that holds both; an empty one takes no room
    if (empty()) return other;
    if (other.empty()) return *this;
    double left = std::min(x, other.x), top = std::min(y, other.y);
    return {left, top, std::max(right(), other.right()) - left, std::max(bottom(), other.bottom()) - top};
  }
  bool operator==(const Rect&) const = default;
};

// x' = a x + c y + tx, y' = b x + d y + ty
struct Matrix {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  Point operator*(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  Matrix operator*(const Matrix& inner) const {
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }
  Rect operator*(const Rect& r) const {  // the upright rectangle around what it becomes
    Point corners[] = {*this * Point{r.x, r.y}, *this * Point{r.right(), r.y}, *this * Point{r.x, r.bottom()},
                       *this * Point{r.right(), r.bottom()}};
    Point low = corners[0], high = corners[0];
    for (Point p : corners) {
      low = {std::min(low.x, p.x), std::min(low.y, p.y)};
      high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
  }
  bool flat() const { return a * d - b * c == 0; }  // something was scaled to nothing
  Matrix inverse() const {                          // of a flat one: everything falls on its origin
    double size = a * d - b * c;
    if (size == 0) return {0, 0, 0, 0, 0, 0};
    return {d / size, -b / size, -c / size, a / size, (c * ty - d * tx) / size, (b * tx - a * ty) / size};
  }
};
