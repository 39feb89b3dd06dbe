/*
 * Declares a page that holds a hero beside a plan for its skills, and ties each button to a
 * handler. The reset and close buttons start a Routine, since they may have to wait for the
 * player's answer.
 */
#pragma once
#include "features/heroes/skills/HeroBindCoinLabel.h"
#include "features/heroes/skills/SkillDetailSimulatePanel.h"
#include "features/heroes/skills/SkillTreeView.h"
#include "ui/pages/QXPage.h"

// Where the player plans a hero's skills, and has the hero learn them all at once. Opens with the hero's id.
class SkillTreeSimulatePage : public QXPage {
 public:
  static int Sample() { return 111001; }

  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageRemove() override;

 private:
  // Needs simulateData to be set. Null for skill clears the selection.
  void Refresh(const std::shared_ptr<SkillData>& skill);
  void SelectSkill(std::shared_ptr<SkillData> skill);
  void OnReset(const msg::SCHeroSkillReset& reply);
  void OnSkillChange(const std::shared_ptr<SkillData>& skill);

  void OnClickReset() { Run(AskToReset()); }
  void OnClickApplication();
  void OnClickClosePage() { Run(AskToKeep()); }
  void OnSkilllResetButtonClick();
  void OnAddSkillPointButtonClick();
  void OnBuffDescButtonClick();
  Routine AskToReset();
  Routine AskToKeep();
  // With applies, the plan is saved and its level changes are sent before the page closes; without
  // it the page just goes.
  Routine Leave(bool applies);

  Ui<Text> skillPointText{this, "skillPointText"}, heroName{this, "heroName"};
  Ui<HeroBindCoinLabel> bindCoinLabel{this, "bindCoinLabel"};
  Ui<SkillTreeView> tree{this, "tree"};
  Ui<SkillDetailSimulatePanel> detailPanel{this, "detailPanel"};
  // Takes back the plan alone, while unlearnBtn below is about what the hero itself has learned.
  Ui<Button> resetBtn{this, "resetBtn", &SkillTreeSimulatePage::OnClickReset};
  Ui<Button> applyBtn{this, "applyBtn", &SkillTreeSimulatePage::OnClickApplication};
  Ui<Button> closeBtn{this, "closeBtn", &SkillTreeSimulatePage::OnClickClosePage};
  Ui<Button> unlearnBtn{this, "unlearnBtn", &SkillTreeSimulatePage::OnSkilllResetButtonClick};
  Ui<Button> addPointBtn{this, "addPointBtn", &SkillTreeSimulatePage::OnAddSkillPointButtonClick};
  Ui<Button> explainBtn{this, "explainBtn", &SkillTreeSimulatePage::OnBuffDescButtonClick};
  Ui<Node> body{this, "body"};  // what shrinks when the page goes
  // DoOpen compares the new hero with this one to decide whether the plan it still holds can be
  // used again.
  std::shared_ptr<HeroData> heroData;
  std::shared_ptr<SkillTreeSimulateData> simulateData;
};
