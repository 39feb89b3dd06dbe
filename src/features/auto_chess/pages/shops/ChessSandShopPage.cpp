/*
 * Lets the player look at the maps, use one or unlock one. The maps come from the tables, and the
 * server's reply tells which are unlocked and which is in use. Using or unlocking a map changes
 * nothing locally but leads to another request, and OnMaps redraws from its reply. The selected
 * map is separate from the used one, so looking around doesn't switch maps.
 */
#include "features/auto_chess/pages/shops/ChessSandShopPage.h"

#include "common/UICommonMethod.h"
#include "data/items/BagData.h"
#include "data/items/ItemLooks.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/bag/BagLogic.h"
#include "queries/AutoChessBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<ChessSandShopPage> chessSandShopPageEntry{"ChessSandShopPage"};

void ChessSandShopPage::DoOpen() {
  QXPage::DoOpen();
  // Set before the request, so that a card already active at the first reply plays no effect.
  firstCallInfo = true;
  chessMapInfo = AutoChessBlo::GetAllMapInfo();
  On(&ChessSandShopPage::OnMaps);
  On([this](const msg::SCAutoChessUseMap&) { RequestMaps(); });
  RequestMaps();
}

// The card may have been bought there.
void ChessSandShopPage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  RequestMaps();
}

ChessMapInfo* ChessSandShopPage::MapOf(int mapId) { return Find(chessMapInfo, &ChessMapInfo::mapId, mapId); }

void ChessSandShopPage::OnMaps(const msg::SCAutoChessGetMapShopInfo& reply) {
  for (const auto& told : reply.mapInfos) {
    ChessMapInfo* map = told ? MapOf(told->mapId) : nullptr;
    if (!map) continue;
    // Cleared on each map that the reply names, before the one in use is marked below.
    map->isUsed = false;
    map->isUnlock = told->isActived;
  }
  if (ChessMapInfo* used = MapOf(reply.usedMapId)) used->isUsed = true;
  ShowMaps(HasCardOpened(reply));
}

// Whether the month card became active since the last reply.
bool ChessSandShopPage::HasCardOpened(const msg::SCAutoChessGetMapShopInfo& reply) {
  // Taken before any return, so the first reply counts as such whatever it holds.
  const bool isFirst = std::exchange(firstCallInfo, false);
  const bool isActive = std::ranges::any_of(reply.mapInfos, [this](const auto& told) {
    const ChessMapInfo* map = told && told->isActived ? MapOf(told->mapId) : nullptr;
    return map && map->isMonthCardUse;
  });
  // The order matters: the card's state is recorded even on the first reply, which itself gives
  // false. Inactive, active, active over three replies gives false, true, false.
  return isActive && !std::exchange(lastMonthCardActive, true) && !isFirst;
}

void ChessSandShopPage::ShowMaps(bool withCardEffect) {
  for (const ChessMapInfo& map : chessMapInfo) {
    if (!map.isUsed) continue;
    // The used map is selected only if the present selection is no known map, so a later reply
    // keeps what the player picked.
    if (!MapOf(curSelectMap)) curSelectMap = map.mapId;
    AutoChessManager::Ins().cacheData.mapId = map.mapId;
  }
  itemRoot.Show(chessMapInfo, [&](SandItem& item, const ChessMapInfo& map) {
    item.InitSand(map, withCardEffect, {this, &ChessSandShopPage::OnSandItemClick});
    if (map.mapId == curSelectMap) item.SelectedToggle();
  });
  ShowUseButton();
}

void ChessSandShopPage::OnSandItemClick(const ChessMapInfo& map) {
  curSelectMap = map.mapId;
  // A map without table data leaves the former background in place.
  if (map.mapData) bgTexture = map.mapData->bgTexture;
  ShowUseButton();
}

void ChessSandShopPage::ShowUseButton() {
  const ChessMapInfo* map = MapOf(curSelectMap);
  useBtn.SetActive(map);
  // A used map comes first, then an unlocked one, and the rest are offered for unlocking.
  if (map) useBtnText = T(map->isUsed ? "ChessSandUseed" : map->isUnlock ? "ChessSandUse" : "ChessSandUnluck");
}

void ChessSandShopPage::OnClickUseButtom() {
  const ChessMapInfo* map = MapOf(curSelectMap);
  if (!map || map->isUsed) return;
  if (map->isUnlock) {
    Ask(msg::CSAutoChessUseMap{.mapId = map->mapId});
  } else if (map->isMonthCardUse) {
    // A map tied to the month card can't be opened with an item, so the player gets a hint
    // instead.
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("NewAutoChess_tips3");
  } else {
    Run(Unlock(*map));
  }
}

// The map is taken by value, since the routine waits for the server and the list may change
// meanwhile.
Routine ChessSandShopPage::Unlock(ChessMapInfo map) {
  const auto key = Bag().GetBagCell(msg::BagType::CUSTOM_ITEM_BAG, map.unlockItemId, msg::ItemBaseType::ITEM);
  // No such item in the bag, or none left of it, ends in a tip that names the item.
  if (!key || key->Count < 1) {
    co_return Tip(T("ChessMapNolockMapItem", CommonMethod::GetCommonName(map.unlockItemId, msg::ItemBaseType::ITEM)));
  }
  const auto reply = co_await BagLogic::SendUseCellMessage(*key, 1);
  // Without a reply, or with another result, there is no success tip and no new request.
  if (!reply || reply->result != BagLogic::Done) co_return;
  Tip(T("ChessMaplockMapItemSuccess", map.mapName));
  RequestMaps();
}

void ChessSandShopPage::OnFrame() {
  // The arrows are updated from the fifth map on.
  if (chessMapInfo.size() > 4) UICommonMethod::UpdateScrollerArrows(*scrollRect, leftArr, rightArr, false);
}
