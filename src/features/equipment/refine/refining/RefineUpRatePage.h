/*
 * Describes the page that selects helping items and the line for one such item. A line turns its
 * counter into a bonus and an item entry, and the page combines these. Amounts chosen earlier come
 * in through useList.
 */
#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumSliderCtrl.h"

struct RefineUpRateParam {
  int orginalRate = 0;  // percent
  int refineLevel = 0;
  ItemList useList = {};  // chosen before
};

// An item that makes refining likelier, and how many of it to use.
class RefineUpRateItem : public Component {
 public:
  void SetItem(int id, int refineLevel, int used, Callback<void()> changed);
  // Gives 0 for a locked item, since SetItem then leaves addRate at 0.
  double GetAddRate() const { return addRate * count->Value(); }
  // An amount of 0 means not chosen; the page drops such entries on OK.
  msg::ItemBase Chosen() const { return {.id = itemId, .type = msg::ItemBaseType::ITEM, .num = count->Value()}; }

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"}, rate{this, "rate"}, unLockLevel{this, "unLockLevel"}, useLimit{this, "useLimit"};
  Ui<SelectNumSliderCtrl> count{this, "count"};
  Ui<Node> unLockContent{this, "unLockContent"};
  int itemId = 0;
  // Bonus of a single item at the current level, in percentage points.
  double addRate = 0;
};
extern template ClassInfo& ClassInfo::Of<RefineUpRateItem>();

// Chooses what shall help with the next attempt.
class RefineUpRatePage : public QXPage {
 public:
  using Parameter = RefineUpRateParam;
  static Parameter Sample() { return {.orginalRate = 40, .refineLevel = 5}; }
  void DoOpen() override;

 private:
  void RefreshExtraRate();
  void OnClickOK();

  Cell<RefineUpRateItem> itemPref{this, "itemPref"};
  Ui<Text> orginalRate{this, "orginalRate"}, extraRate{this, "extraRate"};
  Ui<Text> currRefineLev{this, "currRefineLev"}, nextRefineLev{this, "nextRefineLev"};
  Ui<Button> okBtn{this, "okBtn", &RefineUpRatePage::OnClickOK};
};
