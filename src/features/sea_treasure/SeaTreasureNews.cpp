// What the server says of the treasure hunt.
#include "battle/flow/BattleViewCtrl.h"
#include "data/items/ItemLooks.h"
#include "features/rewards/ShowReceived.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/pages/SeaSetSailPage.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/sea_treasure/STSaveFormation.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/tools/MathUtils.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"
#include "tables/Positions.h"
#include "tables/TableConfig.h"

static STUnitManager& Units() { return STUnitManager::Instance(); }

// Binds the server's messages to their handlers; the parameter's type tells which message each one
// takes. A handler that triggers an event stores its news first, so that listeners already find
// the new state here.
void SeaTreasureCtrl::Listen() {
  On(&SeaTreasureCtrl::ReceivedEnterSeaArea);
  On(&SeaTreasureCtrl::ReceivedRefreshSelectItem);
  On([this](const msg::SCShipOut& reply) {
    SetAreaInfo(reply.wholeAreaInfo);
    EnterSeaTreasureScene();
  });
  On(&SeaTreasureCtrl::ReceivedSearch);
  On(&SeaTreasureCtrl::ReceivedMissionDispatch);
  On([this](const msg::SCGetMissionReward& reply) {
    if (_areaInfo) _areaInfo->missionState = reply.missionState;  // the boat can be sent out again
    EventManager::TriggerEvent(CommonEvent::ST_GET_MISSION_REWARD, int{reply.missionState}, int{reply.missionType});
    ShowReceived(reply.getResources);
  });
  On([](const msg::SCGetSelectedReward& reply) { ShowReceived(reply.getResources); });
  On([this](const msg::SCAddAEventBox& push) {
    for (const auto& area : push.addBoxInfo) {
      // Appends the area as it comes and doesn't merge it with one of the same id.
      if (_areaInfo) _areaInfo->areaInfos.push_back(area);
      for (const auto& box : area->boxs) SeaTreasureManager::Instance().AddBoxInScene(area->areaId, *box);
    }
  });
  On([](const msg::SCShipFight&) { ToBattle(); });
  On([this](const msg::SCShipFightSettle& settled) {
    // A settlement without area info keeps the known map. Storing null would make IsSearch()
    // false, and positions would then go out in the other mode's message.
    if (settled.wholeAreaInfo) SetAreaInfo(settled.wholeAreaInfo);
  });
  On(&SeaTreasureCtrl::ReceivedShipReturn);

  On(&SeaTreasureCtrl::ReceivedEnterHideTreasure);
  On(&SeaTreasureCtrl::ReceivedHideTreasureShipOut);
  On(&SeaTreasureCtrl::ReceivedUnlockHero);
  On(&SeaTreasureCtrl::ReceivedUnlockEquip);
  On(&SeaTreasureCtrl::ReceivedUnlockShip);
  On(&SeaTreasureCtrl::ReceivedOpenBox);
  On([this](const msg::SCAddOneBox& push) { AddUnits(push.boxInfo); });
  // Unlike SCShipFight, this reply can also refuse the battle, and then the player stays on the
  // map.
  On([](const msg::SCHideTreasureFight& reply) {
    if (reply.enterBattle) ToBattle();
  });
  On([this](const msg::SCHideTreasureFightSettle& push) {
    // The states count whatever the outcome, the finds only after a win.
    NoteStates(push.stateUpdates);
    if (push.isSuccess == 1) NoteFinds(push.getResources);
  });
  On(&SeaTreasureCtrl::ReceivedHideTreasureFire);
  On(&SeaTreasureCtrl::ReceivedHideTreasureRes);
  On(&SeaTreasureCtrl::ReceivedHideTreasurePlunder);
  On([this](const msg::SCHideTreasureOver& over) {
    // Set before the event, so that whoever leaves the map on it can already see that the hunt is
    // over.
    isHuntOver = true;
    EventManager::TriggerEvent(CommonEvent::ST_LEAVE_MAINSCENE);
    // The routine is kept in a member so that Reset can stop it while it still waits.
    if (!over.getResources.empty()) showingGains = CoroutineManager::Instance().Run(ShowGains(over.getResources));
  });
  On(&SeaTreasureCtrl::ReceivedHideTreasureSyncHp);
  On([this](const msg::SCGetTempReward& reply) {
    // The reply replaces the tally. Added to the old one, things already noted would count twice.
    found.clear();
    NoteFinds(reply.getResources);
  });
}

