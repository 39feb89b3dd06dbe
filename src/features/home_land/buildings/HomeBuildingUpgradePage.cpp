/*
 * Shows what the level after the building's present one brings and costs, and sends the upgrade on
 * OK. DoOpen fetches the plot, and Show leaves the verdict on the materials in isEnough, where
 * OnClickOK reads it.
 */
#include "features/home_land/buildings/HomeBuildingUpgradePage.h"

#include "common/Prompts.h"
#include "features/home_land/buildings/HomeCost.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"

static PageClass<HomeBuildingUpgradePage> homeBuildingUpgradePageEntry{"HomeBuildingUpgradePage", PopUp};

int HomeBuildingUpgradePage::Sample() {
  sample::ShowHome();
  return 10;
}

void HomeBuildingUpgradePage::DoOpen() {
  QXPage::DoOpen();
  buildingData = HomeLandData::Instance().GetGridInfo(Params().GetOr(0));
  if (!buildingData) return Close();
  // Without a row for the next level nothing is told of it, and OnClickOK then returns before it
  // sends anything.
  if (const auto* next = Next()) Show(*next);
  buildingInfo->SetItem(*buildingData);
}

void HomeBuildingUpgradePage::Show(const TableHomeBuildingLev& next) {
  attributePref.Show(text::Split(next.attributes, ";"),
                     [](Text& line, std::string_view attribute) { line.SetText(std::string(attribute)); });
  isEnough = ShowHomeCost(*costRoot, next.upgradeCost);
  const bool isLobby = buildingData->buildingType == msg::HomeBuildingType::HomeLobby;
  needLevel =
      isLobby ? T("HomeLandOpenGridProsperity", next.upgradeProsperity) : T("HomeLandOpenGridLevel", next.unLockLevel);
}

const TableHomeBuildingLev* HomeBuildingUpgradePage::Next() const {
  return TableHomeLandBlo::GetHomeBuildingByLevel(buildingData->buildingType, buildingData->buildingLevel + 1);
}

void HomeBuildingUpgradePage::OnClickOK() {
  auto& home = HomeLandData::Instance();
  const auto* next = Next();
  if (!next) return;
  // The lobby's level is checked before the materials, so a player who lacks both is told of the
  // lobby first.
  if (home.HomeLobbyLevel() < next->unLockLevel) return Tip(T("homeGridUnLockTips", next->unLockLevel));
  if (!isEnough) return CommonMethod::PopMaterialLessTips();
  home.OnBuildUpgrade(buildingData->id, buildingData->buildingType);
  Close();
}
