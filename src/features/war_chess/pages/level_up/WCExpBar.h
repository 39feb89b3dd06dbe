#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"

// A hero's experience on its way up, from level to level.
//   bar->Play({.level = 3, .exp = 40, .gain = 260, .isFixedExpNum = true}, {this, &Page::Filled});
class WCExpBar : public Component {
 public:
  struct Gain {
    int level = 0, exp = 0, gain = 0;
    bool isFixedExpNum = false;  // the text tells the whole gain from the start
    bool needAutoHide = false;
  };

  void Play(const Gain& gain, Callback<void()> onEnd);
  void SetExpBar(float cur, float max);
  void SetExpText(int value);

  static int GetMaxExp(int level);  // what a level takes; 0 beyond the last one
  static bool IsBeyondMaxLv(int level);

  void OnFrame() override;

 private:
  bool Fill(float step);  // true once all has arrived
  void Linger(float seconds);

  Ui<Slider> expBar{this, "expBar"};
  Ui<Text> expText{this, "expText"};

  Gain played;
  Callback<void()> _onEnd;
  bool _playing = false;
  float _endLastTime = 0;  // how long it stays when it is full
  float _expAddPerSecond = 0, _nowExp = 0, _nowAddExp = 0;
  int _nowLv = 0;
};
