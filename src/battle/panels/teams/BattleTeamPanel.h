/*
 * Holds the widgets that present a side and passes its summed health straight to one bar, keeping
 * no copy of the numbers.
 */
#pragma once
#include "battle/panels/bars/HealthBar.h"
#include "battle/panels/BattleUIBaseModule.h"
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

// One side's flag, name and level, and the health of all its units together.
class BattleTeamPanel : public BattleUIBaseModule {
 public:
  void SetTeam(const std::string& teamName, int flagId, int level);
  void OnTotalHpChange(double totalHp, double maxTotalHp, double sourceMaxTotalHp) {
    teamProgressBar->SetHealth(totalHp, maxTotalHp, sourceMaxTotalHp, true);
  }
  void Reset() override;

  Ui<HealthBar> teamProgressBar{this, "teamProgressBar"};

 private:
  // Sets flag and background from one id, so the two pictures can't come to show different teams.
  void SetTeamFlag(int flagId);

  Ui<TextureKit> flagTexture{this, "flagTexture"}, flagBgTexture{this, "flagBgTexture"};
  Ui<Text> teamNameLabel{this, "teamNameLabel"}, teamLevelLabel{this, "teamLevelLabel"};
};
