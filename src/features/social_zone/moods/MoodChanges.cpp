/*
 * Changes a mood in place and keeps its counters in step with its lists, moving a counter only
 * when the call really changed something.
 */
#include "features/social_zone/moods/MoodChanges.h"

#include "data/player/PlayerData.h"
#include "features/social_zone/moods/ReplyList.h"

void MoodChanges::SetLiked(msg::Blog& mood, bool isLiked) {
  // The exchange stores the new state and yields the old one, so a repeated call ends here before
  // it can count twice.
  if (std::exchange(mood.hasZan, isLiked) == isLiked) return;
  mood.zanSize = std::max(mood.zanSize + (isLiked ? 1 : -1), 0);
  auto& people = mood.zanPeopleInfos;
  if (isLiked) {
    people.insert(people.begin(), msg::SimpleUserInfo{Me().playerId, Me().playerName});
  } else if (const auto own = std::ranges::find(people, Me().playerId, [](const auto& user) { return user->userId; });
             own != people.end()) {
    people.erase(own);
  }
}

void MoodChanges::AddReply(msg::Blog& mood, const msg::Ref<msg::Reply>& reply) {
  // ReplyList answers whether the list changed; a reply told twice leaves replySize alone.
  if (ReplyList::Add(mood.replyInfos, reply)) ++mood.replySize;
}

void MoodChanges::RemoveReply(msg::Blog& mood, int64_t replyId) {
  if (ReplyList::Remove(mood.replyInfos, replyId)) mood.replySize = std::max(mood.replySize - 1, 0);
}

void MoodChanges::AddReplies(msg::Blog& mood, const msg::SCBlogLoadReply& page) {
  // Loaded pages extend the list but don't touch replySize.
  mood.maxReplyPage = page.maxPage;
  ReplyList::Append(mood.replyInfos, page.replies);
}
