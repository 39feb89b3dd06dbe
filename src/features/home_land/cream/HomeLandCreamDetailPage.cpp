/*
 * Shows a cream house from the server's answer and counts the day's work down locally between
 * answers. Opening takes plot and type from the parameter, picks the full working time for that
 * type and asks the server. The answer fills the fields from which ShowSpeed and ShowHero draw,
 * and OnFrame then takes off one minute at a time. A new choice of heroes comes back from the role
 * page as a callback and goes out as a request.
 */
#include "features/home_land/cream/HomeLandCreamDetailPage.h"

#include "base/Clock.h"
#include "common/Formations.h"
#include "data/common/Texts.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeLandRoleArgs.h"
#include "features/home_land/HomeSample.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableConfig.h"
#include "ui/pages/OpenPageFor.h"

using enum msg::HomeBuildingType;

static PageClass<HomeLandCreamDetailPage> homeLandCreamDetailPageEntry{"HomeLandCreamDetailPage"};

HomeLandCreamDetailPage::Parameter HomeLandCreamDetailPage::Sample() {
  sample::ShowHome();
  return {.gridId = 6, .buildingType = OriginalCreamHouse};
}

static Color Warm() { return CommonMethod::HexToColor("9B3F2CFF"); }
static Color Fresh() { return CommonMethod::HexToColor("547203FF"); }

void HomeLandCreamDetailPage::DoOpen() {
  HomeLandBuildingDetailPage::DoOpen();
  const auto param = Params().GetOr(Parameter());
  gridId = param.gridId;
  buildingType = param.buildingType;
  const int day = buildingType == AdvanceCreamHouse ? TableConfig::homelandAdvanceCreamFactoryAllTime
                                                    : TableConfig::homelandOriginalCreamFactoryAllTime;
  // At least 1, because SetCountDownTimeText divides by it.
  productTotalTime = std::max(day, 1);
  // Draws the worker part before any answer. On a fresh page no hero is known yet, so the part for
  // adding one shows.
  ShowHero();
  // Without a real plot or one of the two cream house types there is nothing to ask, and the page
  // stays as drawn.
  if (gridId < 1 || (buildingType != OriginalCreamHouse && buildingType != AdvanceCreamHouse)) return;
  // The listener is in place before the question goes out.
  On(&HomeLandCreamDetailPage::ReceivedSCHomeLandCreamHouseInfo);
  Ask(msg::CSHomeLandCreamHouseInfo{.id = gridId});
}

void HomeLandCreamDetailPage::ReceivedSCHomeLandCreamHouseInfo(const msg::SCHomeLandCreamHouseInfo& info) {
  const auto& home = HomeLandData::Instance();
  productSpeed = info.productSpeed;
  energyConsumeSpeed = info.energyConsumeSpeed;
  productLeftTime = info.todayLeftTime;
  isStoppingProduct = productSpeed < 1;
  // The server's time left is fresh, so the part of a minute gathered so far no longer counts.
  _timer = 0;
  ownHeroInfos = home.GetOwnHeroInfosInOneGridBuilding(gridId);
  rentHeroInfo = home.GetRentHeroInfosInOneGridBuilding(gridId);
  if (auto* scene = SceneHomeLand::Current()) scene->RefreshUI(gridId);

  // A store above its limit shows as full: 130 with a limit of 100 reads as 100, and the bar
  // stands at 1.
  const int storage = std::min(info.storage, info.storageLimit);
  storageCapacityText = T("HomeLandCreamHouseStorageFormat", storage, info.storageLimit);
  // A limit of 0 leaves the bar empty instead of dividing by zero.
  storageSlider = info.storageLimit > 0 ? static_cast<float>(storage) / static_cast<float>(info.storageLimit) : 0.f;
  ShowSpeed();
  ShowHero();
}

// The day's work.

void HomeLandCreamDetailPage::ShowSpeed() {
  productionSpeedText = isStoppingProduct ? T("HomeLandBuildingStopProducing") : fmt::format("{}", productSpeed);
  productionSpeedText->SetColor(isStoppingProduct ? Warm() : Fresh());
  SetCountDownTimeText();
}

void HomeLandCreamDetailPage::SetCountDownTimeText() {
  constexpr int hour = 3600;
  // With 7200 of 28800 seconds left the bar stands at 0.25. The clamp covers a time left that is
  // negative or above the total.
  productionTimeSlider = Clamp01(static_cast<float>(productLeftTime) / static_cast<float>(productTotalTime));
  // Hours are rounded down, so 7199 seconds read as 1. Below 3600 the division would give 0, hence
  // the separate wording.
  todayProductionCountDownText = isStoppingProduct ? T("HomeLandBuildingStopProducing")
                                 : productLeftTime < hour
                                     ? T("HomeLandCreamTimeLessOneHour")
                                     : T("HomeLandCreamHouseProductCountDownFormat", productLeftTime / hour);
}

void HomeLandCreamDetailPage::OnFrame() {
  constexpr int minute = 60;
  // Once stopped, the countdown rests until an answer with a productSpeed of at least 1 arrives.
  if (isStoppingProduct) return;
  _timer += TheClock().unscaledDelta;
  if (_timer < minute) return;
  // Subtracting keeps the surplus: 60.4 leaves 0.4 for the next minute. A frame takes off one
  // minute at most, so a long gap is made up over the following frames.
  _timer -= minute;
  productLeftTime -= minute;
  isStoppingProduct = productLeftTime < 1;
  ShowSpeed();
}

// Who does it.

void HomeLandCreamDetailPage::ShowHero() {
  const bool hasHero = !ownHeroInfos.empty() || rentHeroInfo;
  addPart.SetActive(!hasHero);
  heroPart.SetActive(hasHero);
  heroEnergyConsumeSpeedText = hasHero ? fmt::format("{}", energyConsumeSpeed) : T("HomeHeroHireAddRole");
  heroEnergyConsumeSpeedText->SetColor(hasHero ? Warm() : Fresh());
  if (!hasHero) return;
  // A hired hero is shown before the player's own, and of those only the first. The return above
  // ensures that front() has an element when no hero is hired.
  const int heroId = rentHeroInfo ? int{rentHeroInfo->heroId} : int{ownHeroInfos.front()->heroId};
  const double energy = rentHeroInfo ? double{rentHeroInfo->energy} : double{ownHeroInfos.front()->energy};
  face->Show(heroId, CommonMethod::GetFashionIdByHeroId(heroId), energy);
}

void HomeLandCreamDetailPage::OnClickAddHero() {
  const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
  if (!plot) return;
  OpenPageFor(*this, "HomeLandRolePage",
              HomeLandRoleArgs{.gridId = gridId,
                               .type = buildingType,
                               .maxNumber = TableHomeLandBlo::GetBuildingHeroCount(plot->buildingLevel, buildingType),
                               .choseRentHero = rentHeroInfo,
                               .choseHeros = ownHeroInfos,
                               .action = {this, &HomeLandCreamDetailPage::SelectHeroCallBack}});
}

void HomeLandCreamDetailPage::SelectHeroCallBack(const std::vector<int>& heroIds,
                                                 const msg::Ref<msg::RentHero>& rentHero) {
  // With nobody hired the request carries a default record, not a null reference.
  Ask(msg::CSHomeLandCreamHouseChangeHero{
      .id = gridId, .heroIds = heroIds, .hero = rentHero ? rentHero : msg::Ref<msg::RentHero>(msg::RentHero{})});
}
