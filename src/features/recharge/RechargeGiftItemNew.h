#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"
#include "protocol/Ref.h"

namespace msg {
struct ActivityGiftInfo;
}

// One gift pack on offer, with its button to buy it.
class RechargeGiftItemNew : public Component {
 public:
  void SetItem(const msg::Ref<msg::ActivityGiftInfo>& /*gift*/) { NOT_BUILT("showing and buying a gift pack"); }
};
