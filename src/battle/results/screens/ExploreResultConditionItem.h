#pragma once
#include "engine/text/Text.h"

// A condition of a fight with an explore boss, and the points that meeting it has brought.
class ExploreResultConditionItem : public Component {
 public:
  void SetConditionTxt(std::string_view words) { conditionTxt = std::string(words); }
  void SetState(bool isMet) {
    achiveObj.SetActive(isMet);
    noAchiveObj.SetActive(!isMet);
  }
  void SetState(bool isMet, int score) {
    SetState(isMet);
    extraScoreTxt = isMet ? fmt::format("+{}", score) : "";
  }

 private:
  Ui<Node> achiveObj{this, "achiveObj"}, noAchiveObj{this, "noAchiveObj"};
  Ui<Text> conditionTxt{this, "conditionTxt"}, extraScoreTxt{this, "extraScoreTxt"};
};
