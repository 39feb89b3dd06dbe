#pragma once
#include "engine/text/Text.h"

class VideoRecruitStateOneLine : public Component {
 public:
  Ui<Text> num{this, "num"}, heroName{this, "heroName"};
  Ui<Node> got{this, "got"};
  Ui<Rect> finishLine{this, "finishLine"};
};

// How far the player is on the way to the two rewards for recruiting often.
class VideoRecruitState : public Component {
 public:
  Ui<VideoRecruitStateOneLine> upLine{this, "upLine"}, downLine{this, "downLine"};

  void Open();
  void SC_RefreshUI();

 private:
  void ShowReached(int rewards);
};
