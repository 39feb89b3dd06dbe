#pragma once
#include "base/Date.h"
#include "data/LoginDataOf.h"

namespace msg {
struct SCTriggerGiftAppear;
}

struct TriggeredGift {
  Date endTime;                 // UTC
  bool needOpenEffect = false;  // it came while the town was not in front
  bool isFirst = false;
};

// A gift that the server offers for a while. Its icon appears in the town with an effect, once.
class BuyGiftAppear : public LoginDataOf<TriggeredGift> {
 public:
  void Listen() override;
  void ClearData() { Reset(); }

  void SetBuyGiftEndTime(const msg::SCTriggerGiftAppear& data);
  void CheckNeedOpenEffect();  // the town is in front again

 private:
  bool IsOffered() const;
};