// Once the player is back in the world.
Routine SeaTreasureCtrl::ShowGains(std::vector<msg::Ref<msg::ItemBase>> gains) {
  // The scene is looked up afresh at each check, since it can change during the wait. The gains
  // were taken by value because the message that brought them needn't last that long.
  co_await Until([] {
    const auto& scene = SceneManager::Instance().currentScene;
    return GameObjManager::GetHostPlayer() && scene && scene->HasEntered() && !CurrentBattle();
  });
  OpenPage<SeaSetSailPage>({.GotRewards = std::move(gains)});
}

// The search of areas.

template <class M>
void SeaTreasureCtrl::TakeCounts(const M& told) {
  shipOutTimes = told.shipoutTimes;
  refreshTimes = told.refreshTimes;
}

void SeaTreasureCtrl::ReceivedEnterSeaArea(const msg::SCEnterSeaArea& reply) {
  // IsSearch() depends on this being empty, and with it the choice of message in TellPosition.
  hideAreaInfo = nullptr;  // the map is that of the areas now
  isShipOut = reply.isShipout == 1;
  selectItems = reply.itemModels;
  TakeCounts(reply);
  // With no ship at sea the player first chooses what to take along, and the reply's area info is
  // left unread.
  if (!isShipOut) return EnterSeaMysteryPage();
  SetAreaInfo(reply.wholeAreaInfo);
  EnterSeaTreasureScene();
}

void SeaTreasureCtrl::ReceivedRefreshSelectItem(const msg::SCRefreshSelectItem& reply) {
  // A reply that comes while the ship is out must not change the choice she left with.
  if (isShipOut) return;
  selectItems = reply.itemModels;
  // Counted on this side, until the next reply with counts sets the number through TakeCounts.
  ++refreshTimes;
  EventManager::TriggerEvent(CommonEvent::ST_SELECT_ITEMS);
}

void SeaTreasureCtrl::ReceivedSearch(const msg::SCSearch& reply) {
  ShowReceived(reply.getResources);
  TakeCounts(reply);
  // While the ship stays out, only the map is renewed. Otherwise this search has ended the voyage,
  // and what follows matches ReceivedShipReturn.
  if (reply.isShipout == 1) return SetAreaInfo(reply.wholeAreaInfo);
  isShipOut = false;
  selectItems = reply.itemModels;
  EventManager::TriggerEvent(CommonEvent::ST_SHIP_RETURN);
}

void SeaTreasureCtrl::ReceivedMissionDispatch(const msg::SCMissionDispatch& reply) {
  if (_areaInfo) {
    _areaInfo->missionState = reply.missionState;
    _areaInfo->missionTime = reply.missionTime;
    _areaInfo->missionType = reply.missionType;
  }
  // Triggered even without area info, so a listener can't take it for granted.
  EventManager::TriggerEvent(CommonEvent::ST_MISSION_DISPATCH);
}

void SeaTreasureCtrl::ReceivedShipReturn(const msg::SCShipReturn& reply) {
  isShipOut = false;
  selectItems = reply.itemModels;
  TakeCounts(reply);
  EventManager::TriggerEvent(CommonEvent::ST_SHIP_RETURN);
}

// The hunt with a crew.

static Date EndOfGame(int64_t played) {
  // The time already played, in milliseconds, comes off the full length in minutes. If a game
  // lasts 30 minutes and 600000 ms are played, it ends 20 minutes from now.
  return ServerTimerTool::CurrentTime() + std::chrono::minutes(TableConfig::hideTreasureGameTime) -
         TimeSpan::FromMilliseconds(played);
}

