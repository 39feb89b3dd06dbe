#pragma once
#include "protocol/Message.h"

// A number somewhere in a message: "SCMails.mails[3].sendTime", in that with the id 3, or the fourth one where they
// have none.
struct FoundNumber {
  std::string path;
  const MessageClass::Field& field;
  int64_t value;
};
void ForEachNumber(const Message& message, const std::function<void(const FoundNumber&)>& look);
