#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// The season of a ladder's ranking, with the way to the last one and back.
class LadderRankTitle : public Component {
 public:
  std::function<int()> ranking;  // the running season's RankType that its page shows

  void SetTitle(const std::string& season);
  void RefreshUI(bool isLastSeason);

 private:
  void ClickUp();
  void ClickNext();

  Ui<Text> seasonText{this, "seasonText"};
  Ui<Button> leftBtn{this, "lastSeasonBtn", &LadderRankTitle::ClickUp};
  Ui<Button> rightBtn{this, "thisSeasonBtn", &LadderRankTitle::ClickNext};
  Maybe<Node> leftLine{this, "leftLine"}, rightLine{this, "rightLine"};
  bool isRefresh = false;  // the last season is shown
};
