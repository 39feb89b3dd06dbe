/*
 * Lists the gifts of one group and buys them, after a check for discount tickets. AskGifts
 * requests the list on opening and again after a purchase or recharge reply, so what is sold out
 * follows the server's answer. A check starts with the On_CheckDiscountTicket event: the gift
 * waits in curClickGiftInfo until the server replies, and then the page either opens the choice of
 * tickets or buys at once.
 */
#include "features/festivals/person/CanivalGiftPage.h"

#include "data/common/Times.h"
#include "data/red_points/RedPointTips.h"
#include "features/recharge/discounts/DiscountTicketSelect.h"
#include "features/recharge/Events.h"
#include "features/recharge/gifts/GiftPurchase.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "tables/TableCelebrationPersonGiftLimit.h"
#include "tables/TableCelebrationPersonOpen.h"
#include "tables/TableGiftLeftType.h"

static Class<PersonCarnivalGiftItem> personCarnivalGiftItemEntry{"PersonCarnivalGiftItem"};
static PageClass<CanivalGiftPage> canivalGiftPageEntry{"PersonCanival/CanivalGriftPage"};

void PersonCarnivalGiftItem::Init(const Gift& payment) {
  EventGiftItem::Init(payment);
  if (!payment) return;
  buyObj.SetActive(!GiftPurchase::IsSoldOut(*payment));
  buyOut.SetActive(GiftPurchase::IsSoldOut(*payment));
  // A gift may have no row here. It then shows no tab, and neither a mask nor a text for one.
  const auto* limit = tableCelebrationPersonGiftLimitDao.GetById(static_cast<int>(payment->giftId));
  const auto label = FieldOr(limit, &TableCelebrationPersonGiftLimit::discountText, "");
  tabObj.SetActive(!label.empty());
  tabTxt = std::string(label);
  // Without a row, or with a start time that yields no date, there is no lock.
  const auto start = limit ? CommonMethod::GetDateTime(limit->limitStartTime, " ", "-", ":") : std::nullopt;
  // The start moment itself still counts as locked. This is worked out only when the item is
  // filled, so the mask stays until the next list arrives.
  maskObj.SetActive(start && ServerTimerTool::CurrentTime() <= *start);
  maskTxt = std::string(FieldOr(limit, &TableCelebrationPersonGiftLimit::maskText, ""));
}

void PersonCarnivalGiftItem::OnClickMask() { Tip(T("PersonCarnivalGiftLock")); }
void PersonCarnivalGiftItem::PayWithMoney() { GiftPurchase::Send(*gift); }

CanivalGiftPage::Parameter CanivalGiftPage::Sample() {
  const auto* season = tableCelebrationPersonOpenDao.GetById(1);
  return {std::string(season->giftBg), season->giftGroupId, std::string(season->giftTitle)};
}

void CanivalGiftPage::DoOpen() {
  QXPage::DoOpen();
  On(&CanivalGiftPage::ShowGifts);
  On([this](const msg::SCBuyGiftActivity&) { AskGifts(); });
  On([this](const msg::SCPayRechargeSuccess&) { AskGifts(); });
  On(&CanivalGiftPage::OnSCCheckDiscountTicket);
  On(CommonEvent::On_CheckDiscountTicket, &CanivalGiftPage::OnCheckDiscountTicket);
  // Drops a gift still waiting from an earlier opening, so that a late answer can't buy it.
  curClickGiftInfo = nullptr;
  const auto param = Params().GetOr(Parameter());
  giftGroupID = param.giftGroupID;
  for (int i = 0; i < objs.Count(); ++i) objs[i].SetActive(i == param.flag);
  // A flag without a layout hides them all, and must not be used as an index for the pictures.
  if (At(objs, param.flag)) {
    bg[param.flag].SetSpriteName(param.bg);
    txtBg[param.flag].SetSpriteName(param.txtBg);
  }
  AskGifts();
}

void CanivalGiftPage::AskGifts() const { Tell(msg::CSGetGiftActivityInfo{.titleId = giftGroupID}); }

void CanivalGiftPage::ShowGifts(const msg::SCGetGiftActivityInfo& list) {
  obj.Show(list.gifts, [](PersonCarnivalGiftItem& item, const auto& gift) { item.Init(gift); });
  const bool hasFree = std::ranges::any_of(
      list.gifts, [](const auto& gift) { return gift->realPrice == 0 && !GiftPurchase::IsSoldOut(*gift); });
  const auto* group = tableGiftLeftTypeDao.GetById(giftGroupID);
  // Put out once no free gift is left to take, and never lit here. Without a row for the group
  // there is no id to put out.
  if (!hasFree && group) ShowRedPoint(group->redpointid, false);
}

void CanivalGiftPage::OnCheckDiscountTicket(const msg::Ref<msg::ActivityGiftInfo>& gift) {
  curClickGiftInfo = gift;
  Ask(msg::CSCheckDiscountTicket{.giftId = gift->giftId, .giftType = gift->giftType});
}

void CanivalGiftPage::OnSCCheckDiscountTicket(const msg::SCCheckDiscountTicket& found) {
  // Emptied as it is read, so a second answer finds nothing and can't buy the gift again.
  const auto gift = std::exchange(curClickGiftInfo, nullptr);
  if (!gift) return;
  // Either a ticket or a discount other than 0 opens the choice. An empty list with discount 0
  // goes straight to the purchase.
  const bool isCheaper = !found.discountTicketList.empty() || found.discount != 0;
  if (isCheaper) {
    OpenPage<DiscountTicketSelect>({found.discountTicketList, found.discount, gift});
  } else {
    GiftPurchase::Send(*gift);
  }
}
