/*
 * Joins a column of targets with two wheels for the lowest and highest level. Both wheels are
 * refilled whenever a target is selected, and what they show is kept in TeamData until it is
 * confirmed.
 */
#pragma once
#include "engine/routines/Routine.h"
#include "features/team/targets/ScrollElastic.h"
#include "features/team/targets/TargetTab.h"

// Where the leader says what the team is for, and for which levels.
class TeamTargetPanel : public Component {
 public:
  void OpenChangeTarget();
  void Hide() { node.SetActive(false); }

 private:
  void OnEnable() override;
  void OnTargetSelect(const TeamData::Target& target);
  void ShowLevels(int low, int high);
  void OnBtnCtConfirmClick();
  // The values are taken at the press and passed by value, since the routine may wait while the
  // player changes the selection.
  Routine ChangeTarget(int64_t teamId, int targetId, int low, int high);

  Ui<TargetTab> targetTab{this, "targetTab"};
  Ui<ScrollElastic> targetLevelLeft{this, "targetLevelLeft"}, targetLevelRight{this, "targetLevelRight"};
  Ui<Button> ctExitBtn{this, "ctExitBtn", &TeamTargetPanel::Hide};
  Ui<Button> ctConfirmBtn{this, "ctConfirmBtn", &TeamTargetPanel::OnBtnCtConfirmClick};
};
extern template ClassInfo& ClassInfo::Of<TeamTargetPanel>();
