/*
 * Shows which of the two difficulties is chosen and reports a press unless the owner is busy;
 * SwitchAndNoCallback changes the look alone.
 */
#include "features/copies/main_copy/HardMode.h"

static Class<HardMode> hardModeEntry{"HardMode"};

void HardMode::SwitchAndNoCallback(Difficulty type) {
  const bool isHard = type == Difficulty::HARD;
  easySelect.SetActive(!isHard);
  easyUnselect.SetActive(isHard);
  hardSelect.SetActive(isHard);
  hardUnselect.SetActive(!isHard);
}

void HardMode::Select(Difficulty type) {
  if (isBusy()) return;
  SwitchAndNoCallback(type);
  selectAction(type);
}

template ClassInfo& ClassInfo::Of<HardMode>();
