/*
 * Declares the page with the names, the score and the fights of a raid. All it shows arrives in
 * Parameter and is laid out once by DoOpen, so no field keeps the results.
 */
#pragma once
#include "features/home_land/plunder/HomeABattleCell.h"
#include "features/home_land/plunder/HomeBattlePlaybackArgs.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// The fights of a raid, one by one.
class HomeBattlePlayback : public QXPage {
 public:
  using Parameter = HomeBattlePlaybackArgs;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<Text> leftName{this, "leftName"}, rightName{this, "rightName"};
  Ui<GroupSpriteKit> leftNumText{this, "leftNumText"}, rightNumText{this, "rightNumText"};
  Ui<Text> leftCount{this, "leftCount"}, rightCount{this, "rightCount"};  // on them
  Cell<HomeABattleCell> cell{this, "cell"};
};
