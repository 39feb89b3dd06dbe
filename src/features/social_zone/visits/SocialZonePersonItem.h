#pragma once
#include "features/social_zone/moods/SocialZoneHeadIcon.h"

// A player in a list of the zone, whose own zone is a press away.
class SocialZonePersonItem : public Component {
 public:
  void RefreshData(const msg::Ref<msg::HeadUserInfo>& user);

 private:
  void OnClickLook();

  Ui<SocialZoneHeadIcon> headIcon{this, "UIHeadIcon"};
  Ui<Text> nameText{this, "nameText"}, signText{this, "signText"};
  Ui<Button> lookButton{this, "lookButton", &SocialZonePersonItem::OnClickLook};
  int64_t userId = 0;
};
