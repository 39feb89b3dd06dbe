#pragma once
#include "ui/screen/UIAutoSizeManager.h"

struct UIAutoSizeAdapterSetting {
  UIAutoSizeRatioType ratioType = UIAutoSizeRatioType::None;  // none: for all others
  std::string referenceTransform;                             // path of a rectangle to lie like
};

// Lies where the rectangle prepared for the shape of the screen lies.
class UIAutoSizeAdapter : public Component {
 public:
  static constexpr bool Sleeps = false;  // the screen may have another shape when it is seen again
  void PerformAutoSize();
  void CopyRectTransformSettings(const Rect* reference);

 private:
  void OnCreate() override;
  void OnEnable() override { PerformAutoSize(); }
  const Rect* Reference(const UIAutoSizeAdapterSetting& setting) const;

  Setting<std::vector<UIAutoSizeAdapterSetting>> settings{this, "settings"};  // their paths begin at a node above
};
extern template ClassInfo& ClassInfo::Of<UIAutoSizeAdapter>();
