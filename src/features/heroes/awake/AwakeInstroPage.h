#pragma once
#include "features/heroes/awake/AwakePageParams.h"
#include "features/heroes/info/SkillCard.h"
#include "ui/pages/QXPage.h"

// The skill that a level of awakening brings.
class AwakeInstroItem : public Component {
 public:
  Ui<Text> instroName{this, "instroName"};
  Ui<SkillCard> skill{this, "skill"};
};

// All levels of a hero's awakening.
class AwakeInstroPage : public QXPage {
 public:
  using Parameter = AwakeInstroPageParam;
  static Parameter Sample() { return {.heroId = 112001}; }
  void DoOpen() override;

 private:
  Cell<AwakeInstroItem> item{this, "item"};
};
