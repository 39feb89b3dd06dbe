#pragma once
#include "base/maths/Color.h"
#include "base/maths/Vectors.h"

struct Surface;

struct Vertex {
  Vec2 position;  // in the graphic's rectangle, seen from its pivot, y up
  Vec2 uv;        // 0,0 is the surface's bottom left, 1,1 its top right
  Color32 color;
};

struct Quad {
  std::array<Vertex, 4> corners;           // clockwise from the top left
  std::shared_ptr<const Surface> surface;  // none: plain colour
};

// What a graphic shows. Effects that think in triangles read it as such: corners 0 1 2, then 2 3 0 of each quad.
class Quads {
 public:
  float pixelsPerUnit = 1;  // set before a graphic fills in: texts are as sharp as the screen can show them

  Quad& Add(Vec2 min, Vec2 max, const Color32& color, std::shared_ptr<const Surface> surface = {}, Vec2 uvMin = {0, 0},
            Vec2 uvMax = {1, 1}) {
    return all.emplace_back(Quad{{{{{min.x, max.y}, {uvMin.x, uvMax.y}, color},
                                   {{max.x, max.y}, {uvMax.x, uvMax.y}, color},
                                   {{max.x, min.y}, {uvMax.x, uvMin.y}, color},
                                   {{min.x, min.y}, {uvMin.x, uvMin.y}, color}}},
                                 std::move(surface)});
  }
  void Add(const Quad& quad) { all.push_back(quad); }
  void Clear() { all.clear(); }
  void Reserve(size_t count) { all.reserve(count); }

  size_t Size() const { return all.size(); }
  bool Empty() const { return all.empty(); }
  Quad& operator[](size_t index) { return all[index]; }
  const Quad& operator[](size_t index) const { return all[index]; }
  auto begin() { return all.begin(); }
  auto end() { return all.end(); }
  auto begin() const { return all.begin(); }
  auto end() const { return all.end(); }

  size_t TriangleVertices() const { return all.size() * 6; }
  Vertex& TriangleVertex(size_t index) {
    static constexpr uint8_t corner[] = {0, 1, 2, 2, 3, 0};
    return all[index / 6].corners[corner[index % 6]];
  }

 private:
  std::vector<Quad> all;
};
