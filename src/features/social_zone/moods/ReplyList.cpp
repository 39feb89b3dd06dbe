/*
 * Keeps a list of replies unique by replyId, using a linear search before each change; the entries
 * must not be null, as Find reads through them.
 */
#include "features/social_zone/moods/ReplyList.h"

static auto Find(ReplyList::Replies& replies, int64_t replyId) {
  return std::ranges::find_if(replies, [=](const auto& reply) { return reply->replyId == replyId; });
}

bool ReplyList::Add(Replies& replies, const msg::Ref<msg::Reply>& reply) {
  const bool isNew = Find(replies, reply->replyId) == replies.end();
  if (isNew) replies.insert(replies.begin(), reply);
  return isNew;
}

bool ReplyList::Remove(Replies& replies, int64_t replyId) {
  const auto found = Find(replies, replyId);
  const bool isThere = found != replies.end();
  if (isThere) replies.erase(found);
  return isThere;
}

void ReplyList::Append(Replies& replies, const Replies& page) {
  // The search also covers what this loop has just added, so a reply repeated within the page goes
  // in once.
  for (const auto& reply : page)
    if (Find(replies, reply->replyId) == replies.end()) replies.push_back(reply);
}
