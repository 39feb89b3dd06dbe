/*
 * Moves an effect whenever the bar reports new realtime progress. Follow also runs the handler
 * once, so the effect is in place before the first change.
 */
#include "battle/panels/bars/UIBarParticleCtrl.h"

#include "engine/templates/Class.h"
#include "ui/progress/ProgressBarByMask.h"

static Class<UIBarParticleCtrl> barParticleEntry{"UIBarParticleCtrl"};

void UIBarParticleCtrl::Follow(ProgressBarByMask& bar) {
  progressBar = bar;
  bar.onRealtimeProgressChange.Add({this, &UIBarParticleCtrl::OnBarValueChange});
  OnBarValueChange();
}

void UIBarParticleCtrl::OnBarValueChange() {
  static const PropertyId mask{"_Mask"};
  const float progress = progressBar ? Clamp01(progressBar->RealTimeProgress()) : 0;
  for (Renderer* effect : node.GetAllBelow<Renderer>(true)) {
    // Runs against the progress: by default an empty bar gives 0.8, half 0.26 and a full one
    // -0.28.
    if (const auto own = effect->Material()) own->SetTextureOffset(mask, {Lerp(*fromValue, *toValue, 1 - progress), 0});
  }
  Rect& place = *positionChange->rect;
  place.SetAnchored({Lerp(*startX, *endX, progress), place.Anchored().y});
}
