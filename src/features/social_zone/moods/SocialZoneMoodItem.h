#pragma once
#include "features/social_zone/moods/MoodPictures.h"
#include "features/social_zone/moods/SocialZoneComments.h"
#include "features/social_zone/moods/SocialZoneHeadInfo.h"
#include "features/social_zone/moods/SocialZoneInputField.h"
#include "features/social_zone/moods/SocialZoneLikePlayerText.h"
#include "features/social_zone/moods/SocialZoneOriginBlog.h"
#include "features/social_zone/moods/SocialZoneStatistics.h"

// A mood with all that belongs to it, kept current while it is shown. In a list it has only its first comments.
class SocialZoneMoodItem : public Component {
 public:
  void OnCreate() override;
  void RefreshData(const msg::Ref<msg::Blog>& mood);
  int64_t MoodId() const { return data ? data->blogId : 0; }

 protected:
  virtual bool MayDelete() const;  // if it is the player's own
  virtual int MostComments() const;
  virtual bool HasMoreComments() const;
  virtual void LoadMoreComments();

  msg::Ref<msg::Blog> data;
  int curReplyPage = 1;  // of its comments, that are here

 private:
  bool IsShown(int64_t moodId) const { return data && data->blogId == moodId; }
  void ShowComments();
  void OnLiked(int64_t moodId);
  void OnUnliked(int64_t moodId);
  void OnReply(int64_t moodId, const msg::Ref<msg::Reply>& reply);
  void OnReplyDeleted(int64_t moodId, int64_t replyId);
  void OnForwarded(const msg::Ref<msg::Blog>& forward, int64_t moodId);
  void OnMoreReplies(int64_t moodId, const msg::Ref<msg::SCBlogLoadReply>& page);
  void DeleteMood();
  void DeleteComment(const msg::Reply& comment);
  void Send(int64_t beReplierId, const std::string& text);

  Ui<SocialZoneHeadInfo> headInfo{this, "headInfo"};
  Ui<RichText> contentText{this, "contentText"};
  Ui<MoodPictures> contentImages{this, "ContentImages"};
  Ui<SocialZoneOriginBlog> uiOriginBlog{this, "uiOriginBlog"};
  Ui<SocialZoneStatistics> uiStatistics{this, "uiStatistics"};
  Ui<Node> commentBG{this, "commentBG"};
  Ui<SocialZoneLikePlayerText> uiLikePlayerText{this, "uiLikePlayerText"};
  Ui<SocialZoneComments> uiComments{this, "uiComments"};
  Ui<Button> loadMoreButton{this, "loadMoreButton", &SocialZoneMoodItem::LoadMoreComments};
  Ui<SocialZoneInputField> inputField{this, "commentInput"};
};

// The same on a page of its own, with every comment.
class SocialZoneWholeMood : public SocialZoneMoodItem {
  bool MayDelete() const override { return true; }
  int MostComments() const override { return std::numeric_limits<int>::max(); }
  bool HasMoreComments() const override { return curReplyPage < data->maxReplyPage; }
  void LoadMoreComments() override;
};
