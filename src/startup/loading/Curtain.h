#pragma once
#include "base/Callback.h"
#include "base/Hold.h"
#include "engine/routines/Routine.h"

// The curtain that wipes over the screen and hangs there until the last hold on it ends:
//   const Hold curtain = LowerCurtain();  co_await Seconds(0.4f);  ShowTheOther();
enum class CurtainFall { Sweeps, AtOnce, LoadingScreen };  // the last one in its place
[[nodiscard]] Hold LowerCurtain(CurtainFall falls = CurtainFall::Sweeps);
void LowerCurtainFor(float seconds, CurtainFall falls = CurtainFall::Sweeps);  // also where the caller goes before

// That in one line: `Run(BehindCurtain(0.4f, {this, &MailPage::Close}))`.
Routine BehindCurtain(float seconds, Callback<void()> change);
