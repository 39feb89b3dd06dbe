/*
 * Shows the heroes' gains of a run map, then its drops at a click, and finally goes back to the
 * previous scene and destroys the map's data.
 */
#include "battle/results/settlement/NormalBattleResult1.h"

#include "battle/Events.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "protocol/raid.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/SceneManager.h"

static Class<NormalBattleResult1> normalBattleResult1Entry{"NormalBattleResult1"};

void NormalBattleResult1::ShowResult(const msg::SCRunMapRaidSettle& message) {
  commonData = message.raidSettleInfo;
  node.SetActive(true);
  On(CommonEvent::On_RewardPanelClickNext, &NormalBattleResult1::NextClick);
  // Without a record no rows appear, but the button still works, because ShowRewards checks for it
  // again.
  if (commonData) Run(BattleResultHeroItem0::ShowAll(heroExpItem, commonData));
}

void NormalBattleResult1::ShowRewards() {
  // With nothing to show, the same click already leaves the map.
  if (!commonData || commonData->dropItems.empty()) return NextClick();
  winRootButtton.SetActive(false);
  rewardPanel->SetData(commonData->dropItems, true, {this, &NormalBattleResult1::NextClick});
}

void NormalBattleResult1::NextClick() {
  SceneManager::RequestBack2PreScene();
  MainSceneDataManager::Instance().DestroyAll();
}
