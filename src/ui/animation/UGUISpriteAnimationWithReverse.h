#pragma once
#include "engine/widgets/Image.h"

// Shows pictures one after the other, forward or backward, each at its own size.
class UGUISpriteAnimationWithReverse : public Component {
 public:
  Setting<std::vector<std::shared_ptr<const Sprite>>> SpriteFrames{this, "SpriteFrames"};
  Setting<float> FPS{this, "FPS", 5.f};
  Setting<bool> AutoPlay{this, "AutoPlay"}, Loop{this, "Loop"};
  bool IsPlaying = false, Foward = true;

  int FrameCount() const { return static_cast<int>(SpriteFrames->size()); }
  void Play() { IsPlaying = Foward = true; }
  void PlayReverse();
  void Pause() { IsPlaying = false; }
  void Resume() { IsPlaying = true; }
  void Stop();    // at the first picture
  void Rewind();  // and plays
  void SetSprite(int idx);

  void OnStart() override {
    if (AutoPlay) return Play();
    Pause();
  }
  void OnFrame() override;

 private:
  int mCurFrame = 0;  // one beyond an end where it stopped there
  float mDelta = 0;
};
extern template ClassInfo& ClassInfo::Of<UGUISpriteAnimationWithReverse>();
