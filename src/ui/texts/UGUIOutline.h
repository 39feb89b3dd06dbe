#pragma once
#include "ui/texts/UGUIShadow.h"

// Shadows all around.
class UGUIOutline : public UGUIShadow {
 public:
  Setting<bool> diagonal{this, "diagonal", true};                // else above, below and at the sides
  Setting<bool> highQualityOutline{this, "highQualityOutline"};  // all eight

  void Change(Quads& quads) override;
};
extern template ClassInfo& ClassInfo::Of<UGUIOutline>();
