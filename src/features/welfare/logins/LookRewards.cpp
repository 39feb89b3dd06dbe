/*
 * Fills a page with the title and items passed to it.
 */
#include "features/welfare/logins/LookRewards.h"

#include "local_servers/state/Things.h"

static PageClass<LookRewards> lookRewardsEntry{"LookRewards", PopUp};

LookRewardsParams LookRewards::Sample() { return {.items = sample::Rewards(2, 4), .title = "Seven days at sea"}; }

void LookRewards::DoOpen() {
  // Opened without its parameters, the page leaves title and content as they are.
  if (!Params().Is<LookRewardsParams>()) return;
  const auto param = Param<LookRewardsParams>();
  title = param.title;
  content = param.items;
}
