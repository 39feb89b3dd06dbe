#include "features/social_zone/board/SocialZoneMessageItem.h"

#include "features/chat/emojis/EmojiManager.h"
#include "features/social_zone/pictures/ImageTool.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"

static Class<SocialZoneMessageItem> socialZoneMessageItemEntry{"SocialZoneMessageItem"};

static SocialZoneMessageType TypeOf(const msg::HistoryMessage& message) {
  return static_cast<SocialZoneMessageType>(message.type);
}

void SocialZoneMessageItem::RefreshData(const msg::Ref<msg::HistoryMessage>& message) {
  using enum SocialZoneMessageType;
  messageData = message;
  const auto type = TypeOf(*message);
  SocialZoneTools::FillHeadUserInfo(*message->operatorInfo, *nameText, nullptr, headIcon, 0);
  timeText = SocialZoneTools::TimeText(message->time);
  likeImage.SetActive(type == Zan);
  repostImage.SetActive(type == Repost);
  commentText.SetActive(type == BLOG_REPLY || type == MESSAGE_REPLY);
  EmojiManager::Show(*commentText, message->reply);
  const std::string& picture = message->originImage;
  orignalImage.SetActive(!picture.empty());
  orignalImage->SetImageUrl(picture.empty() ? "" : picture + ImageTool::ICON_POSTFIX);
  orignalText.SetActive(picture.empty());
  EmojiManager::Show(*orignalText, message->originContent);
}

void SocialZoneMessageItem::OnPress() {
  auto& zone = SocialZoneManager::Instance();
  const int64_t origin = messageData->originId;
  if (TypeOf(*messageData) == SocialZoneMessageType::MESSAGE_REPLY) {
    zone.OpenBoardDetail(origin);
  } else {
    zone.OpenBlogDetail(origin);
  }
}
