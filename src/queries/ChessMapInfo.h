#pragma once
#include "tables/TableAutoChessMapShop.h"

// A map as the map shop sees it; the server says later what is unlocked and used.
struct ChessMapInfo {
  int mapId = 0, sceneClientId = 0;
  bool isUnlock = false, isUsed = false, isMonthCardUse = false;
  int unlockItemId = 0;
  std::string_view mapName{};
  TableAutoChessMapShop* mapData = nullptr;
};
