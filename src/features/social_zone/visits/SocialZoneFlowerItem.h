#pragma once
#include "features/social_zone/moods/SocialZoneHeadIcon.h"

// A kind of flower and a number of them.
class SocialZoneFlowerIcon : public Component {
 public:
  void Show(int itemId, int64_t count);

 protected:
  Ui<TextureKit> iconImage{this, "iconImage"};
  Ui<Text> numText{this, "numText"};
};

// What somebody brought to the zone's owner.
class SocialZoneFlowerItem : public Component {
 public:
  void RefreshData(const msg::Ref<msg::FlowerHistory>& history);

 private:
  Ui<SocialZoneHeadIcon> headIcon{this, "UIHeadIcon"};
  Ui<Text> nameText{this, "nameText"}, timeText{this, "timeText"}, flowerTotalText{this, "flowerTotalText"};
  Cell<SocialZoneFlowerIcon> flowers{this, "flowers"};  // in the order of the table
};
