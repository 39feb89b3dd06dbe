#pragma once
#include "base/Log.h"
#include "data/LoginData.h"
#include "protocol/common.h"

// Heals the crew from the bag without being asked.
class AutoHpManager : public LoginData {
 public:
  static AutoHpManager& Instance() { return Data<AutoHpManager>(); }
  void Reset() override {
    autoHpSetting.clear();
    selectedItemId = noItem;
  }

  std::vector<msg::Ref<msg::KeyValueEntry>> autoHpSetting;
  static constexpr int noItem = -1;
  int selectedItemId = noItem;

  void Initialize() {
    selectedItemId = noItem;
    NOT_BUILT("automatic healing");
  }
  void UnInitialize() { Lasting().End(); }
};
