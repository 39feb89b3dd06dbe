/*
 * Shows what a building's next level costs and brings, and carries out the upgrade. DoOpen takes
 * the building from the parameter, works out both levels and fills either the hall's panels or the
 * plain effect panel. Upgrade checks the union's level, asks the server, closes the normal pages
 * and plays the level's story if it has one. Story or not, OnPlotPlayEnd then marks the building
 * as upgrading in the scene and opens its page.
 */
#include "features/union/manor/UnionBuildPage.h"

#include "data/common/Times.h"
#include "data/union/UnionData.h"
#include "features/union/manor/UnionManor.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionInfoBlo.h"
#include "queries/UnionBuildingLevBlo.h"
#include "scene/objects/UnionStrongerManager.h"
#include "scene/SceneUnion.h"
#include "story/PlotManager.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<UnionBuildPage> unionBuildPageEntry{"UnionLevelUpPage", PopUp};

void UnionBuildPage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<msg::UnionBuilding>()) return Close();
  curBuildType = Param<msg::UnionBuilding>();
  curBuildLevel = Data<UnionData>().GetBuildingLev(curBuildType);
  const bool isMaxLevel = curBuildLevel >= UnionBuildingLevBlo::GetBuildingMaxLevel(curBuildType);
  // At level 4 of 10 this is 5. At level 10 it stays 10 and next is null, which hides the effect,
  // the time and the upgrade button and empties the cost list.
  nextBuildLevel = isMaxLevel ? curBuildLevel : curBuildLevel + 1;
  btnText = T(curBuildLevel > 0 ? "levelUp0" : "unlock2");
  const auto* next = isMaxLevel ? nullptr : UnionBuildingLevBlo::GetBuildingById(curBuildType, nextBuildLevel);
  RefreshTitle();
  if (IsHall()) RefreshHall(next);
  for (const auto* part : {&levelUpEffect, &timeText}) part->SetActive(next);
  upgrade.SetActive(!isMaxLevel);
  if (next) {
    RefreshNext(*next);
  } else {
    costItem.Show(std::vector<int>(), [](BuildLevelUpCostCell&, int) {});
  }
}

void UnionBuildPage::RefreshTitle() {
  buildTitle = T("UnionBuildLevelUpTitle", T(fmt::format("UnionBuildName_{}", int{curBuildType})), nextBuildLevel);
  titleText = T(IsHall() ? "Union_Exp" : "Union_LevelUpEffect");
  expPanel.SetActive(IsHall());
  effectPanel.SetActive(!IsHall());
  bottonPanel.SetActive(IsHall());
}

// The hall's level is that of the union: it takes experience, and makes room for more members.
void UnionBuildPage::RefreshHall(const TableUnionBuildingLev* next) {
  curText = T("lv", curBuildLevel);
  nextText = T("lv", nextBuildLevel);
  const int have = Data<UnionData>().unionExp;
  expText.SetActive(next);
  if (next) expText = T("UnionExp", have, next->upgradeExp);
  // 300 of 1200 experience fills a quarter; the casts avoid integer division, which would give 0.
  // A missing row or a need of 0 shows a full bar.
  slider = next && next->upgradeExp > 0 ? static_cast<float>(have) / static_cast<float>(next->upgradeExp) : 1.f;

  const auto* now = TableUnionInfoBlo::GetUnionLevel(curBuildLevel);
  const auto* then = TableUnionInfoBlo::GetUnionLevel(nextBuildLevel);
  const int members = FieldOr(now, &TableUnionLev::maxMemberNum, 0);
  curMaintainText.SetActive(then);
  curMaintainText = members;
  nextMaintainText = then ? then->maxMemberNum : members;
}

void UnionBuildPage::RefreshNext(const TableUnionBuildingLev& next) {
  levelUpEffect = TableTextBlo::GetModuleText(next.levelEffect);
  // Seconds become milliseconds, so 5400 turns into 5400000. Widening comes before multiplying, as
  // a 32-bit product would overflow above 2147483 seconds.
  timeText = CommonMethod::JavaTimeSpanToString(int64_t{next.upgradeTime} * 1000, true, "{0}:{1:00}:{2:00}");
  costItem.Show(CommonMethod::ParseItemBase(next.upgradeCost),
                [](BuildLevelUpCostCell& cell, const auto& cost) { cell.SetCost(cost->type, cost->num); });
}

Routine UnionBuildPage::Upgrade() {
  const auto& own = Data<UnionData>();
  const int level = own.GetBuildingLev(curBuildType);
  const int needed =
      FieldOr(TableUnionInfoBlo::GetUnionBuilding(curBuildType), &TableUnionBuilding::unlockPreUnionLev, 0);
  if (own.unionLev < needed) co_return Tip(T("unlockUnionLev", needed));
  // A level 5 building in a level 5 union has to wait. The hall is exempt, since its level is the
  // union's own and it could otherwise never rise.
  if (level >= own.unionLev && !IsHall()) co_return Tip(T("UnionBuildLevelUpTip"));  // none outgrows the hall
  const auto reply =
      co_await Ask(msg::CSUpgradeBuildingLev{.unionId = own.unionId, .buildingType = curBuildType, .curLev = level});
  if (!reply || !reply->info) co_return;

  const bool isTraining = curBuildType == msg::UnionBuilding::UNION_TRAININGROOM;
  // Captures values and not the page, because the page is closed below and the story may end long
  // afterwards. The champion's hold travels along, so he stays hidden for as long as this closure
  // or a copy of it lives.
  const auto goOn = [building = curBuildType, level,
                     champion = isTraining ? UnionStrongerManager::Instance().Hide() : nullptr] {
    OnPlotPlayEnd(building, level);
  };
  const auto* work = UnionBuildingLevBlo::GetBuildingById(reply->info->type, reply->info->buildLev + 1);
  PageManager::Instance().CloseNormalUIs();  // this one too
  const int plot = FieldOr(work, &TableUnionBuildingLev::plotId, 0);
  // If the story is not accepted, nobody will call onEndAction, so goOn has to run here.
  if (plot == 0 || !PlotManager::Instance().PlayPlotSequences({.plotSeqId = plot, .onEndAction = goOn})) goOn();
}

void UnionBuildPage::OnPlotPlayEnd(msg::UnionBuilding building, int level) {
  SceneUnion* manor = UnionManor::GetUnionScene();
  // The player may have left the manor by the time the story ends.
  if (!manor) return;
  manor->UpdateUpgradingState(building, level, true);
  UnionManor::SwithUnionView(false);
  UnionManor::ShowBuindingDetail(building, false, "");
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Union_UpBuilding_Begin);
}
