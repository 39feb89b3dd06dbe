/*
 * Shows the owner of the viewed home, how many offers are left and the first configured reward,
 * then publishes through HomeLandData and closes.
 */
#include "features/home_land/plunder/HomePublishOfferPage.h"

#include "data/common/ChatMarkup.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<HomePublishOfferPage> homePublishOfferPageEntry{"HomePublishOfferPage", PopUp};

void HomePublishOfferPage::Sample() { sample::ShowHome(); }

void HomePublishOfferPage::DoOpen() {
  QXPage::DoOpen();
  const auto& home = HomeLandData::Instance();
  // Without an owner the name and face are left as they are, while the count and reward are still
  // filled in.
  if (const auto& owner = home.Viewed().PlayerInfo) {
    playerName = ChatMarkup::OfName(owner->nickName);
    ShowFace(*icon, owner->icon);
  }
  leftCount = home.LeftPublishCount;
  const auto rewards = CommonMethod::ParseItemBase(TableConfig::homelandWantedReward);
  if (!rewards.empty()) canGetIcon = *rewards.front();
}

void HomePublishOfferPage::OnPublishOffer() {
  auto& home = HomeLandData::Instance();
  // The count is read again here, since the label holds the one from opening. With none left the
  // page stays open.
  if (home.LeftPublishCount < 1) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("timesTodayUseUp");
  home.OnPublishOffer();
  Close();
}
