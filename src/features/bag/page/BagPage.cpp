/*
 * Runs the bag's page: a tab picks the bag, the grid shows its cells, and one panel at a time
 * shows a card, a hint or the exchange. Choose records the choice twice, as lastBagCell for
 * marking the grid and as chosen for finding the item after a sort. It has to run before
 * RefreshBagList, which draws the mark and opens the matching panel through SelectOneItem. The tab
 * and the choice are also written to the page's parameters, from which ShowWanted restores them.
 */
#include "features/bag/page/BagPage.h"

#include "data/Events.h"
#include "features/bag/BagInfinityCell.h"
#include "features/bag/BagLogic.h"
#include "features/bag/CardIn.h"
#include "features/bag/Events.h"
#include "features/bag/ExchagneParam.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/widgets/BagBoxCheck.h"
#include "framework/switches/ModuleEntrance.h"
#include "queries/TableItemBlo.h"
#include "tables/TableItemCombine.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/tweens/UGUITweens.h"

using enum BagTabButtomType;

static PageClass<BagPage> bagPageEntry{"BagPage", {.sleeps = true, .alwaysInMemory = true}};
static const TownAction bagAction{"Bag", {}, [](const TownPress& press) {
                                    // A press that brings no bag data opens nothing.
                                    if (press.bag) OpenPage("BagPage", BagpageParam{.tabtype = press.bag->bagButType});
                                  }};
static const ModuleEntrance bagPageEntrance{
    "BagPage", [](const ModuleArguments& arguments) {
      // The number is held within the five tabs: 7 opens tab 4, and -1 opens tab 0.
      OpenPage("BagPage",
               BagpageParam{.tabtype = static_cast<BagTabButtomType>(std::clamp(arguments.Number(0), 0, 4))});
    }};

void BagPage::OnCreate() {
  topButtons->grid = grid;
  topButtons->sortClicked = {this, &BagPage::SortClick};
  topButtons->exchangeChanged = {this, &BagPage::ShowExchange};
}

void BagPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::BagUpdateContainer, &BagPage::UpdateBagUpdateContainer);
  On(CommonEvent::BagITemDevrisConbineSucess, &BagPage::DebrisSucess);
  On(CommonEvent::BagITemDevrisChangeSucess, &BagPage::DebrisChanged);
  ShowWanted();
}

void BagPage::ShowWanted() {
  // The parameters are either what Choose saved, or an opener's wish, or nothing, and then the
  // current tab stays. The copy is needed because ShowTab overwrites them through Choose.
  const auto left = Params().GetOr(Left{Params().GetOr(BagpageParam{curTab}), {}});
  const BagpageParam& wish = left.place;
  buyPanel->node.SetActive(false);
  ShowTab(wish.tabtype);
  // Done after ShowTab, which has just saved a scroll place; an opened page starts with none.
  selectHistory.clear();
  grid->ScrollTo(0);
  // An item that is still in the bag is chosen again, in place of the first cell that ShowTab
  // chose.
  if (const auto cell = left.chosen.Cell()) {
    Choose(cell);
    RefreshBagList(true);
  } else {
    chosen = {};  // whatever comes first once the bag is sorted
  }
  // Has to follow ShowTab, which sets curTab and the state of the top buttons.
  if (wish.isShopDebris && curTab == BagDerise) topButtons->DebrisExchange();
  BagLogic::SendSortContainer(CurBagType(), BagLogic::OnOpening);  // the cells come as the bag's news
}

// The bag may have changed while another page covered this one.
void BagPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  RefreshUI();
}

// Needs the bag types to follow CUSTOM_ITEM_BAG in the order of the tabs: tab 2 is CUSTOM_ITEM_BAG
// + 2.
int BagPage::CurBagType() const { return msg::BagType::CUSTOM_ITEM_BAG + static_cast<int>(curTab); }

