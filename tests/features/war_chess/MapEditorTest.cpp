/*
 * Checks which markers a map tile draws from its unit, object and event data, by building tiles
 * under one generator node and counting the mesh and line renderers below them.
 */
#include "engine/looks/LineRenderer.h"
#include "engine/looks/MeshRenderer.h"
#include "features/war_chess/editor/MapGenerator.h"
#include "kit/Play.h"
#include "tables/TableWarChessChapter.h"

using namespace WarChessEditor;

namespace {
struct MapEditorTest : Play {};

TEST_F(MapEditorTest, EachTileMarksWhatStandsThereAndHowItFaces) {
  const TableWarChessChapter chapter{.gridWidth = 2};
  auto& map = MakeNode("map").Add<MapGenerator>();
  map.ChapterData = &chapter;
  map.editorConfig.colors.resize(4);
  const auto draw = [&](Grid cell) -> MapGrid& {
    auto& tile = MakeNode("tile", &map.node).Add<MapGrid>();
    tile.Init(map, std::move(cell));
    map.GridList.emplace_back(tile);
    tile.DrawMarkers();
    return tile;
  };
  struct Case {
    int unit, object;
    size_t shapes, lines;
  };
  // Object 7 adds no shapes to units 3 and 5, which still get one mesh and three lines, while unit
  // 4 gets nothing even with it.
  for (const auto& [unit, object, shapes, lines] :
       {Case{0, 0, 0, 0}, Case{1, 0, 1, 3}, Case{2, 0, 1, 3}, Case{3, 7, 1, 3}, Case{5, 7, 1, 3}, Case{4, 7, 0, 0}}) {
    const auto& tile = draw({.gridUnitData = {.typeId = unit, .objectId = object, .direction = 2}});
    EXPECT_EQ(tile.node.GetAllBelow<MeshRenderer>().size(), shapes) << unit;
    EXPECT_EQ(tile.node.GetAllBelow<LineRenderer>().size(), lines) << unit;
  }
  EXPECT_EQ(draw({.gridEventDatas = {{.eventID = 1}}}).node.GetAllBelow<MeshRenderer>().size(), 1u);

  auto& blank = MakeNode("tile", &map.node).Add<MapGrid>();
  blank.generator = map;
  // This tile never went through Init, and DrawMarkers destroys it; the handle is taken beforehand
  // because it turns false once the tile is gone.
  const Handle gone(blank);
  blank.DrawMarkers();
  EXPECT_FALSE(gone);
  map.Refresh();
  DestroyNow(&map.node);
}
}
