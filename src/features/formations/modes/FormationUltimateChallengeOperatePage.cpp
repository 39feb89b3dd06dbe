/*
 * Edits the chosen chapter's formation in place, using the ultimate challenge's own picker for
 * both heroes and assistants. The two ways out that this page adds, the fight and the close
 * button, first have the chapter save the formation.
 */
#include "features/formations/modes/FormationUltimateChallengeOperatePage.h"

#include "data/player/PlayerRoleData.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "features/formations/Events.h"

static PageClass<FormationUltimateChallengeOperatePage> formationUltimateChallengeOperatePageEntry{
    "FormationUltimateChallengeOperatePage"};

static constexpr auto ultimatePicker = "Challenge/UltimateChallengeHeroPage";

void FormationUltimateChallengeOperatePage::DoOpen() {
  InPlaceFormationPage::DoOpen();
  // FormationUpdate writes into curFormation, so it may only listen when there is one.
  if (curFormation)
    On(CommonEvent::On_FormationSwitchHeroFinish, &FormationUltimateChallengeOperatePage::FormationUpdate);
}

void FormationUltimateChallengeOperatePage::UpdateBottomInfo() {
  InPlaceFormationPage::UpdateBottomInfo();
  fightUltimateChallengeBtn.SetActive(curArrayType == CenterArrayType::Main);
}

void FormationUltimateChallengeOperatePage::ChooseHero(const BattleSlot& slot) {
  if (HasFreeHero() && HasRoomFor(slot))
    OpenPicker({.curType = SwitchType::UltimateChallenge, .heroData = slot}, ultimatePicker);
}

void FormationUltimateChallengeOperatePage::ChooseAssist(const SubBattleSlot& slot, int pos) {
  OpenPicker({.curType = SwitchType::SubFormation, .subHeroData = slot, .pos = pos}, ultimatePicker);
}

static void RememberFormation() {
  // With no chapter selected there is nothing to save.
  if (const auto chapter = Data<UltimateChallengeData>().CurSelectedChapter()) chapter->SaveFormatoin();
}

void FormationUltimateChallengeOperatePage::OnFightButtonClick() {
  RememberFormation();
  // The save comes first, so it holds even if the challenge does not start and the page stays
  // open.
  if (Data<UltimateChallengeData>().CSUltimateChallenge()) Close();
}

void FormationUltimateChallengeOperatePage::ClosePage() {
  RememberFormation();
  Close();
}

FormationUltimateChallengeOperatePage::Parameter FormationUltimateChallengeOperatePage::Sample() {
  auto& data = Data<UltimateChallengeData>();
  const auto chapter = First(data.Chapters());
  if (!chapter) return InPlaceFormationPage::Sample();
  data.SetSelectedChapter(chapter->ChapterId);
  // The chapter is selected and initialised before its formation is filled, and that same object
  // is handed to the page.
  chapter->Init();
  chapter->FormationData()->UpdateCurFormation(*InPlaceFormationPage::Sample().formationData);
  return {.formationData = chapter->FormationData()};
}
