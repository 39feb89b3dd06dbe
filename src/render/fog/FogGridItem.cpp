/*
 * Holds a fog tile's state, turns it into text and back, and shows its value on the tile's
 * material. OnCreate gives the tile a flat square if its renderer has no mesh, and LoadImage
 * writes to the material only when the value differs from the one it last took.
 */
#include "render/fog/FogGridItem.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "base/The.h"
#include "data/player/PlayerData.h"
#include "engine/looks/Material.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/templates/Class.h"

static Class<FogGridItem> fogGridItemEntry{"FogGridItem"};

std::string FogGridItemData::GenID(int x, int y, bool isOpened, float currentValue) {
  return fmt::format("{},{},{},{},{}", x, y, isOpened ? "True" : "False", currentValue, Me().playerId);
}

// Reads x, y, opened and value in GenID's order and ignores what follows: 3,4,True,5,77 gives X 3,
// Y 4, open, value 5. A number that cannot be read becomes 0.
std::optional<FogGridItemData> FogGridItemData::ParseId2Data(std::string_view id) {
  const auto fields = text::Split(id, ",");
  if (fields.size() < 4) return Log::Error("数据异常 ！ {}", id), std::nullopt;
  return FogGridItemData{text::ParseOr(fields[0], 0), text::ParseOr(fields[1], 0), text::ParseOr(fields[3], 0),
                         text::Lower(fields[2]) == "true"};
}

std::string FogGridItemData::ToString() const {
  return fmt::format("FogGridItem X:{} Y:{}  isOpen:{}", X, Y, isOpened ? "True" : "False");
}

std::string FogGridItem::ToString() const { return fmt::format("格子 X ：{} Y: {} Index {}", data.X, data.Y, ToIndex); }

namespace {
struct FogSquare {
  std::shared_ptr<Mesh> mesh = std::make_shared<Mesh>();
  FogSquare() {
    mesh->SetNormals(std::vector(4, Vec3::up));
    mesh->SetTexturePoints({{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    // One unit wide and centred, so the node's scale is the tile's side.
    mesh->SetCorners({{-0.5f, 0, -0.5f}, {-0.5f, 0, 0.5f}, {0.5f, 0, 0.5f}, {0.5f, 0, -0.5f}});
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
  }
};
}

void FogGridItem::OnCreate() {
  auto* renderer = node.GetBelow<MeshRenderer>(true);
  if (renderer && !renderer->Mesh()) renderer->SetMesh(The<FogSquare>().mesh);
}

void FogGridItem::LoadImage() {
  // ToIndex starts at 0, so a first value of 0 leaves the material as it is.
  if (std::exchange(ToIndex, data.CurrentValue) == data.CurrentValue) return;
  auto* renderer = node.GetBelow<MeshRenderer>(true);
  const auto material = renderer ? renderer->Material() : nullptr;
  if (!material) return;
  material->SetNumber("_SpriteNum", float(ToIndex));
  material->SetNumber("_SpriteNum2", float(ToIndex));
  material->SetNumber("_LerpValue", 0);
}
