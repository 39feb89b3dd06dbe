#pragma once
#include "engine/widgets/Image.h"

// The bars that rise while a voice message is recorded: of its pictures one more shows with each step.
class RecordSpriteAnimation : public Component {
 public:
  void StartPlay();
  void StopPlay() { isPlaying = false; }
  void OnFrame() override;

 private:
  void ShowStep();

  UiList<Image> Images{this, "Images"};
  Setting<float> Frames{this, "Frames", 4.f};  // a second
  bool isPlaying = false;
  float passed = 0;
  size_t step = 0;
};
extern template ClassInfo& ClassInfo::Of<RecordSpriteAnimation>();
