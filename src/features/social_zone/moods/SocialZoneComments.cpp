/*
 * Fills the comment rows under a mood and passes on their presses. SocialZoneComments hands each
 * row the delete callback, the mood's id and its reply; the row keeps these, so that a press can
 * report which comment of which mood was meant.
 */
#include "features/social_zone/moods/SocialZoneComments.h"

#include "features/chat/emojis/EmojiManager.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"

static Class<SocialZoneCommentItem> socialZoneCommentItemEntry{"SocialZoneCommentItem"};
static Class<SocialZoneComments> socialZoneCommentsEntry{"SocialZoneComments"};

void SocialZoneCommentItem::RefreshData(int64_t moodId, const msg::Ref<msg::Reply>& comment) {
  listItemId = moodId;
  commentData = comment;
  const auto &writer = comment->replierInfo, &answered = comment->beReplierInfo;
  // Either person may be absent. With both, the text names the writer and the one answered; with
  // one, the plain text uses whichever name there is; with neither, the name is empty.
  const std::string name = writer ? writer->name : answered ? answered->name : "";
  EmojiManager::Show(*commentText, writer && answered
                                       ? T("TESSALY_COMMENT_TEXT_REPLY", name, answered->name, comment->content)
                                       : T("TESSALY_COMMENT_TEXT", name, comment->content));
  // The id is compared, not replierInfo, so this works without the writer's record.
  deleteButton.SetActive(comment->replierId == SocialZoneManager::GetCurrentPlayerId());
}

void SocialZoneCommentItem::OnClickComment() {
  EventManager::TriggerEvent(CommonEvent::ON_TESSALY_COMMENT_CLICK, SocialZoneCommentClickMsg{listItemId, commentData});
}

void SocialZoneComments::RefreshData(const std::vector<msg::Ref<msg::Reply>>& replies, int64_t moodId,
                                     Callback<void(const msg::Reply&)> onDelete, int max) {
  // std::views::take must not get a negative count. Five replies with a max of 2 show the first
  // two.
  socialZoneComment.Show(replies | std::views::take(std::max(max, 0)),
                         [&](SocialZoneCommentItem& row, const auto& reply) {
                           row.onClickDeleteCallBack = onDelete;
                           row.RefreshData(moodId, reply);
                         });
}
