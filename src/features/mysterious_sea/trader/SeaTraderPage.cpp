/*
 * Runs the trader's page: it checks that the player may enter the chosen sea, then asks the server
 * for the shop and redraws from its answers. Goods, carried ids and refresh counts live in the
 * page and change only in the OnGetSCM handlers; clicks send requests and leave them alone.
 * Pressing a cell opens infoPart, whose button leads to Buy or OnClickCarry. Buying and paid
 * refreshes are routines, since they wait for a payment or a confirmation.
 */
#include "features/mysterious_sea/trader/SeaTraderPage.h"

#include "base/Numbers.h"
#include "common/Purchase.h"
#include "data/player/PlayerData.h"
#include "features/mysterious_sea/MysteriousSeaCommon.h"
#include "features/mysterious_sea/room/MysteriousSeaTeam.h"
#include "features/mysterious_sea/TableMSeaBlo.h"
#include "features/mysterious_sea/trader/TableMSeaItemBlo.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableMSeaSearchLevel.h"
#include "ui/MessageBoxManager.h"

static PageClass<SeaTraderPage> seaTraderPageEntry{"SeaTraderPage"};

static MysteriousSeaCommon& Sea() { return Data<MysteriousSeaCommon>(); }

void SeaTraderPage::OnCreate() {
  constexpr int trader = 5;
  if (const auto* row = TableSailorModelBlo::GetTableSailorModel(trader))
    modelKit->SetModel(row->ModelRes, "_town", "UI");
}

void SeaTraderPage::DoOpen() {
  QXPage::DoOpen();
  infoPart->CloseUI();
  seaName = Sea().LevelName();
  if (!ChecksSea()) return;
  // Read again, since ChecksSea may have changed SelectedLevel; the first reading serves the page
  // behind a refusal.
  seaName = Sea().LevelName();
  On(&SeaTraderPage::OnGetSCMSeaShopInfo);
  On(&SeaTraderPage::OnGetSCMSeaShopRefresh);
  On(&SeaTraderPage::OnGetSCMSeaShopBuy);
  On(&SeaTraderPage::OnGetSCMSeaTakeItem);
  Tell(msg::CSMSeaShopInfo{});
}

// Cards of activities and people in the harbour open it without naming a sea.
bool SeaTraderPage::ChecksSea() {
  // With no parameter the best level for the player is taken. An invitation skips the checks below
  // and leaves SelectedLevel as it is.
  const auto param = Params().GetOr(SeaTraderPageParam{.selectLevel = MysteriousSeaCommon::BestLevelFor(Me().level)});
  if (param.isFromInvited) return true;
  const auto* sea = TableMSeaBlo::GetTableMseaData(param.selectLevel);
  if (!sea) {
    Log::Error("there is no sea {}", param.selectLevel);
    return Refuse("Abnormal data", "Extremely abnormal data"), false;
  }
  if (Me().level < sea->levelLimit) {
    Refuse("Insufficient level", fmt::format("Insufficient level {} to enter this sea.", sea->levelLimit));
    return false;
  }
  Sea().SelectedLevel = param.selectLevel;
  return true;
}

void SeaTraderPage::Refuse(const char* title, const std::string& why) {
  // The page stays under the box until that is answered. The handle covers a page that is gone or
  // closed by then.
  MessageBoxManager::CreateMessageBox({.title = title, .content = why, .callback = [page = Handle(*this)](int) {
                                         if (page && page->IsOpen()) page->Close();
                                       }});
}

void SeaTraderPage::OnGetSCMSeaShopInfo(const msg::SCMSeaShopInfo& shop) {
  totalFreeRefresh = shop.totalFreeCount;
  leftFreeRefresh = shop.freeCount;
  RefreshCostNum = shop.refreshCost;
  // needed falls to 0 when the level has no row. A value of 30 against 100 reads 30/100.
  const int needed = FieldOr(tableMSeaSearchLevelDao.GetById(shop.level), &TableMSeaSearchLevel::exp, 0);
  discoverrValueSliderIndectior = fmt::format("{}/{}", int{shop.searchVal}, needed);
  discoverValueSlider = Ratio(shop.searchVal, needed);
  SealerLvText = int{shop.level};
  goods = shop.shopGoods;
  m_takeItemIds = {shop.takeItemIds.begin(), shop.takeItemIds.end()};
  ShowGoods();
  ShowFreeRefreshes();
  RefreshCarryCells();
}

