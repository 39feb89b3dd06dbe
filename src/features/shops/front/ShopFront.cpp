/*
 * Loads the goods of one shop, shows them as cards and follows up purchases. Open clears the shop
 * before and starts Load, which asks for the limits and the goods and lets ShowGoods build the
 * cards over several frames. A clicked card goes through OnSelectItem to the right part, which
 * sends the purchase and reports its cost through onSend. SCBuyItem later joins the answer with
 * that cost by the good's index and passes both to onBought.
 */
#include "features/shops/front/ShopFront.h"

#include "base/Find.h"
#include "common/ShopDataMethod.h"
#include "common/Sounds.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerData.h"
#include "engine/lists/ScrollView.h"
#include "features/automatic_play/Events.h"
#include "features/shops/items/ShopItemUseLogicManager.h"
#include "features/tasks/TaskDataHelper.h"
#include "framework/events/EventManager.h"
#include "protocol/shop.h"
#include "protocol/union_buildings.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<ShopFront> shopFrontEntry{"ShopFront"};

void ShopFront::OnEnable() {
  On(&ShopFront::SCBuyItem);
  RightPart->isMall = *isMall;
  // Noted at sending, so that PaidFor can tell the cost when the answer comes. Buying the same
  // good again overwrites the entry.
  RightPart->onSend = [this](int goodIndex, const ShopCostData& cost) { costs[goodIndex] = cost; };
}

void ShopFront::Open(int shopType, int pageId, int goodIndex) {
  // Stops a load that is still running, which could otherwise add cards of the old shop to the new
  // one.
  Close();
  m_CurShopType = shopType;
  loading = Run(Load(pageId, goodIndex));
}

void ShopFront::Close() {
  loading.Stop();
  // With no entries left, a late answer to a purchase in the old shop finds no card and is dropped
  // by SCBuyItem.
  m_cellDict.clear();
  costs.clear();
  // Hidden and not destroyed, so that CellAt can use them again.
  for (ShopCellItem* cell : cells) cell->node.SetActive(false);
  soldNothing.SetActive(false);
  RightPart->ResetRightPart();
}

// What a task asks for comes first, and what is sold out last.
static void Arrange(std::vector<ShopCellToRightParam>& goods) {
  // The second partition outweighs the first, and both keep the order within their groups. Take B,
  // A (for a task, sold out) and C (for a task): the first gives A, C, B and the second C, B, A.
  std::ranges::stable_partition(goods,
                                [](const auto& good) { return TaskDataHelper::IsTaskRelatedItemId(good.Thing().id); });
  std::ranges::stable_partition(goods, [](const auto& good) { return !good.IsSellOut(); });
}

Routine ShopFront::Load(int pageId, int goodIndex) {
  constexpr int lastShopWithGoods = 2000;
  const auto limits =
      co_await Ask(msg::CSGetLimitList{.shopType = m_CurShopType, .playerId = Me().playerId, .pageId = pageId});
  // In the mall, shop type 2000 still loads and 2001 ends here.
  if (!limits || (isMall && limits->shopType > lastShopWithGoods)) co_return;
  std::optional<Offer> offer;
  co_await AskForGoods(pageId, offer);
  if (!offer) co_return;
  Goods goods;
  for (const auto& each : *offer) {
    // A good for which Of returns nothing gets no card.
    if (auto good = ShopCellToRightParam::Of(each, limits->limitList)) goods.push_back(std::move(*good));
  }
  soldNothing.SetActive(goods.empty());
  if (goods.empty()) co_return;
  // An index that is not on offer, such as the default 0, falls back to a good from the list.
  // isThere goes along so that ShowGoods scrolls only to a good that was asked for.
  const bool isThere = Find(goods, &ShopCellToRightParam::GoodIndex, goodIndex);
  const int chosen = isThere ? goodIndex : goods[0].GoodIndex();
  if (!isMall) Arrange(goods);
  co_await ShowGoods(std::move(goods), chosen, isThere);
}

// The manor has a counter of its own.
Routine ShopFront::AskForGoods(int pageId, std::optional<Offer>& offer) const {
  // Without an answer offer stays unset and Load just ends; an answer without goods sets an empty
  // list, and Load then shows soldNothing.
  if (isMall && IsShopOfUnion(m_CurShopType)) {
    const auto list = co_await Ask(msg::CSEnterUnionShop{.shopType = m_CurShopType, .pageId = pageId});
    if (list) offer = list->shopGoods;
  } else {
    const auto list = co_await Ask(msg::CSGetShopItemList{.shopType = m_CurShopType, .pageId = pageId});
    if (list) offer = list->shopGoods;
  }
}

