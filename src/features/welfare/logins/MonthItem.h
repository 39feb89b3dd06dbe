#pragma once
#include "protocol/welfare.h"
#include "ui/icons/CommonIcon.h"

// A day in the month's calendar of gifts.
class MonthItem : public Component {
 public:
  enum class Use { None, SignIn, SignInLate, NotYet };  // the card of the item knows them by these numbers

  void SetDataItem(const msg::MonthlySignInData& slot, Use use);
  void SetMonthItem(bool isDone);
  void HideToday() { today.SetActive(false); }
  Callback<void()> onClick;

 private:
  void OnClickItem() { onClick(); }

  Ui<Button> card{this, "card", &MonthItem::OnClickItem};
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> textDay{this, "textDay"};
  Ui<Node> obj_Toggle{this, "obj_Toggle"}, today{this, "today"}, supplement{this, "supplement"};
};
