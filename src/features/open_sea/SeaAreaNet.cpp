/*
 * Handles the server's messages while an open sea scene is there, between SceneRegister and
 * SceneUnregister. Fight messages are passed on to the ships they name, finds in the water open
 * pages or a dialog, and ship messages update KraPlayerData before its listeners are told. A
 * return to a given place runs as a delayed routine behind clouds: AwaitReturn draws them and sets
 * a time limit, and OnReturn puts the real move in place of that limit. DelayTransferIE holds
 * whichever of the two is running, so there is one at a time.
 */
#include "features/open_sea/SeaAreaNet.h"

#include "assets/AssetManager.h"
#include "common/Controls.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/open_sea/Events.h"
#include "features/open_sea/fights/AreaWarning.h"
#include "features/open_sea/fights/ShipHit.h"
#include "features/open_sea/heads/KraHeads.h"
#include "features/open_sea/KraPlayerData.h"
#include "features/open_sea/SeaAreaSceneTriggerCtrl.h"
#include "features/open_sea/windows/WindowArgs.h"
#include "features/rewards/GetPageParam.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/kra.h"
#include "protocol/scene.h"
#include "queries/TableSceneBlo.h"
#include "render/cameras/CameraController.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/Resource.h"
#include "scene/PointTool.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "startup/loading/LoadingPanel.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableSceneResourceDetail.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"

void SeaAreaNet::SceneRegister() {
  // Earlier subscriptions are dropped first; registering twice would otherwise handle each message
  // twice.
  Lasting().End();
  SeaAreaSceneTriggerCtrl::Instance().Begin();
  On([](const msg::SCUseSkill& use) { OnUseSkill(use); });
  On([](const msg::SCBuffUpdate& update) { OnBuffUpdate(update); });
  On([](const msg::SCKraEnter& entry) { KraPlayerData::Instance().SetKraData(entry); });
  On(&SeaAreaNet::OnResourceAction);
  On([](const msg::SCKraSalvage& found) {
    EventManager::TriggerEvent(CommonEvent::ON_SA_GATHER_SALVAGE, found.awards);
  });
  On(&SeaAreaNet::OnRescue);
  On([](const msg::SCKraSyncShipEnergy& fuel) { OnSyncShipEnergy(fuel); });
  On(&SeaAreaNet::OnReturn);
  On([](const msg::SCKraChangeShip& change) { OnChangeShip(change); });
  On([](const msg::SCKraUpdateShip& update) { OnUpdateShip(update); });
  On([](const msg::SCKraQuit&) { OnQuit(); });
  On([](const msg::SCKraSyncState& state) {
    KraPlayerData::Instance().isInFight = state.isInFight > 0;
    EventManager::TriggerEvent(CommonEvent::ON_SA_SYNC_STATE, state.isInFight > 0);
  });
}

static void PartClouds() {
  if (auto* loading = LoadingPanel::Instance()) loading->HiedCloudMask(0);
}

void SeaAreaNet::SceneUnregister() {
  SeaAreaSceneTriggerCtrl::Instance().End();
  Lasting().End();
  // A routine still waiting would have parted the clouds at its end. Once it is stopped, that has
  // to be done here, or they would stay over the next scene.
  if (DelayTransferIE.Done()) return;
  DelayTransferIE.Stop();
  PartClouds();
}

void SeaAreaNet::SendCSKraQuit() { Tell(msg::CSKraQuit{}); }

// Fights.

static KraShipObj* FindShip(int64_t uid) {
  if (KraShipObj* player = GameKraPlayerManager::Instance().FindObject(uid)) return player;
  return GameKraMonsterManager::Instance().FindObject(uid);
}

static void PointOutAttacker(const KraShipObj& ship, const msg::SCUseSkill& use) {
  const KraPlayer* own = GameKraPlayerManager::Instance().PlayerObj;
  // Goes on just when the player's own ship is among those hit, so attacks on others do not light
  // up the attacker's head. The cast gives none for a head of another kind, or where there is no
  // head.
  if (!own || !Find(use.damageInfos, &msg::ADamageInfo::uid, own->GUID)) return;
  SceneUI* head = SceneUIManager::Instance().FindSceneUI(ship.Root(), "KraMonsterHead");
  if (auto* enemy = dynamic_cast<KraMonsterHead*>(head)) enemy->OnMonsterAttackHostPlayer();
}

void SeaAreaNet::OnUseSkill(const msg::SCUseSkill& use) {
  // A skill with a delay shows its warning area and nothing more; UsedSkill is not called for this
  // message.
  if (use.delayTime > 0) return AreaWarning::Show(use);
  KraShipObj* ship = FindShip(use.uid);
  if (!ship) return;
  ship->UsedSkill(use);
  PointOutAttacker(*ship, use);
}

void SeaAreaNet::OnBuffUpdate(const msg::SCBuffUpdate& update) {
  if (KraShipObj* ship = FindShip(update.uid)) ship->UpdateBuff(update);
  // The ship that carries a buff need not be the one it hurts or heals, so each effect looks up
  // its target by its own uid.
  for (const auto& buff : update.effectBuffInfos) {
    for (const auto& effect : buff->damageInfos) {
      if (KraShipObj* ship = FindShip(effect->uid)) ShipHit::Show(*ship, effect->damageValue, effect->isHarmful != 0);
    }
  }
}

// What lies in the water.

