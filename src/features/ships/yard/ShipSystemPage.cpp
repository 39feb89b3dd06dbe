/*
 * Brings the player to a near view of the yard and opens its features if their switches allow.
 * Approach waits under the curtain, hides players and some NPCs, moves the town's camera and then
 * shows the buttons. DoClose stops it at whatever point it has reached and undoes what was done,
 * with `isThere` telling whether the camera step was passed.
 */
#include "features/ships/yard/ShipSystemPage.h"

#include "base/Parse.h"
#include "common/SceneChecks.h"
#include "data/activities/ActivityStaticData.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/SwitchManager.h"
#include "render/cameras/CameraController.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "startup/loading/Curtain.h"
#include "tables/TableConfig.h"

static PageClass<ShipSystemPage> shipSystemPageEntry{"ShipSystem", {.showScene = true}};

static bool IsInTheWay(const GameObj& npc) {
  const auto ids = text::Split(TableConfig::HideNPCIDInShip, ",", text::Empty::Drop);
  // A piece that is no number becomes 0, so "12,x" matches the ids 12 and 0.
  return std::ranges::any_of(ids, [&](std::string_view id) { return text::ParseOr(id, 0) == npc.TableId(); });
}

void ShipSystemPage::DoOpen() {
  content.SetActive(false);
  Run(Approach());
}

Routine ShipSystemPage::Approach() {
  // Held by a local, so the curtain lasts until the routine ends and covers the camera's jump.
  const Hold curtain = LowerCurtain();
  co_await Seconds(1);
  unseen = Together({GamePlayerManager::Instance().HideAllPlayers(), GameNpcManager::Instance().Hide(&IsInTheWay)});
  if (auto* rig = CameraController::Instance()) {
    // The rig is disabled before it is moved. Its old pose is kept in local terms and restored in
    // the same terms, while the special pose is set in world terms.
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
  // At most one of the two states shows, and neither does while the trade button is hidden.
  tradeStates[0].SetActive(trades && isTradeOpen);
  tradeStates[1].SetActive(trades && !isTradeOpen);
  const auto& jumps = Data<ActivityStaticData>();
  if (jumps.Goto_Ship_Compose || jumps.Goto_Ship_Decompose) OnClickFactoryBtn();
}

void ShipSystemPage::DoClose(bool immediately) {
  StopAll();
  unseen = {};
  // When the page closes during the first wait, the default pose has not been stored yet, so the
  // camera must not be touched.
  if (std::exchange(isThere, false)) {
    if (auto* rig = CameraController::Instance()) {
      rig->SetEnabled(true);
      rig->node.SetLocalPosition(defaultPosition);
      rig->node.SetLocalRotation(defaultRotation);
    }
  }
  QXPage::DoClose(immediately);
}

bool ShipSystemPage::EnterIfOpen(std::string_view feature, const char* page) {
  const bool isOpen = SwitchManager::Instance().GetSwitchStates(feature);
  if (isOpen) {
    OpenPage(page);
  } else {
    Tip(CommonMethod::SwitchTipsCreate(feature));
  }
  return isOpen;
}

void ShipSystemPage::OnClickFactoryBtn() {
  if (!EnterIfOpen("ShipSystem", "ShipFactoryPage")) Data<ActivityStaticData>().ClearStaticData();
}
