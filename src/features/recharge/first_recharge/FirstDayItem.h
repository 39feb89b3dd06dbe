#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// One day of the rewards of the first payment.
class FirstDayItem : public Component {
 public:
  void Init(int day, Callback<void()> onClickBtn);  // from 0
  void IsSelect(bool isSelect) { SelectBtn.SetActive(isSelect); }

 private:
  void OnClickSelectBtn() { OnClickBtn(); }
  Ui<Button> button{this, "button", &FirstDayItem::OnClickSelectBtn};
  Ui<Text> DayText{this, "DayText"};
  Ui<Node> SelectBtn{this, "SelectBtn"};
  Callback<void()> OnClickBtn;
};
