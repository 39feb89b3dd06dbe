#pragma once
#include "data/LoginData.h"

// The spring festival's blessing tree.
class BlessNetDataManager : public LoginData {
 public:
  static BlessNetDataManager& Instance() { return Data<BlessNetDataManager>(); }

  bool SpringFestivalVisible = false;  // in the home land

  void Reset() override { SpringFestivalVisible = false; }
};
