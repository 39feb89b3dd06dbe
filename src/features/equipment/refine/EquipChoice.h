#pragma once
#include "data/heroes/EquipData.h"
#include "engine/templates/Ui.h"

// Takes several pieces from the forge's list.
class EquipChoice : public Component {
 public:
  virtual void Choose(const std::shared_ptr<EquipData>& piece) = 0;  // or gives it back
  virtual bool Has(int64_t guid) const = 0;
  virtual void Refresh() = 0;  // some of them may have gone
};
