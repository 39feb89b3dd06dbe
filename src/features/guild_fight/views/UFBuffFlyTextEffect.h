#pragma once
#include "engine/nodes/Component.h"

namespace msg {
struct USFClientBuffProInfo;
}

class UFBuffFlyTextEffect : public Component {
 public:
  void SetBuff(const msg::USFClientBuffProInfo&) {}
};
