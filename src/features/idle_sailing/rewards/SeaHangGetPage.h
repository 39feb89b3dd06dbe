#pragma once
#include "features/rewards/GetPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// What the page of rewards tells beside them.
struct GetPageParamForKRAHangUp : GetPageParamExtraParam {
  std::string botTime;  // that the rewards are for
  // Of a quick bot: what is left of them, and the next one.
  bool showRemainTimes = false, showSpeedUpBtn = false;
  int remainTimes = 0;
  std::string costNum, coinUIName;
  Callback<void()> continueCallback;
};

// What idle sailing has earned.
class SeaHangGetPage : public GetPage {
 public:
  static Parameter Sample();
  static void Show(const ItemList& rewards, GetPageParamForKRAHangUp extra);

 protected:
  void SpecialProcess() override;

 private:
  void GoOn();

  Ui<Node> timeObj{this, "timeObj"}, remainTimesObj{this, "remainTimesObj"};
  Ui<Text> botTimeTxt{this, "botTimeTxt"}, remainTimesTxt{this, "remainTimesTxt"}, costNumTxt{this, "costNumTxt"};
  Ui<Button> speedUpBtnObj{this, "speedUpBtnObj", &SeaHangGetPage::GoOn};
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};
  Callback<void()> continueCallback;
};
