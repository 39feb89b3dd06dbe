#pragma once
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// How a game of the catch puzzle ended. It leads back to the start screen.
class CatchResultPage : public QXPage {
 public:
  static constexpr auto Intended = "close";  // its button begins anew
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnClickReset() { Close(); }

  Ui<Node> winContent{this, "winContent"}, loseContent{this, "loseContent"}, effectRoot{this, "effectRoot"};
  Ui<Text> steps{this, "steps"}, percent{this, "percent"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Maybe<GroupSpriteKit> bkSprite{this, "bkSprite"};
  Ui<Button> resetBtn{this, "resetBtn", &CatchResultPage::OnClickReset};
};
