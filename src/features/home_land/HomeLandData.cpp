#include "features/home_land/HomeLandData.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "data/player/KeyValueSwitch.h"
#include "data/player/PlayerRoleData.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/home_land/Events.h"
#include "features/home_land/scene/HomeLandCameraController.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableHomeLandBlo.h"
#include "scene/SceneManager.h"

using enum msg::HomeBuildingType;
using namespace CommonEvent;

static const LoginDataEntry<HomeLandData> homeLandDataEntry;
static const KeyValueSwitch homeLandCardSwitch{msg::KeyValueEnum::HomeLandMonthCardFlag, [](std::string_view value) {
                                                 HomeLandData::Instance().SetMonthCardEndTime(value);
                                               }};

namespace {
template <class Map>
typename Map::mapped_type EntryOf(const Map& map, int id) {
  const auto found = map.find(id);
  return found == map.end() ? typename Map::mapped_type() : found->second;
}

HomeLand::Plot FirstOfType(const HomeLand& home, int buildingType) {
  return Find(home.gridInfo | std::views::values, &msg::HomeBuildingGridArea::buildingType, buildingType);
}
}

HomeLandData::Plot HomeLandData::GetGridInfo(int gridId) const { return EntryOf(Viewed().gridInfo, gridId); }
HomeLandData::Plot HomeLandData::GetMyGridInfo(int gridId) const { return EntryOf(gridInfo, gridId); }
HomeLandData::Plot HomeLandData::GetFixBuilding(int buildingType) const { return FirstOfType(Viewed(), buildingType); }

HomeLandData::Plot HomeLandData::GetBuildingByCamp(int buildingType, bool isSelf) const {
  if (isSelf) return FirstOfType(*this, buildingType);
  return otherHomeData ? FirstOfType(*otherHomeData, buildingType) : nullptr;
}

int HomeLandData::HomeLobbyLevel() const {
  const Plot lobby = GetFixBuilding(HomeLobby);
  return lobby ? int{lobby->buildingLevel} : 1;
}

std::vector<HomeLandData::Plot> HomeLandData::GetBuildings(int buildingType, int orType) const {
  return All(GridInfo() | std::views::values, [=](const msg::HomeBuildingGridArea& plot) {
    return plot.buildingType == buildingType || (orType > 0 && plot.buildingType == orType);
  });
}

std::vector<HomeLandData::Plot> HomeLandData::GetAllBuildings(bool needWareHouse, bool ignoreLockedBuildings) const {
  return All(GridInfo() | std::views::values, [=, this](const msg::HomeBuildingGridArea& plot) {
    return plot.buildingType > 0 && (needWareHouse || plot.buildingType != WareHouse) &&
           !(ignoreLockedBuildings && IsBuildingGridLocked(plot));
  });
}

int HomeLandData::GetAllCreamBuildingMaxTotalStorage() const {
  int total = 0;
  for (const Plot& plot : GetBuildings(OriginalCreamHouse, AdvanceCreamHouse)) {
    if (plot->buildingLevel < 1 || IsBuildingGridLocked(*plot)) continue;
    total += TableHomeLandBlo::GetCreamBuidlingMaxStorage(plot->buildingLevel, plot->buildingType);
  }
  return total;
}

msg::Ref<msg::HomeLandGridDressInfo> HomeLandData::GetGridDressInfo(int dressGridId) const {
  return EntryOf(GridDressInfos(), dressGridId);
}
msg::Ref<msg::HomeLandBuildingProduceState> HomeLandData::GetProduceState(int gridId) const {
  return EntryOf(ProduceInfos(), gridId);
}

std::vector<msg::Ref<msg::HomeLandGridDressInfo>> HomeLandData::GetAllGridDressInfos(HomelandCamp camp) const {
  const HomeLand* home = camp == HomelandCamp::MySelf ? this : otherHomeData.get();
  std::vector<msg::Ref<msg::HomeLandGridDressInfo>> all;
  if (home) std::ranges::copy(home->gridDressInfos | std::views::values, std::back_inserter(all));
  return all;
}

