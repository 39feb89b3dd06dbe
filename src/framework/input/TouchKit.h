#pragma once
#include "base/Callback.h"
#include "engine/templates/Ui.h"

// A pad without a place of its own: dragging from anywhere beside the UI steers.
class TouchKit : public Component {
 public:
  static TouchKit* Instance() { return latest; }
  static void SetEnabled(bool enable);
  static bool GetEnabled() { return latest && latest->node.ActiveInTree(); }

  Callback<void()> On_MoveStart, On_MoveEnd;  // in each frame with and without a press
  Callback<void(Vec2)> On_Move;               // from where the press began

  void OnCreate() override { latest = *this; }
  void OnLateFrame() override;
  void OnDisable() override;

 private:
  static inline Handle<TouchKit> latest;
  Setting<float> innerChangeDis{this, "innerChangeDis", 50.f};  // how far the icon follows
  Ui<Node> content{this, "content"}, centerIcon{this, "content/centerIcon"};
  std::optional<Vec2> touchPos;  // where the press began
};
extern template ClassInfo& ClassInfo::Of<TouchKit>();

// Shows the pad when it is asked for.
class TouchKitTool : public Component {
 public:
  static TouchKitTool* Instance() { return latest; }
  void ShowJoystick() { TouchKit::SetEnabled(true); }
  void Hide() { TouchKit::SetEnabled(false); }
  bool Enable() const { return TouchKit::GetEnabled(); }

  void OnCreate() override { latest = *this; }
  void OnStart() override { Hide(); }

 private:
  static inline Handle<TouchKitTool> latest;
};
extern template ClassInfo& ClassInfo::Of<TouchKitTool>();
