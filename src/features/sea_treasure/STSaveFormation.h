#pragma once
#include "protocol/sea_treasure.h"

// The player's line-up for the treasure hunt, as this device remembers it:
//   "3;101-2-5!600010&6!600010,102-4-;1;130001"
struct STSaveFormation {
  static void SetFormation(const msg::HideTreasureFormation& formation);  // as of now
  static msg::Ref<msg::HideTreasureFormation> GetFormation();             // none was saved: none
  static int64_t GetFormationTimestamp();                                 // 0 without one
  static void UpdateTimestamp(int64_t time);
};
