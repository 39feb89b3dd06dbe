#include "ui/progress/ProgressBarByMask.h"

#include "engine/templates/Class.h"

static Class<ProgressBarByMask> progressBarByMaskEntry{"ProgressBarByMask"};
static Class<ProgressBarByMaskCutMaxHp> cutEntry{"ProgressBarByMaskCutMaxHp"};

void ProgressBarByMask::SetProgress(float value, bool isImmediately) {
  progress = value;
  _isImmediately = isImmediately;
}

void ProgressBarByMask::OnStart() {
  if (!fillValueTweener) fillValueTweener = &node.GetOrAdd<UGUITweenValue>();
  fillValueTweener->duration = animationDuration;
  fillValueTweener->onUpdate.Add({this, &ProgressBarByMask::OnFillValueTweenerUpdate});
  fillValueTweener->SetValue(1);
  fillValueTweener->SetEnabled(false);
  for (Image* mask : {di.Get(), processDi.Get()}) Slide(*mask, progress);  // it is drawn before its first frame
}

void ProgressBarByMask::OnFrame() {
  if (progress == _cachedProgress) return;
  _isIncrease = progress > _cachedProgress;
  _cachedProgress = progress;
  onProgressChange.Execute();

  UGUITweenValue& tween = *fillValueTweener;
  tween.to = _cachedProgress;
  if (_isImmediately) {
    tween.SetEnabled(false);  // else a change that is still on its way would pull the bar back
    return tween.Sample(1, true);
  }
  tween.SetStartToCurrentValue();
  tween.ResetToBeginning();
  tween.PlayForward();
}

void ProgressBarByMask::OnFillValueTweenerUpdate(UGUITweenValue& tweener, float value) {
  Slide(_isIncrease ? *di : *processDi, value);
  if (value == tweener.to) Slide(_isIncrease ? *processDi : *di, value);
  realtimeProgress = value;
  onRealtimeProgressChange.Execute();
}

void ProgressBarByMask::Slide(Image& mask, float share) const {
  const float travel = fill->Rect().Size().x - maskProgressOffset;
  mask.Rect().SetAnchored({travel * share, mask.Rect().Anchored().y});
}

void ProgressBarByMaskCutMaxHp::SetCutMaxHpProgress(float lostShare) {
  if (!cutMaxHpBar) return;
  cutMaxHpBar->node.SetActive(lostShare != 0);
  if (lostShare != 0) Slide(*cutMaxHpBar, 1 - lostShare);
}

template ClassInfo& ClassInfo::Of<ProgressBarByMask>();
template ClassInfo& ClassInfo::Of<ProgressBarByMaskCutMaxHp>();
