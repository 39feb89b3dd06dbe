/*
 * Lets the player edit the place shown in their zone: the field starts with the text the page was
 * opened with, and confirming sends it and closes the page, while an empty field only brings a
 * tip.
 */
#include "features/social_zone/profile/SocialZoneLocationPage.h"

#include "features/social_zone/BP3CharacterLimit.h"
#include "features/social_zone/SocialZoneManager.h"
#include "tables/TableSocialConfig.h"

static PageClass<SocialZoneLocationPage> socialZoneLocationPageEntry{"SocialZoneLocationPage", PopUp};

void SocialZoneLocationPage::DoOpen() {
  QXPage::DoOpen();
  BP3CharacterLimit::Set(*locationInput, TableSocialConfig::spcaeLocationMax);
  locationInput = Params().GetOr(std::string());
}

void SocialZoneLocationPage::OnClickConfirm() {
  const std::string place = locationInput->GetText();
  if (place.empty()) return Tip(T("TESSALY_PLEASE_INPUT_LOCATION"));
  SocialZoneManager::Instance().SendLocationUpdate(place, 0, 0);
  Close();
}
