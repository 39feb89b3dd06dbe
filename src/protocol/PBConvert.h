#pragma once
#include "base/Result.h"
#include "protocol/Message.h"

// Where a message id meets its class. Any thread may call it.
namespace PBConvert {
// No message, without a failure, where no class has this id.
Result<Message> toObject(int32_t id, std::string_view body);

// Empty for no message. Throws where the message cannot be written.
std::string toBytes(const Message& message);
}
