#pragma once
#include "base/Callback.h"
#include "base/Handle.h"
#include "base/maths/Maths.h"

class Camera;

// One lit thing with words to it, for tutorials that modes run by themselves.
struct GuideMaskArgs {
  std::string dialogWords{};
  Area dialogRect{};                // from the middle of the screen
  bool isFullTransparent = false;   // no shade
  bool allowClickAnyWhere = false;  // any tap ends it
  bool showFocusRect = true;
  bool useReplacedTransform = false;  // the thing stands in the world, as `relatedCamera` sees it
  bool isEnableRaycast = false;
  Handle<Camera> relatedCamera{};
  std::string foucusObjectPath{};
  Handle<Node> focusObject{};  // in place of a path, where several things have the same
};

struct GuideMaskV2 {
  // False, and nothing changes, where the thing is not to be seen.
  static bool ShowGuide(const GuideMaskArgs& maskArgs, Callback<void()> clickedCallBack);
  static void HideGuide();
};
