#pragma once
#include "engine/nodes/Component.h"

// Beside the link handler of a chat's text: tells the game which link was tapped. A link's id is the number of its
// kind,
// "&", and what that kind needs: "2&IId=1001".
class ChatLinkEventSender : public Component {
 public:
  void OnStart() override;
  void Send(const std::string& linkID);
};
