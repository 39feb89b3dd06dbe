/*
 * Answers small questions for the units, views and maps of the sea fight: which buffs deserve a
 * lasting effect, which fortresses are neighbours, which picture a thing gets. What concerns the
 * own ship or the routes is read from the running visit in UnionFightBattleCtrl, and gives 0 or
 * false while that has no ship or managers. The effects that play for a unit live in a map owned
 * by the caller, which UpdateBuffStateEffect rewrites and RemoveAllBuffEffect empties. The
 * minimap's sprite, depth and scale come from one shared lookup.
 */
#include "features/union_fight/UnionFightCommonMethod.h"

#include "data/player/PlayerData.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/UFBuffEffect.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "render/cameras/CameraController.h"
#include "render/cameras/CameraGuster.h"
#include "tables/TableShip.h"

using enum msg::USFCampType;
using enum msg::USFFortressType;
using enum msg::USFRouteType;

bool UnionFightCommonMethod::IsInstantBuff(const UFBuffInfo& buff) {
  constexpr int longestInstant = 100;  // milliseconds; 0 lasts for ever
  // A total time of 0 has to be kept out of the comparison, or an endless buff would pass for the
  // shortest one. A buff of 100 counts as instant, one of 101 as lasting. An absent buff is
  // instant too, so callers that skip instant buffs need no null check.
  return !buff || (buff->totalTime != 0 && buff->totalTime <= longestInstant);
}

bool UnionFightCommonMethod::IsRangeBuffFortress(const UnionFightFortress& fortress) {
  return fortress.fortressType == USF_FORTRESS_ZHIHUI;
}

bool UnionFightCommonMethod::IsInRangeFortressBuff(const UnionFightFortress& fortress, const Vec3& position) {
  // Height is left out, so only the distance over the water counts. The edge is outside: with a
  // scope of 50, an offset of 30 in x and 40 in z gives exactly 50 and is not in range.
  const Vec3 way = position - fortress.position;
  return fortress.effectScope > 0 && Length(Vec2{way.x, way.z}) < fortress.effectScope;
}

std::shared_ptr<CommonEffect> UnionFightCommonMethod::PlayBuffEffect(const UFBuffInfo& buff, CommonEffectResId effect,
                                                                     Node* anchor) {
  // The callback holds its own copy of the buff reference, so it does not depend on the caller's
  // argument, however late it runs. An effect whose node has no UFBuffEffect plays without knowing
  // the buff.
  return CommonEffectManager::Instance().PlayEffectImmediate(effect, anchor, [buff](Node* shown) {
    if (auto* knowing = shown->Get<UFBuffEffect>()) knowing->SetData(buff);
  });
}

void UnionFightCommonMethod::PlayBuffActivateEffect(const UFBuffInfo& buff, Node* anchor) {
  const auto* row = buff ? TableUnionFightBlo::GetUnionFightBuff(buff->buffId) : nullptr;
  if (!row) return;
  for (const int effect : row->activateEffect) PlayBuffEffect(buff, static_cast<CommonEffectResId>(effect), anchor);
}

// The first buff that asks for an effect has it.
void UnionFightCommonMethod::UpdateBuffStateEffect(const UFBuffCollection& buffs, Node* anchor,
                                                   UFStateEffects& playing) {
  // What played moves to `before`, and `playing` is filled again from nothing. If A and B play and
  // the buffs now ask for B and C, B is moved back untouched, C is begun, and A stays in `before`
  // to be cleared at the end.
  UFStateEffects before = std::exchange(playing, {});
  for (const auto& buff : buffs.AllBuffList()) {
    if (!buff.tableData || IsInstantBuff(buff.buffInfo)) continue;
    for (const int id : buff.tableData->stateEffect) {
      const auto effect = static_cast<CommonEffectResId>(id);
      // Two buffs may name the same effect. Without this the second would find nothing left in
      // `before`, begin the effect again and push the first one out of the map, where no later
      // clean-up could reach it.
      if (playing.contains(effect)) continue;
      // Extracting takes the entry out of `before`, which is what spares it from the clearing
      // below.
      const auto known = before.extract(effect);
      playing[effect] = known ? known.mapped() : PlayBuffEffect(buff.buffInfo, effect, anchor);
    }
  }
  RemoveAllBuffEffect(before);
}

