#pragma once
#include "engine/device/Preferences.h"
#include "framework/core/Singleton_Plano.h"

// The cooking activity of the spring.
class SpringActiveDataMgr : public Singleton_Plano<SpringActiveDataMgr> {
 public:
  std::string CurActivityId = "-1";  // of this player and this run of the activity

  bool IsFirstEnterActivity() const {  // true once
    if (ThePreferences().Text("SpringActivityGuid", "-1") == CurActivityId) return false;
    ThePreferences().Set("SpringActivityGuid", CurActivityId);
    return true;
  }
};
