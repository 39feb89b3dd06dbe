#pragma once
#include "engine/nodes/Component.h"

class STPlayerUnit;
class STUnitBase;

// A shell on the treasure map. It follows its target and always hits; the server is told, and says what that does.
class STCannonballLife : public Component {
 public:
  // Without a target it falls into the water at `aim`.
  static void Fire(const STUnitBase& from, const Vec3& aim, STUnitBase* target);

 private:
  void Land();
  void ReportHit();

  Handle<STUnitBase> m_targetUnit;
  int positionId = 0;  // of the ship that is not the player's
};
