#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"
#include "features/auto_chess/pages/mode/AutoChessRewardsTitleCell.h"
#include "features/auto_chess/panels/AutoChessRewardCell.h"

// What the season gives: a card for each family of grades, and the titles of the best. Built when it is first shown.
class AutoChessRewardsPanel : public Component {
 public:
  void Init();
  void Refresh() { Init(); }
  void Close() { node.SetActive(false); }
  void SetDisplayType(int type);  // 0: titles, else grades

 private:
  void ShowTitles(bool isOn) { SetDisplayType(isOn ? 0 : 1); }

  Cell<AutoChessRewardCell> allCells{this, "allCells"};
  Cell<AutoChessRewardsTitleCell> allTitleCells{this, "allTitleCells"};
  Ui<Toggle> titleTab{this, "titleTab", &AutoChessRewardsPanel::ShowTitles}, gradeTab{this, "gradeTab"};
  Ui<Text> endTime{this, "endTime"};
  bool inited = false;
};
