#pragma once
#include "protocol/social_zone.h"

// What happens to a mood. Several cards may show the same one, and a server may tell twice: only the first call counts.
namespace MoodChanges {
void SetLiked(msg::Blog& mood, bool isLiked);  // by the player
void AddReply(msg::Blog& mood, const msg::Ref<msg::Reply>& reply);
void RemoveReply(msg::Blog& mood, int64_t replyId);
void AddReplies(msg::Blog& mood, const msg::SCBlogLoadReply& page);
}