void SeaTreasureCtrl::ReceivedEnterHideTreasure(const msg::SCEnterHideTreasure& reply) {
  // Comes before anything is stored, as it would wipe the new lists. It also drops the line-up in
  // use, so that Formation() goes back to the saved one.
  ClearLocalData();
  isShipOut = reply.isShipout == 1;
  shipOutTimes = reply.shipoutTimes;
  SetEquipList(reply.unlockEquipList);
  heroList = reply.unlockHeroList;
  shipList = reply.unlockShipList;
  // A ship at sea keeps the line-up that this device knows, but on a new device there is none.
  if (!isShipOut || !STSaveFormation::GetFormation()) SetFormation(reply.formation);
  if (!isShipOut) return EnterSeaFormationPage();
  hideAreaInfo = reply.areaInfo;
  isHuntOver = false;
  GameEndTime = EndOfGame(reply.totalGameTime);
  Tell(msg::CSGetTempReward{});  // it may have been found on another evening
  EnterSeaTreasureScene();
}

void SeaTreasureCtrl::ReceivedHideTreasureShipOut(const msg::SCHideTreasureShipOut& reply) {
  hideAreaInfo = reply.areaInfo;
  isHuntOver = false;
  // Nothing has been played yet, so the full time is left.
  GameEndTime = EndOfGame(0);
  found.clear();
  EnterSeaTreasureScene();
}

void SeaTreasureCtrl::ReceivedUnlockHero(const msg::SCUnlockHero& reply) {
  heroList = reply.unlockHeroList;
  if (const auto formation = Formation()) {
    const auto& items = formation->formationItemList;
    // Heroes fill the places in the order of the reply. With 5 places and 3 heroes, the last 2
    // places keep their hero and pieces; with more heroes than places, the rest are left out.
    for (size_t i = 0; i < std::min(items.size(), heroList.size()); ++i) {
      items[i]->heroId = heroList[i];
      items[i]->equipIdList.clear();
    }
    // The loop changed the object that Formation() shares. Unless it is saved too, the next
    // reading from the device would bring the old heroes back.
    SetFormation(formation);
  }
  EventManager::TriggerEvent(CommonEvent::ST_HERO_UPDATE);
}

void SeaTreasureCtrl::ReceivedUnlockEquip(const msg::SCUnlockEquip& reply) {
  SetEquipList(reply.unlockEquipList);
  if (const auto formation = Formation()) {
    // The reply replaces the whole list of pieces, so no hero may go on wearing one from the
    // earlier list.
    for (const auto& item : formation->formationItemList) item->equipIdList.clear();
    SetFormation(formation);
  }
  EventManager::TriggerEvent(CommonEvent::ST_EQUIP_UPDATE);
}

void SeaTreasureCtrl::ReceivedUnlockShip(const msg::SCUnlockShip& reply) {
  shipList = reply.unlockShipList;
  // front() needs at least one ship. An empty list also leaves the line-up alone and triggers no
  // event.
  if (shipList.empty()) return;
  if (const auto formation = Formation()) {
    // The first ship of the list becomes the one in use, whichever was chosen before.
    formation->shipId = shipList.front();
    SetFormation(formation);
  }
  EventManager::TriggerEvent(CommonEvent::ST_SHIP_UPDATE, int{shipList.front()});
}

// On the map.

void SeaTreasureCtrl::AddUnits(const Boxes& boxes) {
  // The record takes the boxes even when no map is built, for example during a battle, so that
  // they are there afterwards.
  if (hideAreaInfo) std::ranges::copy(boxes, std::back_inserter(hideAreaInfo->boxs));
  if (!SeaTreasureManager::Instance().Inited()) return;  // the map will have them when it is built
  for (const auto& box : boxes) Units().CreateObj(*box);
}

// An id that isn't on the record changes nothing. So it does no harm if a chest already struck off
// when it was opened is reported gone again.
void SeaTreasureCtrl::NoteGone(int positionId) {
  if (!hideAreaInfo) return;
  auto& boxes = hideAreaInfo->boxs;
  const auto gone = std::ranges::find(boxes, positionId, [](const auto& box) { return int{box->positionId}; });
  if (gone != boxes.end()) boxes.erase(gone);
}

