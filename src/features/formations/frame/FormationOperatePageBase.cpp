/*
 * Runs a page on which a formation is looked at or edited. DoOpen takes the formation from
 * FormationToShow, links the panels and the list to handlers, and shows the fighters with the
 * first tab. Each change by the player goes through FormationUpdate, which redraws the places, and
 * then UpdateBottomInfo, which compares the shown layout with lastArrayId to choose the buttons.
 * Derived pages replace single steps, such as FormationCommit for storing. DoClose clears the
 * formation and the tabs, so that the next opening starts afresh.
 */
#include "features/formations/frame/FormationOperatePageBase.h"

#include "common/Formations.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "features/formations/frame/FormationOperateNet.h"
#include "features/formations/own/AutoCombatStrategyPage.h"
#include "features/formations/upgrade/FormationArrayUpgradePage.h"
#include "framework/switches/SwitchManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/tweens/UGUITweens.h"

using enum CenterArrayType;

void FormationOperatePageBase::OnCreate() {
  QXPage::OnCreate();
  using Base = FormationOperatePageBase;
  // The arrow and the info panel are optional parts, so a page without them only goes without
  // their handlers.
  if (switchArrow) switchArrow->onClick.Add({this, &Base::OnSwitchArrayType});
  if (!bottomInfoPanel) return;
  bottomInfoPanel->formationOnBtn->onClick.Add({this, &Base::OnFormationOnButtonClick});
  bottomInfoPanel->unlockFormationBtn->onClick.Add({this, &Base::OnFormationUnlockButtonClick});
  bottomInfoPanel->arrayOnBtn->onClick.Add({this, &Base::OnArrayOnButtonClick});
  bottomInfoPanel->unlockArrayBtn->onClick.Add({this, &Base::OnArrayUnlockButtonClick});
  bottomInfoPanel->arrayUpgradeBtn->onClick.Add({this, &Base::OnArrayUpgrade});
  bottomInfoPanel->autoCombatStrategyBtn->onClick.Add({this, &Base::OnAutoCombatStrategyBtnClick});
}

void FormationOperatePageBase::DoOpen() {
  QXPage::DoOpen();
  curFormation = FormationToShow();
  // The steps below read curFormation without asking again, so none of them may run without one.
  if (!curFormation) return Close();
  adjustPanel->Initialize();
  // Assigned and not added, so that opening the page again does not double the handlers.
  adjustPanel->onFormationItemClick = {this, &FormationOperatePageBase::OnFormationAdjustItemClick};
  adjustPanel->onFormationUpdate = {this, &FormationOperatePageBase::OnFormationAdjustUpdate};
  if (subAdjustPanel) {
    subAdjustPanel->Initialize();
    subAdjustPanel->onFormationItemClick = {this, &FormationOperatePageBase::OnSubFormationAdjustClick};
    subAdjustPanel->onFormationUpdate = {this, &FormationOperatePageBase::OnFormationAdjustUpdate};
    On(CommonEvent::On_SubFormationSwitchHeroFinish, &FormationOperatePageBase::OnSubHeroChange);
  }
  if (arrayLeftTabTree) arrayLeftTabTree->onTabClick = {this, &FormationOperatePageBase::OnArrayCellClick};
  On(CommonEvent::On_Formation_Array_Upgrade, &FormationOperatePageBase::OnUpdateArrayData);
  On(CommonEvent::On_SCOpenArray, &FormationOperatePageBase::OnArraysOpened);

  using enum LeftTabType;
  for (const auto type : {LeftTabType::Formation, Array, Hero}) {
    if (auto* tree = GetLeftTabTree(type)) tree->Hide();
  }
  // The order matters: ShowCenter reads curArrayType, and ShowFirstTab by default selects
  // lastArrayId, which UpdateLastArrayId has just set.
  curArrayType = Main;
  ShowCenter();
  UpdateLastArrayId(curFormation->curArrayId);
  ShowFirstTab();
}

// The crew may have grown elsewhere.
void FormationOperatePageBase::DoReturn() {
  ShowPlaces();
  RefreshLeftTab();
  UpdateBottomInfo();
}

