#pragma once
#include "base/Callback.h"
#include "protocol/war_chess.h"
#include "tables/ItemStrings.h"

// What "WarChessResultPage" tells of a copy that is over.
struct WCResultPageParam {
  using WCHeroSummaryData = msg::Ref<msg::WarChessHeroChapterSummary>;
  ItemList rewards = {};
  std::vector<WCHeroSummaryData> heroSummaryUpgradeDatas =
      {};                        // how far each hero has come, where that is not shown yet
  int winCamp = 0;               // 0: the player's
  Callback<void()> onNext = {};  // when the page has closed
};
