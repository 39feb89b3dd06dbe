#pragma once
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"

// All that a kind of time-limited treasure can hold. It lies over the entry of that treasure.
class TimeTreasureChooseThreeTips : public Component {
 public:
  void SetData(int typeId, const std::string& title);
  void ConfirmBtnClick() { node.SetActive(false); }

 private:
  static ItemList Merged(const ItemList& rewards);  // one entry for each thing, where it came first

  Ui<Text> titleText{this, "titleText"};
  Ui<CommonIconCreateTools> content{this, "content"};
  Ui<Button> confirmBtn{this, "confirmBtn", &TimeTreasureChooseThreeTips::ConfirmBtnClick};
};
