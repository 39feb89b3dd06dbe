#pragma once
#include "engine/text/Text.h"

// A large number that bursts in and counts up.
class TotalDamageItem : public Component {
 public:
  void Play(int number);
  void Hide() { node.SetActive(false); }

 private:
  void SetTargetValue();

  Ui<Text> damageText{this, "damageText"};
  Maybe<Node> damageImageDi{this, "damageImageDi"};  // behind the number, and as wide
  Setting<float> duration{this, "duration"};         // without one it stays
  int num = 0;
};
