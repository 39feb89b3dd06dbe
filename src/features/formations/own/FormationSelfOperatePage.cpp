/*
 * Lets the player edit a clone of an own formation, so that looking at another layout leaves the
 * stored one alone. Presses on the left change or replace the clone, FormationCommit sends it to
 * the server, and server events end in RefreshAll, which clones the stored formation again.
 * UpdateBottomInfo also calls KeepPlace, which writes the current view into the page's parameters
 * for DoOpen to restore.
 */
#include "features/formations/own/FormationSelfOperatePage.h"

#include "common/Formations.h"
#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "features/heroes/formation/NewMemberGreeting.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/red_points/RedPointCheckMethod.h"

static PageClass<FormationSelfOperatePage> formationSelfOperatePageEntry{"FormationSelfOperatePage"};

void FormationSelfOperatePage::OnCreate() {
  FormationOperatePageBase::OnCreate();
  if (leftTabSwitchBtn) leftTabSwitchBtn->onClick.Add({this, &FormationSelfOperatePage::SwitchLeftTab});
}

void FormationSelfOperatePage::DoOpen() {
  formationLeftTabTree->onTabClick = {this, &FormationSelfOperatePage::OnFormationCellClick};
  // Copied before the base page opens, because KeepPlace overwrites the parameters whenever the
  // bottom panel is updated.
  const auto place = Params().GetOr(FormationOperatePageParams());
  FormationOperatePageBase::DoOpen();
  if (!curFormation) return;
  On(CommonEvent::UPDATE_FORAMTION_ARRAY, &FormationSelfOperatePage::OnReceiveSelfFormationUpdate);
  On(CommonEvent::On_SCFormationSetIndex, &FormationSelfOperatePage::OnSCFormationSetIndex);
  On(CommonEvent::On_SCFormationOpenIndex, &FormationSelfOperatePage::OnSCFormationOpenIndex);
  On(CommonEvent::On_FormationReplaceHero,
     [](int, const std::vector<int>& added, const std::vector<int>&) { GreetAsNewMembers(added); });
  if (place.centerArrayType == CenterArrayType::Sub) {
    OnSwitchArrayType();
  } else if (place.arrayId > 0) {
    // The page starts on the formations, so a remembered layout needs the left side turned first.
    // With arrayId 3 this opens the layouts, and the selection below then goes to 3.
    SwitchLeftTab();
  }
  if (place.arrayId > 0) arrayLeftTabTree->SelectTab(place.arrayId);
}

// Undoes the switching off in OnSCFormationSetIndex, so that the effect is not lost beyond this
// page.
void FormationSelfOperatePage::OnDisable() { FightPowerEffectManager::Instance().SetEnablePlay(true); }

FormationSelfOperatePage::Formation FormationSelfOperatePage::FormationToShow() {
  const auto left = Role().GetFormationDataById(Params().GetOr(FormationOperatePageParams()).formationId);
  // A formationId that finds nothing falls back to the formation in use.
  const auto shown = left ? left : Role().GetCurFormationData();
  return shown ? shown->Clone() : nullptr;
}

void FormationSelfOperatePage::ShowFirstTab() { SelectPageTabType(LeftTabType::Formation, curFormation->formationId); }

ILeftTabTree* FormationSelfOperatePage::GetLeftTabTree(LeftTabType type) {
  return type == LeftTabType::Formation ? formationLeftTabTree.Get() : FormationOperatePageBase::GetLeftTabTree(type);
}

void FormationSelfOperatePage::SwitchLeftTab() {
  const bool toArrays = CurLeftTab() == LeftTabType::Formation;
  if (toArrays) {
    SelectPageTabType(LeftTabType::Array, curFormation->curArrayId);
  } else {
    ShowFirstTab();
  }
}

// On a layout that is still locked nothing can be moved, in a locked formation nobody chosen.
void FormationSelfOperatePage::ShowPlaces() {
  const auto array = Role().GetArrayDataById(curFormation->curArrayId);
  // A layout without data counts as locked.
  const bool isUsable = array && array->isUnlock;
  // The first flag is for choosing heroes, the second for moving them. A locked formation on an
  // open layout gives false and true; a locked layout gives false twice.
  adjustPanel->SetFormationData(curFormation, isUsable && curFormation->isUnlcok, isUsable);
  if (subAdjustPanel) subAdjustPanel->SetFormationData(curFormation, isUsable && curFormation->isUnlcok);
}

