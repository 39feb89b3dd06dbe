#pragma once
#include "features/challenges/ScoreRewardItem.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct SCGetSecretPlaceScoreRewardInfo;
}

// The scores of the secret place, and their rewards.
class SecretPointRewardPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void SCGetSecretPlaceScoreRewardInfo(const msg::SCGetSecretPlaceScoreRewardInfo& reply);

  Cell<ScoreRewardItem> itemPrefab{this, "itemPrefab"};
  Ui<Text> scoreTxt{this, "scoreTxt"};
};
