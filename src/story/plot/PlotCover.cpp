#include "story/plot/PlotCover.h"

#include "framework/events/EventManager.h"
#include "startup/loading/FadeInEffect.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"

static constexpr float fadeSeconds = 1, settledSeconds = 0.1f;

Routine PlotCover::ShowInOutEffect(PlotInOutStyle style) {
  auto* loading = LoadingPanel::Instance();
  if (loading && (loading->isShowingLoadingUI() || loading->IsSweepMarkShow())) curtain = settledSeconds;
  if (style == PlotInOutStyle::None) {
    EventManager::TriggerEvent(CommonEvent::HideLoading);
    curtain.reset();
  }
  if (fadeEffect) co_return;
  switch (style) {
    case PlotInOutStyle::SweepBlack:
      if (loading) loading->ShowSweepMask();
      curtain = TableConfig::plotSweepMaskDuration;
      co_await Seconds(*curtain);
      break;
    case PlotInOutStyle::FadeBlack:
      fadeEffect = FadeInEffect::Create(FadeInEffect::GetDefaultAnchorTransform());
      if (fadeEffect) fadeEffect->ConfigAndPlay(fadeSeconds, 0, FadeInOutType::FadeOut, EaseMethod::EaseInOut, false);
      co_await Seconds(fadeSeconds + settledSeconds);
      break;
    case PlotInOutStyle::MaskBlack:
      if (loading) loading->ShowSweepNoAniMask();
      curtain = TableConfig::plotBlackMaskDuration;
      co_await Seconds(*curtain);
      break;
    default:
      break;
  }
}

// A fade that has brightened goes by itself, or it would hold the player back for ever.
Routine PlotCover::HideInOutEffect() {
  const auto rising = curtain;
  RaiseCurtain();
  if (const auto fade = std::exchange(fadeEffect, nullptr)) {
    fade->ConfigAndPlay(fadeSeconds, 0, FadeInOutType::FadeIn, EaseMethod::EaseInOut, true);
    co_await Seconds(fadeSeconds + settledSeconds);
  } else if (rising) {
    co_await Seconds(*rising);
  }
}

void PlotCover::Drop() {
  RaiseCurtain();
  if (fadeEffect) std::exchange(fadeEffect, nullptr)->Release(true);
}

void PlotCover::RaiseCurtain() {
  auto* loading = LoadingPanel::Instance();
  if (std::exchange(curtain, {}) && loading) loading->HideSweepMask();
}
