#pragma once
#include "framework/time/CdManager.h"
#include "ui/pages/PageHelpers.h"

// Lies over a button and takes its clicks while a cool-down runs, also one that began before the page was made.
class UIImageMaskCD : public Component {
 public:
  Setting<CDEnum> cdEnum{this, "cdEnum", CDEnum::None};
  Setting<float> cd{this, "cd"};  // seconds

  void StartCD(float time = 0);  // 0: as long as before
  void ReSet() { Block(false); }

  void OnStart() override;

 private:
  void Block(bool value);
};
extern template ClassInfo& ClassInfo::Of<UIImageMaskCD>();
