#pragma once
#include "protocol/lucky_draws.h"
#include "ui/icons/CommonIcon.h"

// A prize on the wheel.
class ItemTurnCell : public Component {
 public:
  void SetData(const msg::TurnTableItem& data);
  bool IsOn() const { return togglecircle->Active(); }
  void Toggle(bool isOn);

  int Position = 0;  // on the wheel, from 1

 private:
  Ui<Node> toggle{this, "toggle"}, togglecircle{this, "togglecircle"};  // both are shown while it is lit
  Ui<Node> xiyou{this, "xiyou"}, have{this, "have"}, guizhong{this, "guizhong"};
  Ui<CommonIcon> icon{this, "icon"};
};
