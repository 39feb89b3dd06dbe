/*
 * Shows the battles of one fleet and decides where the player goes from there. ShowFleet() reads
 * the fleet number from the page parameter, sets the texts by the ship's state and asks for the
 * records, which ShowRecords() lists when they arrive. GoOn() judges by the state at the moment of
 * the click, which may have changed since the page was opened.
 */
#include "features/union_fight/pages/records/UFCombatLogPage.h"

#include "data/player/PlayerData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "ui/MessageBoxManager.h"

static PageClass<UFCombatLogPage> ufCombatLogPageEntry{"UFCombatLogPage", PopUp};

// Why there is nothing to go on with: its outline says it all.
class UFNoSecondFormationPage : public QXPage {};
static PageClass<UFNoSecondFormationPage> ufNoSecondFormationPageEntry{"UFNoSecondFormationPage", PopUp};

using enum msg::USFUnitStateType;

// Without an own ship the state counts as normal, and the number of fleets below as 0.
static msg::USFUnitStateType OwnState() {
  const auto& ship = UnionFightBattleCtrl::Instance().SelfPlayer;
  return ship ? ship->State() : USF_UNIT_STATE_NORMAL;
}
static int FleetCount() {
  const auto& ship = UnionFightBattleCtrl::Instance().SelfPlayer;
  return ship ? static_cast<int>(ship->formations.size()) : 0;
}

int UFCombatLogPage::Sample() { return 1; }

void UFCombatLogPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFCombatLogPage::ShowRecords);
  On(CommonEvent::UF_PlayerStateChange, [this](UnionFightPlayer*) {
    // The hint about reorganizing goes as soon as that state ends, even while the page stays open.
    if (OwnState() != USF_UNIT_STATE_REORGANIZE) lifeCount1.SetActive(false);
  });
  ShowFleet();
}

void UFCombatLogPage::ShowFleet() {
  fleet = Param<int>();
  if (fleet != 1 && fleet != 2) return;
  // Fleet 1 of 1 and fleet 2 of 2 are the last; fleet 1 of 2 is not.
  const bool isLast = FleetCount() == fleet, isRefitted = OwnState() == USF_UNIT_STATE_REORGANIZE;
  title = T(fleet == 1 ? "UfCombatPageTitleFir" : "UfCombatPageTitleSec");
  btnName = T(fleet == 1 && !isLast ? "UfCombatPageBtnFir" : "UfCombatPageBtnSec");
  lifeCount0.SetActive(isLast && !isRefitted);
  lifeCount1.SetActive(isLast && isRefitted);
  // The request counts from 0: fleet 1 asks for type 0, fleet 2 for type 1.
  Ask(msg::CSUFRequestForCombatLogInfo{.type = fleet - 1});
}

void UFCombatLogPage::ShowRecords(const msg::SCUFRequestForCombatLogInfo& reply) {
  const auto isWhole = [](const msg::USFFightRecord& record) { return record.left && record.right; };
  // The rows read both sides, so a record lacking one is left out before the list is judged empty.
  const auto records = All(reply.records, isWhole);
  emptyText.SetActive(records.empty());
  content.Show(records, [](UFCombatLogPageCell& row, const auto& record) {
    const bool isLeft = record->left->playerId == Me().playerId;
    row.SetData(isLeft ? *record->left : *record->right, isLeft ? *record->right : *record->left, record->time);
  });
}

void UFCombatLogPage::GoOn() {
  const auto state = OwnState();
  if (fleet == 1) {
    // Returns without closing, so this log stays open.
    if (FleetCount() == 1 && state == USF_UNIT_STATE_REORGANIZE) return OpenPage("UFNoSecondFormationPage");
    if (state != USF_UNIT_STATE_GHOST) UnionFightBattleCtrl::Instance().AdjustCameraToFortress(false);
    return Close();
  }
  if (state != USF_UNIT_STATE_GHOST) return Close();
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = T("uf_reorganize_noTimes"), .callback = IfConfirmed([self = Handle(*this)] {
                                                                   if (self) self->Close();
                                                                 })});
}
