/*
 * Lets the player arrange the current fleet on the shared formation page, with the data manager as
 * its source and store. The page asks the server on opening and draws on the formation event that
 * follows. A move is written into the fleet and sent as a save, whose reply raises the same event
 * and redraws the page.
 */
#include "features/idle_sailing/fleets/FormationKRAHangUpOperatePage.h"

#include "features/idle_sailing/Events.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "framework/events/EventManager.h"

static const PageClass<FormationKRAHangUpOperatePage> formationKraHangUpOperatePageEntry{"FormationGNHangUpOperatePage",
                                                                                         PopUp};

static KRAHangUpDataManager& FleetsToLineUp() { return KRAHangUpDataManager::Instance(); }

void FormationKRAHangUpOperatePage::Sample() { KRAHangUpDataManager::Sample(); }

void FormationKRAHangUpOperatePage::DoOpen() {
  FormationOperatePageBase::DoOpen();
  FleetsToLineUp().Register();
  // Moves are saved one by one here, so the success tip would pop up after each of them.
  FleetsToLineUp().enableSaveSuccessInfo = false;
  On(CommonEvent::ON_SA_HANGUP_FORMATION_UPDATE, &FormationKRAHangUpOperatePage::UpdatePage);
  // Sent last, when the handlers and the listener are in place to take the reply.
  FleetsToLineUp().SendCSKraPlaceGetFormation();
}

// After a fight the page below has opened anew, and lets each save be told again.
void FormationKRAHangUpOperatePage::DoRefresh() { FleetsToLineUp().enableSaveSuccessInfo = false; }

void FormationKRAHangUpOperatePage::DoClose(bool immediately) {
  FleetsToLineUp().UnRegister();
  // The flag lives in the shared manager, so it must be given back for the page below.
  FleetsToLineUp().enableSaveSuccessInfo = true;
  FormationOperatePageBase::DoClose(immediately);
}

FormationKRAHangUpOperatePage::Formation FormationKRAHangUpOperatePage::FormationToShow() {
  return FleetsToLineUp().CurFleet().formationData;
}

void FormationKRAHangUpOperatePage::UpdatePage() {
  const auto formation = FormationToShow();
  formation->SetSelect(true);
  formation->Unlock();
  UpdateLastArrayId(formation->curArrayId);
  FormationUpdate(formation);
  UpdateBottomInfo();
}

void FormationKRAHangUpOperatePage::ShowPlaces() {
  adjustPanel->ShowAddPopupBtn(curFormation->GetBattleHeroCount() < 5);
  FormationOperatePageBase::ShowPlaces();
}

void FormationKRAHangUpOperatePage::FormationCommit() {
  // `SaveFleet` sends what the fleet holds, so the shown formation has to be put there first.
  // After another layout was picked, it is a copy that the fleet does not know yet.
  FleetsToLineUp().CurFleet().formationData = curFormation;
  FleetsToLineUp().SaveFleet();
}

void FormationKRAHangUpOperatePage::OnFormationAdjustUpdate(const Formation& data) {
  FormationUpdate(data);
  FormationCommit();
  UpdateBottomInfo();
}

// Another layout is looked at on a copy, so that in the fleet everybody stays where they were.
void FormationKRAHangUpOperatePage::OnArrayCellClick(int arrayId) {
  auto shown = FormationToShow();
  // The fleet's own layout needs no copy, since choosing it again changes nothing to another
  // layout.
  if (arrayId != shown->curArrayId) shown = shown->Clone();
  shown->OnArrayIdChange(arrayId);
  FormationUpdate(std::move(shown));
  UpdateBottomInfo();
}

void FormationKRAHangUpOperatePage::ChooseHero(const BattleSlot& slot) {
  OpenPicker({.curType = SwitchType::KRAHangUp, .heroData = slot});
}