msg::Ref<msg::HomeLandHeroInfo> HomeLandData::GetSelfHomeLandHeroInfoByHeroId(int heroId) const {
  return ownHeroInfo.GetOr(heroId, nullptr);
}
msg::Ref<msg::HomeLandRentHeroInfo> HomeLandData::GetRentHomeLandHeroInfoByHeroId(int64_t playerId, int heroId) const {
  return Find(rentHeroInfo, &msg::HomeLandRentHeroInfo::playerId, playerId, &msg::HomeLandRentHeroInfo::heroId, heroId);
}

std::vector<msg::Ref<msg::HomeLandHeroInfo>> HomeLandData::GetOwnHeroInfosInOneGridBuilding(int gridId) const {
  std::vector<msg::Ref<msg::HomeLandHeroInfo>> workers;
  for (const auto& [heroId, hero] : ownHeroInfo) {
    if (hero->gridId == gridId) workers.push_back(hero);
  }
  return workers;
}
msg::Ref<msg::HomeLandRentHeroInfo> HomeLandData::GetRentHeroInfosInOneGridBuilding(int gridId) const {
  return Find(rentHeroInfo | std::views::reverse, &msg::HomeLandRentHeroInfo::gridId, gridId);
}

bool HomeLandData::isBuildingGridHaveHero(const Plot& plot) const {
  if (!plot || plot->buildingLevel < 1) return false;
  return !GetOwnHeroInfosInOneGridBuilding(plot->id).empty() || GetRentHeroInfosInOneGridBuilding(plot->id);
}

bool HomeLandData::IsGridDressUnlock(int dressGridId) const {
  const auto placed = EntryOf(gridDressInfos, dressGridId);
  return placed && placed->dressId > 0;
}
bool HomeLandData::IsHaveDress(int dressId) const {
  return bool(Find(dressInfos, &msg::HomeLandDressInfo::dressId, dressId));
}
int64_t HomeLandData::GetNpcNextRewardTime(int npcId) const { return EntryOf(npcInfos, npcId); }

bool HomeLandData::IsMonthCardActive() const { return monthCardEndTime >= ServerTimerTool::CurrentUTCJavaTime(); }

bool HomeLandData::IsBuildingGridLocked(const msg::HomeBuildingGridArea& plot) const {
  if (plot.buildingType <= 0) return false;
  return plot.buildingLevel == 0 || (plot.buildingType == AdvanceCreamHouse && !IsMonthCardActive());
}

bool HomeLandData::IsProduceBuilding(int buildingType) {
  return buildingType >= RefineryFactory && buildingType <= SoulFactory;
}

void HomeLandData::SetCamp(HomelandCamp camp) {
  Camp = camp;
  if (camp == HomelandCamp::MySelf) isEnteredMyHome = true;
}

void HomeLandData::SetProsperity(int value) {
  const bool isNew = std::exchange(Prosperity, value) != value;
  const auto* task = newUserTaskInfo ? TableHomeLandBlo::GetHomeNewUserTask(newUserTaskInfo->taskId) : nullptr;
  const bool counts = task && task->taskType == msg::HomeLandNewUserTaskType::HOME_PROSPERITY;
  if (isNew && counts) EventManager::TriggerEvent(HOME_LAND_UPDATE_NEWUSER_TASK);
}

void HomeLandData::SetNewUserTaskInfo(const msg::Ref<msg::HomeLandNewUserTaskInfo>& task) {
  newUserTaskInfo = task;
  EventManager::TriggerEvent(HOME_LAND_UPDATE_NEWUSER_TASK);
}

void HomeLandData::SetMonthCardEndTime(std::string_view value) {
  if (const auto endTime = text::Parse<int64_t>(value)) SetMonthCardEndTimeInternal(*endTime);
}
void HomeLandData::SetMonthCardEndTimeInternal(int64_t endTime) {
  monthCardEndTime = endTime;
  RefreshMonthCard();
}
void HomeLandData::RefreshMonthCard() const {
  if (SceneHomeLand* scene = SceneHomeLand::Current()) scene->RefreshBuildingsOfType(AdvanceCreamHouse);
}

