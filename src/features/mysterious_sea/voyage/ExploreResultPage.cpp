/*
 * Shows how a voyage ended: the experience and search value gained, and a row of rewards for each
 * of the crew. DoOpen draws everything from the settlement message given as parameter, and DoClose
 * calls SendScenePreEnter if the player is still on the voyage.
 */
#include "features/mysterious_sea/voyage/ExploreResultPage.h"

#include "data/player/PlayerData.h"
#include "features/mysterious_sea/voyage/TreasureCompass.h"
#include "local_servers/state/Things.h"
#include "scene/NetSceneReference.h"

static Class<ExploreResultItem> exploreResultItemEntry{"ExploreResultItem"};
static PageClass<ExploreResultPage> exploreResultPageEntry{"SeaArea/ExploreResult", PopUp};

void ExploreResultItem::Init(const msg::MSeaSettleInfo& info) {
  NameText = info.playerName;
  Content = info.rewardItems;
  nothing.SetActive(info.rewardItems.empty());
}

ExploreResultPage::Parameter ExploreResultPage::Sample() {
  return {.searchValDelta = 35,
          .expDelta = 500,
          .curExp = 900,
          .previousExp = 400,
          .curLv = Me().level,
          .settleInfos = {msg::MSeaSettleInfo{sample::Other(5).nickName, sample::Other(5).playerId, sample::Rewards(3)},
                          msg::MSeaSettleInfo{Me().playerName, Me().playerId, sample::Rewards(1, 4)}}};
}

void ExploreResultPage::DoOpen() {
  QXPage::DoOpen();
  if (Params().IsNone()) return Log::Error("the end of a voyage is shown without its result");
  const auto result = Param<Parameter>();
  // Both ends of the slider are measured against curLv. In the sample 400 grows by 500 to 900.
  heroLevelSlider->SetToPercent(PlayerData::GetLevelPercent(result.curLv, result.previousExp),
                                PlayerData::GetLevelPercent(result.curLv, result.curExp), 1, {}, {});
  serachValueDeltaText = fmt::format("+{}", int{result.searchValDelta});
  heroLevelDeltaText = fmt::format("+{}", int{result.expDelta});
  // Sorted in a copy of the list. The player's own row comes first and the others keep their
  // order.
  auto crew = result.settleInfos;
  std::ranges::stable_partition(crew, [](const auto& one) { return one->playerId == Me().playerId; });
  SettleInfoPrefab.Show(crew, [](ExploreResultItem& row, const auto& one) { row.Init(*one); });
}

void ExploreResultPage::DoClose(bool immediately) {
  // A result that is closed outside a voyage sends nothing.
  if (IsOnVoyage()) NetSceneReference::SendScenePreEnter();
  QXPage::DoClose(immediately);
}

template ClassInfo& ClassInfo::Of<ExploreResultItem>();
