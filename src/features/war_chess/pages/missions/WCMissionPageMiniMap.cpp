/*
 * Builds a small picture of a chapter's board and draws it as coloured squares. Either Generate
 * method first calls InitMap, which sizes and empties the tiles, then SetTerrain lays the icons.
 * Who stands there comes from the table or, during play, from the unit manager. Fill only reads
 * the tiles, so they have to be complete before it draws.
 */
#include "features/war_chess/pages/missions/WCMissionPageMiniMap.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Theme.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "queries/TableWarChessBlo.h"
#include "ui/kit/Glyphs.h"

static Class<WCMissionPageMiniMap> wcMissionPageMiniMapEntry{"WCMissionPageMiniMap"};

// These types give a tile its icon; all others count as someone standing on it.
static bool IsTerrain(int unitType) {
  using Unit = msg::WarChessUnitType;
  return unitType == Unit::UNIT_NO || unitType == Unit::UNIT_BLOCK || unitType == Unit::UNIT_BUFF ||
         unitType == Unit::UNIT_MARSH;
}

void WCMissionPageMiniMap::InitMap(int chapterId) {
  constexpr int most = 100;
  const auto* chapter = TableWarChessBlo::GetWarChessChapter(chapterId);
  // Sizes are kept within 0 to 100, so a negative or huge number in the table can't upset the
  // allocation. An unknown chapter gives a board of 0 by 0, for which Fill draws nothing.
  _xL = std::clamp(FieldOr(chapter, &TableWarChessChapter::mapLenth, 0), 0, most);
  _yL = std::clamp(FieldOr(chapter, &TableWarChessChapter::mapWidth, 0), 0, most);
  tiles.assign(static_cast<size_t>(_xL * _yL), {});
  MarkVertices();
}

WCMissionPageMiniMap::Tile* WCMissionPageMiniMap::TileAt(int x, int y) {
  // On a board with _yL = 5, the tile at x 2, y 1 has index 1 + 2 * 5 = 11. Places off the board
  // give null, which callers must check.
  return x >= 0 && x < _xL && y >= 0 && y < _yL ? &tiles[y + x * _yL] : nullptr;
}

void WCMissionPageMiniMap::SetGraph(int x, int y, int objectId) {
  if (Tile* tile = TileAt(x, y))
    tile->icon = FieldOr(TableWarChessBlo::GetUnit(objectId), &TableWarChessUnit::Icon, "");
}

void WCMissionPageMiniMap::SetTerrain(int chapterId, bool hasUnits) {
  for (const auto* entry : TableWarChessBlo::GetChapaterMap(chapterId)) {
    if (IsTerrain(entry->unitType)) {
      // Terrain is laid in both modes, while the table's units are taken only if hasUnits is true.
      SetGraph(entry->posX, entry->posY, entry->objectId);
    } else if (Tile* tile = hasUnits ? TileAt(entry->posX, entry->posY) : nullptr) {
      tile->unitType = entry->unitType;
    }
  }
}

void WCMissionPageMiniMap::GenerateMapFromTable(int chapterId) {
  InitMap(chapterId);
  SetTerrain(chapterId, true);
}

void WCMissionPageMiniMap::GenerateMapFromBattleField(int chapterId) {
  InitMap(chapterId);
  // The units' places in the table are those of the beginning, so they are left out here and the
  // living heroes are added from the manager.
  SetTerrain(chapterId, false);
  const auto& units = WarChess().unitManager;
  if (!units) return;
  for (const WCUnitHero* hero : units->GetHeroList()) {
    if (!hero->IsAlive() || !hero->grid) continue;
    if (Tile* tile = TileAt(hero->grid->Node.indexX, hero->grid->Node.indexZ)) tile->unitType = hero->unitType;
  }
}

// Drawing.

static Color ColorOf(std::optional<int> unitType) {
  // Nobody stands here, which differs from a unit type that has no colour of its own: that one
  // gets the default.
  if (!unitType) return theme::Parchment;
  switch (*unitType) {
    case msg::WarChessUnitType::UNIT_HERO: return theme::Lagoon;
    case msg::WarChessUnitType::UNIT_ENEMY: return theme::Bad;
    case msg::WarChessUnitType::UNIT_NPC: return theme::Good;
    default: return theme::Gold;
  }
}

void WCMissionPageMiniMap::Fill(Quads& quads) {
  const Area all = Rect().Area();
  if (tiles.empty()) return;
  const Vec2 cells{static_cast<float>(_xL), static_cast<float>(_yL)};
  // The tightest limit wins: 10 by 20 cells in an area of 210 by 210 allow 21 and 10.5, so a cell
  // is 10.5 wide, with the setting at 21.
  const float scale = std::min({all.width / cells.x, all.height / cells.y, *_maxGridScale});
  // Both are half sizes, measured from a centre. The board gets one cell more in each direction,
  // which leaves a rim of half a cell around it; a tile fills 95% of its cell, which leaves the
  // gaps.
  const Vec2 board = (cells + Vec2::one) * scale / 2, tile = Vec2::one * (scale * 0.95f / 2);
  // Added before the tiles, as it is their backdrop.
  quads.Add(all.Center() - board, all.Center() + board, Color32(theme::Rope));
  for (int x = 0; x < _xL; ++x) {
    for (int y = 0; y < _yL; ++y) {
      const Tile& shown = *TileAt(x, y);
      // Offset from the centre, in cells. With 4 by 4 cells, x 0 gives -1.5 and y 0 gives 1.5: x
      // grows with the column, while y is turned round.
      const Vec2 place{static_cast<float>(x) + 0.5f - cells.x / 2, cells.y / 2 - static_cast<float>(y) - 0.5f};
      const Vec2 middle = all.Center() + place * scale;
      quads.Add(middle - tile, middle + tile, Color32(ColorOf(shown.unitType)));
      const auto glyph = shown.icon.empty() ? nullptr : glyphs::OfPath(shown.icon);
      if (glyph) quads.Add(middle - tile * 0.8f, middle + tile * 0.8f, Color32(Color::white), glyph->texture);
    }
  }
}
