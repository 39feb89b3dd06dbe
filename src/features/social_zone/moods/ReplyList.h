#pragma once
#include "protocol/social_zone.h"

// The replies to a mood or to a message, the latest first. Several cards may share them, and a server may tell twice:
// only the first call counts, and answers true.
namespace ReplyList {
using Replies = std::vector<msg::Ref<msg::Reply>>;
bool Add(Replies& replies, const msg::Ref<msg::Reply>& reply);
bool Remove(Replies& replies, int64_t replyId);
void Append(Replies& replies, const Replies& page);  // earlier ones
}
