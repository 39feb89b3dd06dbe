#include "features/social_zone/board/SocialZoneBoardMessage.h"

#include "features/chat/emojis/EmojiManager.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/moods/ReplyList.h"
#include "features/social_zone/SocialZoneLinks.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"
#include "tables/TableSocialConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using namespace CommonEvent;

static Class<SocialZoneBoardMessage> socialZoneBoardMessageEntry{"SocialZoneBoardMessage"};
static Class<SocialZoneWholeMessage> socialZoneWholeMessageEntry{"SocialZoneWholeMessage"};

static SocialZoneManager& ZoneService() { return SocialZoneManager::Instance(); }

void SocialZoneBoardMessage::OnCreate() {
  SocialZoneLinks::HearIn(*contentText);
  headInfo->Init({this, &SocialZoneBoardMessage::DeleteMessage}, true);
  inputField->onSendClickCallBack = {this, &SocialZoneBoardMessage::OnClickSend};
  On(ON_TESSALY_RECV_BOARD_REPLY, &SocialZoneBoardMessage::OnReply);
  On(ON_TESSALY_RECV_BOARD_DELETE_REPLY, &SocialZoneBoardMessage::OnReplyDeleted);
  On(ON_TESSALY_RECV_BOARD_GET_REPLIES, &SocialZoneBoardMessage::OnMoreReplies);
}

// Who owns the board may take down any message, others their own.
void SocialZoneBoardMessage::RefreshData(const msg::Ref<msg::BoardMessage>& message) {
  data = message;
  curReplyPage = 1;
  const bool isOwn = data->reviewerId == SocialZoneManager::GetCurrentPlayerId();
  headInfo->Reresh(*data->reviewerUserInfo, data->createTime, isOwn || ZoneService().IsVisitingSelf());
  EmojiManager::Show(*contentText, data->content);
  inputField->SetListItemId(data->messageId);
  ShowReplies();
}

void SocialZoneBoardMessage::ShowReplies() {
  comments->RefreshData(data->replies, data->messageId, {this, &SocialZoneBoardMessage::DeleteReply}, MostReplies());
  loadMoreButton.SetActive(HasMoreReplies());
  commentBG.SetActive(!data->replies.empty() || HasMoreReplies());
}

int SocialZoneBoardMessage::MostReplies() const { return TableSocialConfig::spaceCommentDesc; }
bool SocialZoneBoardMessage::HasMoreReplies() const {
  return data->replyMaxPage > 1 || std::ssize(data->replies) > TableSocialConfig::spaceMoodCommentDesc;
}
void SocialZoneBoardMessage::LoadMoreReplies() { ZoneService().OpenBoardDetail(MessageId()); }

// A card that is out of sight is right when the player comes back to it.
void SocialZoneBoardMessage::OnReply(const msg::Ref<msg::SCBoardReply>& answer, int64_t messageId) {
  if (!IsShown(messageId)) return;
  ReplyList::Add(data->replies, answer->reply);
  ShowReplies();
  if (node.ActiveInTree()) Tip(T("TESSALY_REPLY_SUCCESS"));
}

void SocialZoneBoardMessage::OnReplyDeleted(int64_t messageId, int64_t replyId) {
  if (!IsShown(messageId)) return;
  ReplyList::Remove(data->replies, replyId);
  ShowReplies();
}

void SocialZoneBoardMessage::OnMoreReplies(const msg::Ref<msg::SCBoardGetReplies>& page, int64_t messageId) {
  if (!IsShown(messageId) || !node.ActiveInTree()) return;
  data->replyMaxPage = page->maxPage;
  ReplyList::Append(data->replies, page->replyList);
  ++curReplyPage;
  ShowReplies();
}

void SocialZoneBoardMessage::DeleteMessage() { ZoneService().DeleteBoard(MessageId()); }
void SocialZoneBoardMessage::DeleteReply(const msg::Reply& reply) {
  ZoneService().DeleteBoardReply(MessageId(), reply.replyId);
}
void SocialZoneBoardMessage::OnClickSend(int64_t replierId, const std::string& text) {
  constexpr int64_t nobody = -1;
  ZoneService().SendBoardReply(MessageId(), replierId == nobody ? data->reviewerId : replierId, text);
}

void SocialZoneWholeMessage::LoadMoreReplies() {
  if (!NetworkDriver::Instance().IsSendingJsonHttp()) ZoneService().SendBoardGetReplies(MessageId(), curReplyPage + 1);
}
