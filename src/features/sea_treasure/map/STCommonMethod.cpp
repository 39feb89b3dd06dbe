/*
 * Stateless helpers for the treasure map: sprites and depths for the minimap, vectors from table
 * text, one step of movement, and the search countdown. StartSearch and BreakSearch reach the
 * countdown only through events, and the shared type GoToDo ties the break to the start.
 */
#include "features/sea_treasure/map/STCommonMethod.h"

#include "base/Text.h"
#include "data/common/Countdowns.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "framework/events/EventManager.h"
#include "scene/navigation/PathUtil.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "tables/Positions.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

Vec3 STCommonMethod::GetPlayerStartPos() { return CommonMethod::GetPosition(TableConfig::hideTreasureInitialPosition); }

Vec3 STCommonMethod::GetDirection(std::string_view text) {
  return CommonMethod::TryGetVec3(text::Trim(text)).value_or(Vec3::right);
}

std::string_view STCommonMethod::GetMiniMapMonsterSpriteName(MonsterShipType shipType) {
  switch (shipType) {
    case MonsterShipType::PatrolBoat: return "UI_wmap_dian";
    case MonsterShipType::Treasurement: return "UI_map_icon_npc_gongneng";
    case MonsterShipType::Corsair: return "UI_map_icon_npc_02";
    case MonsterShipType::Boss: return "UI_map_icon_npc_01";
  }
  return "";
}

std::string_view STCommonMethod::GetMiniMapBoxSpriteName(STBoxType boxType) {
  switch (boxType) {
    case STBoxType::Copper: return "UI_gonghui_war_judian_hui";
    case STBoxType::Silver: return "UI_gonghui_war_judian_lan";
    case STBoxType::Gold: return "UI_gonghui_war_judian_hong";
  }
  return "";
}

int STCommonMethod::GetMiniMapObjDepth(const STUnitBase& unit) {
  // Chests are spread by type, so a type with value 2 lies at 500. They stay below the ships,
  // which begin at 800, as long as the type values are under 5.
  if (const auto* chest = dynamic_cast<const STBoxUnit*>(&unit)) return 300 + 100 * std::to_underlying(chest->BoxType);
  const auto* monster = dynamic_cast<const STMonsterUnit*>(&unit);
  return !monster ? 1200 : monster->shipType == MonsterShipType::Boss ? 1000 : 800;
}

TInt3 STCommonMethod::MovePoint(const TInt3& from, const TInt3& corner, float speed, float seconds,
                                const NavNode*& node) {
  TInt3 way = corner - from;
  // Height is left out, so the length of a step is measured on the plane alone.
  way.y = 0;
  const int64_t step = IntMath::Fix(speed * seconds);
  // Compares squares in 64 bits, which needs no root. A mover already on the corner also returns
  // here, so NormalizeTo does not get a zero vector. With way (3000, 0, 4000), a step of 5000
  // arrives, while a step of 1000 goes on as about (600, 0, 800).
  if (step * step >= way.sqrMagnitudeLong2D()) return corner;
  way.NormalizeTo(static_cast<int>(step));
  return from + PathUtil::Instance().Move(from, way, node);
}

void STCommonMethod::StartSearch(int millis, Callback<void()> finished) {
  const CountdownArgs search{
      .type = CountDownExtraType::GoToDo,
      .timeMillis = millis,
      .customIconName = std::string(CommonMethod::GetCountdownIconName(CountDownIconType::FIELD_GATHER)),
      .customContentText = T("SeaTreatsure_CountDown"),
      .onFinishCallback = std::move(finished)};
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, search);
}

void STCommonMethod::BreakSearch() {
  EventManager::TriggerEvent(CommonEvent::ON_BreakCountdown, int{CountDownExtraType::GoToDo});
}
