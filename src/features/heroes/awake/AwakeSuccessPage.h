#pragma once
#include "features/heroes/awake/AwakePageParams.h"
#include "features/heroes/info/HeroPropertyRow.h"
#include "features/heroes/info/SkillCard.h"
#include "ui/pages/QXPage.h"

// What a further level of awakening has brought. A press closes it, though not at once.
class AwakeSuccessPage : public QXPage {
 public:
  using Parameter = AwakeSuccessPageParam;
  static Parameter Sample() { return {.awakeLevel = 1, .heroId = 112001}; }
  void DoOpen() override;

 private:
  void Dismiss();

  Ui<Button> mask{this, "mask", &AwakeSuccessPage::Dismiss};
  Ui<GroupSpriteKit> levelIcon{this, "levelIcon"};
  Ui<Text> leftLevel{this, "leftLevel"}, rightLevel{this, "rightLevel"};
  Cell<HeroPropertyRow> propCell{this, "propCell"};
  Ui<SkillCard> skill{this, "skill"};
  double openedAt = 0;
};
