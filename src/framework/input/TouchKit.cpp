/*
 * Polls the pointer in each late frame and steers by its distance from where the press began. A
 * held pointer begins a press only once it is off the UI, and switching the pad off ends a running
 * press through OnDisable.
 */
#include "framework/input/TouchKit.h"

#include "engine/input/Input.h"

namespace {
Class<TouchKit> touchKitEntry{"TouchKit"};
Class<TouchKitTool> toolEntry{"TouchKitTool"};
}

void TouchKit::SetEnabled(bool enable) {
  if (latest) latest->node.SetActive(enable);
}

void TouchKit::OnLateFrame() {
  const Input& input = The<Input>();
  const Vec2 at = input.Pointer();
  content->SetActive(false);
  if (!input.Held()) {
    touchPos.reset();
    node.SetPosition({});
    centerIcon->SetLocalPosition({});
    if (On_MoveEnd) On_MoveEnd();
    return;
  }
  if (!touchPos) {
    if (input.OverUi()) return;
    touchPos = at;
  }
  if (On_MoveStart) On_MoveStart();
  if (!touchPos) return;  // the callback has switched the pad off
  // With a limit of 50, a change of (60, 80) puts the icon at (30, 40), while On_Move still gets
  // (60, 80).
  const Vec2 change = at - *touchPos, shown = Normalize(change) * std::min(Length(change), *innerChangeDis);
  centerIcon->SetLocalPosition({shown.x, shown.y, 0});
  if (!On_Move || change == Vec2{}) return;
  content->SetActive(true);
  On_Move(change);
}

void TouchKit::OnDisable() {
  if (touchPos && On_MoveEnd) On_MoveEnd();
  touchPos.reset();
}

template ClassInfo& ClassInfo::Of<TouchKit>();
template ClassInfo& ClassInfo::Of<TouchKitTool>();
