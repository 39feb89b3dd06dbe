/*
 * Lets the player claim star rewards. Opening asks for the list, whose reply fills the rows and
 * sets the red point. A press on a row sends its reward id; the reply to that shows what was
 * received and asks for the list again, so the rows and the red point change only with a fresh
 * list.
 */
#include "features/biography/CharacterBiographyStarRewardPage.h"

#include "base/Find.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "protocol/raid.h"

static PageClass<CharacterBiographyStarRewardPage> characterBiographyStarRewardPageEntry{"RoleBiographyPage", PopUp};

void CharacterBiographyStarRewardPage::DoOpen() {
  QXPage::DoOpen();
  On(&CharacterBiographyStarRewardPage::ReceiveRewardInfo);
  On(&CharacterBiographyStarRewardPage::SCGetRaidSailStarRewardFunc);
  Ask(msg::CSRaidSailLogStarRewardInfo{});
}

void CharacterBiographyStarRewardPage::ReceiveRewardInfo(const msg::SCRaidSailLogStarRewardInfo& reply) {
  constexpr int claimable = 2;
  rewardItem.Show(reply.rewards, [this](StarRewardCell& row, const auto& reward) {
    row.SetData(reward);
    row.m_callback = {this, &CharacterBiographyStarRewardPage::OnGetReward};
  });
  // One row in state 2 lights the point; an empty list puts it out.
  ShowRedPoint(msg::RedPointType::SAIL_LOG_REWARD,
               Find(reply.rewards, &msg::SailLogStarRewardItem::state, claimable) != nullptr);
}

void CharacterBiographyStarRewardPage::OnGetReward(int rewardId) { Ask(msg::CSGetRaidSailStarReward{.id = rewardId}); }

void CharacterBiographyStarRewardPage::SCGetRaidSailStarRewardFunc(const msg::SCGetRaidSailStarReward& reply) {
  ShowReceived(reply.rewards);
  Ask(msg::CSRaidSailLogStarRewardInfo{});
}
