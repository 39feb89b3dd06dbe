/*
 * The page keeps the rate and the holdings of one kind of fragment between its controls: moving
 * the slider redraws both amounts through UpdateNumber, and pressing the button starts Exchange as
 * a routine, since it has to wait for the server.
 */
#pragma once
#include "features/bag/ExchagneParam.h"
#include "protocol/common.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumSliderCtrl.h"

// Turns fragments of heroes into hero souls, the more the rarer the hero.
class ExchangePage : public QXPage {
 public:
  using Parameter = ExchagneParam;
  static ExchagneParam Sample() { return {.itemID = 310001}; }
  void DoOpen() override;

 private:
  void InitPanel();
  void UpdateNumber(int count);
  void SendMessage() { Run(Exchange()); }
  Routine Exchange();

  Ui<TextureKit> heroKit{this, "heroKit"};
  Ui<CommonIcon> debrisIcon{this, "debrisIcon"}, targetIcon{this, "targetIcon"};
  Ui<Text> debrisName{this, "debrisName"}, debrisNumTex{this, "debrisNumTex"};
  Ui<Text> targetName{this, "targetName"}, targetNum{this, "targetNum"};
  Ui<SelectNumSliderCtrl> count{this, "count", &ExchangePage::UpdateNumber};
  Ui<Button> butt{this, "butt", &ExchangePage::SendMessage};
  Ui<Node> effect{this, "effect"};

  int debrisId = 0, debrisNeedCount = 0;  // for one exchange
  // The fragments held when InitPanel last ran; Exchange compares them with the chosen times
  // multiplied by debrisNeedCount before it sends anything.
  int64_t debrisNum = 0;
  msg::ItemBase Target;
};
