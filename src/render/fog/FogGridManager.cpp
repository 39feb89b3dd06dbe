/*
 * Keeps a window of fog tiles around a followed ship, and a map of what is revealed. OpenedList
 * holds the knowledge by tile place; the tiles in GridItemList only show it, and follow it when
 * RefreshAllGridImages runs. OnFrame moves the window with the ship and reveals the point ahead of
 * it, while the two Parse methods bring in points and tiles from outside. SetPlayer must come
 * first, as it makes the tiles.
 */
#include "render/fog/FogGridManager.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "data/player/PlayerData.h"
#include "engine/templates/Class.h"
#include "protocol/mysterious_sea.h"

static Class<FogGridManager> fogGridManagerEntry{"FogGridManager"};

void FogGridManager::SetPlayer(Node* playerRoot, float pointerLength, Callback<void(int, int)> revealed) {
  if (!playerRoot) return Log::Error(" FogGridManager :: SetPlayer ->传入player为空 ");
  followedShip = playerRoot;
  PointerLength = pointerLength;
  OnOpenedNewGridCallBack = std::move(revealed);
  if (GridItemList.empty()) GenGrids(GetXYIndex(playerRoot->Position()));
}

FogGridManager::Place FogGridManager::GetXYIndex(Vec3 worldPos, float shift) const {
  // With a side of 10, 17 gives 1 for a shift of 0, and 2, the nearest tile centre, for a shift of
  // 0.5. Floor keeps the steps even below zero.
  const auto index = [&](float at) { return ToInt<int>(std::floor(at / float(LengthOfSide) + shift)); };
  return {index(worldPos.x), index(worldPos.z)};
}

std::vector<FogGridManager::Place> FogGridManager::WindowAround(Place center) const {
  // A count of 5 gives offsets from -2 to 2, so 25 places; 6 gives the same.
  const int half = (SideCount - 1) / 2;
  std::vector<Place> places;
  for (int i = -half; i <= half; ++i) {
    for (int j = -half; j <= half; ++j) places.emplace_back(center.first + i, center.second + j);
  }
  return places;
}

void FogGridManager::Put(FogGridItem& tile, Place place) const {
  const auto [x, y] = place;
  const float side = float(LengthOfSide);
  tile.node.SetName(fmt::format("第{}行  第{}列", x, y));
  tile.node.SetLocalPosition({float(x) * side, 0, float(y) * side});
  tile.node.SetLocalScale({side, 1, side});
  tile.data = {x, y};
}

void FogGridManager::GenGrids(Place center) {
  if (!tileTemplate) return Log::Error("无prefab!!:");
  for (const Place place : WindowAround(center)) {
    Node& tile = Copy(*tileTemplate, &node);
    tile.SetActive(true);
    Put(*GridItemList.emplace_back(&tile.GetOrAdd<FogGridItem>()), place);
  }
  RefreshAllGridImages();
}

void FogGridManager::RecycleGrids(Place center) {
  auto holes = WindowAround(center);
  std::vector<FogGridItem*> spare;
  for (const auto& tile : GridItemList) {
    // What is left in holes has no tile yet. When a window of 5 moves by one column, 5 tiles are
    // spare and 20 stay where they are.
    if (!std::erase(holes, Place{tile->data.X, tile->data.Y})) spare.push_back(tile);
  }
  for (size_t i = 0; i < std::min(spare.size(), holes.size()); ++i) Put(*spare[i], holes[i]);
  if (!spare.empty()) RefreshAllGridImages();
}

void FogGridManager::RefreshAllGridImages() {
  for (const auto& tile : GridItemList) {
    const auto* known = GetInOpenList(tile->data.X, tile->data.Y);
    tile->data = known ? *known : FogGridItemData{tile->data.X, tile->data.Y};
    tile->LoadImage();
  }
}

void FogGridManager::Reveal(int x, int y) {
  if (const auto* known = GetInOpenList(x, y); known && known->isOpened) return;
  // The revealed point is a corner shared by four tiles, and each gets the bit of its own corner.
  // Reveal(2, 3) adds 4 to (2, 3), 8 to (3, 3), 1 to (2, 2) and 2 to (3, 2); a tile with all four
  // has 15.
  for (const auto [dx, dy, bit] : {std::array{0, 0, 4}, {1, 0, 8}, {0, -1, 1}, {1, -1, 2}}) {
    auto& tile = OpenedList.try_emplace({x + dx, y + dy}, FogGridItemData{x + dx, y + dy}).first->second;
    tile.CurrentValue |= bit;
    tile.isOpened |= bit == 4;
  }
}

