/*
 * Runs the shop panel: its slots, its lock, the price of a refresh and the window about a piece.
 * OpenShop and CloseShop play two tweens in opposite directions and tell the field's renderer
 * whether the shop has the camera. RefreshHeroItems copies the shop cells of FieldMap into the
 * slots and brings the hint and the price up to date. Refreshing and locking only send requests;
 * nothing is changed here until new data arrives.
 */
#include "features/auto_chess/panels/shop/ShipGridPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/field/FieldOperationHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<ShipGridPanel> shipGridPanelEntry{"ShipGridPanel"};

static const ACPlayerData* WatchedPlayer() { return AutoChessManager::Ins().cacheData.curPlayerData.get(); }

void ShipGridPanel::OnCreate() {
  for (int i = 0; i < shipGridRoot.Count(); ++i) {
    shipGridRoot[static_cast<size_t>(i)].stand->SetLocalScale(Vec3::one * *pieceScale);
    // The index is captured by value, so each button keeps the number of its own slot.
    shipGridRoot[static_cast<size_t>(i)].infoBtn->onClick.Add([this, i] { OnClickChess(i); });
  }
}

void ShipGridPanel::OnEnable() {
  On(CommonEvent::On_Shop_Lock_State_Change, &ShipGridPanel::SetLockState);
  On(CommonEvent::ON_AUTOCHESS_SWITCH_BATTLE, &ShipGridPanel::CloseShop);
  On(CommonEvent::ON_CLICK_BACK_PANEL, [this] { infoWindow.SetActive(false); });
  SetLockState();
}

std::vector<Node*> ShipGridPanel::Slots() const {
  std::vector<Node*> slots;
  for (const auto& item : shipGridRoot) slots.push_back(item->stand);
  return slots;
}

void ShipGridPanel::SetLockState() {
  const bool isLocked = WatchedPlayer() && WatchedPlayer()->lockState;
  lockKit = isLocked ? "zizouqi_icon_suo" : "zizouqi_icon_jiesuo";
  shopLockObj.SetActive(isLocked);
  panelLockObj.SetActive(isLocked);
  panelUnlockObj.SetActive(!isLocked);
}

// Opening also drops any preview the field's input still holds, before the camera goes over to the
// UI. Without a renderer there is nothing to switch.
static void TouchPages(bool isShopOpen) {
  auto* field = FieldRootRenderer::Ins();
  if (!field) return;
  if (isShopOpen && field->InputCtr()) field->InputCtr()->ResetPreviewControlData();
  field->SwitchCameraToUI = isShopOpen;
}

void ShipGridPanel::OpenShop() {
  node.SetActive(true);
  parentTweeCtr->PlayReverse();
  tweeCtr->PlayForward();
  const auto& watched = EntityManager::Ins().currentPlayer;
  // Another player's shop can be looked at, but only the owner gets the buttons to refresh and
  // lock it.
  for (const auto* control : {&RefreshBtn, &LockBtn}) control->SetActive(watched && watched->IsSelfPlayer());
  SetLockState();
  RefreshHeroItems();
  TouchPages(true);
}

void ShipGridPanel::CloseShop() {
  parentTweeCtr->PlayForward();
  tweeCtr->PlayReverse();
  // The panel's node is left active; only the tweens move the shop out of view.
  TouchPages(false);
  infoWindow.SetActive(false);
}

void ShipGridPanel::RefreshHeroItems() {
  const auto& cells = FieldMap::Ins().shopGrids;
  for (size_t i = 0; i < shipGridRoot.size(); ++i) {
    // A slot without a cell is given no piece and hides its content.
    shipGridRoot[i].Refresh(i < cells.size() ? cells[i]->heroUnit : nullptr);
  }
  // The window may describe a piece that has just left its slot.
  infoWindow.SetActive(false);
  FindSameChess();
  ShowRefreshPrice();
}

void ShipGridPanel::ShowRefreshPrice() {
  const int price = TableConfig::autoChessRefreshCostGold;
  // Just enough gold counts as enough. With a price of 2, a player with 2 gold sees the normal
  // label and one with 1 gold the red one; with nobody watched it is red too.
  const bool isEnough = WatchedPlayer() && WatchedPlayer()->gold >= price;
  refreshCoin.SetActive(isEnough);
  refreshCoinRed.SetActive(!isEnough);
  (isEnough ? refreshCoin : refreshCoinRed) = fmt::format("x {}", price);
}

// Lights the hint if the watched player is oneself and owns exactly two of a piece on offer. Shop
// pieces are in HeroUnits as well, so the grid decides which are offered and which are owned. Two
// of piece 7 on the board or bench and one in the shop light it; one owned and two in the shop do
// not.
void ShipGridPanel::FindSameChess() {
  redTipEff.SetActive(false);
  const auto& watched = EntityManager::Ins().currentPlayer;
  if (!watched || !watched->IsSelfPlayer()) return;
  std::set<int> offered;
  std::map<int, int> owned;
  for (const auto& hero : watched->HeroUnits) {
    if (hero->mapGrid && hero->mapGrid->gridType == GridType::ShopGrid) {
      offered.insert(hero->ChessId);
    } else {
      ++owned[hero->ChessId];
    }
  }
  redTipEff.SetActive(std::ranges::any_of(offered, [&](int chess) { return owned[chess] == 2; }));
}

void ShipGridPanel::ClickRefreshShop() {
  if (!WatchedPlayer()) return;
  // Checked here so that a refresh one cannot pay for gives a tip and sends no request.
  if (WatchedPlayer()->gold < TableConfig::autoChessRefreshCostGold) {
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("coin_lack");
  }
  AutoChessManager::SendRefreshChess();
}

void ShipGridPanel::ClickLockShopHero() { AutoChessManager::SendCSLockShop(); }

void ShipGridPanel::OnClickChess(int index) {
  // The window moves to the tapped slot before the piece is looked for. Keep::Local keeps its
  // offset, so it sits the same way at each slot.
  infoWindow->node.SetParent(&infoPos[static_cast<size_t>(index)], Keep::Local);
  const auto& watched = EntityManager::Ins().currentPlayer;
  if (!watched) return;
  for (const auto& hero : watched->HeroUnits) {
    const auto& cell = hero->mapGrid;
    // The piece is found by its place in the shop grid, as HeroUnits also holds pieces from
    // elsewhere and its order says nothing about slots.
    if (!cell || cell->gridType != GridType::ShopGrid || cell->localIndex != index) continue;
    infoWindow.SetActive(true);
    return infoWindow->SetData(hero->ChessId);
  }
}
