#include "ui/progress/ProgressBar.h"

#include "engine/templates/Class.h"

static Class<ProgressBar> progressBarEntry{"ProgressBar"};

void ProgressBar::SetProgress(float value, bool immediately) {
  progress = Clamp01(value);
  immediateSet = immediately;
  isIncrease = progress >= settled.value_or(-1);
}

void ProgressBar::SetProgress(float from, float to) {
  settled = Clamp01(from);
  progress = Clamp01(to);
  isIncrease = progress >= *settled;
  forceSet = true;
}

void ProgressBar::SetProgress(float from, float to, float duration) {
  animationDuration = duration;
  SetProgress(from, to);
}

void ProgressBar::OnStart() {
  tweener->onUpdate.Add([this](UGUITweenValue&, float value) { Show(value); });
  tweener->SetEnabled(false);
  fillWidth = fill->Rect().SizeDelta().x;
  if (mask) maskWidth = mask->Rect().SizeDelta().x;
  if (cover) coverWidth = cover->Rect().SizeDelta().x;
}

void ProgressBar::OnFrame() {
  if (settled == *progress && !immediateSet && !forceSet) return;
  const bool immediately = std::exchange(immediateSet, false), force = std::exchange(forceSet, false);
  const float start = settled.value_or(progress);
  settled = *progress;
  onProgressChange.Fire();
  tweener->to = *progress;
  if (immediately) {
    tweener->SetEnabled(false);  // it may still be on its way
    return tweener->Sample(1, true);
  }
  tweener->from = force || repositionOnChange ? start : tweener->Value();
  tweener->duration = *animationDuration;
  tweener->ResetToBeginning();
  tweener->PlayForward();
}

void ProgressBar::Show(float value) {
  if (mask) {
    ShowHalves(value);
  } else {
    SetImageWidth(*fill, fillWidth, value, fillType);
  }
  if (cover) {
    cover->node.SetActive(value > coverProgressMin);
    if (cover->node.Active() && isIncrease) {
      SetImageWidth(*fill, fillWidth, std::min(1.f, *progress), fillType);
      SetImageWidth(*cover, coverWidth, value, coverType);
    } else if (cover->node.Active()) {
      SetImageWidth(*cover, coverWidth, std::min(1.f, progress + coverProgressOffset), coverType);
    }
  }
  onRealtimeProgressChange.Fire();
}

// Below the middle the mask lies over the fill and eats into it.
void ProgressBar::ShowHalves(float value) {
  const int fillPlace = fill->node.Index(), maskPlace = mask->node.Index();
  if ((value >= 0.5f) == (fillPlace < maskPlace)) {
    fill->node.SetIndex(maskPlace);
    mask->node.SetIndex(fillPlace);
  }
  SetImageWidth(*fill, fillWidth, std::max(value, 0.5f), fillType);
  SetImageWidth(*mask, maskWidth, value >= 0.5f ? 0.5f : 1 - value, maskType);
}

void ProgressBar::SetImageWidth(Image& image, float fullWidth, float percent, FillType type) {
  Node& node = image.node;
  switch (type) {
    case FillType::FillAmount: return image.SetFill(percent);
    case FillType::SizeDelta: return image.Rect().SetSizeDelta({fullWidth * percent, image.Rect().SizeDelta().y});
    case FillType::LocalScale: return node.SetLocalScale({percent, node.LocalScale().y, node.LocalScale().z});
  }
}

template ClassInfo& ClassInfo::Of<ProgressBar>();
