/*
 * Turns taps and drags on the board into actions on cells, heroes or the camera. OnBeginDrag
 * decides what a drag moves and stores it in dragTarget; OnDrag follows that choice, and OnEndDrag
 * settles it and resets the state. Taps and drags both find their cell through
 * SelectGridByPointer. A hero can be dragged only if the copy is in its ready state when the drag
 * begins.
 */
#include "features/war_chess/camera/WCClickEventPanel.h"

#include "engine/input/Input.h"
#include "engine/space/Cast.h"
#include "engine/templates/Class.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/pages/board/WarChessMainPage.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitGrid.h"
#include "features/war_chess/units/WCUnitHero.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "render/cameras/CameraTools.h"

static Class<WCClickEventPanel> wcClickEventPanelEntry{"WCClickEventPanel"};

static bool IsPinch() { return The<Input>().Touches().size() > 1; }

WarChessMainPage* WCClickEventPanel::mainPage() const { return node.GetAbove<WarChessMainPage>(); }

WCBehaviourGrid* WCClickEventPanel::SelectGridByPointer(Vec2 pointer) {
  constexpr float reach = 500;
  const auto& operations = WarChess().operateManager;
  const auto* acting = operations ? operations->GetOperateHero() : nullptr;
  // Hits are tried in the order of CastAll; one that gives neither a cell nor a piece standing on
  // a cell is passed over.
  for (const RayHit& hit : CastAll(CameraTools::Instance()._warChessCamera->ScreenToRay(pointer), reach)) {
    const auto* cell = hit.node ? hit.node->Get<WCEntityGrid>() : nullptr;
    if (cell && cell->GetUnitGrid()) return cell->GetUnitGrid();
    // Whoever is tapped on the chest stands before the cell behind; whose turn it is only hides where they could go.
    const auto* piece = hit.node ? hit.node->GetAbove<WCBehaviourHero>() : nullptr;
    const WCUnitHero* hero = piece ? piece->heroLogic.Get() : nullptr;
    if (hero && hero->grid && hero != acting) return hero->grid->gridBehaviour;
  }
  return nullptr;
}

void WCClickEventPanel::OnClick(PointerEvent& event) {
  // While a drag is on, a click does not count as a tap on a cell.
  if (IsPinch() || dragTarget != WCScreenDragTarget::None) return;
  WCBehaviourGrid* cell = SelectGridByPointer(event.position);
  if (auto* page = mainPage()) page->HideHeroInfoPanel();
  if (cell) cell->OnGridClick();
}

void WCClickEventPanel::OnBeginDrag(PointerEvent& event) {
  if (IsPinch()) return;
  auto* page = mainPage();
  if (page) page->HideHeroInfoPanel();
  // The press position counts, as the pointer may have moved on by the time the drag is
  // recognised.
  const WCBehaviourGrid* cell = SelectGridByPointer(event.pressPosition);
  lastPointer = event.pressPosition;
  // The camera is the fallback; it gives way to the hero only if none of the conditions below
  // applies.
  dragTarget = WCScreenDragTarget::SceneCamera;
  if (!page || !cell || !cell->gridLogic || !WarChess().IsReadyState() || !cell->gridLogic->IsHaveHeroInHeroList()) {
    return;
  }
  dragTarget = WCScreenDragTarget::SceneActor;
  dragHeroId = cell->gridLogic->GetHero()->heroId;
  dragGridId = cell->gridLogic->gridId;
  // This is one half of the substitution; DropHero adds the target cell.
  WarChess().substituteData.targetHeroId = dragHeroId;
  page->OnBeginDragSceneActor(dragHeroId);
}

void WCClickEventPanel::OnDrag(PointerEvent& event) {
  if (IsPinch()) return;
  if (dragTarget == WCScreenDragTarget::SceneCamera) {
    // Moves by the distance since the last event and stores the new position in the same step.
    WarChessCameraInput::Instance().Translate(event.position - std::exchange(lastPointer, event.position));
  } else if (dragTarget == WCScreenDragTarget::SceneActor) {
    mainPage()->OnDragSceneActor(event);
  }
}

// Also when a second finger has joined meanwhile.
void WCClickEventPanel::OnEndDrag(PointerEvent& event) {
  // DropHero reads dragHeroId and dragGridId, so they are cleared only afterwards.
  if (dragTarget == WCScreenDragTarget::SceneActor) DropHero(event);
  dragTarget = WCScreenDragTarget::None;
  dragHeroId = dragGridId = -1;
}

void WCClickEventPanel::DropHero(PointerEvent& event) const {
  auto& copy = WarChess();
  // The page is told in every case, even when the drag was broken off, before the outcome is
  // chosen.
  const bool isOnStrip = mainPage()->OnEndDragSceneActor(event);
  if (event.brokenOff) return copy.ResetSubstituteData();
  if (isOnStrip) return copy.HeroLeaveTeam(dragHeroId, dragGridId);
  const WCBehaviourGrid* cell = SelectGridByPointer(event.position);
  if (!cell || !cell->gridLogic) return copy.ResetSubstituteData();
  copy.substituteData.targetGridId_A = cell->gridLogic->gridId;
  copy.SubstituteHeros();
}
