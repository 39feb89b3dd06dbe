#pragma once
#include "ui/rewards/RewardTrack.h"

// What each level of the pass gives, to everybody and to those who have bought it.
class BPLevelRewardPanel : public Component {
 public:
  void OnEnable() override;

 private:
  void Refresh();
  void OnClaim(int level);
  void OnClaimAll();
  void OnBuyPassBtn();
  void OnOffersBtn();
  void OnShopPage();
  void OnTipPage();

  Ui<RewardTrack> track{this, "track", &BPLevelRewardPanel::OnClaim};
  Ui<Button> oneKeyGetAward{this, "oneKeyGetAward", &BPLevelRewardPanel::OnClaimAll};
  Ui<Button> buyPassBtn{this, "buyPassBtn", &BPLevelRewardPanel::OnBuyPassBtn};
  Ui<Text> buyText{this, "buyText"};
  Ui<Button> offersBtn{this, "offersBtn", &BPLevelRewardPanel::OnOffersBtn};
  Ui<Button> shopBtn{this, "shopBtn", &BPLevelRewardPanel::OnShopPage};
  Ui<Button> tipBtn{this, "tipBtn", &BPLevelRewardPanel::OnTipPage};
};
