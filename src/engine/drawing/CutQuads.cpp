/*
 * Cuts quads down to what lies inside a convex figure. Each quad is clipped against the four edges
 * in turn, and the polygon that remains is split into quads again, with position, texture place
 * and colour mixed at the new corners.
 */
#include "engine/drawing/CutQuads.h"

namespace {
// Positive if `b` points to the left of `a`, negative if to the right.
float Turning(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }

Vertex Between(const Vertex& a, const Vertex& b, float t) {
  const auto mix = [t](uint8_t from, uint8_t to) { return static_cast<uint8_t>(Lerp(from, to, t) + 0.5f); };
  Vertex vertex{a.position + (b.position - a.position) * t, a.uv + (b.uv - a.uv) * t, a.color};
  for (const auto part : {&Color32::r, &Color32::g, &Color32::b, &Color32::a}) {
    vertex.color.*part = mix(a.color.*part, b.color.*part);
  }
  return vertex;
}

// The part of a polygon on the left of the line from `from` along `way`.
std::vector<Vertex> LeftOf(const std::vector<Vertex>& polygon, Vec2 from, Vec2 way) {
  std::vector<Vertex> kept;
  for (size_t i = 0; i < polygon.size(); ++i) {
    const Vertex &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
    const float sideA = Turning(way, a.position - from), sideB = Turning(way, b.position - from);
    if (sideA >= 0) kept.push_back(a);
    // The sides differ in sign here, so the divisor is not zero. With sides 3 and -1 the cut lies
    // at 3/4 of the way to `b`.
    if ((sideA >= 0) != (sideB >= 0)) kept.push_back(Between(a, b, sideA / (sideA - sideB)));
  }
  return kept;
}
}

Quads CutQuads(const Quads& quads, const std::array<Vec2, 4>& figure) {
  // Turns the edges round for a figure given the other way, so that its inside is on their left.
  const float order = Turning(figure[1] - figure[0], figure[2] - figure[1]) < 0 ? -1 : 1;
  Quads cut;
  for (const Quad& quad : quads) {
    std::vector<Vertex> rest(quad.corners.begin(), quad.corners.end());
    for (size_t i = 0; i < 4; ++i) rest = LeftOf(rest, figure[i], (figure[(i + 1) % 4] - figure[i]) * order);
    // A fan of quads, the last of which may be a triangle.
    for (size_t i = 1; i + 1 < rest.size(); i += 2) {
      // Five corners give 0 1 2 3 and then 0 3 4 4. Fewer than three give nothing.
      cut.Add(Quad{{rest[0], rest[i], rest[i + 1], rest[std::min(i + 2, rest.size() - 1)]}, quad.surface});
    }
  }
  return cut;
}
