#pragma once
#include "base/maths/Vectors.h"
#include "engine/drawing/PixelArea.h"
#include "engine/drawing/Surface.h"

class Camera;
struct Mat4;
class Node;
class Renderer;

// Shows the world simply: each thing in one colour, what is nearer in front. Things without a shape are boxes.
class WorldPainter {
 public:
  // What was shown as a box, to be named where it stands.
  struct Label {
    std::string text;
    Vec2 place;  // pixels from the top left
  };

  void Begin(int width, int height, const Color32& background);
  void Paint(const Camera& camera);
  const Surface& Picture() const { return target; }
  const std::vector<Label>& Labels() const { return labels; }

 private:
  struct Corner {
    float x, y, z, w;  // as the projection left it
  };
  struct Point {
    float x, y, depth;
  };

  void Clear(const Camera& camera);
  void Paint(const Renderer& renderer, const Mat4& projection);
  void PaintTriangle(const std::array<Corner, 3>& triangle, const Color32& color);
  void Fill(const Point& a, const Point& b, const Point& c, const Color32& color);

  Surface target;
  std::vector<float> depths;
  std::vector<Label> labels;
  PixelArea view;  // of the camera at work
};
