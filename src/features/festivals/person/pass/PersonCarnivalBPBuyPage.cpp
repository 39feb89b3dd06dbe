/*
 * Offers the passes whose ids came with the parameter and sends the purchase of the chosen one.
 * DoOpen picks the rows by payment type and id, and each item's callback starts Buy, which asks up
 * to two questions before it sends anything. The page closes when the server confirms the
 * purchase, not on the click. Each item also previews the level rewards that LevelRewards adds up
 * from the level table.
 */
#include "features/festivals/person/pass/PersonCarnivalBPBuyPage.h"

#include "data/common/Times.h"
#include "local_servers/state/Things.h"
#include "protocol/carnival.h"
#include "tables/ItemStrings.h"
#include "tables/TableCelebrationPersonPassLev.h"
#include "tables/TableCelebrationPersonPassPay.h"
#include "ui/kit/Dress.h"

static Class<PersonCarnivalBpBuyItem> personCarnivalBuyItemEntry{"PersonCarnivalBpBuyItem"};
static PageClass<PersonCarnivalBPBuyPage> personCarnivalBuyEntry{"PersonCanival/PersonCarnivalBPBuyPage", PopUp};

// All that the levels give to who has the pass, what is rare first. The first level gives nothing of the kind.
static ItemList LevelRewards() {
  ItemList special, usual;
  // Adds up equal items, which must match in both id and type: 5 and then 3 of the same make one
  // entry of 8.
  const auto add = [](ItemList& list, const msg::ItemBase& item) {
    const auto same = Find(list, &msg::ItemBase::id, int{item.id}, &msg::ItemBase::type, int{item.type});
    if (same) {
      same->num += item.num;
    } else {
      // The list gets its own copy, so that adding to num later doesn't touch the parsed item.
      list.push_back(msg::ItemBase(item));
    }
  };
  const std::vector rows(tableCelebrationPersonPassLevDao.begin(), tableCelebrationPersonPassLevDao.end());
  // Runs from the last row down to the second, so the rewards of the highest levels lead each
  // list: four rows are read as 4, 3, 2.
  for (const auto* row : rows | std::views::drop(1) | std::views::reverse) {
    for (const auto& item : CommonMethod::ParseItemBase(row->passReward)) {
      // An item also counts as special when a row read before has already put it in that list, so
      // its amounts from lower, usual rows are added there.
      const bool isSpecial = row->isSpecialReward == 1 ||
                             Find(special, &msg::ItemBase::id, int{item->id}, &msg::ItemBase::type, int{item->type});
      add(isSpecial ? special : usual, *item);
    }
  }
  std::ranges::copy(usual, std::back_inserter(special));
  return special;
}

void PersonCarnivalBpBuyItem::Init(const TableCelebrationPersonPassPay& offer) {
  titel = offer.titleImage;
  image = offer.bpImage;
  title = std::string(offer.desc);
  chargeNum = text::Format(dress::Caption("${0}Activate"), offer.price);
  const ItemList atOnce = CommonMethod::ParseItemBase(offer.reward);
  // Without rewards at once the whole block is hidden, not just its icons.
  bindReward.SetActive(!atOnce.empty());
  bindParent = atOnce;
  levReawrdParent = LevelRewards();
}

PersonCarnivalBPBuyPage::Parameter PersonCarnivalBPBuyPage::Sample() {
  return {.endTime = sample::InHours(40), .giftId = {1, 2}};
}

void PersonCarnivalBPBuyPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCBuyCelebrationPersonPass&) { Close(); });
  param = Params().GetOr(Parameter());
  std::vector<const TableCelebrationPersonPassPay*> offers;
  for (const auto* row : tableCelebrationPersonPassPayDao) {
    // An id without a matching row of this payment type is passed over silently.
    if (row->paymentType == "CelebrationPersonPass" && std::ranges::count(param.giftId, row->id)) offers.push_back(row);
  }
  obj.Show(offers, [this](PersonCarnivalBpBuyItem& item, const auto* offer) {
    item.Init(*offer);
    // The captured offer points at the table's row and not into the local list, which is gone when
    // this method returns.
    item.callBack = [this, offer] { Run(Buy(offer)); };
  });
}

static MessageBox Question(std::string_view text) {
  return {.title = "Notice", .content = T(text), .boxType = BoxType::TwoButtom};
}

// There may be a better offer, or hardly any time left.
Routine PersonCarnivalBPBuyPage::Buy(const TableCelebrationPersonPassPay* offer) {
  // Asked only when more than one offer is on show. A refusal ends here, with nothing sent.
  if (obj.Shown().size() > 1 && !co_await Confirm(Question("PersonCarnival_BuyBPTips"))) co_return;
  const int days = CommonMethod::ConvertUnixTimeToTimeSpan(param.endTime, true).Days();
  // The days are counted after the first answer, so time spent on that question is included. With
  // tipDayTime at 3, 2 days left bring the question and 3 don't.
  if (days < offer->tipDayTime && !co_await Confirm(Question("PersonCanival_UnLockBattlePassTimeTip"))) co_return;
  Tell(msg::CSBuyCelebrationPersonPass{.id = offer->id});
}
