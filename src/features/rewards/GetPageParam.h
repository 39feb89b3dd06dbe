#pragma once
#include "base/Callback.h"
#include "data/common/ItemStrings.h"

namespace msg {
struct Item;
}

enum class GetPageType {
  GetItems = 0,
  LoopReward = 1,
  GetMayItems = 2,
  TurnGetItem = 3,
  ItemRewardList = 4,
  WarChessRewards = 5,
  CommonRewards = 6,
  GemCombineRewards = 7,
  HeroExpReturn = 8,
  SeaAreaRewards = 9,
  PuzzlePieceReward = 10,
  KRAHangUpReward = 11,
  PartnerTaskGetAward = 12,
  UR = 14
};

// What "GetPage" shows the player as received; `ShowReceived` is the usual way there.
struct GetPageParam {
  GetPageType type = GetPageType::GetItems;
  std::vector<msg::Ref<msg::Item>> itemRewardList = {};
  ItemList rewardList = {}, leaderRewardList = {};  // the leader's come first and are marked
  bool combineItems = true;
  Callback<void()> onCloseEvent = {};
};
