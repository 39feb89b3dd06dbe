#include "features/ships/yard/ShipSystemPage.h"

#include "base/Parse.h"
#include "common/SceneChecks.h"
#include "data/activities/ActivityStaticData.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/SwitchManager.h"
#include "render/cameras/CameraController.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"

static PageClass<ShipSystemPage> shipSystemPageEntry{"ShipSystem", {.showScene = true}};

void ShipSystemPage::DoOpen() {
  content.SetActive(false);
  if (auto* loading = LoadingPanel::Instance()) loading->ShowSweepMask();
  approach = Run(Approach());
}

void ShipSystemPage::DoRefresh() {
  if (isThere) return;
  approach.Stop();
  approach = Run(Approach());
}

Routine ShipSystemPage::Approach() {
  co_await Seconds(1);
  ShowAll(false);
  if (auto* rig = CameraController::Instance()) {
    rig->SetEnabled(false);
    defaultPosition = rig->node.LocalPosition();
    defaultRotation = rig->node.LocalRotation();
    rig->node.SetPosition(specialPosition);
    rig->node.SetEuler(specialAngle);
  }
  isThere = true;

  content.SetActive(true);
  const bool trades = GameConfig::AuditTag == 0,
             isTradeOpen = SwitchManager::Instance().GetSwitchStates("ShipTradeSystem");
  shipTradeBtn.SetActive(trades);
  tradeStates[0].SetActive(trades && isTradeOpen);
  tradeStates[1].SetActive(trades && !isTradeOpen);
  if (auto* loading = LoadingPanel::Instance()) loading->HideSweepMask();
  const auto& jumps = Data<ActivityStaticData>();
  if (jumps.Goto_Ship_Compose || jumps.Goto_Ship_Decompose) OnClickFactoryBtn();
}

void ShipSystemPage::DoClose(bool immediately) {
  StopAll();
  if (std::exchange(isThere, false)) {
    ShowAll(true);
    if (auto* rig = CameraController::Instance()) {
      rig->SetEnabled(true);
      rig->node.SetLocalPosition(defaultPosition);
      rig->node.SetLocalRotation(defaultRotation);
    }
  } else if (auto* loading = LoadingPanel::Instance()) {
    loading->HideSweepMask();
  }
  QXPage::DoClose(immediately);
}

void ShipSystemPage::ShowAll(bool isShow) {
  auto& players = GamePlayerManager::Instance();
  isShow ? players.ShowPlayer() : players.HidePlayer();
  isShow ? players.ShowOtherPlayers() : players.HideOtherPlayers();
  HideNpc(isShow);
}

void ShipSystemPage::HideNpc(bool isShow) {
  for (const auto id : text::Split(TableConfig::HideNPCIDInShip, ",", text::Empty::Drop))
    if (Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(text::ParseOr(id, 0))) npc->SelfVisible = isShow;
}

bool ShipSystemPage::EnterIfOpen(std::string_view feature, const char* page) {
  const bool isOpen = SwitchManager::Instance().GetSwitchStates(feature);
  isOpen ? OpenPage(page) : Tip(CommonMethod::SwitchTipsCreate(feature));
  return isOpen;
}

void ShipSystemPage::OnClickFactoryBtn() {
  if (!EnterIfOpen("ShipSystem", "ShipFactoryPage")) Data<ActivityStaticData>().ClearStaticData();
}
