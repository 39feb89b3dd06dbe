/*
 * Shows the heroes resting in one dormitory and sends changes to the server. DoOpen asks for the
 * dormitory, and the answer redraws the beds from HomeLandData. Presses on a bed end in
 * ExchangeHero, which sends the new list and leaves the screen alone until the server has
 * answered.
 */
#include "features/home_land/dormitory/HomeLandDormitoryHeroPage.h"

#include "battle/results/PopIn.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandRoleArgs.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "queries/TableHomeLandBlo.h"
#include "ui/pages/OpenPageFor.h"

using enum msg::HomeBuildingType;

static PageClass<HomeLandDormitoryHeroPage> homeLandDormitoryHeroPageEntry{"HomeLandDormitoryHeroPage"};

HomeLandDormitoryHeroPage::Parameter HomeLandDormitoryHeroPage::Sample() {
  sample::ShowHome();
  return {.gridId = 4};
}

void HomeLandDormitoryHeroPage::DoOpen() {
  HomeLandBuildingDetailPage::DoOpen();
  buildingType = Dorm;
  gridId = Params().GetOr(Parameter()).gridId;
  isFirst = true;
  if (gridId <= 0) return;
  // The handlers are registered before the question goes out, so that the answer finds them.
  On(&HomeLandDormitoryHeroPage::ReceivedSCHomeLandDormInfo);
  On(CommonEvent::HOME_LAND_HERO_INFO_UPDATE, &HomeLandDormitoryHeroPage::OnUpdateHeroEnergy);
  Ask(msg::CSHomeLandDormInfo{.id = gridId});
}

void HomeLandDormitoryHeroPage::ReceivedSCHomeLandDormInfo(const msg::SCHomeLandDormInfo& info) {
  recoverSpeedText = info.perAddEnergy;
  if (auto* scene = SceneHomeLand::Current()) scene->RefreshUI(gridId);
  RefreshPageUI();
}

void HomeLandDormitoryHeroPage::RefreshPageUI() {
  const auto& home = HomeLandData::Instance();
  const auto plot = home.GetGridInfo(gridId);
  // Without information on the plot the level counts as 0.
  const int level = plot ? int{plot->buildingLevel} : 0;
  heroInfos = home.GetOwnHeroInfosInOneGridBuilding(gridId);
  maxHeroCount = TableHomeLandBlo::GetBuildingHeroCount(level, Dorm);

  // Beds are drawn for the highest level, not the present one, so that the player sees what is
  // still to come.
  const int beds = TableHomeLandBlo::GetBuildingMaxHeroCount(Dorm);
  heroItem.Show(std::views::iota(0, beds), [&](HomeLandDormitoryHeroItem& bed, int place) {
    bed.HeroClickCallBack = {this, &HomeLandDormitoryHeroPage::OnClickHeroToExchange};
    bed.HeroLeaveCallBack = {this, &HomeLandDormitoryHeroPage::OnClickHeroLeave};
    if (const auto hero = At(heroInfos, place)) return bed.SetHeroItemData(hero->heroId, hero->energy);
    const bool isOpen = place < maxHeroCount;
    // With 4 beds, 2 of them open, and one hero, place 0 is taken, place 1 is free, and places 2
    // and 3 show the level that unlocks them.
    bed.SetNoHeroItemData(isOpen, isOpen ? 0 : TableHomeLandBlo::GetDormitoryHeroItemUnlockLevel(level, place));
  });
  // The exchange clears the flag, so the beds pop in on the first answer after opening and later
  // ones just redraw them.
  if (std::exchange(isFirst, false)) Run(PopInOneByOne(heroItem));
}

void HomeLandDormitoryHeroPage::OnUpdateHeroEnergy() {
  // Redraws the energy alone; who lies where does not change here.
  for (const auto& bed : heroItem.Shown()) bed->UpdateHeroEnergyUI();
}

// Who rests here.

void HomeLandDormitoryHeroPage::OnClickHeroToExchange() {
  if (maxHeroCount <= 0) return;
  // The role page starts from the heroes now resting here and hands its choice to ExchangeHero.
  OpenPageFor(*this, "HomeLandRolePage",
              HomeLandRoleArgs{.gridId = gridId,
                               .type = Dorm,
                               .maxNumber = maxHeroCount,
                               .choseHeros = heroInfos,
                               .action = {this, &HomeLandDormitoryHeroPage::ExchangeHero}});
}

// The ids are the complete new occupancy, not a difference. The second parameter is there for the
// callback's signature and is not used.
void HomeLandDormitoryHeroPage::ExchangeHero(const std::vector<int>& heroIds, const msg::Ref<msg::RentHero>&) {
  Ask(msg::CSHomeLandDormChangeHero{.id = gridId, .heroIds = heroIds});
}

void HomeLandDormitoryHeroPage::OnClickHeroLeave(int heroId) {
  auto staying = Each(heroInfos, &msg::HomeLandHeroInfo::heroId);
  // When 12 leaves 11, 12 and 13, the list sent is 11 and 13. An id that is not in the list sends
  // nothing.
  if (std::erase(staying, heroId) > 0) ExchangeHero(staying, nullptr);
}
