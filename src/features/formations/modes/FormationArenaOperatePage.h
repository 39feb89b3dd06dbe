#pragma once
#include "features/formations/frame/ModeFormationPage.h"

// The formation that defends the player's place in the arena.
class FormationArenaOperatePage : public ModeFormationPage {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void DoOpen() override;

 protected:
  ModeFormationData& Holder() const override;
  SwitchType PickerMode() const override { return SwitchType::Arean; }
};

// The formation for the ladder of three against three.
class LadderMatch3V3OperatePage : public FormationArenaOperatePage {
 public:
  static Parameter Sample();

 protected:
  ModeFormationData& Holder() const override;
  SwitchType PickerMode() const override { return SwitchType::Ladder3V3; }
  void ShowPlaces() override;
  void ChooseHero(const BattleSlot& slot) override;
};
