/*
 * Asks how many presents to lay out, shows the cost as the number changes, and sends the number on
 * confirming. It closes without waiting for an answer.
 */
#include "features/social_zone/visits/SocialZonePutPresentPage.h"

#include "features/social_zone/SocialZoneManager.h"
#include "tables/TableSocialConfig.h"

static PageClass<SocialZonePutPresentPage> socialZonePutPresentPageEntry{"SocialZonePutPresentPage", PopUp};

void SocialZonePutPresentPage::DoOpen() {
  QXPage::DoOpen();
  numberUtil->SetLimit(Params().GetOr(TableSocialConfig::spacePutGiftMax));
  numberUtil->SetCount(1);
}

void SocialZonePutPresentPage::OnValueChange(int count) {
  // Widened before multiplying, so that a large count does not overflow an int.
  costNumText = int64_t{count} * TableSocialConfig::spaceSendGiftCost;
}

void SocialZonePutPresentPage::OnClickConfirm() {
  if (numberUtil->Count() == 0) return;
  SocialZoneManager::Instance().SendGiftAdd(numberUtil->Count());
  Close();
}
