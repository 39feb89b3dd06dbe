#pragma once
#include "features/social_zone/moods/SocialZoneMoodItem.h"
#include "features/social_zone/page/SocialZoneTab.h"

// One mood at full length. Its way back leads to where the player came from.
class SocialZoneMoodDetail : public SocialZoneTab {
 public:
  SocialZoneTabType Type() const override { return SocialZoneTabType::BlogDetail; }
  void OnCreate() override;

 private:
  void OnShow() override;
  void OnSelected() override;
  void OnClickBackButton();
  void OnDeleted(int64_t moodId);

  Ui<SocialZoneWholeMood> mood{this, "UITessalyMood"};
  Ui<ScrollView> scrollView{this, "ScrollView"};
};
