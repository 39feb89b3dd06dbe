#pragma once
#include "engine/text/Text.h"

// Keeps a rectangle as large as the text of its node wants to be.
class TextAutoSize : public Component {
 public:
  Maybe<Rect> targetTransform{this, "targetTransform"};  // else the text's own

  void AutoSize();
  void OnCreate() override { AutoSize(); }
  void OnFrame() override { AutoSize(); }

 private:
  Needs<Text> text{this};
};
extern template ClassInfo& ClassInfo::Of<TextAutoSize>();
