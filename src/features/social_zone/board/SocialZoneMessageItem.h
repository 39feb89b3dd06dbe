#pragma once
#include "engine/text/RichText.h"
#include "features/social_zone/moods/SocialZoneHeadIcon.h"
#include "features/social_zone/pictures/UrlImage.h"

enum class SocialZoneMessageType { Repost, Zan, BLOG_REPLY, MESSAGE_REPLY };

// What somebody did with a mood or a message of the player's, and which one that was. A press leads there.
class SocialZoneMessageItem : public Component {
 public:
  void RefreshData(const msg::Ref<msg::HistoryMessage>& message);

 private:
  void OnPress();

  Ui<Button> clickButton{this, "clickButton", &SocialZoneMessageItem::OnPress};
  Ui<SocialZoneHeadIcon> headIcon{this, "headIconAnthor"};
  Ui<Text> nameText{this, "nameText"}, timeText{this, "timeText"};
  Ui<Node> likeImage{this, "likeImage"}, repostImage{this, "repostImage"};
  Ui<RichText> commentText{this, "commentText"}, orignalText{this, "orignalText"};
  Ui<UrlRawImage> orignalImage{this, "orignalImage"};
  msg::Ref<msg::HistoryMessage> messageData;
};
