/*
 * Lets the player pick a kind of flower and a number, and sends them to the owner of the visited
 * zone. Turning an icon's toggle on calls its onChosen, which fills the detail and remembers the
 * kind for sending. The page closes on the event that tells of the sending, not on the press
 * itself.
 */
#include "features/social_zone/visits/SocialZoneSendFlowerPage.h"

#include "data/items/BagData.h"
#include "engine/widgets/Theme.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/SocialZoneManager.h"
#include "queries/TableItemBlo.h"
#include "tables/TableSendFlower.h"

static Class<SocialZoneSendFlowerIcon> socialZoneSendFlowerIconEntry{"SocialZoneSendFlowerIcon"};
static PageClass<SocialZoneSendFlowerPage> socialZoneSendFlowerPageEntry{"SocialZoneSendFlowerPage", PopUp};

static int HeldFlowers(int itemId) {
  const TableItem* item = TableItemBlo::GetTableItem(itemId);
  const int64_t held = item ? Bag().GetItemNumInBagByItemId(item->bagType, itemId, msg::ItemBaseType::ITEM) : 0;
  // The bag counts in 64 bits. A larger number is cut rather than wrapped: 3,000,000,000 becomes
  // 2,147,483,647.
  return static_cast<int>(std::min<int64_t>(held, std::numeric_limits<int>::max()));
}

void SocialZoneSendFlowerIcon::ShowHeld(int itemId, int64_t count) {
  Show(itemId, count);
  numText->SetColor(count > 0 ? theme::Ink : theme::Bad);
}
void SocialZoneSendFlowerIcon::Choose() { bgToggle->SetOn(true); }
void SocialZoneSendFlowerIcon::OnToggle(bool isOn) {
  if (isOn) onChosen();
}

void SocialZoneSendFlowerPage::OnCreate() {
  On(CommonEvent::ON_TESSALY_FLOWER_SEND_FLOWER, &SocialZoneSendFlowerPage::OnSent);
}

void SocialZoneSendFlowerPage::DoOpen() {
  QXPage::DoOpen();
  RefreshList();
}

void SocialZoneSendFlowerPage::RefreshList() {
  flower.Show(tableSendFlowerDao, [this](SocialZoneSendFlowerIcon& icon, const TableSendFlower* row) {
    // Set before an icon is chosen below, since OnToggle calls it without a check. The id is
    // copied, so the callback does not hold on to the row.
    icon.onChosen = [this, itemId = row->itemid] { RefreshDetail(itemId); };
    icon.ShowHeld(row->itemid, HeldFlowers(row->itemid));
  });
  if (!flower.Shown().empty()) flower.Shown()[0]->Choose();
}

void SocialZoneSendFlowerPage::RefreshDetail(int itemId) {
  selectFlower = itemId;
  const int held = HeldFlowers(itemId);
  sendFlowerIcon->Show(itemId, held);
  if (const TableItem* item = TableItemBlo::GetTableItem(itemId)) {
    detailNameText = std::string(item->name);
    detailDescText = TableTextBlo::TransferText(item->intro);
  }
  // The limit stays at 1 even with no flower held, so that a count of 1 fits. Sending then finds 0
  // < 1 and goes to OnClickGetMore.
  numberUtil->SetLimit(std::max(held, 1));
  numberUtil->SetCount(1);
}

void SocialZoneSendFlowerPage::OnClickSend() {
  const int count = numberUtil->Count();
  if (count == 0) return;  // while it is being typed
  // Counted again here, as the bag may have changed since the detail was filled. With 3 held and 5
  // wanted, nothing is sent.
  if (selectFlower == 0 || HeldFlowers(selectFlower) < count) return OnClickGetMore();
  auto& zone = SocialZoneManager::Instance();
  zone.SendFlowerSendFlower(zone.curVisitUserId, selectFlower, count);
}

void SocialZoneSendFlowerPage::OnClickGetMore() { Tip("Cannot find more"); }
