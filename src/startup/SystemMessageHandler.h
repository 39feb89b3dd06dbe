#pragma once

namespace msg {
struct SystemMessage;
}

// Shows what the server announces to everybody, one after the other.
class SystemMessageHandler {
 public:
  static void RegistNetSystemMsgHandler();  // with the present session
  static void NetSystemMsgHandler(const msg::SystemMessage& message);
  static void SetQueueActive(bool active);  // what comes meanwhile waits
};
