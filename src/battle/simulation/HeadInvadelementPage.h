#pragma once
#include "battle/results/RewardPanel.h"

// One line of a damage list: a player, or a hero.
class HeadInvadelementCell : public Component {
 public:
  void SetHurt(const auto& hurt, int rank) {
    headIcon = hurt.icon;
    indexTxt = rank;
    nameTxt = hurt.nickName;
    lvTxt = hurt.level;
    damageTxt = hurt.totalHurt;
  }

 private:
  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Text> indexTxt{this, "indexTxt"}, nameTxt{this, "nameTxt"}, lvTxt{this, "lvTxt"}, damageTxt{this, "damageTxt"};
};

// The end of a fight with the team boss: who has dealt how much, and then the rewards.
class HeadInvadelementPage : public Component {
 public:
  void Show();
  void ShowReward();  // without any, the battle ends

 private:
  Ui<Text> mvpPlayerTxt{this, "mvpPlayerTxt"}, totalDamageTxt{this, "totalDamageTxt"};
  Cell<HeadInvadelementCell> playerCell{this, "playerCell"}, heroCell{this, "heroCell"};
  Ui<Node> sheet{this, "sheet"};
  Ui<Button> next{this, "next", &HeadInvadelementPage::ShowReward};
  Ui<RewardPanel> rewardPanel{this, "rewardPanel"};
};