void UnionFightCommonMethod::RemoveAllBuffEffect(UFStateEffects& playing) {
  // The caller's map is already empty when the first effect is cleared, so it never shows an
  // effect that has been cleared, and a second call does nothing.
  for (const auto& [id, effect] : std::exchange(playing, {})) effect->Clear();
}

int UnionFightCommonMethod::GetPlayerCurrentFortressUid() {
  const auto& fight = UnionFightBattleCtrl::Instance();
  return fight.IsViewer || !fight.SelfPlayer ? 0 : fight.SelfPlayer->currentFortressUid;
}

bool UnionFightCommonMethod::IsNeighbourFortress(int startUid, int endUid, bool startExcludeBase, bool endExcludeBase) {
  const auto& fight = UnionFightBattleCtrl::Instance();
  if (!fight.unitManager || !fight.routeManager) return false;
  const auto* start = fight.unitManager->GetItem<UnionFightFortress>(startUid);
  const auto* end = fight.unitManager->GetItem<UnionFightFortress>(endUid);
  if (!start || !end || (startExcludeBase && start->IsBase()) || (endExcludeBase && end->IsBase())) return false;
  // Routes are stored by the table ids of their ends, while the arguments are uids of live units,
  // hence the detour over dictId. Direction does not matter: a route from 3 to 7 also joins 7 to
  // 3. Routes without cached table data cannot be compared and are passed over.
  const auto* joining = fight.routeManager->FindItem<UnionFightRoute>([&](const UnionFightRoute& route) {
    if (!route.cachedRouteData) return false;
    const auto& row = *route.cachedRouteData->routeTableData;
    return (row.startFortressId == start->dictId && row.endFortressId == end->dictId) ||
           (row.startFortressId == end->dictId && row.endFortressId == start->dictId);
  });
  // A special route joins two fortresses on the map but does not make them neighbours.
  return joining && joining->routeType != USF_ROUTE_SPECIAL;
}

bool UnionFightCommonMethod::IsSelfPlayerShipObj(const UnionFightObjBase* thing) {
  const auto* ship = dynamic_cast<const UnionFightPlayer*>(thing);
  return ship && ship->IsOwn();
}

bool UnionFightCommonMethod::IsSelfPlayerGameObj(const UnionFightObjBase* thing) {
  // The null test matters: a viewer has no SelfPlayer, so a null thing would otherwise equal it
  // and count as the own ship.
  return thing && UnionFightBattleCtrl::Instance().SelfPlayer.Get() == thing;
}

std::string_view UnionFightCommonMethod::GetShipImageName(int shipId) {
  return FieldOr(tableShipDao.GetById(shipId), &TableShip::shipIcon, {});
}

std::string UnionFightCommonMethod::GetFortressImageName(msg::USFFortressType type, msg::USFCampType camp,
                                                         bool hasNeutralEnemy) {
  // The row gives the icon's base name, and the camp only adds a prefix. A neutral fortress has
  // two: "neutral_" while enemies hold it, "none_" without them. An unknown type or camp gives an
  // empty name.
  const auto* row = TableUnionFightBlo::GetUnionFightFortressDetailByFortressType(type);
  if (!row) return {};
  switch (camp) {
    case USF_CAMP_NEUTRAL: return fmt::format("{}{}", hasNeutralEnemy ? "neutral_" : "none_", row->iconName);
    case USF_CAMP_BLUE: return fmt::format("blue_{}", row->iconName);
    case USF_CAMP_RED: return fmt::format("red_{}", row->iconName);
    default: return {};
  }
}

float UnionFightCommonMethod::GetFortressImageScale(const UnionFightFortress& fortress) {
  if (fortress.IsBase()) return 1.4f;
  // This leans on the numeric order of the enum: each type up to USF_FORTRESS_BOSS is drawn
  // smaller, so a type added before it changes size here. Bases are dealt with above, whatever
  // their type.
  return fortress.fortressType <= USF_FORTRESS_BOSS ? 0.8f : 1;
}

