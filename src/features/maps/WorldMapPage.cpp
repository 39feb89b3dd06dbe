#include "features/maps/WorldMapPage.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "common/Walks.h"
#include "framework/config/GameConfig.h"
#include "scene/SceneNames.h"
#include "tables/Positions.h"

static PageClass<WorldMapPage> worldMapPageEntry{"WorldMapPage", {.sleeps = true}};

void WorldMapPage::DoOpen() {
  QXPage::DoOpen();
  openClickCallback = nullptr;
  othertitle = "";
  otherPage.SetActive(false);
  scroll->SetPosition(Axis::Horizontal, 0);
  if (Params().Is<WorldMapPageParam>()) {
    const auto param = Param<WorldMapPageParam>();
    openStyle = param.style;
    openClickCallback = param.callBack;
  }
  On(&WorldMapPage::ShowWorld);
  Ask(msg::CSGetOpenWorldMaps{});
}

msg::Ref<msg::WorldMap> WorldMapPage::GetMapInfo(int regionId) const {
  const auto found = dictMap.find(regionId);
  return found == dictMap.end() ? nullptr : found->second;
}

msg::Ref<msg::WorldMap> WorldMapPage::GetSubMapInfo(const TableWorldSubMap& row) const {
  const auto region = GetMapInfo(row.mapId);
  if (!region || !region->open) return nullptr;
  return Find(region->subMapList, &msg::WorldMap::mapId, TableWorldMapBlo::GetSceneMapIdBySubMapId(row.id));
}

void WorldMapPage::ShowWorld(const msg::SCGetOpenWorldMaps& reply) {
  for (const auto& region : reply.worldMaps) dictMap[region->mapId] = region;
  auto regions = TableWorldMapBlo::GetWorldMapInfo();
  if (GameConfig::AuditTag == 1) std::erase_if(regions, [](const MapInfo& region) { return region.subMap.empty(); });
  std::vector<Vec2> route;
  for (const MapInfo& region : regions) {
    const Vec3 place = CommonMethod::GetPosition(region.worldMap->pos);
    route.push_back({place.x, place.y});
  }
  root->SetRoute(route);
  mapItem.Show(regions, [this](MapItemButton& item, const MapInfo& region) {
    item.SetData(region, GetMapInfo(region.worldMap->id), {this, &WorldMapPage::ClickWorldButtn});
  });
  OpenTarget();
}

// Marks where the player is, and glides there.
void WorldMapPage::OpenTarget() {
  const auto* here = TableWorldMapBlo::GetCurMap(CommonMethod::GetCurrentSceneId());
  const auto* region = here ? TableWorldMapBlo::GetWorldMap(here->mapId) : nullptr;
  if (!region) return;
  MarkRegion(region->id);
  StopAll();
  Run(StartLerp(Clamp01(text::ParseOr(text::Trim(region->posRect), 0.f))));
}

Routine WorldMapPage::StartLerp(float targetPos) {
  constexpr float near = 0.001f, haste = 0.9f;
  float t = 0;
  while (std::abs(scroll->Position().x - targetPos) >= near && t < 1) {
    co_await NextFrame();
    t += haste * TheClock().delta;
    scroll->SetPosition(Axis::Horizontal, Lerp(scroll->Position().x, targetPos, std::min(t, 1.f)));
  }
  text = "";
  scroll->SetPosition(Axis::Horizontal, targetPos);
}

const MapInfo* WorldMapPage::MarkRegion(int regionId) {
  const MapInfo* region = nullptr;
  for (const auto& item : mapItem.Shown()) {
    const bool isIt = item->Region() == regionId;
    item->SetPoint(isIt);
    if (isIt) region = &item->Info();
  }
  if (region) othertitle = std::string(region->worldMap->mapName);
  return region;
}

void WorldMapPage::ClickWorldButtn(int regionId) {
  const MapInfo* region = MarkRegion(regionId);
  if (!region) return;
  if (region->subMap.size() == 1) {
    SwithMapClick(region->subMap[0]->sceneId);
  } else {
    OpenPage(*region);
  }
}

void WorldMapPage::OpenPage(const MapInfo& region) {
  otherPage.SetActive(true);
  tweenPos->PlayForward();
  tweenPos->SetOnFinished({this, &WorldMapPage::TweenEndClose});
  subMapLock = true;
  title = std::string(region.worldMap->mapName);
  subItem.Show(region.subMap, [this](MapSubPageItem& item, const TableWorldSubMap* row) {
    item.SetData(*row, GetSubMapInfo(*row), {this, &WorldMapPage::SwithMapClick});
  });
}

void WorldMapPage::CloseOtherPage() {
  subMapLock = false;
  tweenPos->PlayReverse();
}

void WorldMapPage::TweenEndClose() {
  if (!subMapLock) otherPage.SetActive(false);
}

void WorldMapPage::SwithMapClick(int sceneId) {
  Log::Info("Change Scene :{}", sceneId);
  const auto told = openClickCallback;
  const WorldMapOpenStyle style = openStyle;
  if (style == WorldMapOpenStyle::Normal) {
    Close();
    CommonMethod::Transfer2SceneWithBar(sceneId, {}, true, true);
  }
  told({sceneId, style});
}
