#pragma once
#include "engine/text/Text.h"
#include "protocol/social_zone.h"
#include "ui/pictures/TextureKit.h"

// Whose zone it is.
class SocialZonePlayerInfo : public Component {
 public:
  void RefreshData(const msg::SCBasicInfo& info);

 private:
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"}, titleText{this, "titleText"};
  Ui<Text> unionText{this, "unionText"}, signText{this, "signText"}, locationText{this, "locationText"};
  Ui<TextureKit> headDefaultImage{this, "headDefaultImage"};
};
