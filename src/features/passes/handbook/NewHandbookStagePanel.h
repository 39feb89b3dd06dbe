#pragma once
#include "battle/results/screens/ExploreResultConditionItem.h"
#include "features/passes/handbook/Handbook.h"

// A stage of the handbook, and the way back to those before it.
class NewHandbookStagePanel : public Component {
 public:
  void Open(const Handbook& handbook);  // at the stage where the player is
  void Refresh();                       // the same stage, as it stands now
  int CurStageIndex() const { return curStageIndex; }
  Callback<void()> onTakeReward;

 private:
  void SwitchStage(int number);
  void ShowLock(const msg::NauticalManualStage& stage);
  void OnClickBeforeStage() { SwitchStage(curStageIndex - 1); }
  void OnClickNextStage() { SwitchStage(curStageIndex + 1); }
  void OnClickGetStageReward() { onTakeReward(); }

  Ui<Text> stageIndexText{this, "stageIndexText"}, stageNameText{this, "stageNameText"};
  Ui<TextureKit> stageIcon{this, "stageIcon"};
  Ui<CommonIconCreateTools> stageReward{this, "stageReward"};
  Ui<RewardMarks> marks{this, "marks", &NewHandbookStagePanel::OnClickGetStageReward};
  Ui<Button> stageLeftArrow{this, "stageLeftArrow", &NewHandbookStagePanel::OnClickBeforeStage};
  Ui<Button> stageRightArrow{this, "stageRightArrow", &NewHandbookStagePanel::OnClickNextStage};
  Ui<Node> lockMaskObj{this, "lockMaskObj"}, taskRoot{this, "taskRoot"};
  Cell<ExploreResultConditionItem> conditionPrefab{this, "conditionPrefab"};
  Ui<TaskInfinityScrollView> tasks{this, "tasks"};

  const Handbook* handbook = nullptr;  // the page's
  int curStageIndex = 0;
};
