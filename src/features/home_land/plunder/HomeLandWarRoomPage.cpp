/*
 * Asks the server for the war house's formations on opening and lays out one slot for each
 * formation that the best level allows, including those still locked at the present level. The
 * reply handler clears the old slots and HomeLandFormationData first, then refills both from the
 * same slot indexes. A missing building or an unreadable level row therefore leaves the page
 * empty.
 */
#include "features/home_land/plunder/HomeLandWarRoomPage.h"

#include "base/Parse.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandFormationData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/CellFaults.h"

static constexpr int warHouse = msg::HomeBuildingType::WarHouse;
static PageClass<HomeLandWarRoomPage> homeLandWarRoomPageEntry{"HomeLandWarRoomPage"};

namespace {
struct Garrison {
  int heroes = 0, heroesEach = 0;
  // Only whole formations count: 7 heroes at 3 each give 2. Zero heroes each gives 0 instead of a
  // division by zero.
  int Formations() const { return heroesEach == 0 ? 0 : heroes / heroesEach; }
};

// Empty when there is no row, fewer than two comma-separated parts, or no integer in either of the
// first two. Further parts are ignored.
std::optional<Garrison> GarrisonOf(const TableHomeBuildingLev* level) {
  if (!level) return {};
  const auto parts = text::Split(level->param, ",");
  if (parts.size() < 2) return {};
  const auto heroes = text::Parse<int>(parts[0]), heroesEach = text::Parse<int>(parts[1]);
  if (!heroes || !heroesEach) return {};
  return Garrison{HowMany(level->param, *heroes), HowMany(level->param, *heroesEach)};
}
}

void HomeLandWarRoomPage::Sample() { sample::ShowHome(); }

void HomeLandWarRoomPage::DoOpen() {
  HomeLandBuildingDetailPage::DoOpen();
  buildingType = warHouse;
  On(&HomeLandWarRoomPage::ReceivedHomeLandWarHouseInfo);
  Ask(msg::CSHomeLandWarHouseInfo{});
}

void HomeLandWarRoomPage::ReceivedHomeLandWarHouseInfo(const msg::SCHomeLandWarHouseInfo& house) {
  defenceFaildEnergy = house.loseCostEnergy;
  auto& formations = HomeLandFormationData::Instance();
  formations.ClearData();
  cell.Show(std::views::empty<int>, [](HomeLandWarRoomCell&, int) {});

  const auto building = HomeLandData::Instance().GetBuildingByCamp(warHouse, true);
  if (!building) return;
  const auto garrison = GarrisonOf(TableHomeLandBlo::GetHomeBuildingByLevel(warHouse, building->buildingLevel));
  if (!garrison) return;
  formations.maxHeroNum = garrison->heroesEach;

  const int open = garrison->Formations();
  // Sorted by level and compared strictly, this finds the lowest level that reaches the largest
  // count. With 1, 2 and 2 formations at levels 1 to 3, a level 1 building ends with 2 slots and
  // level 2.
  int most = open, levelOfMost = building->buildingLevel;
  auto levels = TableHomeLandBlo::GetHomeBuildingAllLevelDatas(warHouse);
  std::ranges::sort(levels, {}, &TableHomeBuildingLev::level);
  for (const auto* level : levels) {
    const int count = GarrisonOf(level).value_or(Garrison()).Formations();
    if (count <= most) continue;
    most = count;
    levelOfMost = level->level;
  }

  cell.Show(std::views::iota(0, most), [&](HomeLandWarRoomCell& slot, int index) {
    msg::Ref<msg::HomeLandFormationInfo> info;
    if (index < std::ssize(house.formationInfos)) {
      info = house.formationInfos[index];
    } else if (index < open) {
      info = msg::HomeLandFormationInfo{};
    }
    // An entry without a formation gets one with id 1 and keeps its power. A slot beyond both the
    // server's list and the open count keeps a null info and stores no formation.
    if (info && !info->formation) {
      info = msg::HomeLandFormationInfo{.formation = msg::HomeLandFormation{.formationId = 1},
                                        .fightPower = info->fightPower};
    }
    if (info) formations.CommonFormations[index] = info->formation;
    slot.SetFormationData(info, garrison->heroesEach, index, levelOfMost);
  });
}
