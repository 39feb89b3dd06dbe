#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/social_zone.h"
#include "ui/pictures/TextureKit.h"

// A player as the face of their captain and their level; a press opens their card. In an outline: `_
// @SocialZoneHeadIcon`.
class SocialZoneHeadIcon : public Component {
 public:
  void SetUserInfo(const msg::HeadUserInfo& info, bool needFormat);
  void SetImage(const std::string& name) { spriteImage = name; }

 private:
  void OnPress();

  Ui<TextureKit> spriteImage{this, "spriteImage"};
  Ui<Text> levelText{this, "levelText"};
  Ui<Button> button{this, "Button", &SocialZoneHeadIcon::OnPress};
  msg::Ref<msg::HeadUserInfo> userInfo;
};
