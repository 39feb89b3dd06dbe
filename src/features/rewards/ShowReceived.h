#pragma once
#include "features/rewards/GetPageParam.h"
#include "ui/pages/PageManager.h"

// Shows the player what a reply has brought: ShowReceived(reply->rewards);
// `then` runs when the player has seen it, or at once where there is nothing to see.
inline void ShowReceived(ItemList rewards, Callback<void()> then = {}) {
  if (rewards.empty()) return then();
  OpenPage("GetPage", GetPageParam{.rewardList = std::move(rewards), .onCloseEvent = std::move(then)});
}
