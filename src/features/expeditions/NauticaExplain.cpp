/*
 * Fills one row of numbers for each expedition level from 1 to 5, then shows the panel; a level
 * without limits leaves its row untouched.
 */
#include "features/expeditions/NauticaExplain.h"

#include "features/expeditions/Expedition.h"

static Class<NauticaExplain> nauticaExplainEntry{"NauticaExplain"};

void NauticaExplain::Show(const Expedition& expedition) {
  for (int i = 0; i < levels; ++i) {
    const auto limits = expedition.limitsAt(i + 1);
    if (!limits) continue;
    playerLv[i].SetMain(limits->playerLevel);
    oneTime[i].SetMain(limits->atOnce);
    today[i].SetMain(limits->aDay);
  }
  node.SetActive(true);
}
