/*
 * Shows formations and layouts with the places fixed, and behaves by formationType. For SELF and
 * LADDER most calls go on to FormationSelfOperatePage; for BF, TEAM and OTHER the page works on
 * the formation given in its parameters and offers layouts only.
 */
#include "features/formations/own/ChangeFormationPage.h"

#include "base/Log.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/frame/FormationOperateNet.h"
#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "ui/GlobalLazyMessageManager.h"

using enum FormationDataType;

static PageClass<ChangeFormationPage> changeFormationPageEntry{"ChangeFormationPage"};

void ChangeFormationPage::DoOpen() {
  // Set before the parent opens, since IsOwn and the overrides that ask it depend on it.
  formationType = Param<Parameter>().type;
  arrayLeftTabTree->ShowLockArray(formationType != BF && formationType != TEAM);
  leftPanelRoot.SetActive(formationType != OTHER);
  FormationSelfOperatePage::DoOpen();
  if (curFormation && formationType == TEAM)
    On(CommonEvent::ON_UPDATE_TEAM_INFO, [this] { OnArrayCellClick(lastArrayId); });
}

void ChangeFormationPage::OnDisable() {
  if (formationType == TEAM && curFormation) TeamMsg::CSUpdateTeamFormation(curFormation);
  FormationSelfOperatePage::OnDisable();
}

ChangeFormationPage::Formation ChangeFormationPage::FormationToShow() {
  const auto given = Param<Parameter>().data;
  // Handed on as it is, not cloned as the parent does with the player's own, so a change of layout
  // reaches the giver's object.
  if (given) return given;
  if (IsOwn()) return FormationSelfOperatePage::FormationToShow();
  // Only BF, TEAM and OTHER get here; with null the page takes no events.
  Log::Error("[ChangeFormationPage]Invalid FormationData args!!!");
  return nullptr;
}

void ChangeFormationPage::ShowFirstTab() {
  if (IsOwn()) return FormationSelfOperatePage::ShowFirstTab();
  SelectPageTabType(LeftTabType::Array, curFormation->curArrayId);
}

void ChangeFormationPage::ShowPlaces() { adjustPanel->SetFormationData(curFormation, false, false); }

void ChangeFormationPage::UpdateBottomInfo() {
  FormationSelfOperatePage::UpdateBottomInfo();
  // The parent may just have switched this button on, so it is hidden afterwards, for LADDER too,
  // although that counts as own.
  if (formationType != SELF) bottomInfoPanel->autoCombatStrategyBtn.SetActive(false);
  if (IsOwn()) return;
  bottomInfoPanel->HideButtons();
  bottomInfoPanel->InFightObj.SetActive(true);
  leftTabSwitchBtn.SetActive(false);
}

// The player's own layouts wait for their button.
void ChangeFormationPage::OnArrayCellClick(int arrayId) {
  if (IsOwn()) return FormationSelfOperatePage::OnArrayCellClick(arrayId);
  FormationOperatePageBase::OnArrayCellClick(arrayId);
}

void ChangeFormationPage::SwitchLeftTab() {
  // Checked only on the way from formations to layouts; the way back is open even when nobody is
  // placed.
  const bool isEmpty = CurLeftTab() == LeftTabType::Formation && curFormation->GetBattleHeroCount() == 0;
  if (isEmpty) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("CurFormationNoHero");
  } else {
    FormationSelfOperatePage::SwitchLeftTab();
  }
}

// Somebody else's stays on the page, whatever becomes of the player's.
void ChangeFormationPage::ShowOwn(int formationIndex) {
  if (IsOwn()) FormationSelfOperatePage::ShowOwn(formationIndex);
}

// They open in their order, and the first two for nothing.
void ChangeFormationPage::OnFormationUnlockButtonClick() {
  constexpr int firstPaid = 2;
  const int index = curFormation->formationId;
  const auto before = Role().GetFormationDataById(index - 1);
  // A formation without a predecessor passes. Index 3 needs 2 to be open, and then takes the paid
  // way; index 1 needs 0 and is simply asked for.
  if (before && !before->isUnlcok) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("UnlockFormaitonTip");
  if (index >= firstPaid) return FormationOperateNet::RequestUnlockFormation(index);
  Ask(msg::CSFormationOpenIndex{.formationInfoIndex = index});
}