void HomeLandData::Refresh(const std::vector<Plot>& plots) {
  for (const Plot& plot : plots) Shown().gridInfo[plot->id] = plot;
}
void HomeLandData::Refresh(const Plot& plot) {
  const auto known = plot ? Shown().gridInfo.find(plot->id) : Shown().gridInfo.end();
  if (known == Shown().gridInfo.end()) return;
  known->second = plot;
  EventManager::TriggerEvent(HOME_LAND_BUILDING_REFRESH, int{plot->id});
}

void HomeLandData::RefreshOwn(const Plot& plot) {
  if (Camp == HomelandCamp::MySelf) return Refresh(plot);
  gridInfo[plot->id] = plot;
}

void HomeLandData::RefreshHeroInfo(const std::vector<msg::Ref<msg::HomeLandHeroInfo>>& heroes) {
  for (const auto& hero : heroes) ownHeroInfo.Set(hero->heroId, hero);
  EventManager::TriggerEvent(HOME_LAND_HERO_INFO_UPDATE);
}
void HomeLandData::RefreshRentHeroInfo(const std::vector<msg::Ref<msg::HomeLandRentHeroInfo>>& heroes) {
  for (const auto& hero : heroes) {
    const auto known = std::ranges::find_if(rentHeroInfo, [&](const auto& other) {
      return other->playerId == hero->playerId && other->heroId == hero->heroId;
    });
    if (known == rentHeroInfo.end()) {
      rentHeroInfo.push_back(hero);
    } else {
      *known = hero;
    }
  }
  EventManager::TriggerEvent(HOME_LAND_HERO_INFO_UPDATE);
}

void HomeLandData::RefreshProduceState(const msg::Ref<msg::HomeLandBuildingProduceState>& state) {
  if (!state) return;
  Shown().produceInfos[state->id] = state;
  EventManager::TriggerEvent(HOME_LAND_REFRESH_UI, int{state->id});
}

void HomeLandData::AddDress(const msg::Ref<msg::HomeLandDressInfo>& dress) {
  if (dress && !IsHaveDress(dress->dressId)) dressInfos.push_back(dress);
}
void HomeLandData::RefreshGridDress(const msg::Ref<msg::HomeLandGridDressInfo>& dress) {
  if (!dress) return;
  gridDressInfos[dress->dressGridId] = dress;
  EventManager::TriggerEvent(HOME_LAND_CHANGE_DRESS, int{dress->dressGridId});
}
void HomeLandData::RefreshNPCInfos(const msg::Ref<msg::HomeLandNpcInfo>& npc) {
  if (npc) npcInfos[npc->npcId] = npc->nextRewardTime;
}

void HomeLandData::CreateHomeLandHeroInfo() {
  ownHeroInfo.Clear();
  for (const auto* row : TableHomeLandBlo::GetAllHomeHeros()) {
    std::shared_ptr<HeroData> hero;
    if (!Role().CantianHero(row->heroId, hero)) continue;
    ownHeroInfo.Set(row->heroId, msg::HomeLandHeroInfo{.heroId = row->heroId, .energy = double(row->maxEnergy)});
  }
}

void HomeLandData::Clear() {
  otherHomeData = nullptr;
  gridInfo.clear();
  produceInfos.clear();
  ownHeroInfo.Clear();
  rentHeroInfo.clear();
  ClearWarRoomInfo();
  homeLandCameraController().ResetParameters();
}

void HomeLandData::ClearWarRoomInfo() {
  fightSettle = nullptr;
  defenderSettle = nullptr;
  detectInfo = nullptr;
}

void HomeLandData::GoToBlessingTree() {
  using State = SpringFestivalBlessingStateChange;
  const bool isThere = SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND;
  if (isThere && Camp == HomelandCamp::MySelf) {
    State::Homeland2Bless();
  } else {
    SetEnterSceneAction(&State::Homeland2Bless);
  }
}
