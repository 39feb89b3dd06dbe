#pragma once
#include "base/Callback.h"
#include "tables/ItemStrings.h"

class CommonIcon;
class Node;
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

// What one feature wants shown beyond the lists.
struct GetPageParamExtraParam {
  virtual ~GetPageParamExtraParam() = default;
};

// Icons that the feature makes itself, as copies of the page's icon for pieces.
struct CreateCommonIconsExtraParam : GetPageParamExtraParam {
  virtual std::vector<CommonIcon*> CreateCommonIcons(Node& iconTemplate) = 0;
};

// What "GetPage" shows the player as received; `ShowReceived` is the usual way there.
struct GetPageParam {
  GetPageType type = GetPageType::GetItems;
  std::vector<msg::Ref<msg::Item>> itemRewardList = {};  // of `ItemRewardList` alone
  ItemList rewardList = {}, leaderRewardList = {};       // the leader's come first and are marked
  bool combineItems = true;
  Callback<void()> onCloseEvent = {};
  std::shared_ptr<GetPageParamExtraParam> extraParam = {};
};
