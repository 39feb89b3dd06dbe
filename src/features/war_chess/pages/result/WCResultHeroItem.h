/*
 * Declares one line of the result page's summary; SetData may be called again to show another
 * hero.
 */
#pragma once
#include "features/war_chess/pages/level_up/WCExpBar.h"
#include "features/war_chess/pages/result/WCResultPageParam.h"
#include "ui/pictures/TextureKit.h"

// How far one hero has come in a copy.
class WCResultHeroItem : public Component {
 public:
  void SetData(const msg::WarChessHeroChapterSummary& summary);

 private:
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  // Bound to "heroExpBar". It runs by itself once SetData has started it.
  Ui<WCExpBar> expBar{this, "heroExpBar"};
  Ui<Text> oldLevelText{this, "oldLevelText"}, newLevelText{this, "newLevelText"}, iconLevelText{this, "iconLevelText"};
  Ui<Node> levelUpEffectGameObj{this, "levelUpEffectGameObj"};
};
