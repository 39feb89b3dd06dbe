/*
 * Edits the formation object that the ladder manager holds, so a commit sends what the manager has
 * and not a separate page copy. Looking at another layout changes that shared object too. A clone
 * taken on the layout in use is therefore put back before the page is disabled, closed or moved to
 * yet another layout. The server's reply replaces the manager's data and sets anew which layout
 * counts as in use.
 */
#include "features/formations/modes/FormationNewLadderPage.h"

#include "data/formations/FormationWire.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "features/pvp/LadderManager.h"

static PageClass<FormationNewLadderPage> formationNewLadderPageEntry{"FormationNewLadderPage"};

static LadderManager& Ladders() { return LadderManager::Instance(); }

void FormationNewLadderPage::DoOpen() {
  const LadderType type = Ladders().AreaType;
  formationType = type == LadderType::PRACTICE   ? T("PracticeFormation")
                  : type == LadderType::PINNACLE ? T("PinnacleFormation")
                                                 : "";
  FormationOperatePageBase::DoOpen();
  // Without this DoRefresh would compare with 0, or with the layout left from an earlier opening,
  // and switch to it.
  if (curFormation) lookedAt = curFormation->curArrayId;
  On(&FormationNewLadderPage::OnSCSetCommonFormation);
  On(CommonEvent::ON_NEW_LADDER_FORMATION_CHANGE,
     [](const Formation& changed) { Ladders().SendSetCommonFormation(*changed); });
}

void FormationNewLadderPage::OnDisable() {
  if (!curFormation) return;
  // This is read before the return below, which can change the current layout. With 2 in use and 5
  // on show, 5 is remembered and 2 restored; DoRefresh then goes back to 5.
  lookedAt = curFormation->curArrayId;
  ReturnToLayoutInUse();
}

void FormationNewLadderPage::DoRefresh() {
  if (curFormation && lookedAt != curFormation->curArrayId) OnArrayCellClick(lookedAt);
}

void FormationNewLadderPage::DoClose(bool immediately) {
  if (curFormation) ReturnToLayoutInUse();  // where nobody has seen the page, too
  FormationOperatePageBase::DoClose(immediately);
}

// The other ladders have none, so nobody has a place there.
FormationNewLadderPage::Formation FormationNewLadderPage::FormationToShow() {
  const auto formation = Ladders().CurFormationData();
  return formation ? formation : std::make_shared<FormationData>();
}

void FormationNewLadderPage::FormationCommit() {
  if (const auto formation = Ladders().CurFormationData()) Ladders().SendSetCommonFormation(*formation);
}

void FormationNewLadderPage::OnFormationAdjustUpdate(const Formation& data) {
  FormationUpdate(data);
  FormationCommit();
  UpdateBottomInfo();
}

void FormationNewLadderPage::OnSubHeroChange(const Formation& data) {
  if (!data) return;
  // The change is copied into the existing object, because FormationCommit sends the manager's
  // formation and not the data passed in here.
  curFormation->UpdateCurFormation(*data);
  OnFormationAdjustUpdate(curFormation);
}

void FormationNewLadderPage::OnArrayCellClick(int arrayId) {
  // The clone is taken only while the layout in use is shown. With 2 in use, a click on 5 stores
  // the places of 2; a following click on 3 first restores them and only then moves to 3, so
  // nothing from 5 carries over.
  if (curFormation->curArrayId == lastArrayId) onLayoutInUse = curFormation->Clone();
  ReturnToLayoutInUse();
  curFormation->OnArrayIdChange(arrayId);
  FormationUpdate(curFormation);
  UpdateBottomInfo();
}

// The ladder's own formation is edited, and it must not stay on a layout that was only looked at.
void FormationNewLadderPage::ReturnToLayoutInUse() {
  if (onLayoutInUse && curFormation->curArrayId != lastArrayId)
    curFormation->UpdateCurFormation(*onLayoutInUse->Clone());
}

void FormationNewLadderPage::ChooseHero(const BattleSlot& slot) {
  if (HasFreeHero() && HasRoomFor(slot)) OpenPicker({.curType = SwitchType::NewLadder, .heroData = slot});
}

void FormationNewLadderPage::OnSCSetCommonFormation(const msg::SCSetCommonFormation& reply) {
  const auto& saved = reply.commonFormation;
  // A reply without a formation, or for another ladder's type, must not replace what is shown.
  if (!saved || !saved->playerFormation || saved->formationType != Ladders().GetCommonFormationType()) return;
  Ladders().SetNewLadderFormationData(*saved);
  FormationUpdate(Ladders().CurFormationData());
  UpdateLastArrayId(curFormation->curArrayId);
  UpdateBottomInfo();
}

void FormationNewLadderPage::Sample() {
  Ladders().AreaType = LadderType::PRACTICE;
  Ladders().SetNewLadderFormationData(
      {.formationType = msg::CommonFormationType::INTEGRAL_PRACTICE_FORMATION,
       .playerFormation = ToWire(*Role().GetCurFormationData(), {.assists = WireOptions::Open})});
}
