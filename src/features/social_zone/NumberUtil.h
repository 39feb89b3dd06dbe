#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pages/KeptChoice.h"

// A count that is changed by steps of one, or typed after a press on it: `_ @SocialZone/NumberUtil` in an outline.
class NumberUtil : public Component {
 public:
  Event<int> onValueChange{this, "onValueChange"};
  Event<int>& MainEvent() { return onValueChange; }
  Setting<bool> typesAnew{this, "typesAnew"};  // else the first key goes behind the present count

  int Count() const { return count; }
  void SetCount(int value);
  void SetMain(int value) { SetCount(value); }
  void SetLimit(int value) { limit = value; }  // below 1: none, but nothing can be typed then

 private:
  void SetWithin(int wanted) { SetCount(limit < 1 ? wanted : std::min(wanted, limit)); }
  void OnClickAdd();
  void OnClickSub();
  void OnClickNum();
  void OnClickConfirm();

  Ui<Button> addButton{this, "addButton", &NumberUtil::OnClickAdd};
  Ui<Button> subButton{this, "subButton", &NumberUtil::OnClickSub};
  Ui<Button> getNumText{this, "getNumText", &NumberUtil::OnClickNum};
  KeptCount<int> count{this, &NumberUtil::SetWithin, 1};
  int limit = -1;
};
