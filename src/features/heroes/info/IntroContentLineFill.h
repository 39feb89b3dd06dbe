#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"

// Rules lines below a text, as on writing paper. A short text has some empty ones too.
class IntroContentLineFill : public Component {
 public:
  void SetMain(std::string words) { content = std::move(words); }
  void OnLateFrame() override;

 private:
  Ui<Text> content{this, "content"};
  Cell<Plate> introContentLinePrefab{this, "introContentLinePrefab"};
  Setting<float> lineSpace{this, "lineSpace", 27}, lineUpperBorder{this, "lineUpperBorder", 1};
  Setting<int> lineDefaultCount{this, "lineDefaultCount", 4};
  float contentHeight = 0;
};
