#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

namespace msg {
struct SCIntegralChat;
}

class QuickChatItem : public Component {
 public:
  int moodId = 0;
  Ui<GroupSpriteKit> icon{this, "icon"};
  Ui<Image> Mask{this, "Mask"};  // sweeps off while no mood can be sent

 private:
  void Send();
  Ui<Button> moodBtn{this, "moodBtn", &QuickChatItem::Send};
};

// In ladder battles a player taps a mood, and both see a line of that mood on the sender's side.
class LadderQuickChat : public Component {
 public:
  void OnBtnClick() { SetOpenState(!content->Active()); }
  void SetOpenState(bool isOpen);
  void SendMood(int mood);

  void OnEnable() override;
  void OnDisable() override { content.SetActive(false); }
  void OnFrame() override;

 private:
  float CoolDownLeft() const;  // from 1 down to 0
  void SCIntegralChat(const msg::SCIntegralChat& chat);
  Routine ShowChatInfo(Text& bubble, std::string line);

  Ui<Button> quickChatButton{this, "quickChatButton", &LadderQuickChat::OnBtnClick};
  Ui<Node> content{this, "content"};
  Cell<QuickChatItem> prefab{this, "prefab"};
  Ui<Text> leftChatText{this, "leftChatText"}, rightChatText{this, "rightChatText"};
  std::optional<double> clickTime;
  Running leftBubble, rightBubble;
};
