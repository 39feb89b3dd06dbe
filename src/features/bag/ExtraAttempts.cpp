#include "features/bag/ExtraAttempts.h"

#include "common/BuyMissing.h"
#include "common/Purchase.h"
#include "data/items/BagData.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/CommonUseItemPage.h"
#include "features/bag/HeldItem.h"
#include "features/bag/ItemUsePage.h"
#include "queries/TableItemBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableModuleTimes.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"

using enum msg::ItemBaseType;

namespace {
bool IsPaidWithDiamonds(int goodId) {
  const int recruits[] = {TableConfig::AdvanceRecruitShopItemGoodIndex, TableConfig::SuperiorRecruitShopItemGoodIndex,
                          TableConfig::PromoteRecruitShopItemGoodIndex, TableConfig::videoRecruitShopItemGoodIndex,
                          TableConfig::URRecruitShopItemGoodIndex};
  return std::ranges::find(recruits, goodId) != std::end(recruits);
}

void AttemptsQuestion(std::string content, Callback<void()> confirmed, bool destorySame) {
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = std::move(content),
                                       .callback = IfConfirmed(std::move(confirmed)),
                                       .destorySame = destorySame,
                                       .boxType = BoxType::TwoButtom});
}

Routine UseForAttempts(HeldItem item, int count, std::string mode, Callback<void(int)> used) {
  const auto cell = item.Cell();
  if (!cell) co_return;
  const auto reply = co_await BagLogic::SendUseCellMessage(*cell, count);
  if (!reply || reply->result != BagLogic::Done) co_return;
  Tip(T("useItemAddCoutTips", mode, count));
  if (used) used(count);
}

// Offers the item that adds attempts. The page `picker` asks how many, for whoever hears of it.
using Use = Callback<void(int)>;
bool OfferItem(int timesType, Callback<void(int)> used, const char* picker,
               std::function<Any(const BagCell& cell, const TableModuleTimes& row, Use use)> param) {
  const auto* row = tableModuleTimesDao.GetById(timesType);
  if (!row || Root().GetItemCountById(row->itemId, ITEM) < 1) return false;
  const HeldItem item(Bag().GetBagCell(CommonMethod::GetItemBagType(row->itemId), row->itemId, ITEM));
  if (!item.Cell()) return false;
  const std::string mode = TableTextBlo::TransferText(row->moduleName);
  const Use use = [=](int count) { PageManager::Instance().Run(UseForAttempts(item, count, mode, used)); };
  AttemptsQuestion(
      T("useItemAddCoutContent", CommonMethod::GetCommonName(row->itemId, ITEM), mode),
      [=] {
        const auto cell = item.Cell();
        if (!cell) return;
        auto* asker = dynamic_cast<Component*>(used.Target());
        asker ? OpenPageFor(*asker, picker, param(*cell, *row, use)) : OpenPage(picker, param(*cell, *row, use));
      },
      false);
  return true;
}
}

bool CommonMethod::CheckItemEnough(int itemId, int costNum, int price, int goodId, Callback<void()> recruit) {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  if (!row) return false;
  const int64_t missing = costNum - Bag().GetItemNumInBagByItemId(row->bagType, itemId, ITEM);
  if (missing <= 0) return false;
  const bool inDiamonds = IsPaidWithDiamonds(goodId);
  const auto buy = [=] { PageManager::Instance().Run(BuyAndGoOn(goodId, static_cast<int>(missing), recruit)); };
  const auto confirmed = [=] {
    if (inDiamonds) return buy();
    BuySomething(COIN1, missing * price, buy);
  };
  const std::string coin = T(inDiamonds ? "itemBaseCoinType1" : "itemBaseCoinType3");
  AttemptsQuestion(T("BuyItemTips", row->name, missing * price, coin, missing, row->name), confirmed, true);
  return true;
}

void CommonMethod::BuyChallengeCount(const std::string& goodIndex, Callback<void(int)> used, int timesType) {
  if (CheckCopyAddCount(timesType, std::move(used))) return;
  AttemptsQuestion(T("BuyChallengeCountTip"), [=] { OpenPage("ShoppingPage", "queryGoodIndex=" + goodIndex); }, true);
}

bool CommonMethod::CheckCopyAddCount(int timesType, Callback<void(int)> used) {
  return OfferItem(timesType, std::move(used), "UseItemPage",
                   [](const BagCell& cell, const TableModuleTimes&, Use use) -> Any {
                     return ItemUsePageParam{cell.Count, cell.cellInfo->itemName, use};
                   });
}

bool CommonMethod::UseItemToExchangeChallengeTimes(int timesType, int surplusFightTimes, Callback<void(int)> used) {
  return OfferItem(timesType, std::move(used), "CommonUseItemPage",
                   [=](const BagCell& cell, const TableModuleTimes& row, Use use) -> Any {
                     return CommonUseItemPageParams{cell.Count, row.maxTimes, surplusFightTimes,
                                                    cell.cellInfo->itemName, use};
                   });
}
