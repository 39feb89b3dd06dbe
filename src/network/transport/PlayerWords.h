#pragma once
#include "protocol/Message.h"

// What players call themselves, their unions, groups and shops is not to be trusted: tags could enlarge it, colour it
// or make a link of it. They are taken out as a message arrives, so whoever shows a name shows it as it is.
namespace PlayerWords {
void Clean(const Message& message);
}
