#include "story/plot/PlotCover.h"

#include "framework/events/EventManager.h"
#include "startup/loading/FadeInEffect.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"

static constexpr float fadeSeconds = 1, settledSeconds = 0.1f;

Routine PlotCover::ShowInOutEffect(PlotInOutStyle style) {
  auto* loading = LoadingPanel::Instance();
  switch (style) {
    case PlotInOutStyle::SweepBlack:
      if (loading) loading->ShowSweepMask();
      co_await Seconds(TableConfig::plotSweepMaskDuration);
      break;
    case PlotInOutStyle::FadeBlack:
      Fade(true);
      co_await Seconds(fadeSeconds + settledSeconds);
      break;
    case PlotInOutStyle::MaskBlack:
      if (loading) loading->ShowSweepNoAniMask();
      co_await Seconds(TableConfig::plotBlackMaskDuration);
      break;
    case PlotInOutStyle::None:
      EventManager::TriggerEvent(CommonEvent::HideLoading);
      break;
    default:
      break;
  }
}

Routine PlotCover::HideInOutEffect(PlotInOutStyle style) {
  auto* loading = LoadingPanel::Instance();
  switch (style) {
    case PlotInOutStyle::SweepBlack:
      if (loading) loading->HideSweepMask();
      co_await Seconds(TableConfig::plotSweepMaskDuration);
      break;
    case PlotInOutStyle::FadeBlack:
      if (loading) loading->HideSweepMask();
      Fade(false);
      co_await Seconds(fadeSeconds + settledSeconds);
      break;
    case PlotInOutStyle::MaskBlack:
      if (loading) loading->HideSweepMask();
      co_await Seconds(TableConfig::plotBlackMaskDuration);
      break;
    default:
      break;
  }
}

// Once it is bright again the effect goes, or it would hold the player back for ever.
void PlotCover::Fade(bool darkens) {
  if (!fadeEffect) fadeEffect = FadeInEffect::Create(FadeInEffect::GetDefaultAnchorTransform());
  if (!fadeEffect) return;
  fadeEffect->ConfigAndPlay(fadeSeconds, 0, darkens ? FadeInOutType::FadeOut : FadeInOutType::FadeIn,
                            EaseMethod::EaseInOut, !darkens);
}

void PlotCover::Drop() {
  if (auto* loading = LoadingPanel::Instance()) loading->HideSweepMask();
  DropFade();
}

void PlotCover::DropFade() {
  if (fadeEffect) std::exchange(fadeEffect, nullptr)->Release(true);
}
