#pragma once
#include "engine/templates/Ui.h"

// A pause between clicks, for whoever asks: `if (cd->CanClick()) { cd->ResetCD(); ... }`
class ButtonCDComponent : public Component {
 public:
  Setting<float> cdRange{this, "cdRange", 3.f}, cdTime{this, "cdTime", 3.f};  // its length, and how much has passed

  bool CanClick() const { return cdTime >= cdRange; }
  void ResetCD() { cdTime = 0; }
  int GetCdTime() const { return ToInt(cdRange - cdTime); }  // whole seconds that are left

  void OnFrame() override;
};
extern template ClassInfo& ClassInfo::Of<ButtonCDComponent>();
