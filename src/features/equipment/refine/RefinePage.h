#pragma once
#include "base/Log.h"
#include "ui/pages/QXPage.h"

// The forge, whose tabs work on equipment and gems.
class RefinePage : public QXPage {
 public:
  void ShowChuiZiEffect(bool /*isShow*/) { NOT_BUILT("the forge's hammer"); }
  void SetMoneyShow(bool /*gold*/, bool /*diamonds*/, bool /*reforging*/, bool /*expanding*/) {
    NOT_BUILT("the forge's money bar");
  }
  void HoldBack(float /*seconds*/) { NOT_BUILT("the forge's mask"); }  // no second request meanwhile
};
