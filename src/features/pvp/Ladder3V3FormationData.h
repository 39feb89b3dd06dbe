#pragma once
#include "features/formations/holders/ModeFormationData.h"

// The formation for the ladder of three against three. Nobody assists there.
class Ladder3V3FormationData : public ModeFormationData {
 public:
  static constexpr int maxHeroNum = 3;

  Ladder3V3FormationData() : ModeFormationData(WireOptions::None) {}
  void Listen() override;
  static Ladder3V3FormationData& Instance() { return Data<Ladder3V3FormationData>(); }
};
