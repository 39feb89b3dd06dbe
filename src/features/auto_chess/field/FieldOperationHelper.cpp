/*
 * Turns the press, drag and release of a pointer into messages for the board and shows a preview
 * of the piece while it is dragged. OnPointerDown notes the first cell and its piece, OnDrag moves
 * preview and highlight, and OnPointerUp reports the first and last cell. No cell or piece is
 * changed here; FieldRoot decides what the reported cells mean. The noted state is only good for
 * one press, so each press begins by resetting it.
 */
#include "features/auto_chess/field/FieldOperationHelper.h"

#include "base/Clock.h"
#include "engine/input/Input.h"
#include "engine/space/Cast.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/GridUnit.h"
#include "features/auto_chess/field/OpretionMsg.h"
#include "features/auto_chess/views/AutoChessCamera.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"

namespace {
Camera* FieldCamera() {
  auto* camera = AutoChessCamera::Ins();
  return camera ? camera->acCamera.Get() : nullptr;
}

// What lies under the finger, the nearest first.
std::vector<RayHit> Under(const Camera* camera) {
  constexpr float reach = 500;
  if (!camera || !camera->node.ActiveInTree()) return {};
  return CastAll(camera->ScreenToRay(The<Input>().Pointer()), reach);
}

GridUnit* Standable(GridUnit* cell) { return cell && cell->CanStand() ? cell : nullptr; }
}

static GridUnit* CellUnder(const Camera* camera) {
  // Hits that carry no connected cell are passed over, so an object in front of a cell does not
  // block it.
  for (const RayHit& hit : Under(camera)) {
    const auto* cell = hit.node->Get<GridUnitRenderer>();
    if (cell && cell->Grid()) return cell->Grid();
  }
  return nullptr;
}

// The open shop lies over the field, but not over all of it.
GridUnit* FieldOperationHelper::ClickGameFieldUnit() {
  const auto* field = FieldRootRenderer::Ins();
  const bool isShopOpen = field && field->SwitchCameraToUI;
  // The camera of the shop is asked first. Where it finds no cell, the field behind is searched as
  // if the shop were closed.
  GridUnit* offered = isShopOpen ? CellUnder(CameraTools::Instance()._uiCamera) : nullptr;
  return offered ? offered : CellUnder(FieldCamera());
}

// On the ground under the finger, but no further out than pieces may be dragged.
Vec3 FieldOperationHelper::GetDraggingModelPosition() {
  Vec3 place;
  for (const RayHit& hit : Under(FieldCamera())) {
    if (hit.node->Name() == "GroundCollider") place = hit.point;
  }
  auto* stage = FieldRootRenderer::Ins()->SceneConfig();
  const Vec2 reach = stage ? *stage->dragAreaGrid->Size / 2 : Vec2();
  // The area is centred on the origin, so half its size bounds each side: a size of 8 by 6 keeps x
  // within -4 to 4 and z within -3 to 3. The height is left as it was hit.
  return {std::clamp(place.x, -reach.x, reach.x), place.y, std::clamp(place.z, -reach.y, reach.y)};
}

void FieldOperationHelper::ResetPreviewControlData() {
  if (previewHeroUnitRenderer) previewHeroUnitRenderer->OnDisconnectPreviewModel();
  previewHeroUnitRenderer = nullptr;
  // CanDrag needs this piece, so after a reset the current press can drag nothing more.
  selectedHeroUnit = nullptr;
  AutoChessManager::Ins().ChangeMeshPos(false, {}, {});
  PushOpretion(HighLightGridMsg{});
}

void FieldOperationHelper::OnPointerDown(const PointerEvent& event) {
  holdTimer = 0;
  // Comes before the new piece is noted, because the reset forgets the selected one. It also
  // removes a preview that still waits on the cell of an earlier drop.
  ResetPreviewControlData();
  isClickDown = true;
  isDragging = false;
  mousePos = event.position;
  startHitUnit = lastHitUnit = ClickGameFieldUnit();
  if (startHitUnit) selectedHeroUnit = startHitUnit->heroUnit;
  PushOpretion(ClickDownUnitMsg{startHitUnit});
}