void FormationOperatePageBase::DoClose(bool immediately) {
  adjustPanel->UnInitialize();
  if (subAdjustPanel) subAdjustPanel->UnInitialize();
  // The list has to be found before the next line forgets which tab was open.
  if (auto* tree = GetLeftTabTree(curLeftTabType)) tree->Hide();
  // SelectPageTabType does nothing for the tab that is already current. Without None here, the
  // next opening would leave its first tab hidden.
  curLeftTabType = lastLeftTabType = LeftTabType::None;
  curFormation = nullptr;
  QXPage::DoClose(immediately);
}

// The formation.

void FormationOperatePageBase::FormationUpdate(Formation data) {
  if (!data) return;
  // Changes only what is shown. Storing it and moving lastArrayId are steps of their own, which
  // lets a page show a layout that is not in use.
  curFormation = std::move(data);
  ShowPlaces();
}

void FormationOperatePageBase::ShowPlaces() {
  adjustPanel->SetFormationData(curFormation, true, true);
  if (subAdjustPanel) subAdjustPanel->SetFormationData(curFormation, true);
}

void FormationOperatePageBase::UpdateLastArrayId(int id) {
  lastArrayId = id;
  if (!arrayLeftTabTree) return;
  arrayLeftTabTree->SetData(id);
  // The list gets the new id in any case, but is redrawn only while it is the open tab.
  if (curLeftTabType == LeftTabType::Array) arrayLeftTabTree->Refresh();
}

void FormationOperatePageBase::UpdateBottomInfo() {
  if (bottomInfoPanel && curFormation)
    bottomInfoPanel->RefreshUI(*curFormation, lastArrayId, curLeftTabType, curArrayType);
}

void FormationOperatePageBase::OnFormationAdjustUpdate(const Formation& data) {
  // Comes before FormationCommit, which takes no parameter and so has to find the new formation in
  // curFormation.
  FormationUpdate(data);
  UpdateLastArrayId(data->curArrayId);
  FormationCommit();
  UpdateBottomInfo();
}

void FormationOperatePageBase::OnArrayCellClick(int arrayId) {
  // Changes the shared formation itself. As lastArrayId follows below, the chosen layout counts as
  // the one in use at once. ModeFormationPage replaces this with a mere look at it.
  curFormation->OnArrayIdChange(arrayId);
  FormationUpdate(curFormation);
  UpdateLastArrayId(arrayId);
  UpdateBottomInfo();
}

// The list beside it.

ILeftTabTree* FormationOperatePageBase::GetLeftTabTree(LeftTabType type) {
  // Only the list of layouts exists here. A page with lists for other tabs overrides this, and the
  // shared code then hides, shows and refreshes those too.
  return type == LeftTabType::Array ? arrayLeftTabTree.Get() : nullptr;
}

void FormationOperatePageBase::SelectPageTabType(LeftTabType type, int selectIndex) {
  // Choosing the current tab again does not select selectIndex either.
  if (type == curLeftTabType) return;
  if (auto* before = GetLeftTabTree(curLeftTabType)) before->Hide();
  curLeftTabType = type;
  if (auto* tree = GetLeftTabTree(type)) {
    tree->Show();
    tree->SelectTab(selectIndex);
  }
}

void FormationOperatePageBase::RefreshLeftTab() {
  if (auto* tree = GetLeftTabTree(curLeftTabType)) tree->Refresh();
}

void FormationOperatePageBase::OnUpdateArrayData() {
  // The number of open assistant places depends on the level of the layout, so an upgrade can
  // change them.
  if (subAdjustPanel) subAdjustPanel->RefreshFormationData();
  RefreshLeftTab();
  UpdateBottomInfo();
}

void FormationOperatePageBase::OnArraysOpened(const std::vector<int>&) {
  ShowPlaces();
  OnUpdateArrayData();
}

// Those who fight, or those who assist.

void FormationOperatePageBase::OnSwitchArrayType() {
  const bool toAssistants = curArrayType == Main;
  curArrayType = toAssistants ? Sub : Main;
  // Must be noted before SelectPageTabType overwrites it. From the Formation tab, the first press
  // leads to the Array tab and the second one back to Formation.
  if (toAssistants) lastLeftTabType = curLeftTabType;
  const LeftTabType tab = toAssistants ? LeftTabType::Array : lastLeftTabType;
  // The list of formations is selected by formation id, the other tabs by layout id.
  SelectPageTabType(tab, tab == LeftTabType::Formation ? curFormation->formationId : curFormation->curArrayId);
  UpdateBottomInfo();
  ShowCenter();
}

