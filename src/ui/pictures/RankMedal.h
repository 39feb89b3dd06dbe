#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// A medal for the first three of a ranking, words for the others.
void ShowRank(int rank, const std::string& otherwise, GroupSpriteKit& medal, Text& words,
              std::string_view medals = "UI_paihang_icon_0");

// The same in one widget.
class RankMedal : public Component {
 public:
  void Show(int rank, const std::string& otherwise);

 private:
  UiList<Node> medals{this, "medals", 3};
  Ui<Text> rankingNum{this, "rankingNum"};
};
