/*
 * Declares a tab that remembers its kind's type and reports it when switched on; SetAction must
 * come before the first press.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "protocol/raid.h"

// The tab of one kind of activity copy.
class ActivityCopyTabCell : public Component {
 public:
  void SetAction(const msg::ActivityRaidInfo& info, Callback<void(int type)> onSelect);
  void Select() { tab->SetQuiet(true); }

 private:
  // The toggle reports being switched off too, and that must not select the kind again.
  void ClickBtn(bool isOn) {
    if (isOn) action(type);
  }

  Ui<Toggle> tab{this, "tab", &ActivityCopyTabCell::ClickBtn};
  Ui<Text> selectText{this, "selectText"};
  Ui<Node> lock{this, "lock"}, dropTag{this, "dropTag"}, doubleTag{this, "doubleTag"};
  Callback<void(int)> action;
  int type = 0;
};
extern template ClassInfo& ClassInfo::Of<ActivityCopyTabCell>();
