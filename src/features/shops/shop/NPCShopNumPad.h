#pragma once
#include "base/Callback.h"
#include "base/Log.h"

class Node;

// A keypad for an amount.
class NPCShopNumPad {
 public:
  static void Show(Node& /*page*/, const Callback<void(int64_t)>& /*changed*/, int64_t /*most*/) {
    NOT_BUILT("the keypad for amounts");
  }
};
