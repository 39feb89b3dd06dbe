#pragma once
#include "startup/loading/LoadingPanel.h"

// For a routine that changes what is shown: the curtain rises again whatever becomes of the routine.
//   const SweepCurtain curtain;  co_await Seconds(0.4f);  ShowTheOther();
struct SweepCurtain {
  SweepCurtain() {
    if (auto* loading = LoadingPanel::Instance()) loading->ShowSweepMask();
  }
  ~SweepCurtain() {
    auto* loading = LoadingPanel::Instance();
    if (loading && loading->IsSweepMarkShow()) loading->HideSweepMask();  // else a loading screen is in its place
  }
  SweepCurtain(const SweepCurtain&) = delete;
};
