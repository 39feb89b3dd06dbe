/*
 * Reports plots, placed dresses and the lobby to the minimap. Plots take their position from the
 * scene and their sprite from their state, while dresses and the lobby take both from the table of
 * map parts. All share one range of ids, so each kind counts from a base of its own.
 */
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HomeBuildingEntity.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/minimap/MiniMapManager.h"
#include "tables/TableMiniMapParts.h"

// What maps show of the home land beside its people.

static constexpr int homeIconDepth = 400;

static std::string_view SpriteOfPlot(const HomeBuildingEntity& building) {
  switch (building.CurBuildingState()) {
    case HomeBuildingState::UnOpen: return "JY_weikaiken";
    case HomeBuildingState::OpenedWithoutBuing: return "JY_yikaiken";
    // All other states, Opening and Upgrading among them, go by the building type alone.
    default: return TableHomeLandBlo::GetHomeBuildingIcon(building.BuildingType());
  }
}

static void ReportPart(int id, int partsId, std::optional<float> scale = {}) {
  const auto* part = tableMiniMapPartsDao.GetById(partsId);
  // A part id without a row reports nothing, so its owner is simply missing on the map.
  if (!part) return;
  MiniMapManager::Instance().Report({.id = id,
                                     .sprite = part->miniMapSpriteName,
                                     .depth = homeIconDepth,
                                     .scale = scale.value_or(part->miniMapScale),
                                     .position = {part->miniMapPosX, 0, part->miniMapPosZ}});
}

void SceneHomeLand::ReportToMap() const {
  // Plots use their bare grid id, dress 12 becomes 1012 and lobby part 5 becomes 2005. The kinds
  // stay apart only while grid and dress ids are below 1000.
  enum { FirstDress = 1000, FirstLobby = 2000 };
  constexpr float plotScale = 0.35f;
  ScanAllBuildingGridEntity([](const HomeBuildingEntity& building) {
    MiniMapManager::Instance().Report({.id = building.GridId(),
                                       .sprite = SpriteOfPlot(building),
                                       .depth = homeIconDepth,
                                       .scale = plotScale,
                                       .position = building.node.Position()});
  });
  for (const auto& [gridId, placed] : home.GridDressInfos()) {
    const auto* row = TableHomeLandBlo::GetDressInfo(placed->dressId);
    if (row) ReportPart(FirstDress + row->dressId, row->miniMapPartsId);
  }
  const auto* lobby = TableHomeLandBlo::GetHomeBuildingByLevel(msg::HomeBuildingType::HomeLobby, home.HomeLobbyLevel());
  // The lobby is drawn at scale 1, whatever scale its row in the table gives.
  if (lobby) ReportPart(FirstLobby + lobby->miniMapPartsId, lobby->miniMapPartsId, 1);
}
