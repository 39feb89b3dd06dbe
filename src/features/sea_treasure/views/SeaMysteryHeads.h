#pragma once
#include "engine/text/Text.h"
#include "features/sea_treasure/units/STPlayerUnit.h"
#include "scene/world_ui/SceneUI.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/progress/ProgressBar.h"

// What is shown over a ship on the treasure map: her hull and her power.
class SeaMysteryHead : public SceneUI {
 public:
  virtual void UpdateHp() = 0;
};

struct SeaMysteryPlayerHeadArgs {
  Handle<STPlayerUnit> unit;
};
class SeaMysteryPlayerHead : public SeaMysteryHead {
 public:
  void UpdateHp() override;

 private:
  void DoOpen(const Any& args) override;

  Ui<Text> fightPower{this, "fightPower"};
  Ui<ProgressBar> playerHp{this, "playerHp"};
  Handle<STPlayerUnit> unit;
};

struct SeaMysteryMonsterHeadArgs {
  Handle<STMonsterUnit> unit;
};
class SeaMysteryMonsterHead : public SeaMysteryHead {
 public:
  void UpdateHp() override;

 private:
  void DoOpen(const Any& args) override;

  Ui<GroupSpriteKit> logoIcon{this, "logoIcon"};
  Ui<Text> shipName{this, "shipName"};
  Ui<ProgressBar> shipHp{this, "shipHp"};
  Handle<STMonsterUnit> unit;
};
