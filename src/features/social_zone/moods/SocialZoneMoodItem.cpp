/*
 * Draws a mood with all its parts and keeps it current from the events of the service. RefreshData
 * takes the mood and fills the parts; later the handlers check the id, change the data through
 * MoodChanges and redraw what is concerned. The player's own comments and deletions only go out
 * through the manager here, and a comment appears when its event comes back. SocialZoneWholeMood
 * differs in its limits and in how it gets more comments.
 */
#include "features/social_zone/moods/SocialZoneMoodItem.h"

#include "features/chat/emojis/EmojiManager.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/moods/MoodChanges.h"
#include "features/social_zone/SocialZoneLinks.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"
#include "tables/TableSocialConfig.h"

using namespace CommonEvent;

static Class<SocialZoneMoodItem> socialZoneMoodItemEntry{"SocialZoneMoodItem"};
static Class<SocialZoneWholeMood> socialZoneWholeMoodEntry{"SocialZoneWholeMood"};

static SocialZoneManager& TheZone() { return SocialZoneManager::Instance(); }

void SocialZoneMoodItem::OnCreate() {
  SocialZoneLinks::HearIn(*contentText);
  headInfo->Init({this, &SocialZoneMoodItem::DeleteMood}, false);
  inputField->onSendClickCallBack = {this, &SocialZoneMoodItem::Send};
  On(ON_TESSALY_RECV_BLOG_ADD_ZAN, &SocialZoneMoodItem::OnLiked);
  On(ON_TESSALY_RECV_BLOG_CANCEL_ZAN, &SocialZoneMoodItem::OnUnliked);
  On(ON_TESSALY_RECV_BLOG_REPLY, &SocialZoneMoodItem::OnReply);
  On(ON_TESSALY_RECV_BLOG_DELETE_REPLY, &SocialZoneMoodItem::OnReplyDeleted);
  On(ON_TESSALY_RECV_BLOG_FORWARD_BLOG, &SocialZoneMoodItem::OnForwarded);
  On(ON_TESSALY_RECV_BLOG_LOAD_REPLY, &SocialZoneMoodItem::OnMoreReplies);
}

void SocialZoneMoodItem::RefreshData(const msg::Ref<msg::Blog>& mood) {
  data = mood;
  // A row can be given another mood, so the count of pages starts over. It must be set before
  // ShowComments, which may decide by it whether there are more.
  curReplyPage = 1;
  const bool isOwn = data->ownerId == SocialZoneManager::GetCurrentPlayerId();
  headInfo->Reresh(*data->ownerUserInfo, data->createTime, isOwn && MayDelete());
  std::string words = data->content;
  if (data->isFromforward) words += SocialZoneTools::GetForwardText(*data);
  EmojiManager::Show(*contentText, words);
  contentText.SetActive(!words.empty());
  uiOriginBlog.SetActive(data->isFromforward);
  if (data->isFromforward) uiOriginBlog->RefreshData(data);
  // The pictures of a forward belong to uiOriginBlog. The empty list clears those that the row
  // showed for an earlier mood.
  contentImages->Show(data->isFromforward ? std::vector<std::string>() : data->blogContent->images);
  uiStatistics->RefreshData(data);
  uiLikePlayerText->RefreshData(data);
  inputField->SetListItemId(data->blogId);
  ShowComments();
}

void SocialZoneMoodItem::ShowComments() {
  uiComments->RefreshData(data->replyInfos, data->blogId, {this, &SocialZoneMoodItem::DeleteComment}, MostComments());
  loadMoreButton.SetActive(HasMoreComments());
  // The background serves the likes as well as the comments, so any one of them is enough to show
  // it.
  commentBG.SetActive(!data->replyInfos.empty() || !data->zanPeopleInfos.empty() || HasMoreComments());
}

// Asked from the manager at each refresh, so the same kind of row offers deletion in the other
// lists but not in the hot one.
bool SocialZoneMoodItem::MayDelete() const { return TheZone().curType != SocialZoneTabType::Hot; }
int SocialZoneMoodItem::MostComments() const { return TableSocialConfig::spaceMoodCommentDesc; }
bool SocialZoneMoodItem::HasMoreComments() const {
  // There are more if the service has further pages or if the row hides some that are here. With a
  // limit of 5, for example, 6 replies on a single page still show the button.
  return data->maxReplyPage > 1 || std::ssize(data->replyInfos) > MostComments();
}
// A row doesn't grow but opens the detail. The button is bound to this virtual method, so on the
// detail page the same press reaches the override.
void SocialZoneMoodItem::LoadMoreComments() { TheZone().OpenBlogDetail(data->blogId); }

void SocialZoneMoodItem::OnLiked(int64_t moodId) {
  if (!IsShown(moodId)) return;
  MoodChanges::SetLiked(*data, true);
  uiStatistics->RefreshData(data);
  // After RefreshData, which switches the effect off. A hidden mood takes the like into its data
  // but doesn't celebrate.
  if (node.ActiveInTree()) uiStatistics->Celebrate();
  uiLikePlayerText->Redraw();
  // No comment has changed, but the first like has to bring up the background.
  ShowComments();
}

void SocialZoneMoodItem::OnUnliked(int64_t moodId) {
  if (!IsShown(moodId)) return;
  MoodChanges::SetLiked(*data, false);
  uiStatistics->RefreshData(data);
  uiLikePlayerText->Redraw();
  ShowComments();
}

void SocialZoneMoodItem::OnReply(int64_t moodId, const msg::Ref<msg::Reply>& reply) {
  if (!IsShown(moodId)) return;
  MoodChanges::AddReply(*data, reply);
  uiStatistics->RefreshData(data);
  ShowComments();
}

void SocialZoneMoodItem::OnReplyDeleted(int64_t moodId, int64_t replyId) {
  if (!IsShown(moodId)) return;
  MoodChanges::RemoveReply(*data, replyId);
  uiStatistics->RefreshData(data);
  ShowComments();
}

// The lists have counted it.
void SocialZoneMoodItem::OnForwarded(const msg::Ref<msg::Blog>& forward, int64_t moodId) {
  // A mood and its forwards share blogContentId, so the source is redrawn too when one of its
  // forwards was handed on.
  if (IsShown(moodId) || (data && forward->blogContentId == data->blogContentId)) uiStatistics->RefreshData(data);
}

void SocialZoneMoodItem::OnMoreReplies(int64_t moodId, const msg::Ref<msg::SCBlogLoadReply>& page) {
  // A hidden row with the same mood must neither add the page nor move its own curReplyPage.
  if (!IsShown(moodId) || !node.ActiveInTree()) return;
  MoodChanges::AddReplies(*data, *page);
  // Raised before ShowComments, so that the button goes when the last page has come.
  ++curReplyPage;
  ShowComments();
}

void SocialZoneMoodItem::DeleteMood() { TheZone().DeleteBlog(MoodId()); }
void SocialZoneMoodItem::DeleteComment(const msg::Reply& comment) {
  TheZone().DeleteBlogReply(MoodId(), comment.replyId);
}
void SocialZoneMoodItem::Send(int64_t beReplierId, const std::string& text) {
  TheZone().SendBlogReply(MoodId(), beReplierId, text);
}

void SocialZoneWholeMood::LoadMoreComments() {
  // curReplyPage moves only when a page arrives, so a second press before that would ask for the
  // same page again. With 1 page here and maxReplyPage 3, the presses ask for 2 and then 3, and
  // then the button is gone.
  if (NetworkDriver::Instance().IsSendingJsonHttp()) return;
  TheZone().SendBlogLoadReply(MoodId(), curReplyPage + 1);
}
