#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"

// How far the download in the background has come.
class ExtendResourcePanel : public Component {
 public:
  void OnFrame() override;

 private:
  Ui<Text> tipText{this, "tipText"}, netTypeText{this, "netTypeText"};
  Ui<Text> speedText{this, "speedText"}, sizeText{this, "sizeText"};
  Ui<Slider> slider{this, "slider"};
  Ui<Button> enterBtn{this, "enterBtn"};
  Maybe<Text> enterText{this, "enterText"};  // else the button's caption
};
extern template ClassInfo& ClassInfo::Of<ExtendResourcePanel>();
