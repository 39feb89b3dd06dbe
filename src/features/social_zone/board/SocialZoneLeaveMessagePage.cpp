#include "features/social_zone/board/SocialZoneLeaveMessagePage.h"

#include "features/social_zone/SocialZoneManager.h"
#include "tables/TableSocialConfig.h"

static PageClass<SocialZoneLeaveMessagePage> socialZoneLeaveMessagePageEntry{"SocialZoneLeaveMessagePage", PopUp};

int SocialZoneLeaveMessagePage::MostLetters() const { return TableSocialConfig::spaceReplyMax; }

void SocialZoneLeaveMessagePage::Publish() {
  if (moodInput->GetText().empty()) return Tip(T("TESSALY_PLEASE_INPUT"));
  auto& zone = SocialZoneManager::Instance();
  zone.SendBoardLeaveMessage(zone.curVisitUserId, Typed());
  Close();
}
