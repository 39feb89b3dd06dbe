/*
 * Asks the server about the player's ships and free fuel, and keeps the answers in the view model.
 * OnInfo rebuilds the whole list, while replies to a repair or a purchase go through the Refresh
 * overloads and touch one ship. Events are raised after the data is stored, so that listeners read
 * the new values. Setting sail first ends a running ladder search.
 */
#include "features/open_sea/SeaAreaManager.h"

#include "common/Events.h"
#include "data/player/PlayerRoleData.h"
#include "features/open_sea/Events.h"
#include "features/open_sea/KraPlayerData.h"
#include "features/pvp/LadderManager.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "scene/NetSceneReference.h"
#include "scene/SceneNames.h"
#include "ui/boxes/Confirm.h"

static const LoginDataEntry<SeaAreaManager> seaAreaManagerEntry;

Reply<msg::SCKraGetInfo> SeaAreaManager::SendCSKraGetInfo() { return Ask(msg::CSKraGetInfo{}); }
void SeaAreaManager::SendCSKraGetPower() { Tell(msg::CSKraGetPower{}); }
// The player reads that the search has ended before the new scene clears all boxes away.
static Routine GoToSea(msg::CSKraGoToSea request) {
  if (const auto& ladder = LadderManager::Instance(); ladder.IsExistenceMatchState()) {
    ladder.CancelMatchInProgress();
    co_await Confirm({.title = T("Team_Cancel_Match"), .content = T("CancelLadderMatch"), .destorySame = true});
  }
  Ask(request);
}
void SeaAreaManager::SendCSKraGoToSea(int64_t shipGuid, int sceneMapId) {
  CoroutineManager::Instance().Run(GoToSea({.shipGuid = shipGuid, .sceneMapId = sceneMapId}));
}
void SeaAreaManager::SendCSKraRepairShip(int64_t guid) { Ask(msg::CSKraRepairShip{.shipGuid = guid}); }

void SeaAreaManager::Listen() {
  On(&SeaAreaManager::OnInfo);
  On(&SeaAreaManager::OnRepaired);
  On(&SeaAreaManager::OnFuelBought);
  On([](const msg::SCKraGoToSea& reply) { OnGoToSea(reply); });
  On([this](const msg::SCKraGetPower& reply) { SetPower(reply.powerInfo); });
  // A ship guid of 0 leaves the choice of ship to the server.
  On(CommonEvent::ON_SA_BIG_MAP_SHIP_OUT, [](int sceneId) { SendCSKraGoToSea(0, sceneId); });
}

void SeaAreaManager::SetPower(const msg::Ref<msg::KraPowerInfo>& power) {
  // A reply without this record keeps the number and time known before.
  if (!power) return;
  getPowerNum = power->canGetNum;
  // The server sends a span, stored here as a moment of server time in milliseconds: a span of
  // 60,000 means one minute from now.
  canGetPowerTime = ServerTimerTool::CurrentUTCJavaTime() + power->timeSpace;
}

void SeaAreaManager::OnInfo(const msg::SCKraGetInfo& info) {
  SetPower(info.powerInfo);
  kraShipDatas.clear();
  // The list starts from the player's fleets and the server's details are laid over it. A ship
  // that the server does not mention keeps the defaults: full strength and no fuel purchases left.
  for (const auto& ship : Role().GetShipFleets()) kraShipDatas.push_back({.shipData = ship});
  for (const auto& told : info.shipInfos) Refresh(*told);
  EventManager::TriggerEvent(CommonEvent::ON_KRA_GET_INFO);
}

void SeaAreaManager::Refresh(const msg::KraShipInfo& info) {
  KraShipData* ship = GetKraShipDataByGuid(info.guid);
  // A guid that is not in the list is passed over, so the list must be filled before details can
  // be stored.
  if (!ship) return;
  ship->shipHpPercent = info.hp;
  if (info.shipEnergyInfo) Refresh(*info.shipEnergyInfo);
}

void SeaAreaManager::Refresh(const msg::KraShipEnergyInfo& fuel) {
  // Fuel is kept in two places: the amount in the role's own ship record, the purchase counts in
  // this list. Each is updated if its ship is found there.
  if (const auto ship = Role().GetShipDataByGuid(fuel.shipGuid)) ship->leftEnergy = fuel.leftEnergy;
  if (KraShipData* ship = GetKraShipDataByGuid(fuel.shipGuid)) {
    ship->leftTimes = fuel.leftTimes;
    ship->maxTimes = fuel.maxTimes;
  }
}

void SeaAreaManager::OnRepaired(const msg::SCKraRepairShip& repaired) {
  if (!repaired.shipInfo) return;
  Refresh(*repaired.shipInfo);
  EventManager::TriggerEvent(CommonEvent::ON_KRA_SHIP_REFRESH_HP);
}

void SeaAreaManager::OnFuelBought(const msg::SCKraBuyEnergy& bought) {
  if (!bought.shipEnergyInfo) return;
  auto& voyage = KraPlayerData::Instance();
  // The voyage holds a fuel record for the current ship alone; fuel bought for another ship must
  // not replace it.
  if (bought.shipEnergyInfo->shipGuid == voyage.CurrentShipGuid) voyage.SetKraShipEnergyInfo(bought.shipEnergyInfo);
  Refresh(*bought.shipEnergyInfo);
  EventManager::TriggerEvent(CommonEvent::ON_SA_UPDATE_ENERGY);
}

void SeaAreaManager::OnGoToSea(const msg::SCKraGoToSea& reply) {
  // The notice before entering is sent just when the scene really changes; the event is raised
  // either way.
  if (reply.sceneMapId != CommonMethod::GetCurrentSceneId()) NetSceneReference::SendScenePreEnter();
  EventManager::TriggerEvent(CommonEvent::ON_SA_GO_TO_SEA, int{reply.sceneMapId});
}