std::string_view UnionFightCommonMethod::GetRouteImageName(msg::USFRouteType type) {
  switch (type) {
    case USF_ROUTE_NORMAL: return "UI_gonghui_war_putonghangxian";
    case USF_ROUTE_SLOW: return "UI_gonghui_war_huanmanhangxian";
    case USF_ROUTE_FAST: return "UI_gonghui_war_jisuhangxian";
    case USF_ROUTE_ONEWAY: return "UI_gonghui_war_danchenghangxian";
    case USF_ROUTE_DYNAMIC: return "UI_gonghui_war_liudonghangxian";
    case USF_ROUTE_SPECIAL: return "UI_gonghui_war_teshuhangxian";
    default: return {};
  }
}

namespace {
// The defaults are the look of a thing the map has no picture for, and of null: no sprite, depth
// 0, scale 0.8.
struct MapLook {
  std::string_view sprite{};
  int depth = 0;
  float scale = 0.8f;
};

std::string_view SpriteOfShip(const UnionFightPlayer& ship) {
  // Asked before the camp, or the own ship would get the plain colour of its side.
  if (UnionFightCommonMethod::IsSelfPlayerGameObj(&ship)) return "UI_map_icon_ziji";
  if (ship.camp == USF_CAMP_RED) return "UI_map_icon_red";
  return ship.camp == USF_CAMP_BLUE ? "UI_map_icon_blue" : "";
}

std::string_view SpriteOfFortress(msg::USFCampType camp) {
  switch (camp) {
    case USF_CAMP_NEUTRAL: return "UI_gonghui_war_judian_hui";
    case USF_CAMP_BLUE: return "UI_gonghui_war_judian_lan";
    case USF_CAMP_RED: return "UI_gonghui_war_judian_hong";
    default: return {};
  }
}

MapLook LookOnMap(const UnionFightObjBase* thing) {
  if (const auto* ship = dynamic_cast<const UnionFightPlayer*>(thing)) {
    // The depths rank routes at 300, other ships at 500, monsters at 600, fortresses at 1000 and
    // the own ship at 1200. A new kind of thing has to find its place among these.
    return {SpriteOfShip(*ship), ship->IsOwn() ? 1200 : 500, 1};
  }
  if (const auto* fortress = dynamic_cast<const UnionFightFortress*>(thing)) {
    return {SpriteOfFortress(fortress->camp), 1000, 0.6f};
  }
  // Null passes both casts above without matching and has to be stopped before its type is read.
  if (!thing) return {};
  switch (thing->type) {
    case UnionFightObjType::Route: return {"UI_map_icon_chuansong", 300, 1};
    case UnionFightObjType::Monster: return {"UI_wmap_dian", 600, 1};
    default: return {};
  }
}
}

std::string_view UnionFightCommonMethod::GetMiniMapObjSpriteName(const UnionFightObjBase* thing) {
  return LookOnMap(thing).sprite;
}
int UnionFightCommonMethod::GetMiniMapObjDepth(const UnionFightObjBase* thing) { return LookOnMap(thing).depth; }
float UnionFightCommonMethod::GetMiniMapObjScale(const UnionFightObjBase* thing) { return LookOnMap(thing).scale; }

bool UnionFightCommonMethod::HasOppositeCamp(msg::USFCampType camp) {
  return camp == USF_CAMP_BLUE || camp == USF_CAMP_RED;
}

msg::USFCampType UnionFightCommonMethod::GetOppositeCamp(msg::USFCampType camp) {
  // Neutral and unknown camps throw, so a caller that may hold one asks HasOppositeCamp first.
  if (!HasOppositeCamp(camp)) throw OutOfRange("无效的阵营类型 (Parameter 'camp')");
  return camp == USF_CAMP_BLUE ? USF_CAMP_RED : USF_CAMP_BLUE;
}

void UnionFightCommonMethod::ReSetDefaultCamera() {
  auto* controller = CameraController::Instance();
  if (controller) controller->RestCamera();
  if (auto* guster = CameraGuster::Instacne()) {
    guster->ResetGuster(true);
    guster->ResetToFollowCameraImmeditaly();
  }
  // Every scene begins with this; a ship at sea keeps the camera of its scene.
  if (controller && controller->CameraModel() == ControlCameraModel::UnionFight) {
    controller->SwitchCameraModel(ControlCameraModel::Default);
  }
}
