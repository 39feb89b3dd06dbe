/*
 * Declares the page that sells the season's pass, with its parameter and the item for one offer.
 * The opener chooses the offers through giftId; an item only reports its click, and the page does
 * the asking and buying.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableCelebrationPersonPassPay;

struct PersonCarnivalBPBuyParam {
  int64_t endTime = 0;        // of the season
  std::vector<int> giftId{};  // the offers
};

class PersonCarnivalBpBuyItem : public Component {
 public:
  void Init(const TableCelebrationPersonPassPay& offer);
  Callback<void()> callBack;

 private:
  void OnClickBuy() { callBack(); }

  Ui<Button> charge{this, "charge", &PersonCarnivalBpBuyItem::OnClickBuy};
  Ui<GroupSpriteKit> titel{this, "titel"}, image{this, "image"};
  Ui<Text> title{this, "title"}, titleExtra{this, "titleExtra"}, chargeNum{this, "chargeNum"};
  Ui<Node> bindReward{this, "bindReward"};  // what comes at once
  Ui<CommonIconCreateTools> bindParent{this, "bindParent"}, levReawrdParent{this, "levReawrdParent"};
};

// Which pass of the season to buy.
class PersonCarnivalBPBuyPage : public QXPage {
 public:
  using Parameter = PersonCarnivalBPBuyParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  // A coroutine that may pause for the player's answers, so offer has to outlive the click.
  Routine Buy(const TableCelebrationPersonPassPay* offer);

  Cell<PersonCarnivalBpBuyItem> obj{this, "obj"};
  // Kept because Buy reads the end time long after DoOpen is done.
  PersonCarnivalBPBuyParam param;
};
