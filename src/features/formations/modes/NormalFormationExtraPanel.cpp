/*
 * Shows a button only where the mode supplied its function, which matters because the click
 * handlers call these functions without checking them.
 */
#include "features/formations/modes/NormalFormationExtraPanel.h"

static Class<NormalFormationExtraPanel> normalFormationExtraPanelEntry{"NormalFormationExtraPanel"};

void NormalFormationExtraPanel::Init(const NormalFormationExtraParam& param) {
  data = param;
  fightBtn.SetActive(bool(data.clickFightFunc));
  descBtn.SetActive(bool(data.clickDescFunc));
  seeFoeBtn.SetActive(bool(data.clickSeeFoeFunc));
  bossInfoBtn.SetActive(data.isBoss);
  root.SetActive(data.hardType == BossEntryType::Hard);
  buffCountText = data.selectedBuffCount;
  scoreText = data.buffAddScore;
}
