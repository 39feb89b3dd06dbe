#pragma once
#include "features/social_zone/page/SocialZoneTab.h"

// Who left a footprint in the zone, the latest first.
class SocialZoneVisit : public SocialZonePageTab {
 public:
  SocialZoneTabType Type() const override { return SocialZoneTabType::Visit; }
  void OnCreate() override;

 private:
  void OnShow() override;
  void OnSelected() override { ResetPage(); }
  void OnScrolled(bool attachBottom) override;
  void OnPage(const std::vector<msg::Ref<msg::HeadUserInfo>>& visitors);
};
