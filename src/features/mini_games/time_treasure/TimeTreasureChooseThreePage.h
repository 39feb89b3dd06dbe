#pragma once
#include "engine/lists/ScrollView.h"
#include "features/mini_games/time_treasure/TimeTreasureChooseThreeItem.h"
#include "ui/pages/QXPage.h"

// The kinds of time-limited treasure, the open ones first.
class TimeTreasureChooseThreePage : public QXPage {
 public:
  static constexpr auto Intended = "fight:previewBtn";  // its windows are closed again
  void DoOpen() override;

 private:
  void GetTimeLimitTreasureInfo(const msg::SCGetTimeLimitTreasureInfo& reply) { ShowCards(reply.infos); }
  void ShowCards(const std::vector<TimeTreasureChooseThreeItem::Info>& infos);
  void UpdateArrow(Vec2 position);

  void TimeLimitTreasureStrat(int kind) { Run(Start(kind)); }
  Routine Start(int kind);
  static void FirstEnterTreasure(int kind);

  Ui<ScrollView> scroll{this, "scroll", &TimeTreasureChooseThreePage::UpdateArrow};
  Cell<TimeTreasureChooseThreeItem> timeTreasureitem{this, "timeTreasureitem"};
  Ui<Node> leftArrow{this, "leftArrow"}, rightArrow{this, "rightArrow"};  // more cards lie there
};
