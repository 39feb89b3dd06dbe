/*
 * Runs what both kinds of formation panels share: the cells' life, dragging, and the swap of two
 * heroes. A cell reports a drag, BeginDrag accepts or ignores it, Drag draws the line and marks
 * the target, and EndDrag swaps and refreshes. In a swap the models move between the cells first
 * and the subclass then changes the data, so the refresh finds each model already at its new
 * place.
 */
#include "features/formations/adjust/FormationPlaces.h"

#include "engine/input/PointerEvent.h"
#include "engine/layout/Canvas.h"
#include "ui/pages/Page.h"

// While one view of a page is hidden its models are loaded all the same, so the page runs the loads.
void FormationPlaces::Initialize() {
  auto* page = node.GetAbove<Page>();
  // Comes before the cells, which are handed this loader.
  loads.Initialize(page ? static_cast<Component&>(*page) : *this);
  isJumping = false;
  for (int i = 0; i < cells.Count(); ++i) cells[i].Initialize(*this, loads, PositionOf(i));
  lineItem.SetActive(false);
}

void FormationPlaces::UnInitialize() {
  // The jumps work on the cells' models, so they end before those are unloaded.
  jumpA.reset();
  jumpB.reset();
  for (FormationAdjustCell* cell : cells) cell->UnInitialize();
  loads.Uninitialize();
  onFormationItemClick = {};
  onFormationUpdate = {};
  curFormation = nullptr;
  dragged = target = nullptr;
}

FormationAdjustCell* FormationPlaces::GetCellByPos(int pos) const {
  for (FormationAdjustCell* cell : cells) {
    if (cell->Pos() == pos) return cell;
  }
  return nullptr;
}

void FormationPlaces::OnFrame() {
  loads.Tick();
  if (jumpA) jumpA->Update();
  if (jumpB) jumpB->Update();
}

// Dragging.

void FormationPlaces::BeginDrag(FormationAdjustCell& cell) {
  if (isJumping || !IsCanMove() || !cell.IsDragable() || !cell.FindHeroModel()) return;
  dragged = cell;
  cell.SetSpriteType(FormationAdjustCell::Source);
  for (FormationAdjustCell* each : cells) each->HideAddButton();
}

void FormationPlaces::Drag(FormationAdjustCell& cell, const PointerEvent& event) {
  // Drops the events of a drag that BeginDrag has refused.
  if (dragged != &cell) return;
  DrawLine(event);
  MarkTarget(CellUnder(event));
}

void FormationPlaces::EndDrag(FormationAdjustCell& cell, const PointerEvent& event) {
  if (dragged != &cell) return;
  FormationAdjustCell* under = event.brokenOff ? nullptr : CellUnder(event);
  // Cleared before the swap, so that a page called from Exchange no longer sees a drag.
  dragged = target = nullptr;
  lineItem.SetActive(false);
  if (under) Exchange(cell, *under);
  RefreshFormationData();  // which takes all marks away
}

// None where the hero could not go.
FormationAdjustCell* FormationPlaces::CellUnder(const PointerEvent& event) const {
  for (FormationAdjustCell* cell : cells) {
    const bool isFree = cell != dragged.Get() && cell->IsDragable() && cell->IsActiveCell();
    if (isFree && Contains(*cell->node.rect, event.position, event.pressCamera)) return cell;
  }
  return nullptr;
}

void FormationPlaces::MarkTarget(FormationAdjustCell* cell) {
  if (target == cell) return;
  if (target) target->SetSpriteType(FormationAdjustCell::Plain);
  target = cell;
  if (cell) cell->SetSpriteType(FormationAdjustCell::Target);
}

void FormationPlaces::DrawLine(const PointerEvent& event) {
  constexpr float width = 8;
  const auto from = ScreenToLocal(*node.rect, event.pressPosition, event.pressCamera);
  const auto to = ScreenToLocal(*node.rect, event.position, event.pressCamera);
  if (!from || !to) return;
  const Vec2 way = *to - *from;
  lineItem.SetActive(true);
  Node& line = lineItem->node;
  // Pivoted at its left end, the line starts at the pressed point and turns about it: a way of
  // (30, 40) gives length 50 and about 53 degrees.
  line.rect->SetPivot({0, 0.5f});
  line.rect->SetSize({std::hypot(way.x, way.y), width});
  line.SetPosition(node.ToWorld({from->x, from->y, 0}));
  line.SetLocalEuler({0, 0, ToDegrees(std::atan2(way.y, way.x))});
}

// Two models jump past each other.

static float Jump(std::optional<JumpFunc>& jump, int modelId, Node* model, Node& ground, bool isForward) {
  jump.reset();
  if (!model) return 0;
  // Keeps the model where it is seen while its parent changes; the jump then covers the offset to
  // the new ground's origin.
  model->SetParent(&ground, Keep::World);
  jump.emplace(modelId, *model);
  if (isForward) {
    jump->JumpForward(model->LocalPosition(), {});
  } else {
    jump->JumpBackward(model->LocalPosition(), {});
  }
  return jump->GetDuration();
}

void FormationPlaces::Exchange(FormationAdjustCell& from, FormationAdjustCell& to) {
  // An id of 0 tells the other cell that it receives no model.
  const int id = from.ModelId(), otherId = to.FindHeroModel() ? to.ModelId() : 0;
  Node *model = from.FindHeroModel(), *other = to.FindHeroModel();
  if (!model) return;
  // From position 7 to 3 the dragged hero jumps forward and the other one backward.
  const bool isForward = from.Pos() > to.Pos();
  // The longer jump counts; a missing model adds 0 seconds.
  const float seconds =
      std::max(Jump(jumpA, id, model, to.Ground(), isForward), Jump(jumpB, otherId, other, from.Ground(), !isForward));
  from.UpdateModelId(otherId, other);
  to.UpdateModelId(id, model);
  ExchangeInFormation(from.Pos(), to.Pos());
  isJumping = true;  // which holds back the next press only
  Run(EndJump(seconds));
  onFormationUpdate(curFormation);
}

Routine FormationPlaces::EndJump(float seconds) {
  co_await Seconds(seconds);
  isJumping = false;
}
