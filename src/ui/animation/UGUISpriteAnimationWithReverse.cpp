#include "ui/animation/UGUISpriteAnimationWithReverse.h"

#include "base/Clock.h"

static Class<UGUISpriteAnimationWithReverse> uGUISpriteAnimationWithReverseEntry{"UGUISpriteAnimationWithReverse"};

void UGUISpriteAnimationWithReverse::PlayReverse() {
  IsPlaying = true;
  Foward = false;
}

void UGUISpriteAnimationWithReverse::Stop() {
  mCurFrame = 0;
  IsPlaying = false;
  if (FrameCount() > 0) SetSprite(0);
}

void UGUISpriteAnimationWithReverse::Rewind() {
  Stop();
  Play();
}

void UGUISpriteAnimationWithReverse::SetSprite(int idx) {
  auto& image = node.GetOrAdd<Image>();
  image.SetSprite(SpriteFrames->at(idx));
  image.SetNativeSize();
}

void UGUISpriteAnimationWithReverse::OnFrame() {
  const int count = FrameCount();
  if (!IsPlaying || count == 0) return;
  mDelta += TheClock().delta;
  if (mDelta <= 1 / FPS) return;
  mDelta = 0;
  mCurFrame = std::clamp(mCurFrame + (Foward ? 1 : -1), -1, count);
  if (mCurFrame < 0 || mCurFrame == count) {
    if (!Loop) return Pause();
    mCurFrame = mCurFrame < 0 ? count - 1 : 0;
  }
  SetSprite(mCurFrame);
}

template ClassInfo& ClassInfo::Of<UGUISpriteAnimationWithReverse>();