void FormationOperatePageBase::ShowCenter() {
  const bool isMain = curArrayType == Main;
  adjustPanel.SetActive(isMain);
  subAdjustPanel.SetActive(!isMain);
  leftTabSwitchBtn.SetActive(isMain);
  if (!switchArrow) return;
  const bool hasAssistants =
      subAdjustPanel && SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_HeroAssist);
  // The arrow needs both the panel for assistants and the feature switched on. Its text names the
  // side it leads to, not the one shown.
  switchArrow.SetActive(hasAssistants);
  switchArrow->SetMain(T(isMain ? "Formation_ToAssistants" : "Formation_ToFighters"));
}

// Choosing heroes.

void FormationOperatePageBase::OnFormationAdjustItemClick(int battlePos) {
  const auto slot = curFormation ? curFormation->GetHeroByBattlePos(battlePos) : nullptr;
  // A place that does not exist gives no slot, and the panel can forbid changes. In both cases the
  // press does nothing.
  if (slot && adjustPanel->IsCanOperateFormation()) ChooseHero(slot);
}

void FormationOperatePageBase::OnSubFormationAdjustClick(int pos) {
  const auto* cell = subAdjustPanel->GetCellByPos(pos);
  // A cell that is missing or not active does not open the picker.
  if (!curFormation || !subAdjustPanel->IsCanOperateFormation() || !cell || !cell->IsActiveCell()) return;
  if (const auto slot = curFormation->GetSubHeroByPos(pos)) ChooseAssist(slot, pos);
}

void FormationOperatePageBase::ChooseAssist(const SubBattleSlot& slot, int pos) {
  OpenPicker({.curType = SwitchType::SubFormation, .subHeroData = slot, .pos = pos});
}

bool FormationOperatePageBase::HasFreeHero() const {
  // Needs curFormation to be set, as do HasRoomFor and OpenPicker.
  const bool hasOne = !Role().GetSwitchBattleHeros(*curFormation, false).empty();
  if (!hasOne) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("no_herotoBattle");
  return hasOne;
}

bool FormationOperatePageBase::HasRoomFor(const BattleSlot& slot) const {
  // On a taken place the number of heroes stays the same, so there is room. On an empty place with
  // 4 heroes set, it asks about 5, and a true answer from AddHeroToFormaiton means no room.
  return slot->battleHero || !CommonMethod::AddHeroToFormaiton(curFormation->GetBattleHeroCount() + 1, true);
}

void FormationOperatePageBase::OpenPicker(SwitchHeroPageParam param, const std::string& page) const {
  // Callers give only the mode and the place, and these fields are the same for all. The picker
  // shares the formation with the page, so what it changes there is seen here too.
  param.curFormationId = curFormation->formationId;
  param.curArrayId = curFormation->curArrayId;
  param.curFormation = curFormation;
  OpenPage(page, std::move(param));
}

// Buttons.

void FormationOperatePageBase::OnFormationOnButtonClick() {
  // DoClose clears curFormation, so each button handler checks it before use.
  if (curFormation) FormationOperateNet::RequestFormationOn(curFormation->formationId);
}
void FormationOperatePageBase::OnFormationUnlockButtonClick() {
  if (curFormation) FormationOperateNet::RequestUnlockFormation(curFormation->formationId);
}
void FormationOperatePageBase::OnArrayOnButtonClick() {
  if (curFormation) FormationOperateNet::RequestArrayOn(*curFormation, curFormation->curArrayId);
}
void FormationOperatePageBase::OnArrayUnlockButtonClick() {
  if (curFormation) FormationOperateNet::RequestArrayUnlock(curFormation->curArrayId);
}
void FormationOperatePageBase::OnArrayUpgrade() {
  if (curFormation)
    OpenPage<FormationArrayUpgradePage>({.arrayData = Role().GetArrayDataById(curFormation->curArrayId)});
}
void FormationOperatePageBase::OnAutoCombatStrategyBtnClick() {
  if (curFormation) OpenPage<AutoCombatStrategyPage>({.formationIndex = curFormation->formationId});
}
