#pragma once
#include "base/Log.h"
#include "engine/nodes/Component.h"
#include "features/equipment/EquipInfoParam.h"

// The card of a piece of equipment.
class EquipInfo : public Component {
 public:
  void SetEquipId(int /*id*/, int /*type*/, EquipPageOpenType /*openType*/) { NOT_BUILT("the card of equipment"); }
  void SetBagPageResLoad(const EquipInfoParam& /*param*/) { NOT_BUILT("the card of equipment"); }
  void ShowMask() { NOT_BUILT("the card of equipment"); }
  void HideMask() { NOT_BUILT("the card of equipment"); }
};
