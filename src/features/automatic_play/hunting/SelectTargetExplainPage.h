#pragma once
#include "ui/pages/QXPage.h"

namespace msg {
struct SCSceneGetBotInfo;
}

struct SelectTargetExplainPram {
  int killCount = 0, killCountMax = 0, gainBoxCount = 0, gainGold = 0, gainExp = 0;
};

// The kills, boxes, gold and experience of the hunt, while it goes on.
class SelectTargetExplainPage : public QXPage {
 public:
  using Parameter = SelectTargetExplainPram;
  static Parameter Sample() { return {37, 200, 4, 18400, 5200}; }
  void DoOpen() override;
  void DoReopen() override { InitData(); }
  void RefreshData(const msg::SCSceneGetBotInfo& info);

 private:
  void InitData();
  void Show(const SelectTargetExplainPram& numbers);

  Ui<Text> title_Max{this, "title_Max"}, killMonsterCount{this, "killMonsterCount"};
  Ui<Text> gainTreasureCount{this, "gainTreasureCount"}, gainGold{this, "gainGold"}, gainExp{this, "gainExp"};
};
