#pragma once
#include "engine/lists/InfiniteList.h"

// The strip of heroes who can take the field.
class WCHeroSelectPanel : public Component {
 public:
  void InitData();
  void Choose(int heroId);

 private:
  Ui<InfiniteList> heroIds{this, "heroIds"};
  int chosenHeroId = 0;
};
