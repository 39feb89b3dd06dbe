/*
 * Declares the page that offers packs of levels and the item that draws one pack and buys it. The
 * page passes the same parameter to each item, and GetRewardNum needs nothing but that parameter
 * and a target level, so it can be used without an item.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/common.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct TableCelebrationPersonPassPay;

struct PersonCarnivalBuyLevelParam {
  int level = 0;  // that the player has
  bool hasHighPass = false;
};

class PersonCarnivalBpBuyLevelItem : public Component {
 public:
  void Refresh(const TableCelebrationPersonPassPay& pack, const PersonCarnivalBuyLevelParam& pass, bool isLast);
  static int GetRewardNum(const PersonCarnivalBuyLevelParam& pass, int toLevel);

 private:
  void OnClickBuy();

  Ui<Text> level{this, "level"}, targetLevel{this, "targetLevel"}, rewardTxt{this, "rewardTxt"};
  Ui<Text> chargeNum{this, "chargeNum"}, itemNumText{this, "itemNumText"};
  Ui<TextureKit> itemIcon{this, "itemIcon"};
  Ui<Node> itemObj{this, "itemObj"}, tip{this, "tip"};
  Ui<Button> buy{this, "buy", &PersonCarnivalBpBuyLevelItem::OnClickBuy};
  // Set by Refresh together with the cost and read by OnClickBuy, so an item has to be refreshed
  // before it can be clicked.
  int id = 0;
  msg::ItemBase cost;  // all zero: it is paid with money
};

// Packs of levels for who has no time for tasks.
class PersonCarnivalBpBuyLevelPage : public QXPage {
 public:
  using Parameter = PersonCarnivalBuyLevelParam;
  static Parameter Sample() { return {.level = 4}; }
  void DoOpen() override;

 private:
  Ui<Text> curLevel{this, "curLevel"};
  Cell<PersonCarnivalBpBuyLevelItem> obj{this, "obj"};
};
