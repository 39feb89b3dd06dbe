/*
 * Declares the panel for one chapter, with five places for each team. It keeps no copy of the
 * chapter or the party, only widgets that RefreshUI fills. The automatic mode lives in the toggle
 * alone, which the owner can read and switch off from outside, and OnFrame acts on it.
 */
#pragma once
#include "engine/widgets/Toggle.h"
#include "features/challenges/survival/BloodHeroWidget.h"
#include "ui/buttons/GraySwitch.h"
#include "ui/icons/CommonIconCreateTools.h"

struct TableBloodChapter;

// One chapter: what it brings, both sides, and the ways into the fight.
class BloodChapterDetail : public Component {
 public:
  void RefreshUI();
  void OnClickFight();

  // The party fills its gaps, and goes on to the next fight by itself.
  bool IsAutomatic() const { return autoSelectTeam->On(); }
  void StopAutomatic() { autoSelectTeam->SetOn(false); }
  void OnFrame() override;

 private:
  void RefreshThisPageText(const TableBloodChapter& chapter);
  void RefreshOurHeros();
  void RefreshEnemyHeros();
  // Starts the routine and returns at once; the questions to the player come later, inside it.
  void OnClickOneKeyFight() { Run(Sweep()); }
  void OnClickFormation();
  void OnClickQuestion();
  Routine Fight();
  Routine Sweep();

  Ui<CommonIconCreateTools> awardFather{this, "awardFather"};
  UiList<BloodOwnHeroWidget> OurHeros{this, "OurHeros", 5};
  UiList<BloodHeroWidget> EnemyHeros{this, "EnemyHeros", 5};
  Ui<Text> activityTime{this, "activityTime"}, chapterTitle{this, "chapterTitle"};
  Ui<Text> enemyTeamName{this, "enemyTeamName"}, enemyTeamPower{this, "enemyTeamPower"};
  Ui<Toggle> autoSelectTeam{this, "autoSelectTeam"};
  Ui<Node> nobody{this, "nobody"};
  // Switched to true when the chosen chapter is not the next one to fight.
  Ui<GraySwitch> fightIsBarred{this, "fightIsBarred"};
  Ui<Button> fightButton{this, "fightButton", &BloodChapterDetail::OnClickFight};
  Ui<Button> oneKeyFight{this, "oneKeyFight", &BloodChapterDetail::OnClickOneKeyFight};
  Ui<Button> formation{this, "formation", &BloodChapterDetail::OnClickFormation};
  Ui<Button> question{this, "question", &BloodChapterDetail::OnClickQuestion};
};
extern template ClassInfo& ClassInfo::Of<BloodChapterDetail>();
