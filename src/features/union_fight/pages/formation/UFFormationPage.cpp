/*
 * Drives the page where a member edits, compares and saves the two sea fight formations. A fresh
 * opening asks the server for both types, and the reply loads the stored one into the shared
 * working copy. Crew editing happens on another page; isSettingUFFormation marks the way back, so
 * that the edited state is shown instead of being loaded anew. Switching formation or closing goes
 * through LeaveFormation, which asks about unsaved changes. Saving sends the working copy and
 * refreshes when the reply comes.
 */
#include "features/union_fight/pages/formation/UFFormationPage.h"

#include "common/PageShortcuts.h"
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/union_fight/Events.h"
#include "framework/switches/SwitchManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

using enum msg::CommonFormationType;

static PageClass<UFFormationPage> ufFormationPageEntry{"UFFormationPage"};

static void PopTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void UFFormationPage::OpenIfShipsAreOpen() {
  if (SwitchManager::Instance().GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_ShipSystem)) {
    OpenPage("UFFormationPage");
  } else {
    PopTip("OpenUFFormationTips");
  }
}

void UFFormationPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFFormationPage::GetCommonFormationReplay);
  On(&UFFormationPage::SetCommonFormationReplay);
  // Raised by a pressed ship cell, which has already stored its guid; here only the ship part is
  // brought into line.
  On(CommonEvent::UF_Formation_UpShip, [this](UFFShipItem* ship) { shipPart->SetBattleShip(*ship); });
  auto& data = UFFormationData::Instance();
  // Must run before the flag is cleared below, since it reads it to decide whether the chosen ship
  // is kept.
  RefreshFormationPage();
  // Only a fresh opening starts at the first type and asks the server. On the way back from the
  // editor a reply would load the stored crew over the edited one.
  if (!data.isSettingUFFormation) {
    data.currentType = SEA_FIGHT_TYPE_1;
    Ask(msg::CSGetCommonFormation{.formationType = {SEA_FIGHT_TYPE_1, SEA_FIGHT_TYPE_2}});
  }
  data.isSettingUFFormation = false;
  ShowTab();
}

// What the server keeps.

void UFFormationPage::GetCommonFormationReplay(const msg::SCGetCommonFormation& reply) {
  auto& data = UFFormationData::Instance();
  data.isFighting = reply.isOnFight == 0;
  // The formations have to be stored before InitFormation, which looks up the one of the current
  // type.
  for (const auto& stored : reply.commonFormations) data.SetListCommonFormation(stored);
  InitFormation();
}

void UFFormationPage::SetCommonFormationReplay(const msg::SCSetCommonFormation& reply) {
  if (reply.commonFormation) {
    UFFormationData::Instance().SetListCommonFormation(reply.commonFormation);
    PopTip("uf_formation_SetSucceed");
  }
  // Also runs when the reply carries no formation; a ship stored for the current type then
  // replaces an unsaved choice.
  RefreshFormationPage();
}

void UFFormationPage::InitFormation() {
  auto& data = UFFormationData::Instance();
  data.InitCurrentFormation(data.GetHaveBeenSetFormation());
  RefreshFormationPage();
}

// Whoever comes back from choosing the crew finds the ship that they had chosen before.
void UFFormationPage::RefreshFormationPage() {
  auto& data = UFFormationData::Instance();
  if (!data.isSettingUFFormation) data.SetCurrentShipGuid();
  // Without a stored formation or an edit in progress, the crew is shown empty and the ship as -1.
  const bool isKnown = data.isSettingUFFormation || data.GetHaveBeenSetFormation();
  sailorPart->InitUFFormationSailorPart(isKnown ? data.CurrentFormation()->GetBattleHeros()
                                                : std::vector<BattleSlot>());
  shipPart->InitUFFormationShipPart(isKnown ? data.currentShipGuid : -1);
  confirmBtn.SetActive(!data.isFighting);
  fightingTips.SetActive(data.isFighting);
}

void UFFormationPage::ShowTab() {
  teams[UFFormationData::Instance().currentType == SEA_FIGHT_TYPE_2 ? 1 : 0].SetQuiet(true);
}

// What the player does.

void UFFormationPage::OnClickFormationID(int formationType) {
  // The press has already moved the toggle, so it is set back to the current type while the
  // question is open.
  ShowTab();  // until it is left
  Run(LeaveFormation([this, formationType] { ClickFormationId(formationType); }));
}

void UFFormationPage::ClickFormationId(int formationType) {
  // The type comes first: both the tab and the lookup in InitFormation depend on it.
  UFFormationData::Instance().currentType = formationType;
  ShowTab();
  InitFormation();
}

void UFFormationPage::OnClickClosePage() {
  Run(LeaveFormation([this] { Close(); }));
}

// Runs next at once if nothing has changed. Otherwise the answer chooses either saving or next,
// never both, so after saving the player is still on this page and in this formation.
Routine UFFormationPage::LeaveFormation(Callback<void()> next) {
  if (!UFFormationData::Instance().CheckFormationChage()) co_return next();
  const auto saves = Confirm({.title = T("uf_Formation_Change_title"),
                              .content = T("uf_Formation_Change"),
                              .destorySame = true,
                              .boxType = BoxType::TwoButtom,
                              .isOpenClose = true});
  co_await saves ? OnClickSetFormation() : next();
}

void UFFormationPage::OnClickFormation() {
  auto& data = UFFormationData::Instance();
  if (data.isFighting) return PopTip("uf_formation_isFighting");
  // Set before the editor opens, so that the next DoOpen knows it is a return and keeps the crew
  // and the ship.
  data.isSettingUFFormation = true;
  OpenPage("FormationSFOperatePage", FormationOperatePageParams{.formationData = data.CurrentFormation()});
}

// Goes through its checks in order: complete, changed, fully manned. The first two end with a tip,
// the last with a question that the player may accept.
Routine UFFormationPage::SetFormation() {
  constexpr size_t places = 5;
  auto& data = UFFormationData::Instance();
  if (!data.CheckCurrentData()) co_return;
  if (!data.CheckFormationChage()) co_return PopTip("UF_Formation_NotChange");
  // An empty crew was turned away above, so the question comes up for one to four heroes; with
  // five the request goes out directly.
  if (data.GetPlayerFormationData().formationItems.size() < places) {
    const auto goes = Confirm({.title = T("uf_formation_addHero_title"),
                               .content = T("uf_formation_addHero_tips",
                                            UFFormationData::NameOf(UFFormationData::NumberOf(data.currentType))),
                               .boxType = BoxType::TwoButtom});
    if (!co_await goes) co_return;
  }
  // The working copy is read again here, after the player's answer, so what is sent is its state
  // at this moment. Nothing is stored locally until SetCommonFormationReplay receives the result.
  Ask(msg::CSSetCommonFormation{msg::CommonFormationData{.formationType = data.currentType,
                                                         .playerFormation = data.GetPlayerFormationData(),
                                                         .shipGuid = data.currentShipGuid}});
}

void UFFormationPage::OnClickExplain() { CommonMethod::OpenExplainPage(ExplainType::UFFormation); }
