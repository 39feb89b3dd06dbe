#pragma once
#include "features/pvp/ladder_war/LadderWarPage.h"
#include "render/page_models/UIModelKit.h"

// A place on the podium.
class LadderWarWinner : public Component {
 public:
  void Show(const LadderWarPlayerData& shown);
  void PlayVictory();
  bool IsDone() const { return model->CanPlayNextAction(); }

 private:
  void ShowName();
  void OnClickModel();

  Ui<UIModelKit> model{this, "model"};
  Ui<Text> playerName{this, "playerName"};
  LadderWarPlayerData player;
  int modelId = 0;
};

// The winners of a war that is over. They show their joy one after the other, and then whoever feels like it.
class UILadderWarWinnerPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  static inline bool FirstOpenLadderWarWinner = true;  // the effect is yet to play

 private:
  void OnEnable() override { Run(Celebrate()); }
  Routine Celebrate();
  Routine Act(LadderWarWinner& winner);
  void OpenTopRace() { OpenPage("UILadderWarTopRacePage"); }
  void OpenRegions() { OpenPage("UILadderWarTreeViewPage"); }
  void OpenReview() { OpenPage("UILadderWarReviewPage"); }

  Ui<Text> Title{this, "Title"};
  UiList<LadderWarWinner> winners{this, "winners", 3};
  Ui<Node> glory{this, "glory"};
  Ui<LadderWarMenu> menu{this, "menu"};
  Ui<Button> winnerBtn{this, "winnerBtn", &UILadderWarWinnerPage::OpenTopRace};
  Ui<Button> treeViewBtn{this, "treeViewBtn", &UILadderWarWinnerPage::OpenRegions};
  Ui<Button> reviewBtn{this, "reviewBtn", &UILadderWarWinnerPage::OpenReview};
  int shownWinners = 0;
};
