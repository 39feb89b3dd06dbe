#pragma once
#include "engine/lists/InfiniteList.h"
#include "ui/pages/QXPage.h"

// The ranking of the secret place.
class SecretRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Routine Show();

  Ui<Text> myRank{this, "myRank"};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Node> nobody{this, "nobody"};
};