void FogGridManager::OpenGridAndUpdateAddValue(int x, int y) {
  if (!GetGrid(x, y)) return;
  Reveal(x, y);
  RefreshAllGridImages();
}

void FogGridManager::ParseIdsIntoCmdList(const Points& points, bool forceExcuteAll) {
  for (const auto& point : points) {
    // The player's own points are left out unless forced, as OnFrame reveals the ones it finds
    // itself.
    if (forceExcuteAll || point->playerId != Me().playerId) Reveal(point->x, point->y);
  }
  RefreshAllGridImages();
}

void FogGridManager::ParseIdsIntoOpenList(const Points& tiles) {
  std::map<Place, FogGridItemData> told;
  for (const auto& tile : tiles) {
    const FogGridItemData fresh{tile->x, tile->y, std::clamp<int>(tile->currentValue, 0, 15), tile->isOpened == 1};
    const auto* old = GetInOpenList(fresh.X, fresh.Y);
    // An old value of 12 is kept when 4 is told. Old tiles that are not told at all are dropped,
    // since told replaces the map.
    const bool knewMore = old && ((old->isOpened && !fresh.isOpened) || fresh.CurrentValue < old->CurrentValue);
    told[{fresh.X, fresh.Y}] = knewMore ? *old : fresh;
  }
  OpenedList = std::move(told);
  RefreshAllGridImages();
  // Needs the refreshed tiles, whose isOpened it reads.
  OnFrame();
}

void FogGridManager::CleanUpData() {
  for (const auto& tile : std::exchange(GridItemList, {})) Destroy(&tile->node);
  OpenedList.clear();
}

const FogGridItemData* FogGridManager::GetInOpenList(int x, int y) const {
  const auto found = OpenedList.find({x, y});
  return found == OpenedList.end() ? nullptr : &found->second;
}

FogGridItem* FogGridManager::GetGrid(int x, int y) const {
  for (const auto& tile : GridItemList) {
    if (tile->data.X == x && tile->data.Y == y) return tile;
  }
  return nullptr;
}

FogGridItem* FogGridManager::GridOrLog(Place place, Vec3 at) const {
  const auto [x, y] = place;
  FogGridItem* tile = GetGrid(x, y);
  if (!tile) Log::Info("取得到的格子为空 xIndex:{} yIndex: {} WorldPos: ({}, {}, {})", x, y, at.x, at.y, at.z);
  return tile;
}

FogGridItem* FogGridManager::GetGridByWorldPos(Vec3 worldPos) const {
  return GridOrLog(GetXYIndex(worldPos), worldPos);
}

FogGridItem* FogGridManager::GetLeftTopCornerGridByWorldPos(Vec3 worldPos) const {
  const auto [x, y] = GetXYIndex(worldPos, 0);
  // With a side of 10, (23, 26) lies between the centres of tiles 2 and 3 both ways and gives tile
  // (2, 3), whose corner at (25, 25) is the one Reveal opens.
  return GridOrLog({x, y + 1}, worldPos);
}

std::optional<std::array<FogGridItem*, 8>> FogGridManager::GetSurrondingGrids(int x, int y) const {
  if (!GetGrid(x, y)) return Log::Info("CurrntGrids=null"), std::nullopt;
  return {{GetGrid(x - 1, y - 1), GetGrid(x - 1, y), GetGrid(x - 1, y + 1), GetGrid(x, y - 1), GetGrid(x, y + 1),
           GetGrid(x + 1, y - 1), GetGrid(x + 1, y), GetGrid(x + 1, y + 1)}};
}

void FogGridManager::OnFrame() {
  if (!followedShip || GridItemList.empty()) return;
  if (TheClock().frame % 10 == 0) RecycleGrids(GetXYIndex(followedShip->Position()));
  if (m_Showtimer > m_ShowFogInterval) {
    const auto* tile =
        GetLeftTopCornerGridByWorldPos(followedShip->Position() + followedShip->Forward() * PointerLength);
    // The timer is not reset, so the next frame tries again.
    if (!tile) return;
    const FogGridItemData point = tile->data;
    if (!point.isOpened) {
      OpenGridAndUpdateAddValue(point.X, point.Y);
      OnOpenedNewGridCallBack(point.X, point.Y);
    }
    m_Showtimer = 0;
  }
  m_Showtimer += TheClock().delta;
}
