#pragma once
#include "engine/text/RichText.h"
#include "features/social_zone/moods/SocialZoneHeadIcon.h"
#include "features/social_zone/writing/ZoneWritingPage.h"

// Where the player hands on somebody's mood, with a comment of their own.
class SocialZoneForwardPage : public ZoneWritingPage {
 public:
  static msg::Ref<msg::Blog> Sample();
  void DoOpen() override;

 private:
  void Publish() override;
  void OnInput() override;  // shows what others will read
  void OnForwarded(const msg::Ref<msg::Blog>& mood, int64_t blogId);
  static std::string GetForwardText(const std::string& userName, const std::string& content);

  Ui<SocialZoneHeadIcon> headIcon{this, "UIHeadIcon"};
  Ui<Text> nameText{this, "nameText"};
  Ui<RichText> contentText{this, "contentText"}, forwardText{this, "forwardText"};
  msg::Ref<msg::Blog> originBlog;
};
