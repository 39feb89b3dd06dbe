#pragma once
#include "base/Date.h"
#include "data/LoginDataOf.h"
#include "tables/ItemStrings.h"

struct PhoneBinding {
  bool canGETCode = true;  // else the button waits until `endTime`
  Date endTime;            // UTC
  std::optional<ItemList> rewards;
};

// What binding a telephone earns, and when another code may be asked for.
class PhoneBindData : public LoginDataOf<PhoneBinding> {
 public:
  void Listen() override;

  void SetEndTime(bool bindFinish);
  void SetBindTelRewards(ItemList items) { rewards = std::move(items); }
  void GetBindTelRewards() const;  // shows them as received
};
