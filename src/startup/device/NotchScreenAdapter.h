#pragma once
#include "startup/device/NotchScreenManager.h"

enum class NotchScreenRectTransformAlignType : int32_t {
  None,
  Stretch,
  Left,
  Right,
  Top,
  Bottom,
  TopLeft,
  TopRight,
  BottomLeft,
  BottomRight
};

// Keeps its part of a page clear of the screen's margins; or, for a background, spreads it over them.
class NotchScreenAdapter : public Component {
 public:
  Setting<bool> forceFullScreen{this, "forceFullScreen"};
  Setting<NotchScreenRectTransformAlignType> alignType{this, "alignType"};
  Setting<NotchScreenIgnoreSides> ignoreSides{this, "ignoreSides"};
  Setting<bool> recordInitialPosition{this, "recordInitialPosition"};  // else it counts from its anchors

  void ApplySafeAreaInsets();

 private:
  void OnStart() override;
  void OnEnable() override;
  void ForceFullScreen(const Rect& root);

  bool isStarted = false;
  Vec2 initialPosition;
};
extern template ClassInfo& ClassInfo::Of<NotchScreenAdapter>();
