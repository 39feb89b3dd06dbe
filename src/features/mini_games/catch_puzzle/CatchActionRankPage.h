/*
 * Declares the ranking page and the row it repeats for each listed player. The page passes plain
 * values to a row, so a row knows nothing of messages.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/catch_action.h"
#include "ui/pages/QXPage.h"

class CatchActionRankPageItem : public Component {
 public:
  void SetData(int rank, const std::string& name, int steps, int serverId);

 private:
  Ui<Text> playerRank{this, "playerRank"}, playerName{this, "playerName"}, playerSteps{this, "playerSteps"};
  Ui<Node> darkBg{this, "darkBg"};
};

// Who caught the runaway in the fewest steps.
class CatchActionRankPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Ranks = std::vector<msg::Ref<msg::CatchActionRankItem>>;
  // The own entry may be null, for a player who is not ranked.
  void OnReciveCatchActionStepRankData(const Ranks& topRank, const msg::Ref<msg::CatchActionRankItem>& selfRank);
  void SetMyRankData(const msg::CatchActionRankItem& mine);

  Ui<Text> mySteps{this, "mySteps"}, myRank{this, "myRank"};
  Ui<InfiniteList> scrollView{this, "scrollView"};
  // Applies to the player's own line only; the rows show their steps unchecked.
  Setting<int> maxSteps{this, "maxSteps", 9999};  // more are not told
};
