/*
 * Lets the player pick a target hole with arrows and a number of attempts with a slider, then
 * hands both on through an event. The page itself punches nothing.
 */
#include "features/equipment/refine/holes/QuickExpandHolePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"
#include "tables/TableConfig.h"

static PageClass<QuickExpandHolePage> quickExpandHolePageEntry{"QuickExpandHolePage", SleepingPopUp};

QuickExpandHoleParam QuickExpandHolePage::Sample() {
  return {Find(Role().GetAllEquips(true), &EquipData::IsCanContinueExpandHole)};
}

void QuickExpandHolePage::OnCreate() {
  slider->SetWhole(true);
  slider->SetMin(1);
}

void QuickExpandHolePage::DoOpen() {
  QXPage::DoOpen();
  piece = Param<Parameter>().equipData;
  if (!piece) return Close();
  // At least 2, so that the slider keeps some range above its minimum of 1.
  slider->SetMax(static_cast<float>(std::max(TableConfig::MaxLoopExpandNum, 2)));
  slider->SetValue(1);
  OnSlider(1);
  SetArrow(static_cast<int>(piece->holes.size()));
}

void QuickExpandHolePage::DoReturn() {
  if (!Find(Role().GetAllEquips(false), &EquipData::equipUid, piece->equipUid)) Close();
}

void QuickExpandHolePage::SetArrow(int hole) {
  // Holes count from 0, so the size is the first hole still missing: with 3 holes on a strip of 5,
  // indexes 3 and 4 can be picked, labelled 4 and 5.
  const int next = static_cast<int>(piece->holes.size()), last = holes->Count() - 1;
  if (hole < next || hole > last) return;
  curHole = hole;
  selectHoleText = T("gemPosNum", hole + 1);
  holes->Show(*piece, hole);
  leftBtn->SetInteractable(hole > next);
  rightBtn->SetInteractable(hole < last);
}

void QuickExpandHolePage::Start() {
  const int attempts = ToInt(slider->Value()), target = curHole + 1;
  Close();
  // An index plus one is a number of holes: index 4 asks for 5.
  EventManager::TriggerEvent(CommonEvent::SMITHY_OPTIMIZTION_START_LOOP_EXPAND, attempts, target);
}
