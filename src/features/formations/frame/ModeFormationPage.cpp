/*
 * Shows and edits the formation that a mode's holder keeps. A change goes to curFormation first
 * and then, if FormationCommit allows it, through the holder to the server. The answer comes back
 * to ShowSaved, which shows what the holder has by then. lastArrayId stands for the saved layout
 * and moves only with the holder's, which is how a layout that is only looked at is told from the
 * one in use.
 */
#include "features/formations/frame/ModeFormationPage.h"

#include "common/Formations.h"

void ModeFormationPage::DoOpen() {
  FormationOperatePageBase::DoOpen();
  if (curFormation) On(&ModeFormationPage::ShowSaved);
}

// The page may come back from behind another one, when the mode keeps a newer formation than the one it was opened
// with.
ModeFormationPage::Formation ModeFormationPage::FormationToShow() {
  const auto given = FormationOperatePageBase::FormationToShow();
  const auto& kept = Holder().GetCurrentFormation();
  // The kept one replaces a given one but never stands in for a missing one, so a page without its
  // parameter still closes.
  return given && kept ? kept : given;
}

void ModeFormationPage::ChooseHero(const BattleSlot& slot) {
  if (HasFreeHero()) OpenPicker({.curType = PickerMode(), .heroData = slot});
}

void ModeFormationPage::OnArrayCellClick(int arrayId) {
  // lastArrayId stays as it is, so the buttons offer to put this layout into use, and changes to
  // it are not saved unless SavesPreviews says so.
  FormationUpdate(Holder().SwitchToFormation(arrayId));
  UpdateBottomInfo();
}

void ModeFormationPage::OnFormationAdjustUpdate(const Formation& data) {
  // Unlike the base, this does not move lastArrayId. Otherwise dragging a hero on another layout
  // would make it count as the one in use.
  FormationUpdate(data);
  FormationCommit();
  UpdateBottomInfo();
}

// The picker may have worked on a copy, which lacks what else belongs to the formation.
void ModeFormationPage::OnSubHeroChange(const Formation& data) {
  if (!data) return;
  // Runs to the end of the shorter list, so places that only one side has stay untouched.
  for (size_t i = 0; i < std::min(curFormation->subBattleHeros.size(), data->subBattleHeros.size()); ++i) {
    curFormation->subBattleHeros[i]->battleHero = data->subBattleHeros[i]->battleHero;
    curFormation->subBattleHeros[i]->pos = data->subBattleHeros[i]->pos;
  }
  OnFormationAdjustUpdate(curFormation);
}

// Saving.

void ModeFormationPage::FormationCommit() {
  if (curFormation->curArrayId == lastArrayId || SavesPreviews()) SendFormationChangeMsg();
}

void ModeFormationPage::SendFormationChangeMsg() {
  if (!curFormation) return;
  const auto reply = Holder().Save(*curFormation);
  // The formation is passed along, so AwaitSave works on the one that was sent even if the page
  // shows another by then.
  if (IsActive()) Run(AwaitSave(reply, curFormation));  // else the page is about to close
}

Routine ModeFormationPage::AwaitSave(Reply<msg::SCSetCommonFormation> reply, Formation formation) {
  if (!co_await reply) co_return OnNotSaved();
  if (formation->IsHaveDemoHero()) SetDemoForamtion(*formation);
}

void ModeFormationPage::ShowSaved(const msg::SCSetCommonFormation& reply) {
  // Answers for all modes come as the same message, so those of another type are dropped.
  if (!reply.commonFormation || reply.commonFormation->formationType != Holder().formationType) return;
  ShowKept();
  OnSaved();
}

void ModeFormationPage::ShowKept() {
  // Comes before UpdateBottomInfo, which compares this id with the shown layout.
  UpdateLastArrayId(Holder().CurOnFightArray);
  FormationUpdate(Holder().GetCurrentFormation());
  UpdateBottomInfo();
}

void ModeFormationPage::SetDemoForamtion(const FormationData& formation) {
  constexpr int ofModes = 1;
  std::vector<msg::Ref<msg::DemoHeroPos>> lent;
  for (const auto& slot : formation.battleHeros) {
    if (slot->IsHaveDemoHero())
      lent.push_back(msg::DemoHeroPos{.heroId = slot->demoHeroData->heroId, .pos = slot->battlePos});
  }
  CommonMethod::SetDemoFormtion(formation.curArrayId, formation.formationId, std::move(lent), ofModes);
}
