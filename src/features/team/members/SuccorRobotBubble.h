#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/RichText.h"

// What a hired hand says, for a while.
class SuccorRobotBubble : public Component {
 public:
  Setting<float> stayTime{this, "stayTime", 3.f};

  void PlayBubble(const std::string& text);
  void ReplyCurBubble();  // says it once more
  void PlayBubbleEnd();

 private:
  void OnHide() { node.SetActive(false); }

  Ui<RichText> content{this, "content"};
  std::string contentText;
};
extern template ClassInfo& ClassInfo::Of<SuccorRobotBubble>();
