#pragma once
#include "features/social_zone/page/SocialZoneTab.h"

// Who brought flowers to the owner of the zone, and how many of each kind.
class SocialZoneFlower : public SocialZonePageTab {
 public:
  SocialZoneTabType Type() const override { return SocialZoneTabType::Flower; }
  void OnCreate() override;

 private:
  void OnShow() override;
  void OnSelected() override { ResetPage(); }
  void OnPage(const std::vector<msg::Ref<msg::FlowerHistory>>& senders);
};
