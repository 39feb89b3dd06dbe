/*
 * Declares the page of star rewards: two replies drive it, one with the list and one with what was
 * claimed, and the rows hand their reward id back to it.
 */
#pragma once
#include "features/copies/chapters/StarRewardCell.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCGetRaidSailStarReward;
struct SCRaidSailLogStarRewardInfo;
}

// What waits for stars and finished biographies of all heroes.
class CharacterBiographyStarRewardPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void ReceiveRewardInfo(const msg::SCRaidSailLogStarRewardInfo& reply);
  void SCGetRaidSailStarRewardFunc(const msg::SCGetRaidSailStarReward& reply);
  void OnGetReward(int rewardId);

  Cell<StarRewardCell> rewardItem{this, "rewardItem"};
};
