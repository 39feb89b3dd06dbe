#pragma once
#include "engine/text/Text.h"

// A line of speech beside a model. The tweens on its node open it, and played backwards close it.
class UIFormationChatBubble : public Component {
 public:
  Ui<Text> bText{this, "bText"};
  Maybe<Node> arrow{this, "arrow"}, leftBottom{this, "leftBottom"}, rightBottom{this, "rightBottom"};
  Setting<float> centerPosX{this, "centerPosX", -300.f};  // to the right of it, the arrow points to the left
  Setting<float> stayTime{this, "stayTime", 3.f};

  void Play(std::string_view text, float seconds = 0);  // 0: for its `stayTime`
  void PlayAni(bool forward);
  void OnPlayEnd() { PlayAni(false); }
  void OnHide();

  static void Blank(Node& node);
  void OnFrame() override;

 private:
  enum class Phase { Hidden, Opening, Closing };
  Phase phase = Phase::Hidden;
  double lastPlayTime = 0;
  float duration = 0;
};
