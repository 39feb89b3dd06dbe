#pragma once
#include "engine/text/RichText.h"
#include "engine/widgets/Button.h"
#include "protocol/social_zone.h"

// Raised as ON_TESSALY_COMMENT_CLICK: the player wants to answer it.
struct SocialZoneCommentClickMsg {
  int64_t listItemId = 0;  // the mood
  msg::Ref<msg::Reply> commentData;
};

class SocialZoneCommentItem : public Component {
 public:
  Callback<void(const msg::Reply&)> onClickDeleteCallBack;
  void RefreshData(int64_t moodId, const msg::Ref<msg::Reply>& comment);

 private:
  void OnClickComment();
  void OnClickDelete() { onClickDeleteCallBack(*commentData); }

  Ui<Button> commentButton{this, "commentButton", &SocialZoneCommentItem::OnClickComment};
  Ui<RichText> commentText{this, "commentText"};
  Ui<Button> deleteButton{this, "deleteButton", &SocialZoneCommentItem::OnClickDelete};
  int64_t listItemId = 0;
  msg::Ref<msg::Reply> commentData;
};

// The first comments of a mood, as many as there is room for.
class SocialZoneComments : public Component {
 public:
  void RefreshData(const std::vector<msg::Ref<msg::Reply>>& replies, int64_t moodId,
                   Callback<void(const msg::Reply&)> onDelete, int max);

 private:
  Cell<SocialZoneCommentItem> socialZoneComment{this, "socialZoneComment"};
};
