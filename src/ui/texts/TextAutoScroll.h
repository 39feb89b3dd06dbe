#pragma once
#include "engine/templates/Ui.h"

class Text;

// Moves a text that is too long for its box to and fro, with a pause at each end.
class TextAutoScroll : public Component {
 public:
  static constexpr bool Sleeps = false;               // it may have another text, or another box, when it is seen again
  Setting<float> moveSpeed{this, "moveSpeed", 40.f};  // units a second
  Setting<float> delay{this, "delay", 1.f};           // of a pause, in units that it would have moved
  Setting<Vec3> originalPos{this, "originalPos"};     // of the text, while it fits

  void Reset();  // after the text has changed
  void OnEnable() override { Reset(); }

 private:
  Ui<Text> target{this, "target"};
  Routine Scroll(float distance);
};
extern template ClassInfo& ClassInfo::Of<TextAutoScroll>();
