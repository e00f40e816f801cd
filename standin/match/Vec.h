#pragma once
#include <algorithm>
#include <cmath>

// The simulation counts in pitch units (15 a metre) from the centre spot, and in server frames (15 a second).
namespace sim {
constexpr double goalLine = 787.5, touchLine = 510;
constexpr double post = 60, bar = 40;
constexpr double boxDepth = 247.5, boxSide = 302, penaltySpot = 165, tenYards = 137;
constexpr double sprint = 9.8;  // a frame

struct Vec {
  double x = 0, y = 0;

  Vec operator+(Vec other) const { return {x + other.x, y + other.y}; }
  Vec operator-(Vec other) const { return {x - other.x, y - other.y}; }
  Vec operator*(double factor) const { return {x * factor, y * factor}; }
  double dot(Vec other) const { return x * other.x + y * other.y; }
  double length() const { return std::sqrt(dot(*this)); }
  Vec left() const { return {y, -x}; }  // of someone who faces this way
  Vec limited(double most) const { return length() > most ? *this * (most / length()) : *this; }
  Vec unit() const { return length() > 0 ? *this * (1 / length()) : Vec{1, 0}; }
};

inline double distance(Vec a, Vec b) { return (a - b).length(); }
inline Vec towards(Vec from, Vec to) { return (to - from).unit(); }
inline Vec mix(Vec a, Vec b, double share) { return a + (b - a) * share; }
inline Vec inField(Vec at, double margin) {
  return {std::clamp(at.x, margin - goalLine, goalLine - margin),
          std::clamp(at.y, margin - touchLine, touchLine - margin)};
}
inline bool isOut(Vec at) { return std::abs(at.x) > goalLine || std::abs(at.y) > touchLine; }
}  // namespace sim
