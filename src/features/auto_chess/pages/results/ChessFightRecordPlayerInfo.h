/*
 * Declares the panel for one side of a fight, used for attacker and defender alike.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/TextureKit.h"

namespace msg {
struct AutoChessFightRecordPlayerInfo;
}

// One side of a fight of the match.
class ChessFightRecordPlayerInfo : public Component {
 public:
  void Init(const msg::AutoChessFightRecordPlayerInfo& player);

 private:
  Ui<TextureKit> mHeadIcon{this, "mHeadIcon"};
  Ui<Text> mPlayerName{this, "mPlayerName"}, mPlayerServer{this, "mPlayerServer"};
  Ui<Text> mRemainHero{this, "mRemainHero"}, mRemainHeroNum{this, "mRemainHeroNum"};
  // Init sets these two as opposites, so one of them shows after it.
  Ui<Node> mWinIcon{this, "mWinIcon"}, mLoseIcon{this, "mLoseIcon"};
};
