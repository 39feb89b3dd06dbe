#include "features/town/minimap/QXMiniMapAtlas.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Theme.h"
#include "ui/kit/Glyphs.h"

namespace {
Class<QXMiniMapAtlas> miniMapAtlasEntry{"QXMiniMapAtlas"};

enum class IconShape { Spot, Medal, Arrow };
struct MapIcon {
  std::string_view name;
  IconShape shape;
  Color color;
  std::string_view glyph{};
};
using enum IconShape;
constexpr MapIcon mapIcons[] = {
    {"UI_map_icon_ziji_s", Arrow, theme::Rgb(0x1FA84F)},
    {"UI_map_icon_play", Spot, theme::Sky},
    {"UI_map_icon_duiwu", Spot, theme::PaleGood},
    {"UI_wmap_dian", Spot, theme::Rgb(0xB565D8)},
    {"UI_map_icon_hongming", Spot, theme::Bad},
    {"UI_map_icon_npc", Spot, theme::Gold},
    {"UI_zhujiemian_item_boss", Medal, theme::Bad, "skull"},
    {"UI_zhujiemian_item_baoxiang", Medal, theme::Gold, "chest"},
    {"UI_map_icon_chuansong", Medal, theme::Cream, "portal"},
    {"UI_map_icon_zahuopu", Medal, theme::Gold, "shop"},
    {"UI_map_icon_taofa", Medal, theme::Gold, "hammer"},
    {"UI_map_icon_yisheng", Medal, theme::Gold, "medicine"},
    {"UI_map_icon_shipinpu", Medal, theme::Gold, "tavern"},
    {"UI_map_icon_ricahng", Medal, theme::Gold, "scroll"},
    {"UI_map_icon_caiji_01", Medal, theme::Cream, "tree"},
    {"UI_map_icon_caiji_02", Medal, theme::Cream, "plant"},
    {"UI_map_icon_caiji_03", Medal, theme::Cream, "ore"},
    {"UI_map_icon_caiji_04", Medal, theme::Cream, "fish"},
    {"UI_map_icon_tiejiangpu", Medal, theme::Gold, "hammer"},
    {"UI_map_npc_duihua", Medal, theme::Cream, "talk"},
    {"UI_map_npc_lingjiangli", Medal, theme::Amber, "gift"},
    {"UI_map_npc_jierenwu", Medal, theme::Amber, "quest"},
    {"UI_map_icon_tanhao_red", Medal, theme::Bad, "❕"},
    {"UI_map_icon_wenhao_red", Medal, theme::Bad, "❔"},
    {"UI_map_icon_tanhao_yellow", Medal, theme::Amber, "❕"},
    {"UI_map_icon_wenhao_yellow", Medal, theme::Amber, "❔"},
    {"UI_map_icon_tanhao_blue", Medal, theme::Deep, "❕"},
    {"UI_map_icon_wenhao_blue", Medal, theme::Deep, "❔"},
};
constexpr int iconSide = 56, glyphSide = 32;

// In pixels from the icon's edge; below 0 within it. The arrow points left, as headings on the map begin there.
float OutsideOf(IconShape shape, Vec2 at) {
  if (shape != Arrow) return Length(at) - (shape == Spot ? 7 : 20);
  const Vec2 folded{at.x, std::abs(at.y)};
  const float flank = Dot(folded - Vec2{-18, 0}, Normalize(Vec2{-12, 29}));
  const float notch = Dot(folded - Vec2{8, 0}, Normalize(Vec2{12, -8}));
  return std::max(flank, notch);
}

Color GlyphAt(const Surface& glyph, int x, int y) {
  const int step = glyph.width / glyphSide, margin = (iconSide - glyphSide) / 2;
  x -= margin, y -= margin;
  Color sum = Color::clear;
  if (x < 0 || y < 0 || x >= glyphSide || y >= glyphSide) return sum;
  for (int i = 0; i < step * step; ++i) sum = sum + Color(glyph.At(x * step + i % step, y * step + i / step));
  return sum * (1.f / std::max(step * step, 1));
}

void PaintIcon(Surface& sheet, int left, const MapIcon& icon) {
  const auto glyph = glyphs::OfWord(icon.glyph, glyphs::Largest / 2);
  const auto over = [](const Color& top, const Color& below) { return top + below * (1 - top.a); };
  const Color rim = icon.shape == Medal ? theme::DarkWood : Color::white;
  for (int y = 0; y < iconSide; ++y) {
    for (int x = 0; x < iconSide; ++x) {
      const float outside = OutsideOf(icon.shape, Vec2{x + 0.5f, y + 0.5f} - Vec2::one * (iconSide / 2.f));
      Color color = theme::Night * (0.55f * Clamp01((6 - outside) / 3));
      color = over(rim * Clamp01(3.2f - outside), color);
      color = over(icon.color * Clamp01(0.5f - outside), color);
      if (glyph) color = over(GlyphAt(*glyph->texture, x, y), color);
      sheet.At(left + x, y) = Color32(color);
    }
  }
}

std::shared_ptr<UGUIAtlas> PaintedMapIcons() {
  const auto sheet = std::make_shared<Surface>(iconSide * static_cast<int>(std::size(mapIcons)), iconSide);
  sheet->paintLater = [](Surface& surface) {
    for (int place = 0; const MapIcon& icon : mapIcons) PaintIcon(surface, iconSide * place++, icon);
  };
  auto atlas = std::make_shared<UGUIAtlas>();
  atlas->texture = sheet;
  for (const MapIcon& icon : mapIcons) {
    const Area part{static_cast<float>(iconSide * atlas->GetSpriteCount()), 0, iconSide, iconSide};
    atlas->sprites.push_back(std::make_shared<Sprite>(Sprite{std::string(icon.name), sheet, part, {}}));
  }
  return atlas;
}
}

const std::shared_ptr<UGUIAtlas>& QXMiniMapAtlas::OwnIcons() {
  static const auto icons = PaintedMapIcons();
  return icons;
}

const UGUIAtlas& QXMiniMapAtlas::Atlas() {
  if (!*atlasAsset) atlasAsset = OwnIcons();
  return **atlasAsset;
}
