#pragma once
#include "engine/text/Text.h"

// Counts down to a time of the server. A shortened wait is seen to run out faster:
//   timer->Init(mission.endTime, {this, &Card::AskServer});
//   timer->PlayDescAnim(600'000);
class ExpeditionTimmer : public Component {
 public:
  void Init(int64_t endTime, Callback<void()> onFinish);  // `onFinish` tells that the faster run is over
  void PlayDescAnim(int64_t milliseconds);

 private:
  void OnFrame() override { ShowTime(); }
  void ShowTime();
  Routine AnimQueue(int64_t reduction);

  Ui<Text> timeTxt{this, "timeTxt"}, additionTxt{this, "additionTxt"};
  Ui<Node> timmer{this, "timmer"};  // shows while time runs faster
  int64_t endTime = 0, shownSeconds = -1;
  Callback<void()> onAnimFinish;
  Running anim;
};
