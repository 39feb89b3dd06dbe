#pragma once
#include "engine/text/RichText.h"
#include "protocol/Enumerations.h"

// A line that scrolls from right to left through a strip, once for each start.
class UITextScorllAni : public Component {
 public:
  void StarMove(const std::string& txt, msg::SystemMessageType type);
  Callback<void()> callback;  // once the text has left the strip

 private:
  void OnFrame() override;

  Ui<RichText> messageText{this, "messageText"};
  Setting<float> showWidth{this, "showWidth", 550.f}, speed{this, "speed", 10.f};
  float begin = 0, end = 0;
  bool isMoving = false;
};
extern template ClassInfo& ClassInfo::Of<UITextScorllAni>();
