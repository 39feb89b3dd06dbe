#pragma once
#include "engine/layout/Rect.h"

// Moves slowly through what is longer than its frame, and begins again. What fits stands still.
class AutoScrollContent : public Component {
 public:
  void ResetToBeginning();  // also after the content has changed

  void OnCreate() override;
  void OnFrame() override;

 private:
  float Travelled() const;
  void MoveTo(float travelled);

  Maybe<Rect> contentRectTransform{this, "contentRectTransform"};
  Setting<bool> isVerticleScroll{this, "isVerticleScroll", true}, isLoop{this, "isLoop", true};
  Setting<bool> ignoreTimeScale{this, "ignoreTimeScale", true};
  Setting<float> scrollVelocity{this, "scrollVelocity", 24.f};  // units a second
  Setting<float> startDelay{this, "startDelay", 1.5f}, endDelay{this, "endDelay", 1.5f};
  Setting<float> startPositionPadding{this, "startPositionPadding"};
  float waited = 0;  // at this end
};
extern template ClassInfo& ClassInfo::Of<AutoScrollContent>();
