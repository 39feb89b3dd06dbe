#pragma once
#include "base/Any.h"

// What the activity centre shows beside its menu, one at a time.
class ActivityEnjinCtr {
 public:
  virtual ~ActivityEnjinCtr() = default;
  virtual void SetParamManual(const Any& param) = 0;
  virtual void DoOpenManual() = 0;
  virtual void DoCloseManual() = 0;
};