void BagPage::ShowTab(BagTabButtomType tab) {
  const int index = std::clamp(static_cast<int>(tab), 0, tabs.Count() - 1);
  tabs[index].SetQuiet(true);
  SwitchBagPageTab(static_cast<BagTabButtomType>(index));
}

void BagPage::SwitchBagPageTab(BagTabButtomType tab) {
  // Saved while curTab is still the old tab; after the next line the place would be filed under
  // the new one.
  selectHistory[curTab] = grid->Content().Anchored();
  curTab = tab;
  const Cells& cells = Bag().GetItemListByBagTabButtomType(static_cast<int>(tab));
  // Comes before Choose, which saves isDebrisState along with the tab.
  topButtons->SwitchTopButtom(tab, !cells.empty());
  Choose(First(cells));
  RefreshBagList(false);
}

void BagPage::Choose(std::shared_ptr<BagCell> cell) {
  lastBagCell = std::move(cell);
  chosen = HeldItem(lastBagCell);
  SetParams(Left{{curTab, topButtons->isDebrisState}, chosen});
}

void BagPage::RefreshUI() {
  // The choice is settled first, or the grid would mark a cell that no longer holds the item.
  CheckUseUp(Bag().CellsOf(CurBagType()));
  RefreshBagList(true);
}

// What was chosen may have been sorted to another place. Once it is used up, sold or moved, the first cell is chosen.
void BagPage::CheckUseUp(const Cells& cells) {
  if (const auto same = chosen.Cell()) return Choose(same);
  Choose(First(cells));
  grid->ScrollTo(0);
}

void BagPage::RefreshBagList(bool keepsPlace) {
  const Cells& cells = Bag().CellsOf(CurBagType());
  // Locked and empty cells do not count: a bag with nothing else shows the empty picture and no
  // cells at all.
  const bool hasItems = std::ranges::any_of(cells, [](const auto& cell) { return !cell->isLock && cell->isFill; });
  emptyBag->SetActive(!hasItems);
  ShowCells<BagCellItem>(*grid, hasItems ? cells : Cells(), [this](BagCellItem& view, const auto& cell) {
    using enum BagCellItem::Mark;
    view.clicked = {this, &BagPage::ClickCell};
    // In the exchange state every cell gets that mark, and the view drops it where there is no
    // item. The test for a cell keeps an absent one from matching an absent choice.
    view.UpdateBagCell(cell, topButtons->isDebrisState ? Exchanges : cell && cell == lastBagCell ? Selected : None);
  });
  if (!keepsPlace) {
    // Returns to the place that SwitchBagPageTab saved when this tab was last left.
    grid->Content().SetAnchored(selectHistory[curTab]);
    grid->InternalReload();
  }
  topButtons->OfferExchange(hasItems);
  // Leaves the exchange panel in view instead of covering it with the chosen item's card.
  if (topButtons->isDebrisState && hasItems) return;
  if (hasItems) {
    SelectOneItem(lastBagCell);
  } else {
    ShowPanel(Panel::None);
  }
}

void BagPage::SelectOneItem(const std::shared_ptr<BagCell>& cell) {
  // An empty, locked or absent cell has no card, so the player gets the hint.
  if (!cell || cell->isLock || !cell->isFill) return ShowPanel(Panel::Hint);
  if (!cell->IsEquipment()) {
    ShowPanel(Panel::Item);
    if (auto* card = ItemCard()) card->DoOpenByResourcesLoad(ItemTipsType::BagItem, cell);
    return;
  }
  ShowPanel(Panel::Equipment);
  if (auto* card = EquipmentCard())
    card->SetBagPageResLoad({.equipGuid = cell->item->itemGuid,
                             .btnStyle = ItemBtnStyle::BagPageStyle,
                             .bagType = cell->bagType,
                             .bagIdx = cell->Index});
}

