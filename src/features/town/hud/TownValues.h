#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"

class PlayerData;

// The player's experience along the lower edge.
class TownExperience : public Component {
 public:
  void OnExperienceChange(const PlayerData* player);

 private:
  void OnEnable() override;

  Ui<Slider> expSlider{this, "expSlider"};
  Ui<Text> Percentage{this, "Percentage"};
};

// The crew's morale, what the player has learnt, and whether others may be attacked.
class TownValues : public Component {
 public:
  Callback<void()> pickFightMode;

  void SetMoraleValue(int curMorale) { moraleValue = curMorale; }
  void SetEnergyValue();
  void OnPlayerModeChange();

 private:
  void OnEnable() override;
  void OnClickMorale();
  void OnClickLifeSkill();
  void OnPlayerModeClick() { pickFightMode(); }

  Ui<Button> moraleBtn{this, "moraleBtn", &TownValues::OnClickMorale};
  Ui<Text> moraleValue{this, "moraleValue"};
  Ui<Button> lifeSkills{this, "lifeSkills", &TownValues::OnClickLifeSkill};
  UiList<Text> text{this, "text", 4};  // their levels
  Ui<Button> playerMode{this, "playerMode", &TownValues::OnPlayerModeClick};
  Ui<Text> playerModeText{this, "playerModeText"};
};