std::string ShopFront::WordsOfSale(const msg::ShopGood& good) const {
  // A rate of 8500 reads "85%" in a union shop and "8.5" with the rate word elsewhere.
  return IsShopOfUnion(m_CurShopType) ? fmt::format("{}%", good.discountRate / 100)
                                      : fmt::format("{:.1f} {}", good.discountRate / 1000., T("shopmall_rate"));
}

// A long list takes several frames.
Routine ShopFront::ShowGoods(Goods goods, int chosen, bool isAskedFor) {
  // The goods come by value because they have to outlive the waits between frames. The 13th card
  // is the first to wait for a new frame.
  constexpr size_t perframeCellCount = 12;
  for (size_t i = 0; i < goods.size(); ++i) {
    if (i > 0 && i % perframeCellCount == 0) co_await NextFrame{};
    ShopCellItem& cell = CellAt(i);
    cell.InitCell(goods[i], {this, &ShopFront::OnSelectItem});
    m_cellDict[goods[i].GoodIndex()] = cell;
    if (isMall && goods[i].IsOnSale()) cell.SetOnSaleData(WordsOfSale(*goods[i].shopGood));
    // Only after InitCell, which gives the card the handler that fills the right part.
    if (goods[i].GoodIndex() == chosen) cell.ClickIt();
  }
  co_await NextFrame{};  // the cards have found their places
  // Never null, because Load takes chosen from these very goods.
  const auto place = Find(goods, &ShopCellToRightParam::GoodIndex, chosen);
  ScrollTo(isAskedFor ? static_cast<size_t>(place - goods.data()) : 0, goods.size());
}

ShopCellItem& ShopFront::CellAt(size_t index) {
  // Grows by one card at a time, so callers have to count up from 0 without gaps.
  if (index == cells.size()) cells.emplace_back(Cellprefab.Copy());
  cells[index]->node.SetActive(true);
  return *cells[index];
}

void ShopFront::ScrollTo(size_t index, size_t count) {
  constexpr size_t columns = 3;
  // Rounds up: 7 goods take 3 rows.
  const auto rows = [](size_t goods) { return static_cast<float>((goods + columns - 1) / columns); };
  const size_t place = index + 1;
  const bool isAtTop = place <= columns, isAtEnd = place + columns >= count;
  auto* scroll = cells[0]->node.GetAbove<ScrollView>();
  // 1 is the top and 0 the end. Of 12 goods, index 4 is place 5 in row 2 of 4, which gives 1.001 -
  // 0.5 = 0.501; places 1 to 3 give 1, and 9 to 12 give 0.
  if (scroll) scroll->SetPosition(Axis::Vertical, isAtTop ? 1 : isAtEnd ? 0 : 1.001f - rows(place) / rows(count));
}

void ShopFront::OnSelectItem(const ShopCellToRightParam& good) {
  RightPart->RefreshRightPart(good, m_CurShopType);
  onSelect(good);
}

// --- a purchase

void ShopFront::SCBuyItem(const msg::SCBuyItem& reply) {
  const auto cell = m_cellDict.find(reply.goodIndex);
  if (reply.result != msg::ShopResultEnum::BUY_SUCCESS || cell == m_cellDict.end()) return;
  ShopCellItem& item = *cell->second;
  // Done before ForceRefresh, so that the refresh finds the new limit.
  item.UpdateLimit(reply.quantity);
  const auto& shown = RightPart->Good();  // a late answer leaves the player with what they look at by now
  if (shown && shown->GoodIndex() == reply.goodIndex) item.ForceRefresh();
  EventManager::TriggerEvent(CommonEvent::UPDATE_AUTOHP_ITEM);
  if (m_CurShopType == msg::ShopType::HEISHI) ShopItemUseLogicManager::UseItem(item.Good().Thing(), reply.quantity);
  onBought({item.Good(), reply.quantity, PaidFor(reply, item.Good())});
  CommonMethod::PlayUIAudio(ShopDataMethod::GetBuyAudio(reply.goodIndex));
}

void ShopFront::Thank(const Purchase& purchase) {
  const msg::ItemBase& thing = purchase.good.Thing();
  // Counts single things: 3 purchases of a pack of 10 make 30. Widened to 64 bits before
  // multiplying.
  Tip(T("npc_buySuccess", purchase.paid, ShopDataMethod::GetGoodNameText(&thing),
        int64_t{purchase.quantity} * thing.num));
}

std::string ShopFront::PaidFor(const msg::SCBuyItem& reply, const ShopCellToRightParam& good) const {
  const auto cost = costs.find(reply.goodIndex);
  // Without a noted cost that can be told, the sum is worked out from the sale price: 3 at 100
  // gives the currency's name and 300.
  if (cost != costs.end() && cost->second.CanPaid()) return cost->second.GetTipMessage();
  return fmt::format(" {} * {} ", CommonMethod::GetCurrencyNameByType(good.Price().type),
                     reply.quantity * good.SalePrice());
}

template ClassInfo& ClassInfo::Of<ShopFront>();
