#pragma once
#include "local_servers/SampleThings.h"
#include "protocol/contacts.h"

namespace sample {
// A player as friends and chats show them. The first few are the sample player's friends, one is an enemy, one is
// blocked, and one sails on another server.
msg::FriendInfo PersonOf(const msg::PlayerDisplayInformation& player);
}
