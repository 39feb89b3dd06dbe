#pragma once
#include "features/social_zone/writing/ZoneWritingPage.h"

// Where the player writes on the board of the zone that is shown.
class SocialZoneLeaveMessagePage : public ZoneWritingPage {
  int MostLetters() const override;
  void Publish() override;
};
