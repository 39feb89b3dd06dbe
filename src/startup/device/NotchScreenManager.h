#pragma once
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/layout/Canvas.h"

enum class NotchScreenIgnoreSides { None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8 };  // flags

// Insets run left, top, right, bottom. The ignored ones become 0.
Vec4 Without(Vec4 insets, NotchScreenIgnoreSides sides);

struct NotchScreenSetting {
  Platform platform = Platform::Editor;
  NotchScreenIgnoreSides ignoreSides = NotchScreenIgnoreSides::None;
  Vec4 insetScale = {1, 1, 1, 1};
};

// Knows the margins that a notch, round corners or a home bar take of the screen, however the device is held, and tells
// of changes with `PLATFORM_SAFEAREA_INSET_CHANGED`. It stands on the UI's canvas.
class NotchScreenManager : public Component {
 public:
  static constexpr Platform DefaultSettingPlatform = Platform::Editor;  // for those without a setting of their own
  static NotchScreenManager* Instance() { return instance; }
  static bool IsNotchScreenEnabled();

  void Init();
  void UnInit() { handlers.End(); }
  void RequestNotchScreenInfo();
  void HandleGetNotchScreenResult(Vec4 margins);  // shares of the upright screen

  Canvas* RootCanvas() const { return rootCanvas; }
  Rect* RootCanvasRectTran() const { return rootCanvas->node.rect; }
  const Vec4& SafeAreaInsets() const { return safeAreaInsets; }  // in units of the canvas
  const Vec4& NormalizedSafeAreaInsets() const { return normalizedSafeAreaInsets; }
  const Vec2& SafeAreaAnchorMin() const { return safeAreaAnchorMin; }
  const Vec2& SafeAreaAnchorMax() const { return safeAreaAnchorMax; }

  Setting<std::vector<NotchScreenSetting>> settings{this, "settings"};

 private:
  void OnCreate() override;
  void OnFrame() override;
  void OnDestroy() override { UnInit(); }
  const NotchScreenSetting* CurrentSetting() const;
  void UpdateCachedFields();
  void Announce();

  static inline Handle<NotchScreenManager> instance;
  Needs<Canvas> rootCanvas{this};
  Orientation orientation = Orientation::Automatic;
  Vec4 portraitMargins, safeAreaInsets, normalizedSafeAreaInsets;
  Vec2 safeAreaAnchorMin, safeAreaAnchorMax = Vec2::one;
  Scope handlers;
};
extern template ClassInfo& ClassInfo::Of<NotchScreenManager>();
