/*
 * Keeps the player's state in the treasure hunt, sends what they ask for and opens the pages. The
 * mode follows from the data: with hideAreaInfo set it is the hunt with a crew, with _areaInfo
 * alone it is the search of areas. The handlers in SeaTreasureNews.cpp store the server's replies
 * and from there lead to pages or trigger events. An opened chest and the ship's position, though,
 * are noted as soon as they are sent. Pages open from a routine behind a curtain, and a new
 * request replaces one still waiting.
 */
#include "features/sea_treasure/SeaTreasureCtrl.h"

#include "battle/FightType.h"
#include "common/Purchase.h"
#include "common/SettleWorld.h"
#include "data/player/StaticData.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/STSaveFormation.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "framework/tools/MathUtils.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "scene/objects/GameObjManager.h"
#include "startup/GameMain.h"
#include "startup/loading/Curtain.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<SeaTreasureCtrl> seaTreasureCtrlEntry;
static const TownButton treasureHuntButton{
    TownPlace::Events, "SeaTreasure", "chest", "Hunt", {.when = [] { return Root().login.seaTreasureState; }}};
static const TownAction treasureHuntAction{"SeaTreasure", {}, [] { SeaTreasureCtrl::SendEnterHideTreasure(); }};

void SeaTreasureCtrl::Reset() {
  // The routines stop first, since each could still open a page after the data is gone.
  entering.Stop();
  showingGains.Stop();
  ClearLocalData();
  isShipOut = isHuntOver = false;
  shipOutTimes = refreshTimes = 0;
  selectItems.clear();
  _areaInfo = nullptr;
  GameEndTime = {};
  found.clear();
}

// Drops only what belongs to the hunt with a crew. The choice of items, the counts, the finds and
// _areaInfo stay, which is why entering that hunt can use it as well as Reset.
void SeaTreasureCtrl::ClearLocalData() {
  _formation = nullptr;
  hideAreaInfo = nullptr;
  _equipList.clear();
  heroList.clear();
  shipList.clear();
}

std::vector<msg::Ref<msg::HideTreasureEquip>> SeaTreasureCtrl::equipList() const {
  if (!_equipList.empty()) return _equipList;
  std::vector<msg::Ref<msg::HideTreasureEquip>> plain;
  // The four pieces get the guids 0 to 3 and the ids 600010, 600020, 600030 and 600040.
  for (int i = 0; i < 4; ++i) plain.emplace_back(msg::HideTreasureEquip{i, 600010 + 10 * i});
  return plain;
}

// What was saved on this device counts, unless the one in use is newer.
msg::Ref<msg::HideTreasureFormation> SeaTreasureCtrl::Formation() {
  const int64_t saved = STSaveFormation::GetFormationTimestamp();
  // Say the copy in use is from 100. A saved time of 90 is older, so the copy is written over it;
  // 120 makes the saved text replace the copy; 100 keeps the copy, so that callers share one
  // object. Writing stamps the present time, so the next call reads the text back.
  if (_formation && saved < _formation->timestamp) {
    STSaveFormation::SetFormation(*_formation);
  } else if (!_formation || saved != _formation->timestamp) {
    _formation = STSaveFormation::GetFormation();
  }
  return _formation;
}

// Changes the saved text alone. _formation catches up at the next Formation(), which notices the
// different time.
void SeaTreasureCtrl::SetFormation(const msg::Ref<msg::HideTreasureFormation>& formation) {
  if (formation) STSaveFormation::SetFormation(*formation);
}

std::string SeaTreasureCtrl::WhatWasFound() const {
  std::vector<std::string> parts;
  // The map is sorted by name, so 2 Iron and 30 Gold read "30 × Gold, 2 × Iron", whichever was
  // found first.
  for (const auto& [name, count] : found) parts.push_back(fmt::format("{} × {}", count, name));
  return parts.empty() ? "" : T("SeaTreasure_Found", fmt::to_string(fmt::join(parts, ", ")));
}

void SeaTreasureCtrl::SetAreaInfo(const msg::Ref<msg::WholeSeaAreaInfo>& info) {
  _areaInfo = info;
  EventManager::TriggerEvent(CommonEvent::ST_AREAINFO_UPDATE);
}

// Falls back on the plain ship when there is no row of ships or the index points at none of its
// items.
int SeaTreasureCtrl::GetShipId() const {
  constexpr int plainShip = 130001;
  const auto row = std::ranges::find(selectItems, SHIP, [](const auto& each) { return int{each->type}; });
  if (row == selectItems.end()) return plainShip;
  // A negative index becomes a huge number here and so fails the same range check as one past the
  // end.
  const size_t chosen = static_cast<size_t>(int{(*row)->index});
  return chosen < (*row)->item.size() ? int{CommonMethod::ParseItemBaseOne((*row)->item[chosen]).id} : plainShip;
}

// To the pages.

void SeaTreasureCtrl::ClearPreSceneLogic() {
  SettleWorld(FightType::TreasureSeaFight);
  GameObjManager::DestoryAll();
}

void SeaTreasureCtrl::EnterSeaTreasureScene() {
  ClearPreSceneLogic();
  Enter(MapPage, true);
}

// The town comes back after it, but not a map that the ship has left.
void SeaTreasureCtrl::EnterSeaMysteryPage() { Enter(ChoicePage, PageManager::Instance().IsOpen(MapPage)); }

