/*
 * Keeps the player's reputation and the rewards already claimed for it, and answers requests for
 * both. The handlers and EarnAGoodName reach the same shared GoodName, so a gain made elsewhere
 * counts at the next claim.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "local_servers/state/Tasks.h"
#include "protocol/player.h"
#include "tables/ItemStrings.h"
#include "tables/TableReputationReward.h"

namespace sample::daily_tasks {
// How the harbour and its islands speak of the player.
struct GoodName {
  static constexpr int most = 2000;
  int reputation;
  std::vector<int> claimed;

  explicit GoodName(GameServer& server) : reputation(Past(server, 1200)), claimed(Past(server, std::vector{1})) {}
  auto Saved() { return std::tie(reputation, claimed); }
  msg::ReputationInfo Told() const { return {.regionId = 1, .reputation = reputation, .maxReputation = most}; }
};

static SampleReplies goodNameEntry{[](GameServer& server) {
  auto& name = server.Shared<GoodName>();
  server.Show([&](const msg::CSGetReputationInfo&) { return msg::SCGetReputationInfo{{name.Told()}, name.claimed}; });
  server.Answer([&](const msg::CSGetReputationReward& asked) {
    const auto& reward = Needed(tableReputationRewardDao.GetById(asked.rewardId));
    // The reputation is only a threshold and is not spent. A reward can be claimed once, and a
    // second try is refused.
    if (reward.reputation > name.reputation || std::ranges::count(name.claimed, asked.rewardId) > 0)
      throw Refusal{"That reward is not due."};
    name.claimed.push_back(asked.rewardId);
    constexpr int items = 2;
    // Rewards of other types are noted as claimed and hand out no items here.
    if (reward.type == items) PlayerOf(server).Give(CommonMethod::ParseItemBase(reward.content));
    return msg::SCGetReputationReward{asked.rewardId};
  });
}};
}

void sample::EarnAGoodName(GameServer& server) {
  auto& name = server.Shared<daily_tasks::GoodName>();
  // The gain stops at the maximum: 1950 becomes 2000, not 2050.
  name.reputation = std::min(name.reputation + 100, name.most);
  server.PushAfterReply(msg::SCReputationUpdate{name.Told()});
}
