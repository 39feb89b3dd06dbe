#pragma once
#include "engine/routines/Routine.h"
#include "framework/effects/CommonEffectResId.h"

class Node;

// Plays an effect, over the pages where it has no anchor, and ends with it; at once where it cannot be shown:
//   co_await ShowEffect(CommonEffectResId::UnionSeaFight_BattleWin);
Routine ShowEffect(CommonEffectResId effect, Node* anchor = nullptr);
