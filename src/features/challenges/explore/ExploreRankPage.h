#pragma once
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"

// Who has scored the most against the explore bosses.
class ExploreRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Routine SelectRankTab();

  Ui<Text> myRank{this, "myRank"};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> nobody{this, "nobody"};
};
