#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

namespace CommonMethod {
using Icons = std::vector<Handle<CommonIcon>>;

CommonIcon* GetCommonIcon(Node& parent);  // a new one below it, still empty; none without its template

// Fills a row with the icons of `haveReward` and as many copies of `clone` as it lacks, and answers all of them. Those
// that are left over are hidden if `moreRewardHide`.
Icons GetRewardList(const ItemList& rewards, const CommonIcon& clone, Node& parent, Icons haveReward = {},
                    bool moreRewardHide = true);
// Of "1001,20010,5;4,0,1000". It throws at the first entry that is none, an empty last one too; an empty text
// changes nothing.
Icons GetRewardList(std::string_view rewardStr, const CommonIcon& clone, Node& parent, Icons haveReward = {},
                    bool moreRewardHide = true);

// Icons of bare sprites, without a parent and named by their places in both groups. A count of 0 gets none.
struct IconSprites {
  std::vector<std::string> heroSpriteNames{}, itemSpriteNames{};
  std::vector<int> nums{};
  std::vector<std::string> otherSpriteNames{};
  std::vector<int> otherNums{};
};
Icons CreateCommonIcons(const CommonIcon& clone, const IconSprites& sprites);

// Opens the card of what an icon shows; heroes have none.
void ShowDescription(int id, TextureType type, int itemBaseType, int64_t number);

// Asks whether to pay one thing. `callback` hears 1 for yes, 0 for no and -1 if the box was closed.
void GetCostWinBox(Node& parent, const std::string& title, const std::string& content, const std::string& name,
                   const msg::ItemBase& item, Callback<void(int)> callback);
}
