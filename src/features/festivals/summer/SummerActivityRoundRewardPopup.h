#pragma once
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

class SummerRoundReward : public Component {
 public:
  void Show(int number, std::string_view rewards);

 private:
  Ui<Text> title{this, "title"};
  Ui<CommonIconCreateTools> icons{this, "icons"};
};

// What each board of the summer's cards pays when all of it is turned.
class SummerActivityRoundRewardPopup : public QXPage {
 public:
  using Parameter = int;  // the group of boards
  static Parameter Sample() { return 1; }
  void DoOpen() override;

 private:
  Cell<SummerRoundReward> roundItemPrefab{this, "roundItemPrefab"};
};
