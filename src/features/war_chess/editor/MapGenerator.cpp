/*
 * Draws a war chess map while it is laid out, one MapGrid per cell. The generator holds the looks
 * and the chapter that its tiles share, so a tile needs Init before it can draw. The ground is a
 * texture on the tile itself; what stands or happens there is built from shapes and lines under
 * one markers node. DrawMarkers throws that node away and builds it anew, while Refresh touches
 * the ground only.
 */
#include "features/war_chess/editor/MapGenerator.h"

#include "base/Find.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Figure.h"
#include "engine/looks/LineRenderer.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/looks/Texture.h"
#include "protocol/Enumerations.h"
#include "tables/TableWarChessChapter.h"

namespace WarChessEditor {
using enum msg::WarChessUnitType;

void MapGenerator::Refresh() {
  for (const auto& tile : GridList) {
    if (tile) tile->RefreshGraphTexture();
  }
}

void MapGrid::Init(MapGenerator& mapGenerator, Grid cell) {
  // Must come before the texture, which is looked up through the generator.
  generator = mapGenerator;
  grid = std::move(cell);
  RefreshGraphTexture();
}

void MapGrid::RefreshGraphTexture() {
  auto* renderer = node.Get<MeshRenderer>();
  const auto picture = grid ? At(generator->editorConfig.graphs, grid->gridTypeData.typeId) : nullptr;
  // Without a picture for its type the tile keeps the texture it has.
  if (renderer && picture) renderer->overrides.SetTexture("_MainTex", picture);
}

void MapGrid::DrawMarkers() {
  // Every shape and line hangs below this node, so removing it clears them all.
  if (markers) Destroy(markers);
  if (!grid) return DestroyNow(&node);
  markers = MakeNode("markers", &node);
  // The offsets and sizes of a unit's shape scale with the grid's width, or with 1 while no
  // chapter is set.
  DrawUnit(generator->ChapterData ? generator->ChapterData->gridWidth : 1);
  const Color event = Color32(0xFF, 0xEB, 0x04);
  if (!grid->gridEventDatas.empty()) DrawShape(Solid("ball"), event, {0, 0.5f, 0}, 0.6f);
}

// What has no object yet is a red cube.
void MapGrid::DrawUnit(float width) {
  // Indexed by direction: left, right, forward, back.
  static constexpr Vec3 ways[] = {{-1, 0, 0}, {1, 0, 0}, {0, 0, 1}, {0, 0, -1}};
  const GridTypeData& unit = grid->gridUnitData;
  const auto& looks = generator->editorConfig;
  const Color* own = At(looks.colors, unit.typeId);
  const Color color = own ? *own : Color::white, red = Color32(0xFF, 0, 0);
  constexpr int marked[] = {UNIT_HERO, UNIT_ENEMY, UNIT_NPC, UNIT_CHEST};
  // Other types draw nothing, not even an arrow.
  if (std::ranges::count(marked, unit.typeId) == 0) return;
  // Tested before objectId, so a hero's start never becomes the red cube.
  if (unit.typeId == UNIT_HERO) {
    DrawShape(looks.startPointMesh, color, {-0.4f * width, 0, 0.4f * width}, 0.8f * width);
  } else if (unit.objectId == 0) {
    DrawShape(Solid("cube"), red, {0, 0.5f * width, 0}, width);
  } else if (unit.typeId == UNIT_CHEST) {
    DrawShape(Solid("cube"), color, {0, 0.15f * width, 0}, 0.3f * width);
  } else {
    DrawShape(looks.unitMesh, color, {-0.05f * width, 0, 0.05f * width}, 0.1f * width);
  }
  // A direction outside 0 to 3 leaves the arrow out.
  if (unit.direction >= 0 && unit.direction < std::ssize(ways)) DrawArrow(ways[unit.direction], red);
}

std::shared_ptr<Mesh> MapGrid::Solid(const char* name) {
  const auto model = TheArt().FindModel(fmt::format("board/{}", name));
  return model ? art::MeshOf(model, {}) : nullptr;
}

void MapGrid::DrawShape(std::shared_ptr<Mesh> shape, const Color& color, const Vec3& place, float size) {
  Node& made = MakeNode("shape", markers);
  made.SetLocalPosition(place);
  made.SetLocalScale(Vec3::one * size);
  auto& renderer = made.Add<MeshRenderer>();
  renderer.SetMesh(std::move(shape));
  renderer.overrides.SetColor("_Color", color);
}

void MapGrid::DrawArrow(const Vec3& way, const Color& color) {
  constexpr float headLength = 0.2f, headAngle = 20;
  DrawLine({}, way, color);
  // The strokes of the head start at the tip and run back, 20 degrees to each side of the shaft:
  // turns of 200 and 160 from the way forward.
  for (const float turn : {180 + headAngle, 180 - headAngle}) {
    const Vec3 side = LookRotation(way, Vec3::up) * (Quat::Euler(0, turn, 0) * Vec3::forward);
    DrawLine(way, way + side * headLength, color);
  }
}

void MapGrid::DrawLine(const Vec3& from, const Vec3& to, const Color& color) {
  auto& line = MakeNode("line", markers).Add<LineRenderer>();
  // The points are relative to the line's node, so the arrow moves and scales with its tile.
  line.SetInWorld(false);
  line.SetPoints({from, to});
  line.SetStartWidth(0.04f);
  line.SetEndWidth(0.04f);
  line.SetStartColor(color);
  line.SetEndColor(color);
}
}
