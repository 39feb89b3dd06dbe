#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"

// A monster that can be hunted here, if it is near enough and belongs to no task.
class ChooseMonsterCell : public Component {
 public:
  Callback<void(const std::string& name, int area)> SelectAction;

  void SetMonsterCellData(const std::string& name, int area);
  void SetTaskState(bool isTaskMonster);
  void SetDistanceState(bool isNear);
  void SetLockMask(bool needMask) { lockMask.SetActive(needMask); }
  void SetMonsterName(const std::string& text);  // the last of them: it marks the one that was chosen before

 private:
  void OnClickSelect(bool isOn);
  void OnClickTips();
  void SetChoosable(bool value);

  Ui<Text> monsterName{this, "monsterName"};
  Ui<Node> select{this, "select"}, lockMask{this, "lockMask"};
  Ui<Node> near{this, "near"}, far{this, "far"}, task{this, "task"};
  Ui<Toggle> curPreb{this, "curPreb", &ChooseMonsterCell::OnClickSelect};
  Ui<Button> refusal{this, "refusal", &ChooseMonsterCell::OnClickTips};  // lies over it where it cannot be chosen
  std::string _monsterName;
  int _monstersPos = 0;
  bool inTheVicinity = false, isTask = false;
};
