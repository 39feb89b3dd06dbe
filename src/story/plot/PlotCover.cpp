/*
 * Blackens the screen around the steps of a plot and clears it again. ShowInOutEffect puts up a
 * curtain of the loading panel or a fade and waits until it has closed, and HideInOutEffect takes
 * away what is up and waits that long again. Both go by `rising`: above 0 it means that a curtain
 * or loading screen is to be raised.
 */
#include "story/plot/PlotCover.h"

#include "framework/events/EventManager.h"
#include "startup/Events.h"
#include "startup/loading/FadeInEffect.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"

static constexpr float fadeSeconds = 1, settledSeconds = 0.1f;

// One of its own, which stays where those of the pages make way.
static Hold CoverPlot(CurtainFall falls = CurtainFall::Sweeps) {
  auto* panel = LoadingPanel::Instance();
  return panel ? panel->LowerCurtain(falls) : nullptr;
}

Routine PlotCover::ShowInOutEffect(PlotInOutStyle style) {
  if (const auto* loading = LoadingPanel::Instance()) {
    if (loading->IsSweepMarkShow()) curtain = CoverPlot();  // whoever has lowered it may let go
    if (curtain || loading->isShowingLoadingUI()) rising = settledSeconds;
  }
  // Clears instead of covering, and with `rising` at 0 a later HideInOutEffect has no curtain to
  // wait for.
  if (style == PlotInOutStyle::None) {
    EventManager::TriggerEvent(CommonEvent::HideLoading);
    curtain = {};
    rising = 0;
  }
  if (fadeEffect) co_return;
  switch (style) {
    case PlotInOutStyle::SweepBlack:
      curtain = CoverPlot();
      rising = TableConfig::plotSweepMaskDuration;
      co_await Seconds(rising);
      break;
    case PlotInOutStyle::FadeBlack:
      fadeEffect = FadeInEffect::Create(FadeInEffect::GetDefaultAnchorTransform());
      // The false keeps the black in place after the fade, until HideInOutEffect or Drop takes it
      // away.
      if (fadeEffect) fadeEffect->ConfigAndPlay(fadeSeconds, 0, FadeInOutType::FadeOut, EaseMethod::EaseInOut, false);
      co_await Seconds(fadeSeconds + settledSeconds);
      break;
    case PlotInOutStyle::MaskBlack:
      curtain = CoverPlot(CurtainFall::AtOnce);
      rising = TableConfig::plotBlackMaskDuration;
      co_await Seconds(rising);
      break;
    default: break;
  }
}

// A fade that has brightened goes by itself, or it would hold the player back for ever.
Routine PlotCover::HideInOutEffect() {
  // Read first, because RaiseCurtain sets it to 0.
  const float wait = rising;
  RaiseCurtain();
  // The handle is emptied before the wait, so a new cover asked for meanwhile does not take the
  // brightening fade for a black one.
  if (const auto fade = std::exchange(fadeEffect, nullptr)) {
    fade->ConfigAndPlay(fadeSeconds, 0, FadeInOutType::FadeIn, EaseMethod::EaseInOut, true);
    co_await Seconds(fadeSeconds + settledSeconds);
  } else if (wait > 0) {
    co_await Seconds(wait);
  }
}

void PlotCover::Drop() {
  RaiseCurtain();
  if (fadeEffect) std::exchange(fadeEffect, nullptr)->Release(true);
}

void PlotCover::RaiseCurtain() {
  const auto* loading = LoadingPanel::Instance();
  const bool isUp = std::exchange(rising, 0.f) > 0;
  curtain = {};
  // Only a cover that was up here hides the loading screen. Otherwise it may be there for somebody
  // else.
  if (isUp && loading && loading->isShowingLoadingUI()) EventManager::TriggerEvent(CommonEvent::HideLoading);
}
