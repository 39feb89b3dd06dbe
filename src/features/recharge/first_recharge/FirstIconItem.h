#pragma once
#include "ui/icons/CommonIcon.h"

// A reward of the first payment, marked once it was received.
class FirstIconItem : public Component {
 public:
  void RefreshUI(const msg::ItemBase& itemData, bool isReceived) {
    CommonIcon = itemData;
    CommonIcon->SetItemGot(isReceived);
    ReceiveEffect.SetActive(isReceived);
  }

 private:
  Ui<::CommonIcon> CommonIcon{this, "CommonIcon"};
  Ui<Node> ReceiveEffect{this, "ReceiveEffect"};
};
