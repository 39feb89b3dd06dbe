#pragma once
#include "data/LoginData.h"
#include "protocol/Ref.h"

namespace msg {
struct ItemBase;
struct SCMoraleSyncData;
}

// The crew's morale. Where it is low, heroes lose a part of every property.
class MoraleData : public LoginData {
 public:
  static MoraleData& Instance() { return Data<MoraleData>(); }

  int curMorale = 0, maxMorale = 0;  // 0 until the server has told
  int proDecr = 0;                   // the loss, in percent
  msg::Ref<msg::ItemBase> needItem;  // what one recovery costs

  void Listen() override;
  void Reset() override;
  void SetMoraleData(const msg::SCMoraleSyncData& message);
};
