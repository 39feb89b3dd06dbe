#include "ui/pictures/PaintedIcons.h"

#include "engine/widgets/Theme.h"
#include "ui/kit/Glyphs.h"

// In pixels at scale 1 from the icon's edge; below 0 within it.
static float OutsideOf(PaintedIcon::Shape shape, Vec2 at) {
  switch (shape) {
    case PaintedIcon::Spot: return Length(at) - 7;
    case PaintedIcon::Medal: return Length(at) - 20;
    case PaintedIcon::Plate: return std::max(std::abs(at.x), std::abs(at.y)) - 25;
    case PaintedIcon::Bare: return PaintedIcon::Side;
    case PaintedIcon::Arrow: break;
  }
  const Vec2 folded{at.x, std::abs(at.y)};
  const float flank = Dot(folded - Vec2{-18, 0}, Normalize(Vec2{-12, 29}));
  const float notch = Dot(folded - Vec2{8, 0}, Normalize(Vec2{12, -8}));
  return std::max(flank, notch);
}

static Color GlyphAt(const Surface& glyph, int side, int margin, int x, int y) {
  const int step = glyph.width / side;
  x -= margin, y -= margin;
  Color sum = Color::clear;
  if (x < 0 || y < 0 || x >= side || y >= side) return sum;
  for (int i = 0; i < step * step; ++i) sum = sum + Color(glyph.At(x * step + i % step, y * step + i / step));
  return sum * (1.f / std::max(step * step, 1));
}

void PaintedIcon::Paint(Surface& surface, int left, int scale) const {
  const int glyphSide = 32 * scale, margin = (Side * scale - glyphSide) / 2;
  const auto drawn = glyphs::OfWord(glyph, glyphs::Largest / (scale > 1 ? 1 : 2));
  const auto over = [](const Color& top, const Color& below) { return top + below * (1 - top.a); };
  const Color rim = shape == Medal ? theme::DarkWood : Color::white;
  for (int y = 0; y < Side * scale; ++y) {
    for (int x = 0; x < Side * scale; ++x) {
      const Vec2 at = Vec2{x + 0.5f, y + 0.5f} / float(scale) - Vec2::one * (Side / 2.f);
      const float outside = OutsideOf(shape, at);
      Color painted = theme::Night * (0.55f * Clamp01((6 - outside) / 3));
      painted = over(rim * Clamp01(3.2f - outside), painted);
      painted = over(color * Clamp01(0.5f - outside), painted);
      if (drawn) painted = over(GlyphAt(*drawn->texture, glyphSide, margin, x, y), painted);
      surface.At(left + x, y) = Color32(painted);
    }
  }
}

void PaintedIcon::Fill(UGUIAtlas& atlas, std::span<const PaintedIcon> icons) {
  const auto sheet = std::make_shared<Surface>(Side * static_cast<int>(icons.size()), Side);
  sheet->paintLater = [icons](Surface& surface) {
    for (int place = 0; const PaintedIcon& icon : icons) icon.Paint(surface, Side * place++);
  };
  atlas.texture = sheet;
  for (const PaintedIcon& icon : icons) {
    const Area part{static_cast<float>(Side * atlas.GetSpriteCount()), 0, Side, Side};
    atlas.sprites.push_back(std::make_shared<Sprite>(Sprite{std::string(icon.name), sheet, part, {}}));
  }
}
