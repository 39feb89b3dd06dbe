#pragma once
#include "ui/icons/CommonIcon.h"

// One condition for a star: whether it was met, and what that brings the first time.
class StarConditonItem : public Component {
 public:
  void SetData(bool finish, const std::string& words);
  void SetFirstRewardShow(bool finish, bool isFirst, const msg::Ref<msg::ItemBase>& coin);
  void Set3StarPassData(const msg::Ref<msg::ItemBase>& coin);

 private:
  void SetCoinData(const msg::Ref<msg::ItemBase>& coin);
  void SetFirstReward();

  Ui<Node> star{this, "star"}, coinObj{this, "coinObj"};
  Ui<Node> missedMark{this, "missedMark"}, metMark{this, "metMark"};
  Ui<Text> desc{this, "desc"}, coinNum{this, "coinNum"};
  Ui<GroupSpriteKit> groupSprite{this, "groupSprite"};
};
