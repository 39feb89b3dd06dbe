#pragma once
#include "engine/widgets/Toggle.h"
#include "features/bosses/invade/ExploreBossSkillItem.h"
#include "ui/pages/QXPage.h"
#include "ui/shared_pages/ExplainPage.h"

struct ExploreBossParam {
  int exploreBossId = 1;
};

// One of the bosses that are fought for a score: what it can do, and how points are won.
class ExploreBossPage : public QXPage {
 public:
  using Parameter = ExploreBossParam;
  static Parameter Sample() { return {}; }
  void OnCreate() override;
  void DoOpen() override;

 private:
  void ClickTab();

  UiList<Toggle> tabs{this, "tabs", 2};  // the boss, the rules
  Ui<Node> bossInfoRoot{this, "bossInfoRoot"}, descRoot{this, "descRoot"}, lines{this, "lines"};
  Ui<Text> bossName{this, "bossName"}, bossType{this, "bossType"};
  Ui<TextureKit> bossIcon{this, "bossIcon"};
  Cell<ExploreBossSkillItem> skill{this, "skill"};
  Cell<ExplainPageLine> line{this, "line"};
};