// Brings only the record up to date: the dead leave it, the others get their new hp. Units that
// are on the map now need Apply as well, as in ReceivedHideTreasureFire.
void SeaTreasureCtrl::NoteStates(const std::vector<msg::Ref<msg::HideTreasureStateUpdate>>& states) {
  for (const auto& state : states) {
    if (state->dead) {
      NoteGone(state->positionId);
    } else if (hideAreaInfo) {
      for (const auto& box : hideAreaInfo->boxs) {
        if (box->positionId == state->positionId) box->hp = state->hp;
      }
    }
  }
}

// Changes the record alone; the callers pass the same numbers on to the player's unit if there is
// one.
void SeaTreasureCtrl::NoteHp(int hp, int maxHp) {
  if (!hideAreaInfo) return;
  hideAreaInfo->hp = hp;
  hideAreaInfo->maxHp = maxHp;
}

void SeaTreasureCtrl::NoteFinds(const ItemList& things) {
  // The name is the key, so things that share one are added up even if their ids differ: 20 and
  // later 30 make 50.
  for (const auto& thing : things) found[CommonMethod::GetCommonName(thing->id, thing->type)] += thing->num;
}

void SeaTreasureCtrl::ReceivedOpenBox(const msg::SCOpenBox& reply) {
  NoteFinds(reply.getResources);
  ShowReceived(reply.getResources);
  // An opened chest can bring one new box, which joins the record and the map like those of
  // SCAddOneBox.
  if (reply.addBox) AddUnits({reply.addBox});
}

void SeaTreasureCtrl::ReceivedHideTreasureFire(const msg::SCHideTreasureFire& reply) {
  // A reply that names neither side is dropped whole, with its states and awards.
  if (reply.atkPositionId == 0 && reply.targetPositionId == 0) return;
  NoteStates(reply.stateUpdates);
  // The record is done, now the units in view. Either step alone would let the map and its next
  // rebuilding disagree.
  for (const auto& state : reply.stateUpdates) Units().Apply(*state);
  NoteFinds(reply.awards);
  ShowReceived(reply.awards);
}

void SeaTreasureCtrl::ReceivedHideTreasureRes(const msg::SCHideTreasureRes& push) {
  NoteHp(push.hp, push.maxHp);
  // The record gets the new place even if there is no unit to move.
  if (hideAreaInfo) hideAreaInfo->position = push.position;
  // Without a unit there is nothing to revive and no display to renew, so the event is left out
  // too.
  if (auto* player = Units().GetPlayerUnit()) {
    player->OnPlayerRevive(CommonMethod::GetPosition(push.position), push.hp, push.maxHp);
    EventManager::TriggerEvent(CommonEvent::ST_PLAYERHP_UPDATE);
  }
}

void SeaTreasureCtrl::ReceivedHideTreasurePlunder(const msg::SCHideTreasurePlunder& reply) {
  NoteFinds(reply.awards);
  if (auto* monster = Units().GetMonsterUnitById(reply.positionId)) {
    // Taken off the record along with the sinking, or the ship would be back after the next
    // rebuilding of the map.
    NoteGone(reply.positionId);
    monster->Sink();
  }
  // Stands outside the branch, so that the player's battle ends even if the monster is no longer
  // on the map.
  if (auto* player = Units().GetPlayerUnit()) player->EndBattle();
}

void SeaTreasureCtrl::ReceivedHideTreasureSyncHp(const msg::SCHideTreasureSyncHp& push) {
  // Comes before the check for a unit, so that hp told while no map is built isn't lost.
  NoteHp(push.hp, push.maxHp);
  auto* player = Units().GetPlayerUnit();
  if (!player) return;
  player->SetPlayerHp(push.hp, push.maxHp);
  EventManager::TriggerEvent(CommonEvent::ST_PLAYERHP_UPDATE);
}
