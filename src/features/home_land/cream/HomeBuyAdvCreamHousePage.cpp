/*
 * Offers the home's month card: the buy button shows only while no card is active, and a click
 * leads to the card's own page.
 */
#include "features/home_land/cream/HomeBuyAdvCreamHousePage.h"

#include "common/PageShortcuts.h"
#include "features/home_land/HomeLandData.h"

static PageClass<HomeBuyAdvCreamHousePage> homeBuyAdvanceCreamPageEntry{"HomeBuyAdvanceCreamPage", PopUp};

void HomeBuyAdvCreamHousePage::Sample() { HomeLandData::Instance().monthCardEndTime = 0; }

void HomeBuyAdvCreamHousePage::DoOpen() {
  QXPage::DoOpen();
  buyBtn.SetActive(!HomeLandData::Instance().IsMonthCardActive());
  btnText = T("HomeHighCreamBuyBtn");
  creamUnlockItemNameTxt = T("homeMonthCardName");
}

void HomeBuyAdvCreamHousePage::OnClickBuyBtn() {
  // Asked again because the button is set only on opening.
  if (!HomeLandData::Instance().IsMonthCardActive()) CommonMethod::OpenMonthCardPage(msg::MonthCardType::HOMELAND);
}
