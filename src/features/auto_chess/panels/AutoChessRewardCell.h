#pragma once
#include "ui/icons/CommonIconCreateTools.h"

struct TableAutoChessGrade;

// What a family of grades earns at the end of the season.
class AutoChessRewardCell : public Component {
 public:
  void SetData(std::span<TableAutoChessGrade* const> grades);

 private:
  Ui<Node> CurrentMark{this, "CurrentMark"};  // the player's own
  Ui<GroupSpriteKit> GroupSprite{this, "GroupSprite"};
  Ui<CommonIconCreateTools> Content{this, "Content"};
};
