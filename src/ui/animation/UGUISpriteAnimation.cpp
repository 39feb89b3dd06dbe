#include "ui/animation/UGUISpriteAnimation.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"

static Class<UGUISpriteAnimation> uGUISpriteAnimationEntry{"UGUISpriteAnimation"};

void UGUISpriteAnimation::SetIndexes(std::string value) {
  indexes = std::move(value);
  RebuildIndexes();
}

void UGUISpriteAnimation::RebuildIndexes() {
  mIndex = 0;
  mCachedIndexes.clear();
  for (const std::string_view part : text::Split(*indexes, ",", text::Empty::Drop)) {
    const auto index = text::Parse<uint32_t>(part);
    if (!index) throw BadArgument(fmt::format("\"{}\" is not the number of a frame", part));
    mCachedIndexes.push_back(*index);
  }
}

void UGUISpriteAnimation::ResetToBeginning() {
  mIndex = 0;
  mActive = true;
  if (Frames() > 0) Show(0);
}

void UGUISpriteAnimation::OnFrame() {
  if (!mActive || Frames() < 2 || framesPerSecond <= 0) return;
  const float rate = 1.f / static_cast<float>(framesPerSecond);
  mDelta += TheClock().unscaledDelta;
  if (mDelta <= rate) return;
  mDelta -= rate;
  if (++mIndex >= (mCachedIndexes.empty() ? sprites->size() : mCachedIndexes.size())) {
    mIndex = 0;
    mActive = loop;
  }
  if (mActive) Show(mCachedIndexes.empty() ? mIndex : mCachedIndexes[mIndex]);
}

void UGUISpriteAnimation::Show(size_t frame) {
  if (!image) image = node.Get<Image>();
  if (!image) return;
  image->SetSprite(sprites->at(frame));
  image->SetEnabled(true);  // a GroupSpriteKit hides it while it has no picture
  if (snap) image->SetNativeSize();
}

template ClassInfo& ClassInfo::Of<UGUISpriteAnimation>();
