#pragma once
#include "features/social_zone/board/SocialZoneBoardMessage.h"
#include "features/social_zone/page/SocialZoneTab.h"

// One message of a board with all that was answered. Its way back leads to where the player came from.
class SocialZoneBoardDetail : public SocialZoneTab {
 public:
  SocialZoneTabType Type() const override { return SocialZoneTabType::BoardDetail; }
  void OnCreate() override;

 private:
  void OnShow() override;
  void OnSelected() override;
  void OnClickBackButton();
  void OnFetched(const msg::Ref<msg::BoardMessage>& message);  // none: it is gone
  void OnDeleted(int64_t messageId);

  Ui<SocialZoneWholeMessage> board{this, "Board"};
  Ui<ScrollView> scrollView{this, "ScrollView"};
};