void SeaTreasureCtrl::Enter(const char* page, bool removesCurrent) {
  if (PageManager::Instance().IsOpen(page)) return;  // the server says it twice
  // A page still waiting behind the curtain gives way to the newer request.
  entering.Stop();
  entering = CoroutineManager::Instance().Run(OpenBehindSweep(page, removesCurrent));
}

// The name is kept as a bare pointer over the wait, so it must point to lasting text, such as this
// class's constants.
Routine SeaTreasureCtrl::OpenBehindSweep(const char* page, bool removesCurrent) {
  // Lives as long as the routine does, so that the page opens while the curtain is still held.
  const Hold curtain = LowerCurtain();
  co_await Seconds(0.4f);
  PageManager::Instance().OpenPage(page, {}, PageLayer::UI_Normal, removesCurrent);
}

void SeaTreasureCtrl::ToBattle() {
  PageManager::Instance().ClosePage(MapPage, true);
  PageManager::Instance().HideAllModules();  // the page has left them to the town, which is not there
  GameMain::ToBattle(FightType::TreasureSeaFight);
}

// What the player asks for.

void SeaTreasureCtrl::SendEnterHideTreasure() {
  // The server learns the time of the line-up saved on this device, or 0 if there is none.
  Ask(msg::CSEnterHideTreasure{.timestamp = STSaveFormation::GetFormationTimestamp()});
}
void SeaTreasureCtrl::SendUnlockHero() { Tell(msg::CSUnlockHero{}); }
void SeaTreasureCtrl::SendUnlockEquip() { Tell(msg::CSUnlockEquip{}); }
void SeaTreasureCtrl::SendUnlockShip() { Tell(msg::CSUnlockShip{}); }
void SeaTreasureCtrl::BuyHero() {
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, TableConfig::hideTreasureGetHeroCost, &SendUnlockHero);
}
void SeaTreasureCtrl::BuyEquip() {
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, TableConfig::hideTreasureGetEquipCost, &SendUnlockEquip);
}
void SeaTreasureCtrl::BuyShip() {
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, TableConfig::hideTreasureGetShipCost, &SendUnlockShip);
}
void SeaTreasureCtrl::SendHideTreasureShipOut() { Tell(msg::CSHideTreasureShipOut{.formation = Formation()}); }

void SeaTreasureCtrl::SendOpenBox(int type, int positionId) {
  auto& units = STUnitManager::Instance();
  // Once the chest is gone from the map, touching it again while the reply is on its way sends
  // nothing.
  STBoxUnit* chest = units.GetBoxUnitById(positionId);
  if (!chest) return;
  units.DestroyBoxUnit(*chest);
  // Without this the opened chest would still be on the record when the map is built anew.
  NoteGone(positionId);
  Tell(msg::CSOpenBox{.type = type, .positionId = positionId});
}

void SeaTreasureCtrl::SendHideTreasureFire(bool playerOpera, int positionId) {
  // Fills one id only: the unit is the target if the player fired, otherwise the shooter. The
  // other id keeps its default.
  msg::CSHideTreasureFire hit;
  (playerOpera ? hit.targetPositionId : hit.atkPositionId) = positionId;
  Tell(hit);
}

void SeaTreasureCtrl::SendEnterSeaArea() { Ask(msg::CSEnterSeaArea{}); }
void SeaTreasureCtrl::SendRefreshSelectItem() { Ask(msg::CSRefreshSelectItem{}); }
void SeaTreasureCtrl::SendShipOut() { Ask(msg::CSShipOut{.itemModels = selectItems}); }
void SeaTreasureCtrl::SendSearch(int type, int areaId, int positionId) {
  Ask(msg::CSSearch{.type = type, .areaId = areaId, .positionId = positionId});
}
void SeaTreasureCtrl::SendMissionDispatch(int type) { Ask(msg::CSMissionDispatch{.type = type}); }
void SeaTreasureCtrl::SendGetMissionReward() {
  // The mission's type is known only from the area info, so without it nothing is asked.
  if (_areaInfo) Ask(msg::CSGetMissionReward{.type = _areaInfo->missionType});
}
void SeaTreasureCtrl::SendGetSelectedReward(int node) { Ask(msg::CSGetSelectedReward{.rewardNode = node}); }
void SeaTreasureCtrl::SendShipReturn() { Tell(msg::CSShipReturn{}); }
void SeaTreasureCtrl::SendShipFight(int areaId, int positionId) {
  Tell(msg::CSShipFight{.areaId = areaId, .positionId = positionId});
}

void SeaTreasureCtrl::TellPosition(const Vec3& position) {
  const std::string place = MathUtil::ToString3(position);
  // IsSearch() is true only with _areaInfo present, so it can be written to without a check. The
  // return keeps the other mode's message from going out as well.
  if (IsSearch()) {
    _areaInfo->position = place;
    return Tell(msg::CSUpdatePosition{.position = place});
  }
  if (hideAreaInfo) hideAreaInfo->position = place;
  Tell(msg::CSUpdateHideTreasurePosition{.position = place});
}

void SeaTreasureCtrl::SendLeaveHideTreasure() { Tell(msg::CSLeaveHideTreasure{}); }
