/*
 * Lets the player gain more tries for an activity copy, by using an item, by paying, or through
 * the shop for the timed kinds that run on keys. CheckAttempts tries the item first and falls back
 * to a purchase. Both ways end in Add, which asks the server and writes the counts from its reply
 * into all copies that share the pool.
 */
#include "base/Parse.h"
#include "base/Text.h"
#include "common/Purchase.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "features/bag/CommonUseItemPage.h"
#include "features/challenges/activity_copy/ActivityCopyPage.h"
#include "features/challenges/activity_copy/ActivityCopyType.h"
#include "tables/TableModuleTimes.h"
#include "ui/pages/OpenPageFor.h"

// The three copies for materials share their attempts, and one row says what those cost and what adds to them.
static const TableModuleTimes* SharedPool() {
  return tableModuleTimesDao.GetById(msg::TimesType::ACT_RAID_TRAIN_TIMES);
}

// Before the first info has arrived there is no kind, and the button does nothing. Timed kinds
// have no attempts to add, so they lead to the shop at the key sold on this type of server.
void ActivityCopyPage::AddFightCountBtn() {
  if (!kind) return;
  if (!kind->isTimed) return CheckAttempts(kind->timesType);
  const char* good = Account().isClassicServer ? kind->keyGoodOfClassic : kind->keyGood;
  OpenPage("ShoppingPage", fmt::format("queryGoodIndex={}", good));
}

Routine ActivityCopyPage::OfferKeys() {
  if (co_await Confirm(T("CopyBuyKeyTips"))) AddFightCountBtn();
}

void ActivityCopyPage::CheckAttempts(int timesType) {
  const auto& info = *Current();
  // A full pool ends it here, before any item or money is offered.
  if (info.leftTimes >= info.totalTimes) return Tip(T("ActivityCopyExchangeTimeTip"));
  const int item = FieldOr(SharedPool(), &TableModuleTimes::itemId, 0);
  const bool canUseItems = info.itemUseTimes < info.totalItemUseTimes;
  // OfferItem comes last in the condition because it already opens the question. When it returns
  // false nothing has been shown, and the purchase follows.
  if (canUseItems && Root().GetItemCountById(item, msg::ItemBaseType::ITEM) > 0 && OfferItem(timesType)) return;
  Run(OfferPurchase(timesType));
}

bool ActivityCopyPage::OfferItem(int timesType) {
  const auto* row = tableModuleTimesDao.GetById(timesType);
  if (!row) return false;
  const auto cell = Bag().GetBagCell(CommonMethod::GetItemBagType(row->itemId), row->itemId, msg::ItemBaseType::ITEM);
  if (!cell) return false;
  const auto& info = *Current();
  // Counts the item uses still allowed as the gap below maxTimes. With maxTimes 10, 1 of 4 item
  // uses spent gives 10 + 1 - 4 = 7, which leaves room for 3. If 9 attempts are left, the larger 9
  // is taken and only 1 fits.
  const int withoutItems = row->maxTimes + info.itemUseTimes - info.totalItemUseTimes;
  const int counted = withoutItems > 0 ? std::max<int>(withoutItems, info.leftTimes) : int{info.leftTimes};
  const std::string item = CommonMethod::GetCommonName(row->itemId, msg::ItemBaseType::ITEM);
  const std::string mode = TableTextBlo::TransferText(row->moduleName);
  // The page is held by a handle, since it may be gone by the time the player has chosen a count.
  const auto use = [page = Handle(this), mode, timesType](int count) {
    Tip(T("useItemAddCoutTips", mode, count));
    if (page) page->Run(page->Add(timesType, count));
  };
  const CommonUseItemPageParams choice{.haveItemCount = cell->Count,
                                       .maxUseItemCount = row->maxTimes,
                                       .surplusFightTimes = counted,
                                       .title = item,
                                       .useItemCallBackFunc = use};
  // The question and the choice are passed as parameters because the coroutine's frame keeps its
  // parameters, while captures would end with the temporary lambda.
  Run([](ActivityCopyPage& page, std::string question, CommonUseItemPageParams param) -> Routine {
    if (co_await Confirm(question)) OpenPageFor<CommonUseItemPage>(page, param);
  }(*this, T("useItemAddCoutContent", item, mode), choice));
  return true;
}

Routine ActivityCopyPage::OfferPurchase(int timesType) {
  const auto* pool = SharedPool();
  const auto* row = tableModuleTimesDao.GetById(timesType);
  if (!pool || !row) co_return;
  const int bought = Current()->raidBuyTimes;
  // The list holds one price per purchase, so the number already bought is the index of the next.
  // With "50;50;100" and 2 bought, the price is 100; with 3 bought there is none left and a tip
  // says so.
  const auto prices = text::Split(pool->coinCostTimesAdd, ";", text::Empty::Drop);
  const auto* price = At(prices, bought);
  if (!price) co_return Tip(T("CopyPageBuyCountTips"));
  const int cost = text::ParseOr(*price, 0);
  const std::string left = fmt::format("{}/{}", pool->buyTimes - bought, pool->buyTimes);
  const MessageBox question{
      .title = T("CopyPageBuyTitle"), .content = T("CopyPageBuyContext", left, cost), .boxType = BoxType::TwoButtom};
  if (!co_await Confirm(question)) co_return;
  // The currency is the part before the first comma, or the whole text where there is no comma.
  // The amount comes from the shared price list instead.
  const int currency = text::ParseOr(row->buyCost.substr(0, row->buyCost.find(',')), 0);
  if (co_await Pay(currency, cost)) co_await Add(timesType, 1);
}

// Without a reply the counts stay as they were; they are taken from the server and not added up
// here.
Routine ActivityCopyPage::Add(int timesType, int times) {
  const auto reply = co_await Ask(msg::CSActivityRaidBuy{.raidId = timesType, .times = times});
  if (!reply) co_return;
  SetPool(reply->leftTimes, reply->buyCount, reply->itemUseTimes);
  ShowAttempts();
}

// Timed kinds are skipped because they do not draw on the pool. Counts that are not given keep
// their old values, as when giving up reports only the attempts left.
void ActivityCopyPage::SetPool(int leftTimes, std::optional<int> bought, std::optional<int> itemUses) {
  for (const auto& [type, info] : allRaidInfos) {
    if (ActivityCopyType::Of(type)->isTimed) continue;
    info->leftTimes = leftTimes;
    if (bought) info->raidBuyTimes = *bought;
    if (itemUses) info->itemUseTimes = *itemUses;
  }
}