void BagPage::ClickCell(const std::shared_ptr<BagCell>& cell) {
  bool canCombine = false;
  if (topButtons->isDebrisState) {
    // While exchanging, a press opens the exchange for that fragment and leaves the choice as it
    // was; an empty cell does nothing.
    if (cell->isFill) OpenPage("ExchangePage", ExchagneParam{cell->cellInfo->itemId});
  } else if (cell->isLock) {
    buyPanel->OpenPanel(cell);
  } else {
    Choose(cell);
    grid->Refresh();
    SelectOneItem(cell);
    const auto* recipe = cell->isFill ? tableItemCombineDao.GetById(cell->cellInfo->itemId) : nullptr;
    canCombine = recipe && recipe->combineType >= 1 && recipe->combineType <= 3;
  }
  // Sent for every press, also with false, so that whoever listens learns when the new choice
  // cannot be combined.
  EventManager::TriggerEvent(CommonEvent::ON_Train_Item_Combine, canCombine);
}

Routine BagPage::Sort() {
  if (!sortCd->CanClick()) co_return Tip(T("storageSortCDTips"));
  // The cooldown starts before the wait for the server, so pressing again in the meantime already
  // meets it.
  sortCd->ResetCD();
  if (co_await BagLogic::SendSortContainer(CurBagType(), BagLogic::ByButton)) RefreshBagList(false);
}

void BagPage::ShowExchange() {
  SetParams(Left{{curTab, topButtons->isDebrisState}, chosen});
  // When the exchange state ends, this brings back the card of the chosen item. When it begins,
  // the panels are left alone, which is why the next line shows the exchange.
  RefreshBagList(true);
  if (topButtons->isDebrisState) ShowPanel(Panel::Exchange);
}

// Sets all four roots each time, so that showing one panel hides the others; None hides them all.
void BagPage::ShowPanel(Panel panel) {
  noSelection->SetActive(panel == Panel::Hint);
  itemRoot->SetActive(panel == Panel::Item);
  equipRoot->SetActive(panel == Panel::Equipment);
  debrisPanel->node.SetActive(panel == Panel::Exchange);
}

ItemTipsPage* BagPage::ItemCard() { return CardIn(*itemRoot, itemCard, "restobundle/Pages/ItemTipsPage"); }
EquipInfo* BagPage::EquipmentCard() { return CardIn(*equipRoot, equipCard, "restobundle/Pages/EquipInfoPage"); }

// The hero is there, so the card has no button for it any more.
void BagPage::DebrisSucess(int itemId) {
  // The grid is redrawn first, so that the search below compares the cells as they are now.
  RefreshUI();
  ForEachCell<BagCellItem>(*grid, [itemId](const BagCellItem& view) {
    if (view.Holds(itemId)) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_BagDbrisSucess, &view.node);
  });
}

// The hero of an exchanged fragment flies to the purse.
void BagPage::DebrisChanged(int itemId, bool isLast) {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  // extendParams names the hero as a number; a missing row or unreadable text gives 0.
  const int heroId = row ? ToInt(text::ParseOr(row->extendParams, 0.0)) : 0;
  ForEachCell<BagCellItem>(*grid, [&](const BagCellItem& view) {
    if (!view.Holds(itemId)) return;
    Node& purse = debrisPanel->Purse();
    // The start is copied because the view may show another cell by the time the effect is ready.
    // The purse is held by a handle, as it may be gone when the flight ends.
    const auto fly = [=, from = view.node.Position(), end = Handle<Node>(purse)](Node& effect) {
      effect.GetOrAdd<ItemDebriesTween>().SetData(heroId);
      effect.SetPosition(from);
      auto& flight = UGUITweenPosition::Begin(effect, 1, Vec3::zero);
      // When several kinds are exchanged at once, only the last one plays the effect of arriving.
      if (isLast)
        flight.AddOnFinished([end] {
          if (end) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_BagDbrisExChange2Sucess, end.Get());
        });
    };
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_BagDbrisExChangeSucess, &purse, fly);
  });
}