void SeaAreaNet::OnResourceAction(const msg::SCKraResourceAction& action) {
  using enum ResourceTypeDef;
  const auto* row = TableSceneBlo::GetTableSceneResourceDetail(action.resourceDetailId);
  if (!row) return;
  switch (ResourceTypeDef(row->type)) {
    case Kra_Salvage: return OpenPage("SalvageWindow", SalvageWindowArgs{action.salvageInfo});
    // The offer is kept because the result names just the id of an option, and OnRescue needs the
    // option's dialog.
    case Kra_Rescue: rescueInfo = action.rescueInfo; return OfferRescue();
    case Kra_Fishing: return OpenPage("SailFishing", action.fishingInfo);
    case Kra_Diving: return OpenPage("SeaAreaWindow", SeaAreaWindowArgs{action.divingInfo});
    default: return;
  }
}

void SeaAreaNet::OfferRescue() {
  constexpr int whatToDo = 980001, saving = 2;
  DialogChoices offer;
  // Text and deed are added together because the two lists are matched by position.
  const auto add = [&](std::string text, Callback<void()> deed) {
    offer.choices.push_back(std::move(text));
    offer.callbacks.push_back(std::move(deed));
  };
  if (rescueInfo) {
    for (const auto& option : rescueInfo->optionInfos)
      add(option->text, [id = +option->id] { Tell(msg::CSKraRescue{.optionId = id}); });
  }
  // Giving up is added outside the check, so the dialog has at least this choice even if the
  // server sent no options.
  add(T("Kra_GiveUpHelp"), [] { Tell(msg::CSSceneCancelState{.stateType = saving}); });
  DialogHelper::OpenDynDialog(whatToDo, std::move(offer));
}

void SeaAreaNet::OnRescue(const msg::SCKraRescue& rescue) {
  if (!rescue.succ) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("SARescueFailed");
  OpenPage("SeaAreaGetPage", GetPageParam{.type = GetPageType::SeaAreaRewards, .rewardList = rescue.awards});
  // The option is sought in the last offer by its id. If it is not there, the rewards are still
  // shown, but no dialog follows.
  const auto chosen = rescueInfo ? Find(rescueInfo->optionInfos, &msg::KraOptionInfo::id, rescue.optionId) : nullptr;
  if (chosen) DialogHelper::OpenDialog(chosen->dialogId);
}

// The player's ship.

void SeaAreaNet::OnSyncShipEnergy(const msg::SCKraSyncShipEnergy& fuel) {
  auto& voyage = KraPlayerData::Instance();
  if (const auto ship = Role().GetShipDataByGuid(voyage.CurrentShipGuid)) ship->leftEnergy = fuel.leftEnergy;
  // HasFuel takes a missing record for enough fuel. One is made here, so that an amount of 0
  // really counts as empty.
  if (!voyage.energyInfo) voyage.energyInfo = msg::KraShipEnergyInfo{.shipGuid = voyage.CurrentShipGuid};
  voyage.energyInfo->leftEnergy = fuel.leftEnergy;
  if (!voyage.HasFuel()) {
    // Out of fuel, both ways of steering are dropped: the stick in the player's hand and the
    // target of the automatic path.
    CommonMethod::ResetJoystick();
    AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  }
  EventManager::TriggerEvent(CommonEvent::ON_SA_UPDATE_ENERGY);
}

void SeaAreaNet::OnReturn(const msg::SCKraReturn& place) {
  // Whatever was waiting, a time limit or an earlier return, is stopped first, so that it cannot
  // part the clouds too soon.
  DelayTransferIE.Stop();
  DelayTransferIE = AssetManager::Instance().Run(Return(PointTool::Checked(place.pos)));
}

Routine SeaAreaNet::Return(std::optional<Vec3> position) {
  // Camera and ship are moved while the clouds still cover the view, and the clouds part last.
  // Without a position the ship stays where it is, but the view is still cleared.
  co_await Seconds(1);
  if (auto* camera = CameraController::Instance()) camera->SwitchCameraModel(ControlCameraModel::SeaArea);
  KraPlayer* ship = GameKraPlayerManager::Instance().PlayerObj;
  if (ship && position) ship->SetPosition(*position);
  PartClouds();
}

void SeaAreaNet::AwaitReturn() {
  if (auto* loading = LoadingPanel::Instance()) loading->ShowCloudMask();
  // A second call while a routine is waiting does not start the time limit anew.
  if (DelayTransferIE.Done()) DelayTransferIE = AssetManager::Instance().Run(GiveUpReturn());
}

// It may have refused, or the line is broken.
Routine SeaAreaNet::GiveUpReturn() {
  constexpr float patience = 10;
  co_await Seconds(patience);
  // Return waits one more second, so the clouds part about 11 seconds after AwaitReturn.
  co_await Return({});
}

void SeaAreaNet::OnChangeShip(const msg::SCKraChangeShip& change) {
  KraPlayer* own = GameKraPlayerManager::Instance().PlayerObj;
  if (!own) return;
  if (const auto ship = Role().GetShipDataByGuid(change.shipGuid)) own->UpdateShipInfo(ship->shipId);
  // Comes after the ship's new look, because it raises ON_SA_UPDATE_MAIN, whose listeners then
  // find the ship already changed.
  KraPlayerData::Instance().UpDateKraShipData(change);
}

void SeaAreaNet::OnUpdateShip(const msg::SCKraUpdateShip& update) {
  KraPlayer* ship = GameKraPlayerManager::Instance().FindObject(update.guid);
  if (!ship) return;
  ship->UpdateShipInfo(update.shipId);
  // The actor's details are optional; without them just the ship's look changes.
  if (update.actorInfo) ship->UpdateActorInfo(*update.actorInfo);
}

void SeaAreaNet::OnQuit() {
  AutoPathManager::Instance().ClearPlayerAutoPath();
  // The sailing map passes this choice to the log page as its tab, so it is set back before the
  // scene is left.
  Root().choices.seaAreaHandBookOpenId = 0;
  SceneManager::Instance().RequestBack2PreScene({});
}
