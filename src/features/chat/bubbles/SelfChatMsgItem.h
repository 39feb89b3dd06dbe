#pragma once
#include "engine/layout/Groups.h"
#include "engine/text/RichText.h"
#include "engine/widgets/Plate.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/red_packets/ChatRedPacketContent.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/animation/UGUISpriteAnimation.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

struct TableMedalChat;
struct TableMedalTitle;

// A message of the player's in a list of a chat, and the base of those of others. Lists make them by the name of their
// template, and use them again.
class SelfChatMsgItem : public Component {
 public:
  void OnCreate() override;
  void ScrollCellContent(std::vector<Any> parameters);  // whether its time is shown, the message, and the kind of chat

 protected:
  // What a medal makes of the bubble.
  struct Dress {
    std::string_view sprite;
    std::array<int, 5> effects;  // left top, right top, left bottom, right bottom, middle
    Padding padding;
  };

  virtual void Init();
  virtual Dress DressBy(const TableMedalChat& medal) const;
  void ShowChat();
  void ShowChatPersonalisation();

  Ui<TextureKit> HeadIcon{this, "HeadIcon"};
  ChatMsgRef message;
  ChatType chatType = ChatType::None;

 private:
  void ShowChatTime(bool shows);
  void ShowMedal(const TableMedalChat& medal);
  void ShowTitle(const TableMedalTitle& medal);
  void PlayOn(int effectId, Node& anchor);

  Ui<Text> ChatTimeText{this, "ChatTimeText"};
  Ui<Plate> chatKit{this, "chatKit"};        // the bubble
  UiList<Node> anchors{this, "anchors", 5};  // in the order of `Dress::effects`
  Ui<RichText> ChatText{this, "ChatText"};
  Ui<Node> VoiceGO{this, "VoiceGO"};
  Ui<Text> VoiceLengthText{this, "VoiceLengthText"};
  Ui<ChatRedPacketContent> redPacketContent{this, "redPacketContent"};
  Ui<Node> newRedPacket{this, "newRedPacket"};  // only to be looked at
  Ui<GroupSpriteKit> titleKit{this, "titleKit"};
  Ui<UGUISpriteAnimation> titleAnimation{this, "titleAnimation"};

  theme::Paint defaultPaint{};
  Color defaultColor;
  Padding defaultPadding;
  std::vector<CommonEffectManager::Effect> effects;
};