void FormationSelfOperatePage::FormationCommit() {
  const auto reply = CommonMethod::UpdateFormation(*curFormation, curFormation->curArrayId);
  if (IsActive()) Run(AwaitSave(reply));  // else the page is about to close
}

// What the server refuses is taken back.
Routine FormationSelfOperatePage::AwaitSave(Reply<msg::SCFormationUpdate> reply) {
  // RefreshAll replaces the edited clone with the stored formation. curFormation is tested again
  // because time has passed while waiting.
  if (!co_await reply && curFormation) RefreshAll(curFormation->formationId);
}

void FormationSelfOperatePage::UpdateBottomInfo() {
  FormationOperatePageBase::UpdateBottomInfo();
  const bool isFormation = CurLeftTab() == LeftTabType::Formation;
  // Offered only for the formation in use, and only while formations are listed.
  if (bottomInfoPanel) bottomInfoPanel->autoCombatStrategyBtn.SetActive(isFormation && curFormation->isSelected);
  KeepPlace();
  if (leftTabSwitchBtn) leftTabSwitchBtn->SetMain(T(isFormation ? "Formation_ToLayouts" : "Formation_ToFormations"));
}

// It comes back as it was left.
void FormationSelfOperatePage::KeepPlace() {
  // An arrayId of 0 says that the formations were open, and DoOpen then selects no layout.
  SetParams(FormationOperatePageParams{.centerArrayType = CurCenter(),
                                       .formationId = curFormation->formationId,
                                       .arrayId = CurLeftTab() == LeftTabType::Array ? curFormation->curArrayId : 0});
}

// What the player does.

void FormationSelfOperatePage::ShowOwn(int formationIndex) {
  const auto own = Role().GetFormationDataById(formationIndex);
  if (!own) return;
  FormationUpdate(own->Clone());
  // Read after FormationUpdate, so that it is the layout of the formation now on show.
  UpdateLastArrayId(curFormation->curArrayId);
}

void FormationSelfOperatePage::OnFormationCellClick(int formationIndex) {
  ShowOwn(formationIndex);
  UpdateBottomInfo();
}

// After a look at another layout everybody stands where they were in the one in use.
void FormationSelfOperatePage::OnArrayCellClick(int arrayId) {
  // With layout 2 in use, a press on 4 only rearranges the clone. A press on 2 then finds
  // lastArrayId 2 and current layout 4, and fetches the stored places instead of converting them
  // back.
  const bool isBack = arrayId == lastArrayId && arrayId != curFormation->curArrayId;
  if (isBack) {
    ShowOwn(curFormation->formationId);
  } else {
    curFormation->OnArrayIdChange(arrayId);
    FormationUpdate(curFormation);
  }
  UpdateBottomInfo();
}

void FormationSelfOperatePage::OnSubHeroChange(const Formation& data) {
  if (data) CommonMethod::UpdateFormation(*data, data->curArrayId);
}

void FormationSelfOperatePage::ChooseHero(const BattleSlot& slot) {
  // Without a free hero or room for one, the press does nothing.
  if (HasFreeHero() && HasRoomFor(slot)) OpenPicker({.curType = SwitchType::NewFormation, .heroData = slot});
}

// What the server says.

void FormationSelfOperatePage::RefreshAll(int formationIndex) {
  // News of another formation leaves the clone on show alone, with any layout being looked at, but
  // the left tab is refreshed all the same.
  if (formationIndex == curFormation->formationId) ShowOwn(formationIndex);
  RefreshLeftTab();
  if (CurLeftTab() == LeftTabType::Array) return arrayLeftTabTree->SelectTab(curFormation->curArrayId);
  UpdateBottomInfo();
}

void FormationSelfOperatePage::OnReceiveSelfFormationUpdate(int formationIndex, int, int) {
  RefreshAll(formationIndex);
}

void FormationSelfOperatePage::OnSCFormationSetIndex(int) {
  RefreshAll(curFormation->formationId);                     // the one that was in use may be shown
  FightPowerEffectManager::Instance().SetEnablePlay(false);  // another crew is no gain
}

void FormationSelfOperatePage::OnSCFormationOpenIndex(int formationIndex) {
  // If the opened formation is on show, its clone still says locked until this replaces it.
  RefreshAll(formationIndex);
  RedPointCheckMethod::ShowFormationRedPoint();
}
