#pragma once
#include "engine/lists/ScrollView.h"
#include "features/collections/review/PokedexDetailPage.h"
#include "ui/effects/FightPowerEffectManager.h"

struct TableQxDexActiveValueReward;

// A step of the ladder: what it takes, and what it gives.
class PrizePrefab : public Component {
 public:
  void SetData(const TableQxDexActiveValueReward& row, bool isGained);
  void RefreshData(bool isGained);
  Routine PlayEff();
  int Stage() const { return stage; }

 private:
  Ui<Text> chapterValue{this, "chapterValue"};
  Ui<Node> getReward{this, "getReward"}, notGetReward{this, "notGetReward"};
  Ui<Node> getEff{this, "getEff"}, sweepEff{this, "sweepEff"};
  Cell<prizedesPrefab> lines{this, "lines"};
  int stage = 0;
};

// The ladder of rewards for what has been collected. Steps that are new are celebrated one by one; a press skips to the
// last of them.
class PokedexPrizePage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowAttributeOverview();
  Routine RefreshPage();
  Routine AutoGetReward();
  Routine MoveTo(int64_t place);
  void SkipAnim();
  void Finish();

  Ui<Text> titleText{this, "titleText"};
  Ui<ScrollView> root{this, "root"};
  Cell<PrizePrefab> prizeTemplate{this, "prizes"};
  Ui<Text> attributeCount{this, "attributeCount"};
  Cell<prizedesPrefab> attributeText{this, "attributeText"};
  Ui<Node> overview{this, "overview"}, nothing{this, "nothing"};
  Ui<Button> controlMask{this, "controlMask", &PokedexPrizePage::SkipAnim};

  std::vector<Handle<PrizePrefab>> prizes;
  int gotBarId = 0;  // the highest stage that it shows as gained
  Running playing;
  std::optional<FightPowerHold> hold;  // also over a skip
};
