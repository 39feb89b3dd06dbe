/*
 * Works out the world places of a grid's cells and keeps them until `CalcPos` runs again, so a
 * moved node or changed setting needs that call.
 */
#include "render/scene_art/props/ArtGridComponent.h"

static Class<ArtGridComponent> gridComponentEntry{"ArtGridComponent"};

void ArtGridComponent::OnStart() {
  // A copy, because detaching a child changes the list of children.
  for (Node* child : std::vector(node.Children())) {
    child->SetParent(nullptr);
    Destroy(child);
  }
  CalcPos();
}

const ArtGridComponent::Places& ArtGridComponent::GridPos() {
  if (gridPos.empty()) CalcPos();
  return gridPos;
}

void ArtGridComponent::CalcPos() {
  // From one cell's origin to the next: width 1 and `ColumnSpace` 0.5 put column 2 at x = 3.
  const Vec2 step = *Size + Vec2{ColumnSpace, RowSpace};
  gridPos.clear();
  for (int i = 0; i < row; ++i) {
    auto& cells = gridPos.emplace_back();
    for (int j = 0; j < column; ++j) cells.push_back(node.ToWorld({step.x * j, 0, step.y * i}));
  }
}
