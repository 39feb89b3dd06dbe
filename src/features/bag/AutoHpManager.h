#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/common.h"

// Heals the crew from the bag without being asked.
class AutoHpManager : public Singleton_Plano<AutoHpManager> {
 public:
  std::vector<msg::Ref<msg::KeyValueEntry>> autoHpSetting;
  int selectedItemId = 0;

  void Initialize() { NOT_BUILT("automatic healing"); }
  void UnInitialize() { Lasting().End(); }
};
