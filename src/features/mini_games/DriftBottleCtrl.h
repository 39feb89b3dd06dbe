#pragma once
#include "data/LoginData.h"

// The activity in which bottles are fished out of the sea.
class DriftBottleCtrl : public LoginData {
 public:
  static DriftBottleCtrl& Instance() { return Data<DriftBottleCtrl>(); }

  void OnActivityOpen(bool isOn);
  bool IsActivityOpen() const { return isActivityOpen; }
  bool HasFreeDraw();  // it asks the server at the first time

  void Reset() override { isActivityOpen = isFirstRequest = false; }

 private:
  bool isActivityOpen = false, isFirstRequest = false;
};
