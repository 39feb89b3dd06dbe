/*
 * Shows one map of the shop and reports when it is picked. InitSand keeps the map and the
 * callback, and OnToggle hands that map back when the toggle goes on, not when it goes off.
 */
#include "features/auto_chess/panels/SandItem.h"

#include "base/Find.h"
#include "framework/effects/CommonEffectManager.h"

static Class<SandItem> sandItemEntry{"SandItem"};

void SandItem::InitSand(const ChessMapInfo& chessMapInfo, bool openEffect, OnClickMap onClick) {
  mapInfo = chessMapInfo;
  onClickCall = std::move(onClick);
  mapName = std::string(mapInfo.mapName);
  mapIconKit = FieldOr(mapInfo.mapData, &TableAutoChessMapShop::mapIcon, "");
  // Not for a map that is unlocked anyway: the tip needs the month card to be what opens it.
  cardOpenTip.SetActive(!mapInfo.isUnlock && mapInfo.isMonthCardUse);
  mapUsingTip.SetActive(mapInfo.isUsed);
  if (openEffect && mapInfo.isMonthCardUse) {
    CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::AC_MonthCard_Open, effectroot);
  }
}

void SandItem::OnToggle(bool isOn) {
  if (isOn && onClickCall) onClickCall(mapInfo);
}
