#include "common/ShopDataMethod.h"

#include "assets/AssetManager.h"
#include "base/Find.h"
#include "base/Numbers.h"
#include "base/The.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerCoinData.h"
#include "engine/layout/Rect.h"
#include "engine/templates/Template.h"
#include "protocol/common.h"
#include "queries/TableCoinInfoBlo.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/TableItemBuyAudio.h"
#include "tables/TableShopItemBuyInfo.h"
#include "tables/TableTextBlo.h"

using enum msg::ItemBaseType;

namespace {
constexpr const char* ShopTipBubblePath = "restobundle/Pages/CommonTip/ShopTipBubble";
struct TipBubble {  // loaded with the first tip, then shared by all pages
  std::shared_ptr<Template> source;
};

template <class Row>
std::string NameOr(const Row* row, std::string_view Row::* column, std::string_view missing) {
  return std::string(row ? row->*column : missing);
}

std::string EquipmentOfBox(int boxId) {
  const auto* box = TableEquipmentBlo::GetTableEquipBox(boxId);
  if (!box) return "EQUIPMENT(1200) None";
  return NameOr(tableEquipmentDao.GetById(box->commonEquipId), &TableEquipment::intro, "commonEquipData None");
}

Node* ShowBubble(Handle<Node>& tip, Node& parent) {  // answers a new one
  if (tip) {
    tip->SetActive(true);
    return nullptr;
  }
  auto& source = The<TipBubble>().source;
  if (!source) source = AssetManager::Instance().LoadAssetImmediately<Template>(ShopTipBubblePath);
  if (!source) return nullptr;
  Node& made = Copy(*source, &parent);
  made.SetLocalScale(Vec3::one);
  made.SetActive(true);
  tip = made;
  return &made;
}
}

std::string ShopDataMethod::GetGoodNameText(const msg::ItemBase* item) {
  if (!item) return "None";
  if (TableCoinInfoBlo::IsCoinType(item->type)) return CommonMethod::GetCoinName(item->type);
  switch (item->type) {
    case ITEM: return NameOr(TableItemBlo::GetTableItem(item->id), &TableItem::name, "Item表无法获得数据");
    case AUTO_CHESS_HERO: return NameOr(TableHeroBlo::GetTableHero(item->id), &TableHero::heroName, "");
    case EQUIPMENT:
    case EQUIPMENT_STATIC:
      return NameOr(TableEquipmentBlo::GetTableEquip(item->id), &TableEquipment::name, "装备表无法获得数据");
    default: return text::Format("未知类型 {0}", static_cast<msg::ItemBaseType>(item->type));
  }
}

std::string ShopDataMethod::GetGoodDesText(int index, int itemBaseType) {
  switch (itemBaseType) {
    case ITEM: return TableTextBlo::TransferText(NameOr(TableItemBlo::GetTableItem(index), &TableItem::intro, "None"));
    case AUTO_CHESS_HERO:
      return T("chessShopHeroDesc", FieldOr(TableHeroBlo::GetTableHero(index), &TableHero::heroName, ""));
    case EQUIPMENT: return EquipmentOfBox(index);
    case EQUIPMENT_STATIC:
      return NameOr(tableEquipmentDao.GetById(index), &TableEquipment::intro, "EQUIPMENT_STATIC NONE");
    default: break;
  }
  const auto* coin = TableCoinInfoBlo::GetTableCoinInfoById(itemBaseType);
  return coin ? T(coin->coinDesc) : "None";
}

std::string ShopDataMethod::GetBuyAudio(int goodIndex) {
  return NameOr(tableItemBuyAudioDao.GetById(goodIndex), &TableItemBuyAudio::BuySE, defaultSE);
}

int64_t ShopDataMethod::GetTotalCost(int goodIndex, int currentBuyTime, int64_t buyCount, int64_t basePrice,
                                     double discountRate) {
  int64_t dearer = 0, listed = 0;  // the first purchases may have prices of their own
  while (currentBuyTime != -1 && listed < buyCount) {
    const int purchase = currentBuyTime + 1 + static_cast<int>(listed);
    const auto* row = First(tableShopItemBuyInfoDao.GetByTwoIndex(goodIndex, purchase));
    if (!row) break;
    dearer += row->price;
    ++listed;
  }
  // Discounts come in ten-thousandths, and 100 x 0.29 must not become 28.
  constexpr int64_t whole = 10000;
  const auto rate = ToInt<int64_t>(Round(discountRate * whole));
  const __int128 total = (static_cast<__int128>(buyCount - listed) * basePrice + dearer) * rate / whole;
  return static_cast<int64_t>(std::clamp<__int128>(total, INT64_MIN, INT64_MAX));
}

bool ShopDataMethod::IsGoldEnough(int64_t goldCost) { return Coins().GetGold() >= goldCost; }
bool ShopDataMethod::CanConsumeItemUseGold(int64_t totalCost) { return Coins().GetGoldAndMoney() >= totalCost; }

int64_t ShopDataMethod::GetTotalHaveMoneyCanConsume(int coinType) {
  const auto& coins = Coins();
  if (coinType == COIN1) return coins.GetCoinValue(DIAMOND) + coins.GetCoinValue(COIN1);
  return coinType == COIN3 ? coins.GetGoldAndMoney() : coins.GetCoinValue(coinType);
}

std::string ShopDataMethod::ConvertMoneyToDisplayText(int64_t money) {
  return money < 10000 ? text::Of(money) : fmt::format("{}K", money / 1000);
}

bool ShopDataMethod::CreateTipWhenNeeded(Handle<Node>& tip, int coinType, int64_t totalCost, float x, float y,
                                         Node& parent) {
  if (coinType != COIN3 || IsGoldEnough(totalCost) || !CanConsumeItemUseGold(totalCost)) {
    HideGoldExchangeTip(tip);
    return false;
  }
  if (Node* made = ShowBubble(tip, parent)) made->SetLocalPosition({x, y, 0});
  return tip;
}
void ShopDataMethod::ShowGoldExchangeTip(Handle<Node>& tip, Node& parent, float x, float y) {
  if (Node* made = ShowBubble(tip, parent)) made->GetOrAdd<Rect>().SetAnchored({x, y});
}
void ShopDataMethod::HideGoldExchangeTip(const Handle<Node>& tip) {
  if (tip) tip->SetActive(false);
}

void ShopDataMethod::UnloadBundle() {
  if (!std::exchange(The<TipBubble>().source, nullptr)) return;
  AssetManager::Instance().UnloadAsset(ShopTipBubblePath);
}
