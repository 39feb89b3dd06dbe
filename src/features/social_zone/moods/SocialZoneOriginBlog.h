#pragma once
#include "engine/text/RichText.h"
#include "features/social_zone/moods/MoodPictures.h"
#include "features/social_zone/moods/SocialZoneHeadIcon.h"

// What a forwarded mood said at first, and who said it. A press leads to that mood.
class SocialZoneOriginBlog : public Component {
 public:
  void RefreshData(const msg::Ref<msg::Blog>& mood);

 private:
  void OnPress();

  Ui<SocialZoneHeadIcon> headIcon{this, "UIHeadIcon"};
  Ui<Text> nameText{this, "nameText"};
  Ui<RichText> contentText{this, "contentText"};
  Ui<MoodPictures> bottom{this, "Bottom"};
  Ui<Button> bgButton{this, "bgButton", &SocialZoneOriginBlog::OnPress};
  msg::Ref<msg::Blog> data;
};
