#pragma once
#include "data/LoginData.h"
#include "engine/device/Preferences.h"

// The cooking activity of the spring.
class SpringActiveDataMgr : public LoginData {
 public:
  static SpringActiveDataMgr& Instance() { return Data<SpringActiveDataMgr>(); }
  void Reset() override { CurActivityId = "-1"; }

  bool AnyDishComplete() const {
    NOT_BUILT("the dishes that are being cooked");
    return false;
  }

  std::string CurActivityId = "-1";  // of this player and this run of the activity

  bool IsFirstEnterActivity() const {  // true once
    if (ThePreferences().Text("SpringActivityGuid", "-1") == CurActivityId) return false;
    ThePreferences().Set("SpringActivityGuid", CurActivityId);
    return true;
  }
};
