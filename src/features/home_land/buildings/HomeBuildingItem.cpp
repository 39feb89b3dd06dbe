/*
 * Fills one card of the building list from a type's row, the cost and time tables and the number
 * already built. Init sets buildType first, because the setters after it read it. PlayAni moves
 * the card away and then restores it, so the page can use the same two cards in turn.
 */
#include "features/home_land/buildings/HomeBuildingItem.h"

#include "data/common/Times.h"
#include "features/home_land/buildings/HomeBuildPage.h"
#include "features/home_land/buildings/HomeCost.h"
#include "features/home_land/HomeLandData.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<HomeBuildingItem> homeBuildingItemEntry{"HomeBuildingItem"};

void HomeBuildingItem::Init(const TableHomeBuildingType& type) {
  buildType = type.id;
  buildingPic = type.icon;
  buildingName = std::string(type.buildingName);
  buildingDesc = std::string(type.buildingDesc);
  SetCost();
  SetCount();
  SetTime();
}

void HomeBuildingItem::SetCost() {
  const int lowest = TableHomeLandBlo::GetHomeBuildingMinLevel(buildType);
  const auto* level = TableHomeLandBlo::GetHomeBuildingByLevel(buildType, lowest);
  ShowHomeCost(*iconRoot, FieldOr(level, &TableHomeBuildingLev::upgradeCost, ""));
}

void HomeBuildingItem::SetCount() {
  const int built = HomeLandData::Instance().GetBuildingCount(buildType);
  const int allowed = TableHomeLandBlo::GetConditionCount(buildType);
  // Locked and maxed are told apart: with 2 built, 2 allowed and a maximum of 4, the card is
  // locked yet names the lobby level for the next one; with 4 built of 4 it reports the maximum.
  const bool isLock = allowed == 0 || built >= allowed;
  buildingCount = isLock ? T("unionBuildNotOpen") : T("alreadyBuindCount", built, allowed);
  const bool canHaveMore = built < TableHomeLandBlo::GetMaxBuildingCount(buildType);
  buildingCondition = canHaveMore ? T("buildNextLevel", TableHomeLandBlo::GetCanBuildNextLobbyLevel(buildType, built))
                                  : T("homeLandCountMaxed");
  SetLoackState(isLock);
}

void HomeBuildingItem::SetTime() {
  const auto* first = TableHomeLandBlo::GetHomeBuildingByLevel(buildType, 1);
  buildTime = CommonMethod::GetTimeString(std::chrono::seconds(FieldOr(first, &TableHomeBuildingLev::upgradeTime, 0)));
}

void HomeBuildingItem::SetLoackState(bool isLock) {
  lockState.SetActive(isLock);
  unLockState.SetActive(!isLock);
  // A locked type never carries the mark, even if IsRecommend would give it.
  recommend.SetActive(!isLock && HomeBuildPage::IsRecommend(buildType));
  titleBk = isLock ? theme::Paint::LockedTab : theme::Paint::Ribbon;
  buildingName->SetColor(isLock ? theme::SoftCream : theme::Ink);
  if (RawImage* picture = buildingPic->Picture()) picture->SetColor(isLock ? theme::Rgb(0xA5A5A5) : Color::white);
}

Routine HomeBuildingItem::PlayAni() {
  constexpr float seconds = 0.25f;
  auto& sliding = UGUITweenPosition::Begin(node, seconds, {-120, 0, 0});
  auto& fading = UGUITweenAlpha::Begin(node, seconds, 0);
  co_await sliding.Ended();
  // By now the card is shifted and transparent; both are reset, or it would come back invisible on
  // its next turn.
  sliding.StopAt({});
  fading.StopAt(1);
}
