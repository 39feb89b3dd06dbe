/*
 * Declares a page that holds both the start screen and the running game, each under its own root
 * node, with one flag choosing between them. The fields tie the page's nodes, texts and buttons to
 * members by name, and the buttons name the handler that a click calls. Replies about entering the
 * game and about rewards have handlers of their own, while the moves themselves are handled by the
 * manager.
 */
#pragma once
#include "base/Hold.h"
#include "engine/layout/Canvas.h"
#include "engine/widgets/Slider.h"
#include "features/mini_games/catch_puzzle/CatchUIGrid.h"
#include "features/mini_games/catch_puzzle/CatchUnitViews.h"
#include "protocol/catch_action.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

// The board of the catch puzzle, and beside it the start screen or the running game.
class CatchActionMainPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void Init();
  void HideSweep();
  void OnEntered(const msg::SCEnterCatchAction& reply);
  void OnRewarded(const msg::SCGetCatchReward& reply);
  void SetReadyState(bool ready);
  void SetSteps();
  void SetCost(int useTimes);
  using Rewards = std::vector<msg::Ref<msg::CatchActionRewardItem>>;
  void SetRewards(const Rewards& rewardItems);

  void OnStartGame();
  // The button needs a plain void handler, so the question to the player lives in a routine that
  // this one starts.
  void OnBackAgain() { Run(AskToGoBack()); }
  Routine AskToGoBack();
  void OnClickReward();
  // This is the name the ranking page is registered under, which differs from its class name, so a
  // change has to be made in both places.
  void OnRank() { OpenPage("CatchRankPage"); }
  void OnClickExplain();
  void OnClickRewardPreview();
  void ClickClose();

  Ui<Node> readyState{this, "readyState"}, runningState{this, "runningState"};
  Ui<Text> leftTimes{this, "leftTimes"}, cost{this, "cost"}, costText{this, "costText"}, steps{this, "steps"};
  Ui<TextureKit> costIcon{this, "costIcon"};
  Ui<TimeLeftLabel> countDown{this, "countDown"};
  Ui<Node> rewardContent{this, "rewardContent"}, rewardEffect{this, "rewardEffect"};
  Ui<Text> rewardProgress{this, "rewardProgress"};
  Ui<Slider> slider{this, "slider"};
  Ui<Node> rewardPreview{this, "rewardPreview"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Needs<CanvasGroup> canvasGroup{this};

  Ui<Node> unitRoot{this, "unitRoot"};
  Cell<CatchUIGrid> gridPref{this, "gridPref"};
  Cell<CatchUnitUIAI> aiPref{this, "aiPref"};
  // The manager has makers with these same three names, returning a cell view, a runaway view and
  // a mine view. The spelling is the same there.
  Cell<CatchUnitUINavy> nevyPref{this, "nevyPref"};

  Ui<Button> startBtn{this, "startBtn", &CatchActionMainPage::OnStartGame};
  Ui<Button> backBtn{this, "backBtn", &CatchActionMainPage::OnBackAgain};
  Ui<Button> rewardBtn{this, "rewardBtn", &CatchActionMainPage::OnClickReward};
  Ui<Button> rankBtn{this, "rankBtn", &CatchActionMainPage::OnRank};
  Ui<Button> explainBtn{this, "explainBtn", &CatchActionMainPage::OnClickExplain};
  Ui<Button> previewBtn{this, "previewBtn", &CatchActionMainPage::OnClickRewardPreview};
  Ui<Button> closeBtn{this, "closeBtn", &CatchActionMainPage::ClickClose};

  bool isFree = false;
  Hold curtain;
  int successTimes = 0;
  int currRewardId = 0, nextRewardId = 0;  // what can be taken, and what comes next; 0: none
};
