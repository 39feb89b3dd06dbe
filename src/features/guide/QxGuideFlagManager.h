#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// What has happened that steps of the tutorial wait for.
class QxGuideFlagManager : public Singleton_Plano<QxGuideFlagManager> {
 public:
  bool GetFlagValue(const std::string& /*key*/) const {
    NOT_BUILT("the tutorial's flags");
    return false;
  }
  void SetFlagValue(const std::string& /*key*/, bool /*value*/, bool /*sync*/) { NOT_BUILT("the tutorial's flags"); }
};
