#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/gift.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"
#include "ui/texts/TimeLeftLabel.h"

// A gift pack on offer: a press tells what is in it, its price buys it at once.
class GiftCell : public Component {
 public:
  using Gift = msg::Ref<msg::ActivityGiftInfo>;

  void OnClickGift();
  virtual void OnBuy() = 0;

 protected:
  void ShowOffer(const Gift& offer, TimeLeftLabel::Wording timeLeft);
  void ShowLimit(const std::string& text);  // "": there is none
  bool IsLate() const;

  Gift gift;
  Ui<Node> discountBG{this, "discountBG"}, discountTicketTips{this, "discountTicketTips"};
  Ui<Text> moneyText{this, "moneyText"};

 private:
  void SetGiftLabel();

  Ui<Button> open{this, "open", &GiftCell::OnClickGift}, buyBtn{this, "buyBtn", &GiftCell::OnBuy};
  Ui<Text> discountText{this, "discountText"};
  Ui<GroupSpriteKit> discountKit{this, "discountKit"};  // of the festivals, in place of words
  Ui<Node> timeLimitBG{this, "timeLimitBG"};
  Ui<TimeLeftLabel> timeLimitText{this, "timeLimitText"};
  Ui<TextureKit> goodsIconTextureKit{this, "goodsIconTextureKit"};
  Ui<Text> giftName{this, "giftName"}, buyNum{this, "buyNum"};
  Ui<GroupSpriteKit> moneyIcon{this, "moneyIcon"};
};
