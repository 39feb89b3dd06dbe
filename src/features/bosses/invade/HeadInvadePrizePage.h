/*
 * Declares a popup that repeats one kind of cell for the list of bands and uses the same kind once
 * more for the player's own band.
 */
#pragma once
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

struct TableTeamBossRankReward;

// What a band of places brings.
class HeadInvadePrizeCell : public Component {
 public:
  // With my set, the text is the player's own rank instead of the places that the band covers.
  void InitData(const TableTeamBossRankReward& reward, bool my);

 private:
  Ui<Text> rankTxt{this, "rankTxt"};
  Ui<CommonIconCreateTools> content{this, "content"};
};

class HeadInvadePrizePage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  Cell<HeadInvadePrizeCell> prefab{this, "prefab"};
  Ui<HeadInvadePrizeCell> own{this, "own"};
  Ui<Node> ownPart{this, "ownPart"};
};
