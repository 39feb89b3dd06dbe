/*
 * Shows the tabs of the fleets that can fight and paints the current one as chosen. Init works out
 * which tabs are in use; Show and the wave change event both go through Select, which relies on
 * that list. In fights of other types Init does nothing and Show hides the area.
 */
#include "battle/panels/teams/FleetTabArea.h"

#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "framework/events/EventManager.h"

bool FleetTabArea::HasFleets() { return BattleViewCtrl::GetFightType() == FightType::KRAHangUp; }

void FleetTabArea::OnEnable() { On(CommonEvent::ON_SA_HANGUP_WAVECHANGE, &FleetTabArea::Select); }

void FleetTabArea::Init(FightCampEnum fightCamp, const BattleViewCtrl& viewCtrl) {
  if (!HasFleets()) return;
  camp = fightCamp;
  fleetIndices.clear();
  for (int place = 0; place < items.Count(); ++place) {
    const bool fights = camp == FightCampEnum::Right ? place < viewCtrl.MaxRightWaveNum()
                                                     : KRAHangUpDataManager::Instance().CanFleetFight(place);
    if (fights) fleetIndices.push_back(place);
    items[place].node.SetActive(fights);
  }
}

void FleetTabArea::Show() {
  node.SetActive(HasFleets());
  if (HasFleets() && CurrentBattle()) Select(CurrentBattle()->GetWaveNum(camp), camp);
}

void FleetTabArea::Select(int index, FightCampEnum fightCamp) {
  // The index counts fighting fleets, not tabs: with places 0 and 2 in the list, index 1 paints
  // tab 2.
  if (fightCamp != camp || index < 0 || index >= std::ssize(fleetIndices)) return;
  for (const int place : fleetIndices) {
    items[place].SetPaint(place == fleetIndices[index] ? theme::Paint::ChosenTab : theme::Paint::Tab);
  }
}
