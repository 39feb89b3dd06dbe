#pragma once
#include "engine/lists/InfinityBaseItem.h"
#include "engine/text/Text.h"
#include "protocol/auto_chess.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// A player in the ranking.
class ChessRankItem : public InfinityBaseItem {
 public:
  void Reload(InfinityScrollView& view, int index) override;
  static std::string_view FrameOf(int rankType);  // behind the grade: better ones are rarer

 private:
  void Show(const msg::AutoChessRankPlayerInfo& player, int rank);
  void ShowGrade(const msg::AutoChessRankPlayerInfo& player);

  Ui<GroupSpriteKit> topThree{this, "topThree"}, rankIconBg{this, "rankIconBg"}, rankIcon{this, "rankIcon"};
  Ui<Text> rankNum{this, "rankNum"}, heroName{this, "heroName"}, rankScore{this, "rankScore"};
  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Node> bgMask{this, "bgMask"};  // every second row is darker
};
