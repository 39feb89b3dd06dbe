#pragma once
#include "engine/widgets/Button.h"
#include "ui/pages/KeptChoice.h"

// A count between two bounds, changed by buttons:
//   Ui<SelectNumCtrl> count{this, "count", &BuyPage::ShowPrice};
//   count->Init(1, affordable);
// A template has buttons called "addBtn" and "subBtn", or binds its own: `onClick=@/.SelectNumCtrl.Add(10)`.
class SelectNumCtrl : public Component {
 public:
  Event<int> onValueChange{this, "onValueChange"};  // after each operation, also where the count stayed
  Event<int>& MainEvent() { return onValueChange; }

  virtual void Init(int minValue, int maxValue);  // at the lower bound
  virtual void Add(int num);
  virtual void Sub(int num);
  void SetCount(int wanted) { wanted > value ? Add(wanted - value) : Sub(value - wanted); }  // within the bounds
  int Value() const { return value; }

  void OnCreate() override;
  static void Blank(Node& node);

  int min = 0, max = 0;
  KeptCount<int> value{this, &SelectNumCtrl::SetCount};

 protected:
  void Change(int count);
  static void BlankButtons(Node& node, float width);

 private:
  Maybe<Button> addBtn{this, "addBtn"}, subBtn{this, "subBtn"};
  Maybe<Text> countText{this, "countText"};
};
extern template ClassInfo& ClassInfo::Of<SelectNumCtrl>();
