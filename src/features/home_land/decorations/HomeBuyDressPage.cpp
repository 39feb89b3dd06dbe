/*
 * Looks up the gift pack that contains a decoration and shows its price and contents, one icon for
 * a single thing and a list for several. The purchase itself is left to whoever handles the event
 * sent by the buy button.
 */
#include "features/home_land/decorations/HomeBuyDressPage.h"

#include "features/home_land/Events.h"
#include "features/recharge/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableGiftPermanentConfig.h"

using namespace CommonEvent;

static PageClass<HomeBuyDressPage> buyDressPageEntry{"HomeBuyDressPage", PopUp};

void HomeBuyDressPage::DoOpen() {
  QXPage::DoOpen();
  On(On_RefreshRechargePage, &HomeBuyDressPage::Close);
  const auto* dress = TableHomeLandBlo::GetDressInfo(Param<int>());
  const auto* gift = dress ? tableGiftPermanentConfigDao.GetById(dress->giftId) : nullptr;
  // Without a decoration row or its gift the button is disabled, so OnClickBuy is not reached with
  // gfitId still 0.
  buyBtn->SetEnabled(gift);
  if (!gift) return;
  gfitId = gift->giftId;
  price = fmt::to_string(gift->realPrice);
  const auto contents = CommonMethod::ParseItemBase(gift->reward);
  // An empty reward counts as single too, and the icon is then left unset.
  const bool isSingle = contents.size() < 2;
  singleContent.SetActive(isSingle);
  multyContent.SetActive(!isSingle);
  if (isSingle && !contents.empty()) singleIcon->SetItem(*contents[0]);
  if (!isSingle) pref.Show(contents, [](EquipPreviewItem& item, const auto& thing) { item.SetItem(*thing); });
}

void HomeBuyDressPage::OnClickBuy() {
  constexpr int permanentGift = 2;
  EventManager::TriggerEvent(On_SendGiftBuyMsg, int64_t{gfitId}, permanentGift);
}
