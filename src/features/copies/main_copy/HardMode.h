#pragma once
#include "engine/widgets/Button.h"
#include "protocol/Enumerations.h"

// Chooses between the easy and the hard sections of the main copy.
class HardMode : public Component {
 public:
  using Difficulty = msg::EpisodeDifficulty;

  Callback<void(Difficulty mode)> selectAction;
  Callback<bool()> isBusy;  // presses do nothing meanwhile
  void SwitchAndNoCallback(Difficulty type);

 private:
  void selectEasy() { Select(Difficulty::EASY); }
  void SelectHard() { Select(Difficulty::HARD); }
  void Select(Difficulty type);

  Ui<Node> easySelect{this, "easySelect"}, hardSelect{this, "hardSelect"};
  Ui<Button> easyUnselect{this, "easyUnselect", &HardMode::selectEasy};
  Ui<Button> hardUnselect{this, "hardUnselect", &HardMode::SelectHard};
};
extern template ClassInfo& ClassInfo::Of<HardMode>();
