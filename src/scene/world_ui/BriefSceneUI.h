#pragma once
#include "base/Clock.h"
#include "scene/world_ui/SceneUI.h"

// A panel that closes half a second after it was first opened.
class BriefSceneUI : public SceneUI {
 public:
  void OnFrame() override {
    if (!isShow) return;
    isShow = showTime < 0.5f;
    showTime += TheClock().delta;
    if (!isShow) Close();
  }

 private:
  float showTime = 0;
  bool isShow = true;
};
