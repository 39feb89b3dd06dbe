#pragma once
#include "features/welfare/ActivityAwardCell.h"
#include "features/welfare/ActivitySubContent.h"

// One thing of an exchange, and the sign before the next.
class ExchangeThing : public Component {
 public:
  void ShowCost(const msg::ActivityCostItem& cost, const char* signAfter);
  void ShowReward(const msg::ItemBase& reward, const char* signAfter);

 private:
  void Show(int id, int type, const char* signAfter);

  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> amount{this, "amount"}, sign{this, "sign"};  // "3/5": the player has three of five
};

// Some things for others, so many times: "3 shells + 100 gold = 1 hat".
class ExchangeItem : public ActivityAwardCell {
 public:
  void InitData(const msg::ActivityAward& stage, int activityType) override;

 private:
  Ui<Text> remainingNum{this, "remainingNum"};
  Cell<ExchangeThing> cost{this, "cost"}, reward{this, "reward"};
};

class ExchangeAction : public ActivitySubContent {
 public:
  void Refresh(const msg::ActivityDetail& detail) override;

 private:
  Cell<ExchangeItem> demoItem{this, "demoItem"};
};
