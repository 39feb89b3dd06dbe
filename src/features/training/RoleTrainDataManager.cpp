/*
 * Finds the price of a training, checks that the player can pay it and sends the request.
 * CheckCostItemsAndTrain looks for missing items first, then for gold, and may ask about using
 * money before it sends. The requests read the shared cur fields at the moment they are sent, so
 * those have to be set beforehand; without a current hero nothing is sent.
 */
#include "features/training/RoleTrainDataManager.h"

#include "data/player/PlayerCoinData.h"
#include "data/player/StaticData.h"
#include "features/bag/JumpToResource.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "queries/TableNewRoleTrainBlo.h"
#include "tables/CellFaults.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"

using enum msg::ItemBaseType;

const TableNewHeroTrain* RoleTrainDataManager::RowOf(NewHeroTrainType type, NewHeroTrainPageType page, int level) {
  // Levels count from 1 and rows from 0, so level 1 reads row 0. CostOf and EnoughToTrain both
  // allow for a null row.
  return At(TableNewRoleTrainBlo::GetHeroTrainsByTypes(std::to_underlying(type), std::to_underlying(page)), level - 1);
}

int RoleTrainDataManager::MaxLevel(NewHeroTrainPageType page) {
  return HowMany(page == NewHeroTrainPageType::Strengthen ? TableConfig::hero_train_strength_max_level
                                                          : TableConfig::hero_train_spring_max_level);
}

int RoleTrainDataManager::MaxProgress(NewHeroTrainPageType page) {
  return page == NewHeroTrainPageType::Strengthen ? TableConfig::hero_train_strength_max_progress
                                                  : TableConfig::hero_train_spring_max_progress;
}

std::string_view RoleTrainDataManager::CostOf(int level) const {
  return FieldOr(RowOf(curTrainType, curTrainPageType, level), &TableNewHeroTrain::costItems, "");
}

void RoleTrainDataManager::SendCSNewHeroTrainOneTime() const {
  if (!curHeroData) return;
  Ask(msg::CSNewHeroTrain{.heroGuid = curHeroData->heroGuid,
                          .trainType = std::to_underlying(curTrainType),
                          .pageType = std::to_underlying(curTrainPageType),
                          .trainLevel = curTrainLevel});
}

void RoleTrainDataManager::SendCSNewHeroTrainOneKey() const {
  if (!curHeroData) return;
  // Neither kind nor level is sent, since the answer brings a result for each kind by itself.
  Ask(msg::CSNewHeroTrainOneKey{.heroGuid = curHeroData->heroGuid, .pageType = std::to_underlying(curTrainPageType)});
}

namespace {
// The names of the missing items, and the first of them.
struct Shortage {
  std::string names;
  // Stays 0 while nothing is missing, which is what the caller tests.
  int itemId = 0;
};

Shortage FindShortage(const ItemList& cost, int times) {
  Shortage missing;
  for (const auto& part : cost) {
    // Widened before multiplying, so that a large price cannot overflow int. Parts of other types
    // are passed over here; MissingGold looks at the gold.
    if (part->type != ITEM || Root().GetItemCountById(part->id, ITEM) >= int64_t{part->num} * times) continue;
    if (missing.itemId == 0) missing.itemId = part->id;
    if (!missing.names.empty()) missing.names += "、";
    missing.names += FieldOr(TableItemBlo::GetTableItem(part->id), &TableItem::name, "");
  }
  return missing;
}

int64_t MissingGold(const ItemList& cost, int times) {
  int64_t need = 0;
  for (const auto& part : cost) {
    const int64_t price = int64_t{part->num} * times;
    // Gives the whole price, not the gap: with 500 gold and a price of 800 it is 800, because the
    // caller compares it with gold and money together. 0 means that gold alone will do.
    if (part->type == COIN3 && Coins().GetGold() < price) need = price;
  }
  return need;
}
}

// Both arguments serve the price check alone; the request itself carries curTrainLevel.
void RoleTrainDataManager::CheckCostItemsAndTrain(int times, int level) const {
  const auto cost = CommonMethod::ParseItemBase(CostOf(level));
  const auto missing = FindShortage(cost, times);
  if (missing.itemId != 0) {
    CommonMethod::OpenItemGetWay({GetWayParam::ITEM, missing.itemId});
    return Tip(T("HeroTrain_PropsShortage", missing.names));
  }
  const int64_t gold = MissingGold(cost, times);
  if (gold > 0 && Coins().GetGoldAndMoney() < gold) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("gold_notEnough");
    return CommonMethod::OpenItemGetWay({GetWayParam::COIN, COIN3});
  }
  if (gold == 0 || Root().choices.isMarkedDontShowConvertGoldTip) return SendCSNewHeroTrainOneTime();
  // Reached when gold falls short but money covers the rest. The request waits for the player's
  // consent, and the tick is kept so that the test above can skip this question.
  MessageBoxManager::CreateShopConvertMessageBox(
      T("gold_notEnough"), T("CointReplaceGold"), IfConfirmed([this] { SendCSNewHeroTrainOneTime(); }),
      [](bool isTicked) { Root().choices.isMarkedDontShowConvertGoldTip = isTicked; });
}
