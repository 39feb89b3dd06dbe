#pragma once
#include "engine/text/Text.h"

// The button of the gift that is offered for a while. It goes with the offer.
class BuyGift : public Component {
 public:
  void OnClickBuyGift();

  void OnFrame() override;
  void OnClick(PointerEvent&) override { OnClickBuyGift(); }

 private:
  Ui<Text> timeText{this, "timeText"};
};
