#pragma once
#include "ui/tweens/UGUITweener.h"

// Takes a part of the town page out of view, where it rests switched off, or brings it back:
//   Run(SlideAway(*panelTween, true));
Routine SlideAway(UGUITweener& tween, bool away);