// Asked on each drag event and not just at the start, so a drag stops moving as soon as the fight
// begins or another player is watched. Pieces of the shop may be dragged, those of the opponent
// may not.
bool FieldOperationHelper::CanDrag() const {
  const auto& watched = EntityManager::Ins().currentPlayer;
  return isClickDown && watched && watched->IsSelfPlayer() &&
         AutoChessManager::Ins().GetCurrentStateType() != AutoChessModeState::FightState && startHitUnit &&
         startHitUnit->gridType != GridType::EnemyGrid && selectedHeroUnit;
}

void FieldOperationHelper::OnDrag(const PointerEvent& event) {
  constexpr float leastWay = 0.1f, longestHold = 2;
  if (!CanDrag()) return;
  if (!isDragging && Length(event.position - mousePos) > leastWay) {
    isDragging = true;
    AutoChessManager::Ins().SetSqureEffect(true);
    EventManager::TriggerEvent(CommonEvent::ON_SET_SHIP_GRID_PANEL, false);
  }
  GridUnit* const cell = ClickGameFieldUnit();
  if (!isDragging) {
    // Until the drag starts, lastHitUnit is still the cell of the press, so only time spent over
    // that cell counts. Once it reaches the limit the press is given up, and OnPointerUp then
    // sends no message: a long hold is not a tap.
    if (cell == lastHitUnit) holdTimer += TheClock().delta;
    if (holdTimer >= longestHold) isClickDown = false;
    return;
  }
  ShowPreview(Standable(cell));
  // The highlight is pushed only when the cell changes, which keeps the queue short. A cell where
  // nothing can stand sends null and so removes the highlight. The comparison needs the old
  // lastHitUnit, which is why that is updated afterwards.
  if (cell != lastHitUnit) PushOpretion(HighLightGridMsg{Standable(cell)});
  lastHitUnit = cell;
}

void FieldOperationHelper::ShowPreview(GridUnit* grid) {
  constexpr float towardsEnemy = 90, towardsPlayer = 180;
  if (!previewHeroUnitRenderer) {
    previewHeroUnitRenderer = FieldRootRenderer::Ins()->GetHeroUnitRenderer();
    previewHeroUnitRenderer->OnConnectPreviewModel(selectedHeroUnit);
  }
  if (grid) {
    previewHeroUnitRenderer->UpdatePosition(nullptr, grid, false);
  } else {
    previewHeroUnitRenderer->UpdatePosition(GetDraggingModelPosition(), GridType::FightGrid);
  }
  previewHeroUnitRenderer->UpdateRotation(grid && grid->gridType == GridType::FightGrid ? towardsEnemy : towardsPlayer);
  // A piece from the shop is bought, not moved, so no way is drawn from its slot.
  const bool isMove = grid && startHitUnit->gridType != GridType::ShopGrid;
  AutoChessManager::Ins().ChangeMeshPos(isMove, startHitUnit->position, isMove ? grid->position : Vec3());
}

// What was dropped on a cell stays there until the server has answered.
void FieldOperationHelper::OnPointerUp(const PointerEvent& event) {
  AutoChessManager::Ins().SetSqureEffect(false);
  if (!std::exchange(isClickDown, false)) return;
  GridUnit* const cell = event.brokenOff ? nullptr : ClickGameFieldUnit();
  // A tap or a drop where nothing can stand ends the preview at once. On any other cell it stays,
  // and FieldRoot takes it back if it sends no request. The message goes out in each case, since a
  // tap is told by its two equal cells.
  if (cell == startHitUnit || !Standable(cell)) ResetPreviewControlData();
  PushOpretion(ClickUpUnitMsg{startHitUnit, cell});
}
