#pragma once
#include "engine/lists/InfiniteList.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct ArenaRewardDictItem;

// What a band of ranks earns every day.
class ArenaRankItem : public Component {
 public:
  void InitData(const ArenaRewardDictItem& band);

 private:
  Ui<GroupSpriteKit> spriteKit{this, "spriteKit"};  // the medal of the first three
  Ui<Text> rankId{this, "rankId"};
  Ui<CommonIconCreateTools> root{this, "root"};
};

class ArenaRewardRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Ui<Text> dayTime{this, "dayTime"}, rank{this, "rank"};
  Ui<InfiniteList> scroll{this, "scroll"};
};
