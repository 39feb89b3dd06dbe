#pragma once
#include "base/Log.h"
#include "protocol/sea_treasure.h"

// The hunt for treasure on a map of the sea.
struct SeaTreasureCtrl {
  static void SendEnterHideTreasure() { NOT_BUILT("the way to the treasure hunt"); }
  static void EnterSeaTreasureScene() { NOT_BUILT("the scene of the treasure hunt"); }

  // As the player has last arranged it on this device; none before.
  static msg::Ref<msg::HideTreasureFormation> Formation() {
    NOT_BUILT("the noted formation of the treasure hunt");
    return nullptr;
  }
  static void SetFormation(const msg::Ref<msg::HideTreasureFormation>&) {
    NOT_BUILT("noting the formation of the treasure hunt");
  }
};
