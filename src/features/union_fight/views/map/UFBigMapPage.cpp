/*
 * Shows the whole fight on one map, with the camps' lives, their fortresses and the time left.
 * DoOpen needs a unit manager and the rows of the scene and the map; then it loads the picture,
 * listens for changes and fills everything once. The marks keep a handle to this page and ask it
 * to turn world places into map places. Lives, fortress counts and the route are renewed by
 * events, the clock in each frame.
 */
#include "features/union_fight/views/map/UFBigMapPage.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/pages/hud/MinutesLeft.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/hud/CampScore.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/time/ServerTimerTool.h"
#include "local_servers/state/StillSeaFight.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "tables/TableSceneClient.h"

using enum msg::USFCampType;

static PageClass<UFBigMapPage> ufBigMapPageEntry{"UFBigMapPage"};

void UFBigMapPage::Sample() { sample::StillSeaFight(); }

void UFBigMapPage::DoOpen() {
  QXPage::DoOpen();
  const auto& fight = UnionFightBattleCtrl::Instance();
  _cachedSceneClientData = tableSceneClientDao.GetById(fight.MapId);
  // Checked before anything starts, as SetupUI and ShowMap use these without asking again.
  if (!fight.unitManager || !_cachedSceneClientData || !TableUnionFightBlo::GetUnionFightMap(fight.MapId)) {
    return Close();
  }
  Run(ShowMap());
  On(CommonEvent::UF_CampInfoChange, &UFBigMapPage::SetCampInfo);
  On(CommonEvent::UF_FortressPropChange, &UFBigMapPage::SetFortressInfo);
  On(CommonEvent::UF_BigMap_route, &UFBigMapPage::SetPlayerToTargetRoute);
  SetupUI();
  // The events tell only of later changes, so the last known state of each camp is shown here.
  for (const auto& camp : fight.campList) {
    if (camp->changeInfo) SetCampInfo(camp->changeInfo);
  }
  SetFortressInfo();
  SetPlayerToTargetRoute();
}

Routine UFBigMapPage::ShowMap() {
  const std::string path = AssetPrefixes::miniMapPrefix + std::string(_cachedSceneClientData->bigMap);
  picture.Request(path);
  // The picture may arrive well after the marks are up; they do not wait for it, since they need
  // only the size of entityRoot.
  co_await Until([this] { return picture.IsLoaded(); });
  entityRoot = AssetManager::Instance().GetAsset<Texture>(path);
}

void UFBigMapPage::SetupUI() {
  const auto& units = *UnionFightBattleCtrl::Instance().unitManager;
  const auto isOwn = [](const UnionFightPlayer* ship) { return ship->IsOwn(); };
  const auto mark = [this](auto& icon, auto* unit) { icon.SetData(*this, *unit); };
  Fortress.Show(units.GetFortressList(), mark);
  // Own ships go to Myself and all others to Player, so no ship gets two marks.
  Player.Show(units.GetPlayerList() | std::views::filter(std::not_fn(isOwn)), mark);
  Myself.Show(units.GetPlayerList() | std::views::filter(isOwn), mark);
}

Vec2 UFBigMapPage::WorldPosToMapUIPos(const Vec3& worldPos) const {
  // Guards the division below; a mark without a usable scale is put out of sight.
  if (!_cachedSceneClientData || _cachedSceneClientData->mapSizeX <= 0) return OffTheMap;
  // The width sets the scale for both axes. If the picture is 1000 wide and mapSizeX is 200, a
  // world unit is 5 map units, and the world's (20, -10) in x and z lands at (100, -50).
  return Vec2{worldPos.x, worldPos.z} * (entityRoot->node.rect->Size().x / _cachedSceneClientData->mapSizeX);
}

void UFBigMapPage::SetCampInfo(const msg::Ref<msg::USFClientCampInfoChange>& info) {
  if (info->campType == USF_CAMP_RED) redCount = info->remainLifeCount;
  if (info->campType == USF_CAMP_BLUE) blueCount = info->remainLifeCount;
}

void UFBigMapPage::SetFortressInfo() {
  redFortressCount = CampScore::FortressesOf(USF_CAMP_RED);
  blueFortressCount = CampScore::FortressesOf(USF_CAMP_BLUE);
}

// Where the ship lies already, its way begins with the next leg.
void UFBigMapPage::SetPlayerToTargetRoute() {
  const auto& fight = UnionFightBattleCtrl::Instance();
  const auto* ship = fight.SelfPlayer.Get();
  // A viewer has no way of their own, and without a ship or the managers there is nothing to draw.
  if (fight.IsViewer || !ship || !fight.routeManager || !fight.unitManager) return;
  std::vector<UnionFightObjBehaviourBase*> stops;
  for (const int uid : fight.routeManager->pathFortresslist) {
    // Uids that the unit manager does not know are skipped, and the way joins the stops around
    // them.
    if (const auto* fortress = fight.unitManager->GetItem<UnionFightFortress>(uid))
      stops.push_back(fortress->fortressBhr);
  }
  // The list's front is read only if there are stops, which also means that the list is not empty.
  const bool isAtFirst = !stops.empty() && ship->garrison == fight.routeManager->pathFortresslist.front();
  // With fortresses A and B ahead, a ship at sea gives two legs, ship to A and A to B; one that
  // lies in A gives just A to B.
  if (!isAtFirst) stops.insert(stops.begin(), ship->playerBhr);
  // Each number is the index of a leg's end, so three stops give 1 and 2. A single stop, as when
  // the path is empty, gives no leg.
  Route.Show(std::views::iota(size_t{1}, std::max(stops.size(), size_t{1})),
             [&](auto& line, size_t end) { line.SetLine(*this, stops[end - 1], stops[end]); });
}

void UFBigMapPage::OnFrame() {
  // Uses the server's clock, on which the end time is set, so a wrong clock on the device does not
  // shift it.
  remainTime = MinutesLeft(UnionFightBattleCtrl::Instance().EndTime - ServerTimerTool::CurrentUTCJavaTime());
}
