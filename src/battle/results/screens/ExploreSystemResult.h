/*
 * Declares the result screen of an explore boss fight. ShowResult fills it, and Play strings the
 * other routines together. They run over many frames, so what they read is held in members rather
 * than passed along.
 */
#pragma once
#include "battle/results/BattleResultBase.h"
#include "battle/results/screens/ExploreResultConditionItem.h"
#include "battle/results/screens/ExploreScore.h"
#include "engine/widgets/Slider.h"
#include "ui/icons/CommonIcon.h"

namespace msg {
struct SCGetCommonFormation;
}

// The end of a fight with an explore boss: the conditions, then the scores, then what is left of the boss.
class ExploreSystemResult : public BattleResultBase {
 public:
  void ShowResult(bool isWin) override;

 private:
  void Fill();
  void ShowBoss(int bossId);
  void ShowReward();
  // Answers a request that ShowResult sends, so it runs apart from Play and must not count on its
  // progress.
  void ShowFormation(const msg::SCGetCommonFormation& reply);
  void OpenConditionDetailPage();
  // Needs both settle and score, which RollScores reads unchecked; Fill starts it only once they
  // are there.
  Routine Play();
  Routine FadeInCells();
  Routine RollScores();
  Routine DrainBoss();

  UiList<ExploreResultConditionItem> cells{this, "cells", 4};
  Ui<Text> taskScoreTxt{this, "taskScoreTxt"}, normalScoreTxt{this, "normalScoreTxt"};
  Ui<Text> curScoreTxt{this, "curScoreTxt"}, historyScoreTxt{this, "historyScoreTxt"};
  Ui<Text> bossNameTxt{this, "bossNameTxt"}, hpLeftTxt{this, "hpLeftTxt"};
  Ui<TextureKit> bossIcon{this, "bossIcon"};
  Ui<Slider> hpSlider{this, "hpSlider"};
  Ui<CommonIcon> rewardIcon{this, "rewardIcon"};
  Cell<CommonIcon> heroIconPrefab{this, "heroIconPrefab"};
  Ui<Node> newHistoryNewImg{this, "newHistoryNewImg"}, defeatedEffect{this, "defeatedEffect"};
  Ui<Node> settleEffect{this, "settleEffect"};
  Ui<Button> detailBtn{this, "detailBtn", &ExploreSystemResult::OpenConditionDetailPage};
  Ui<Button> closeBtn{this, "closeBtn", &ExploreSystemResult::NextClick};

  // Kept for the life of the animations, since the scores and the boss's bar are read from it
  // late.
  msg::Ref<msg::SCExploreFightSettle> settle;
  // Empty until the checks in Fill have passed.
  std::optional<ExploreScore> score;
};
