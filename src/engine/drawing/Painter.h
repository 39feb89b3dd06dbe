#pragma once
#include "engine/drawing/PixelArea.h"
#include "engine/drawing/Placement.h"
#include "engine/drawing/Quads.h"
#include "engine/drawing/Surface.h"
#include "engine/drawing/Workers.h"

// Blends quads into a surface, in the order in which they were added. The quads' own surfaces must live until Finish.
class Painter {
 public:
  Painter();

  void Begin(int width, int height, const Color32& background);
  void Begin(const Surface& below);  // goes on with a picture, which must live until Finish
  void Add(const Quads& quads, const Placement& place, const PixelArea& clip, float alpha = 1);
  const Surface& Finish();

 private:
  enum class Kind : uint8_t { Plain, Copy, Stretched, Free };

  // A quad on the surface. `u v` are the texels under the centre of the area's first pixel, `du dv` the way to the
  // next.
  struct Piece {
    PixelArea area;
    Kind kind;
    Color32 color;
    const Surface* surface;
    float u, v, du, dv;
    PixelArea texels;  // none of the others may shine in
  };
  struct Corner {
    Vec2 at, texel;
    Color32 color;
  };

  void AddUpright(const Quad& quad, const Placement& place, const PixelArea& clip, float alpha);
  void AddFree(const Quad& quad, const Placement& place, const PixelArea& clip, float alpha);
  void Push(const Piece& piece);
  bool Hides(const Piece& piece) const;

  void Paint(int tile);
  void PaintPlain(const Piece& piece, const PixelArea& area);
  void PaintCopy(const Piece& piece, const PixelArea& area);
  void PaintStretched(const Piece& piece, const PixelArea& area);
  void PaintFree(const Piece& piece, const PixelArea& area);

  Surface target;
  Color32 background;
  const Surface* below = nullptr;  // in place of one colour
  std::vector<Piece> pieces;
  std::vector<std::array<Corner, 4>> corners;  // of the free pieces, which keep their place here in `texels.left`
  int columns = 0, rows = 0;
  std::vector<std::vector<uint32_t>> tiles;  // the pieces to paint in each, without those hidden by a later one
  Workers workers;
};
