#pragma once
#include "engine/templates/Ui.h"

class WCUnitGrid;
class WCUnitHero;

// Plays the first copy as a lesson: it lights up one thing after the other, with words to it, and waits until the
// player has done what it shows. The words and places are rows of TableWarChessGuide.
class WCGuideManager : public Component {
 public:
  enum class WCGuideStep {
    None,
    WC_Guide_Prepare,
    WC_Guide_Drag_Hero,
    WC_Guide_Begin_Battle,
    WC_Guide_Round_Begin,
    WC_Guide_Move_Hero_Brannoc,
    WC_Guide_Enermy_Click,
    WC_Guide_Attack_Click,
    WC_Guide_Move_Hero_Tamsk,
    WC_Guide_Select_Skill_Icon,
    WC_Guide_Select_Skill_Grid,
    WC_Guide_Select_Skill_Release,
    WC_Guide_Over
  };

  void StartGuide();
  void OnNextStep();  // the copy has gone on: so does the lesson. Does nothing unless it guides

  Ui<Node> guideArrow{this, "guideArrow"};  // grids put it onto themselves
  WCGuideStep currStep = WCGuideStep::None;
  bool isGuiding = false;
  int gridId = 0;  // where the player is sent now; 0: nowhere

  void OnDisable() override;

 private:
  struct Lesson;
  static const Lesson lessons[];

  Routine Teach();
  Routine Show(const Lesson& lesson);
  bool ShowMask(const Lesson& lesson);
  void LoadDragAni();
  void HideAll();

  bool IsTeamPlaced() const;
  bool IsHeroThere() const;
  bool IsAttackChosen() const;
  bool IsHeroDone() const;
  bool IsSkillAimed() const;
  const WCUnitHero* Pupil() const;  // whom the step is about

  bool isTeaching = false, isTapped = false, isAdvanced = false;
  Handle<Node> guideHandObject;
};
