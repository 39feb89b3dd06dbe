/*
 * Shows the state of the player's ship on the HUD as either one picture or a text. Show() picks
 * the sign by state, and for a sunk or reorganizing ship it also marks the fleet icons. The
 * reorganize countdown runs beside it as a routine held in counting, which Show() and
 * EndReorganize() stop. States without a case leave the last sign standing.
 */
#include "features/union_fight/pages/hud/UFShipState.h"

#include "features/union_fight/pages/hud/MinutesLeft.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableTextBlo.h"

static Class<UFShipState> ufShipStateEntry{"UFShipState"};

using enum msg::USFUnitStateType;

// Compares by address: the label's own node hides all pictures, a picture hides the label.
void UFShipState::ShowOnly(Node* shown) {
  for (Node* mark : stateArray) mark->SetActive(mark == shown);
  stateLab.SetActive(&stateLab->node == shown);
}

void UFShipState::ShowText(const std::string& text) {
  stateLab = text;
  ShowOnly(&stateLab->node);
}

void UFShipState::Show(const UnionFightPlayer& own, UFFleetIcons& fleets) {
  const size_t count = own.formations.size();
  const auto& info = own.Fsm.GetStateInfo();
  switch (own.State()) {
    case USF_UNIT_STATE_GARRISON:
      if (info && info->garrisonInfo) ShowGarrison(own, info->garrisonInfo->fortressUid);
      break;
    case USF_UNIT_STATE_MOVING: ShowMark(Moves); break;
    case USF_UNIT_STATE_BATTLING: ShowMark(Fights); break;
    case USF_UNIT_STATE_DEATH:
      ShowMark(Sunk);
      // The second argument is true here with one formation and false with two; the next two
      // states do the reverse.
      fleets.MarkDead(true, count == 1);
      break;
    case USF_UNIT_STATE_GHOST:
      ShowText(T("uf_state2"));
      fleets.MarkDead(true, count == 2);
      break;
    case USF_UNIT_STATE_REORGANIZE:
      ShowText(T("uf_state1"));
      fleets.MarkDead(true, count == 2);
      if (!info || !info->reorganizeInfo) break;
      // An earlier countdown has to end first, or two would write the same label.
      counting.Stop();
      counting = Run(SetReorganizeTime(info->reorganizeInfo->endTime, fleets));
      break;
    default: break;
  }
}

void UFShipState::ShowGarrison(const UnionFightPlayer& own, int fortressUid) {
  const auto& fight = UnionFightBattleCtrl::Instance();
  const auto* fortress = fight.unitManager ? fight.unitManager->GetItem<UnionFightFortress>(fortressUid) : nullptr;
  if (!fortress) return;
  ShowText(T(fortress->IsBase() ? "baseFortress" : "uf_state4"));
  const auto& view = fortress->fortressBhr;
  const bool hasArrived = !fortress->IsBase() && fight.IsFighting() && own.FinalTargetFortressUid == fortressUid;
  if (!hasArrived || !view || view->justNowOccupy) return;
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UnionSeaFight_Fortress_YiDaoDa, view->_uiRoot);
}

Routine UFShipState::SetReorganizeTime(int64_t endTime, Handle<UFFleetIcons> fleets) {
  reorganizeTimeObj.SetActive(true);
  for (;;) {
    // Asking the server clock on each pass keeps long waits from adding up to an error.
    const int64_t left = endTime - ServerTimerTool::CurrentUTCJavaTime();
    if (left < 0) break;
    reorganizeTimeLab = T("reorganizing") + MinutesLeft(left);
    co_await Seconds(1);
  }
  reorganizeTimeObj.SetActive(false);
  if (fleets) fleets->MarkDead(false, false);
}

void UFShipState::EndReorganize(UFFleetIcons& fleets) {
  // A stopped countdown does not get to its closing lines, so they are repeated here.
  counting.Stop();
  reorganizeTimeObj.SetActive(false);
  fleets.MarkDead(false, false);
}
