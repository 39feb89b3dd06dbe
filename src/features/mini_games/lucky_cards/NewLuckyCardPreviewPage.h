/*
 * Declares the pop-up that lists possible rewards and the cell it repeats for each one; the page
 * takes the server's reply itself as its parameter.
 */
#pragma once
#include "protocol/lucky_draws.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

class NewLuckyCardPreviewItem : public Component {
 public:
  void Show(const msg::ItemBase& reward);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> text{this, "text"};
};

// All that the cards can hold.
class NewLuckyCardPreviewPage : public QXPage {
 public:
  using Parameter = msg::Ref<msg::SCLuckyCardRewardsShow>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Cell<NewLuckyCardPreviewItem> item{this, "item"};
};
