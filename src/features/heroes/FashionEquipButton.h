#pragma once
#include "engine/templates/Ui.h"
#include "features/heroes/UIFormationPageParam.h"

// Shows the chosen hero's outfit on the player in the world, or the usual one again.
class FashionEquipButton : public Component {
 public:
  void SetShowType(FormationStyle style);  // only one style has it
  void OnSwitchHero(std::shared_ptr<HeroData> shown);
  void SetState(bool value);
  bool IsOn() const { return isOn; }

  void OnClick(PointerEvent&) override;
  void OnEnable() override;

 private:
  void HandleFashionShow(int fashionId) { lastRequestFashionId = fashionId; }
  void HandleFashionUpdate();

  Ui<Node> onToggle{this, "onToggle"}, offToggle{this, "offToggle"};
  std::shared_ptr<HeroData> hero;
  int lastRequestFashionId = -1;
  bool isOn = false;
};
