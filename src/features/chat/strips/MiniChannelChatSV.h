#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Button.h"
#include "features/chat/strips/MiniChatLine.h"
#include "features/chat/strips/RedPointChatMsg.h"

struct MiniChannelChatMsg;

// The latest lines of the channels that the player has chosen, on the town page and others.
class MiniChannelChatSV : public Component {
 public:
  void OnEnable() override;
  void OnFrame() override;

 private:
  void Add(const MiniChannelChatMsg& line);
  void Announce(const MiniChannelChatMsg& line);
  void OnChannelSettingChange();
  Routine ScrollToNewest();

  void OpenChat();
  void OpenSettings();

  Ui<Button> chatBtn{this, "chatBtn", &MiniChannelChatSV::OpenChat};
  Ui<Button> settingBtn{this, "settingBtn", &MiniChannelChatSV::OpenSettings};
  Ui<ScrollView> Scroll{this, "Scroll"};
  Cell<MiniChatLine> line{this, "line"};
  Ui<Node> redPoint{this, "redPoint"};  // the team is heard too
  Ui<RedPointChatMsg> teamNotice{this, "teamNotice"};
  std::deque<Handle<MiniChatLine>> lines;
  float timeRecord = 0;
};