void SeaTraderPage::OnGetSCMSeaShopRefresh(const msg::SCMSeaShopRefresh& shop) {
  goods = shop.shopGoods;
  leftFreeRefresh = shop.freeCount;
  ShowGoods();
  ShowFreeRefreshes();
}

void SeaTraderPage::OnGetSCMSeaShopBuy(const msg::SCMSeaShopBuy& bought) {
  if (!bought.item) return;
  // The index names the slot. The cells are rebuilt because their callbacks hold the old good, and
  // the carry cells because the player's counts may have changed.
  for (auto& good : goods) {
    if (good->index == bought.item->index) good = bought.item;
  }
  ShowGoods();
  RefreshCarryCells();
}

void SeaTraderPage::OnGetSCMSeaTakeItem(const msg::SCMSeaTakeItem& taken) {
  m_takeItemIds = {taken.takeItemIds.begin(), taken.takeItemIds.end()};
  RefreshCarryCells();
}

void SeaTraderPage::ShowGoods() {
  ShopCellPrefab.Show(goods, [this](SeaShopCell& cell, const auto& good) {
    cell.LoadData(*good);
    // Captures good itself rather than its place in the list, so the panel keeps to it when goods
    // is replaced meanwhile.
    cell.opens = [this, good] { infoPart->OpenSeaShopItemInfo(*good, [this, good] { Run(Buy(*good)); }); };
  });
}

void SeaTraderPage::ShowFreeRefreshes() {
  const bool isFree = leftFreeRefresh > 0;
  freeRefreshText.SetActive(isFree);
  freeRefreshText = fmt::format("{}/{}", leftFreeRefresh, totalFreeRefresh);
  costRefreshText.SetActive(!isFree);
  costRefreshText = RefreshCostNum;
}

void SeaTraderPage::RefreshCarryCells() {
  CarrayCellPrefab.Show(TableMSeaItemBlo::GetAlIData(), [this](SeaShopCarryItemCell& cell, const TableMSeaItem* row) {
    SeaItemBagData thing(row->itemId);
    thing.isCarry = m_takeItemIds.contains(row->itemId);
    cell.Init(thing);
    // thing is copied with its isCarry of this moment; OnGetSCMSeaTakeItem redraws the cells, so
    // the next press sees the new state.
    cell.opens = [this, thing] { infoPart->OpenSeaShopItemInfo(thing, [this, thing] { OnClickCarry(thing); }); };
  });
}

// Takes the good by value, as the routine may still be waiting for the payment when goods has been
// replaced.
Routine SeaTraderPage::Buy(msg::MSeaShopItem good) {
  if (co_await Pay(good.cost->type, good.cost->num, good.cost->id)) Ask(msg::CSMSeaShopBuy{.index = good.index});
}

void SeaTraderPage::OnClickCarry(const SeaItemBagData& thing) {
  // Something carried can be put back even when none is left; only taking needs at least one. The
  // type sent is true for taking and false for putting back.
  if (thing.itemBaseData.num < 1 && !thing.isCarry) return Tip("No items");
  Tell(msg::CSMSeaTakeItem{.itemId = thing.itemBaseData.id, .type = !thing.isCarry});
}

void SeaTraderPage::OnClickRefreshButton() {
  if (leftFreeRefresh > 0) {
    Tell(msg::CSMSeaShopRefresh{});
  } else {
    Run(RefreshForDiamonds());
  }
}

Routine SeaTraderPage::RefreshForDiamonds() {
  // Keeps the price that was confirmed, even if a message changes RefreshCostNum during the wait.
  const int price = RefreshCostNum;
  const bool wants = co_await Confirm(
      MessageBox{.title = "Free attempts used up",
                 .content = fmt::format("Would you like to spend {} diamonds to refresh the interface?", price),
                 .boxType = BoxType::TwoButtom});
  if (wants && co_await Pay(msg::ItemBaseType::COIN1, price)) Tell(msg::CSMSeaShopRefresh{});
}

void SeaTraderPage::OnEnterSeaClick() {
  const bool isInvited = Sea().isInvited;
  OpenPage("MysteriousSeaTeam", MysteriousSeaTeamParam{.captain = !isInvited, .friend_ = isInvited});
}

// Whoever is invited declines by it, but not while another page or a fight has taken this one's place.
void SeaTraderPage::TurnBack() {
  if (Sea().isInvited) Sea().Decline();
  Close();
}
