/*
 * Ties a cell of the field to a node with a box collider for touch. On connecting, the node takes
 * its place from the cell; when a shop cell is moved to another root, the cell takes its position
 * from the node instead.
 */
#include "features/auto_chess/views/GridUnitRenderer.h"

#include "engine/space/Collider.h"
#include "features/auto_chess/AutoChessConfig.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"

// The plain cast holds because OnConnect stores nothing but a GridUnit.
GridUnit* GridUnitRenderer::Grid() const { return static_cast<GridUnit*>(ownerUnit.Get()); }

void GridUnitRenderer::OnConnect(BaseUnit* data) {
  const auto* grid = dynamic_cast<GridUnit*>(data);
  ownerUnit = grid ? data : nullptr;
  if (!grid) return;
  node.SetName(grid->ToString());
  UpdatePostion();
  node.SetActive(true);
  auto& collider = node.GetOrAdd<BoxCollider>();
  collider.SetSize(grid->size);
  collider.SetCenter(grid->boxOffset);
}

void GridUnitRenderer::OnDisconnect() {
  const auto* field = FieldRootRenderer::Ins();
  // The field or its root may already be gone; the node then keeps its parent.
  if (field && field->GridUnitRoot()) node.SetParent(field->GridUnitRoot());  // from the slot of a page
  BaseRenderer::OnDisconnect();
  SetGridRenderType(GridRenderType::Normal);
}

void GridUnitRenderer::UpdatePostion() {
  if (const auto* grid = Grid()) node.SetPosition(grid->position);
}

void GridUnitRenderer::SetGridRenderType(GridRenderType type) {
  gridRenderType = type;
  RefreshRenderer();
}

void GridUnitRenderer::RefreshRoot(Node& newRoot, bool upDown) {
  constexpr Vec3 outOfSight{1000, 1000, 1000};
  constexpr float pixelsToAMetre = 360;
  node.SetParent(&newRoot);
  if (upDown) {
    node.SetLocalPosition({});
    // One unit of the cell becomes 360 units of the page, so the collider fits the slot.
    node.SetLocalScale(Vec3::one * pixelsToAMetre);
  } else {
    node.SetPosition(outOfSight);
  }
  // Pieces are placed by the cell's position, so it has to follow the node.
  if (auto* grid = Grid()) grid->position = node.Position();
}
