#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "tables/TableTradeType.h"

class UITradeTab : public Component {
 public:
  void SetData(const TableTradeType& row, bool isBelowOther);
  void SetNeeded(bool isNeeded);
  void SetSelect(bool isSelect);

  const TableTradeType* type = nullptr;
  Callback<void(UITradeTab&)> onClick;

 private:
  void OnPointerClick() { onClick(*this); }

  Ui<Button> tab{this, "tab", &UITradeTab::OnPointerClick};
  Ui<Text> title{this, "title"};
  Ui<Node> indent{this, "indent"}, selectMark{this, "selectMark"};
  Maybe<Node> NeedObj{this, "NeedObj"};  // a task asks for something of that type
};

// The types of goods on two levels. Only the types below the one at the top that is open are seen.
class UITradeTabCtrl : public Component {
 public:
  struct Entry {
    const TableTradeType* type = nullptr;
    bool isBelowOther = false;
  };
  bool foldsAgain = false;  // a press on the open type closes it

  void Init(const std::vector<Entry>& types, Callback<void(const TableTradeType&)> onTabToggle);
  void ShowNeeds(const std::function<bool(const TableTradeType&)>& isNeeded);
  void SelectFirst();
  void SpreadOffAllTabs();

 private:
  void OnTabClick(UITradeTab& tab);
  void Spread(int typeAtTop);

  Cell<UITradeTab> tabCell{this, "tabCell"};
  std::vector<Handle<UITradeTab>> tabs;
  Handle<UITradeTab> curToggleTab;
  int curSpreadTab = 0;
  Callback<void(const TableTradeType&)> onTabToggle;
};
