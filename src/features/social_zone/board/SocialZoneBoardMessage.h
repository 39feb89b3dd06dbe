#pragma once
#include "features/social_zone/moods/SocialZoneComments.h"
#include "features/social_zone/moods/SocialZoneHeadInfo.h"
#include "features/social_zone/moods/SocialZoneInputField.h"

// A message of a board with its replies, kept current while it is shown. In a list it has only its first replies.
class SocialZoneBoardMessage : public Component {
 public:
  void OnCreate() override;
  void RefreshData(const msg::Ref<msg::BoardMessage>& message);
  void SetNewState(bool isNew) { headInfo->SetNewState(isNew); }
  int64_t MessageId() const { return data ? data->messageId : 0; }

 protected:
  virtual int MostReplies() const;
  virtual bool HasMoreReplies() const;
  virtual void LoadMoreReplies();

  msg::Ref<msg::BoardMessage> data;
  int curReplyPage = 1;

 private:
  bool IsShown(int64_t messageId) const { return data && data->messageId == messageId; }
  void ShowReplies();
  void OnReply(const msg::Ref<msg::SCBoardReply>& answer, int64_t messageId);
  void OnReplyDeleted(int64_t messageId, int64_t replyId);
  void OnMoreReplies(const msg::Ref<msg::SCBoardGetReplies>& page, int64_t messageId);
  void DeleteMessage();
  void DeleteReply(const msg::Reply& reply);
  void OnClickSend(int64_t replierId, const std::string& text);

  Ui<SocialZoneHeadInfo> headInfo{this, "headInfo"};
  Ui<RichText> contentText{this, "contentText"};
  Ui<Node> commentBG{this, "commentBG"};
  Ui<SocialZoneComments> comments{this, "comments"};
  Ui<Button> loadMoreButton{this, "loadMoreButton", &SocialZoneBoardMessage::LoadMoreReplies};
  Ui<SocialZoneInputField> inputField{this, "commentInput"};
};

// The same on a page of its own, with every reply.
class SocialZoneWholeMessage : public SocialZoneBoardMessage {
  int MostReplies() const override { return std::numeric_limits<int>::max(); }
  bool HasMoreReplies() const override { return curReplyPage < data->replyMaxPage; }
  void LoadMoreReplies() override;
};
