#pragma once
#include "scene/hud/Hud.h"
#include "ui/pictures/UGUIAtlas.h"

class Plate;
class RichText;
enum class BubbleType;

// What somebody says.
class HudChatBubble : public HudChildBase {
 public:
  void SwitchBubbleUI(BubbleType bubbleType, int medalChatId);
  // `stayTime` in seconds: 0 for the usual one, below 0 until `OnPlayEnd`.
  void OnReceiveMsg(int64_t playerId, std::string_view text, float stayTime, Vec2 offset = {});
  void OnPlayEnd();
  void OnHide() { node.SetActive(false); }

 private:
  void SetWords(std::string_view text);
  float PlayAni(bool forward);  // answers how long it takes

  Setting<float> _stayTime{this, "stayTime", 3.f};
  Setting<Color> defaultColor{this, "defaultColor", Color::black};
  Setting<std::shared_ptr<UGUIAtlas>> atlas{this, "atlas"};
  Ui<Plate> contentRoot{this, "contentRoot"};
  Ui<RichText> content{this, "content"};
  Ui<Node> clickFlag{this, "clickFlag"};
};
