/*
 * Polls the hero's gold every frame, but touches the label only when the number has changed.
 */
#include "features/heroes/skills/HeroBindCoinLabel.h"

static Class<HeroBindCoinLabel> heroBindCoinLabelEntry{"HeroBindCoinLabel"};

void HeroBindCoinLabel::OnFrame() {
  // lastNum starts at -1, so the first frame gets past this even with 0 gold and hides the label.
  if (std::exchange(lastNum, GetNewestNum()) == GetNewestNum()) return;
  coinLabel = lastNum;
  coinLabel->node.SetActive(lastNum > 0);
}
