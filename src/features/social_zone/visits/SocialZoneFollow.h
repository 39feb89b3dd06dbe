/*
 * A paged tab of followed players that starts its list over when it is selected and grows with
 * each answer.
 */
#pragma once
#include "features/social_zone/page/SocialZoneTab.h"

// Whose zones the player follows.
class SocialZoneFollow : public SocialZonePageTab {
 public:
  SocialZoneTabType Type() const override { return SocialZoneTabType::Follow; }
  void OnCreate() override;

 private:
  void OnShow() override;
  void OnSelected() override { ResetPage(); }
  void OnPage(const msg::Ref<msg::SCRelationGet>& page);
};
