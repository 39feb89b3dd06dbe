#pragma once
#include "features/copies/ultimate/UCDiffSkillPanel.h"
#include "features/copies/ultimate/UCEntry.h"
#include "ui/pages/QXPage.h"

// What holds in the ultimate challenge that is being fought.
class UltimateChallengeCopyPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  Ui<UCDiffSkillPanel> SkillPanel{this, "SkillPanel"};
  Ui<UCEntryGroup> MEGroup{this, "MEGroup"}, NonMEGroup{this, "NonMEGroup"};
  Ui<Text> baseScoreTxt{this, "baseScoreTxt"};
};
