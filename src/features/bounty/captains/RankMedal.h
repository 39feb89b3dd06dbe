#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"

// A medal for the first three, words for the others.
class RankMedal : public Component {
 public:
  void Show(int rank, const std::string& otherwise);

 private:
  UiList<Node> medals{this, "medals", 3};
  Ui<Text> rankingNum{this, "rankingNum"};
};
