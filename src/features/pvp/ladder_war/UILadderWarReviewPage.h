/*
 * Three layers for looking back at the top race: the page lists cells, a cell shows one match, and
 * a player view shows one side of it. Data goes down through the Show methods.
 */
#pragma once
#include "features/pvp/ladder_war/LadderWarTreeData.h"
#include "ui/icons/CommonIcon.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

// Keeps no copy of the player, as it has no click to answer.
class LadderWarReviewPlayer : public Component {
 public:
  void Show(const LadderWarPlayerData& player);

 private:
  Ui<CommonIcon> headIcon{this, "headIcon"};
  Ui<Node> details{this, "details"}, winIcon{this, "winIcon"}, failIcon{this, "failIcon"};
  Ui<Text> playerName{this, "playerName"}, playerLevel{this, "playerLevel"}, serverName{this, "serverName"};
};

// Show must run before the review button is pressed, because the click reads the stored group.
class UII_LadderWarReviewCell : public Component {
 public:
  void Show(const std::string& titleText, const LadderWarRaceGrp& shown);

 private:
  void OnClickReviewBtn();

  Ui<Text> title{this, "title"};
  UiList<LadderWarReviewPlayer> playerInfos{this, "playerInfos", 2};
  Ui<Button> reviewBtn{this, "reviewBtn", &UII_LadderWarReviewCell::OnClickReviewBtn};
  // A copy, which stays valid when an update rebuilds the bracket.
  std::optional<LadderWarRaceGrp> group;
};

// The matches of the top race once more, the final first.
class UILadderWarReviewPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void Refresh();

  Ui<Text> pageTitle{this, "pageTitle"};
  Ui<UGUIScrollView> scrollView{this, "scrollView"};
};
