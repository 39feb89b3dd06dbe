/*
 * Feeds the small map from the sea fight's objects. Begin sets up the map and installs a source
 * that scans the objects and reports each one that has a view; Update then centres the map and
 * moves it on by the frame's time. Begin has to come first, as it loads the map of this fight.
 */
#include "features/union_fight/UFMiniMap.h"

#include "base/Clock.h"
#include "features/town/minimap/MiniMapModule.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "features/union_fight/views/UnionFightRouteBehaviour.h"
#include "scene/minimap/MiniMapManager.h"

// Routes and units keep their views in different fields, so the kind is found by casting; other
// objects give null, as do those without a view yet.
static const UnionFightObjBehaviourBase* ViewOf(const UnionFightObjBase& thing) {
  if (const auto* route = dynamic_cast<const UnionFightRoute*>(&thing)) return route->Behaviour.Get();
  const auto* unit = dynamic_cast<const UnionFightUnit*>(&thing);
  return unit ? unit->behaviourUnit.Get() : nullptr;
}

static void ReportToMap(const UnionFightObjBase& thing) {
  const auto* view = ViewOf(thing);
  const auto* ship = dynamic_cast<const UnionFightPlayer*>(&thing);
  // Without a view there is no position to report, and a ship may ask to be left off the map.
  if (!view || (ship && ship->DisappearMiniMapIcon())) return;
  const int64_t kind = std::to_underlying(thing.type);
  // The type fills the upper half and the uid the lower, so a ship and a fortress with equal uids
  // stay apart: type 2 with uid 5 gives 8589934597. The cast to unsigned keeps a negative uid from
  // spilling into the type.
  MiniMapManager::Instance().Report({.id = kind << 32 | static_cast<uint32_t>(thing.uid),
                                     .sprite = UnionFightCommonMethod::GetMiniMapObjSpriteName(&thing),
                                     .depth = UnionFightCommonMethod::GetMiniMapObjDepth(&thing),
                                     .scale = UnionFightCommonMethod::GetMiniMapObjScale(&thing),
                                     .position = view->GetPosition()});
}

void UFMiniMap::Begin(UnionFightBattleCtrl& fight) {
  auto& minimap = MiniMapManager::Instance();
  minimap.InitMiniMap(fight.MapId);
  if (auto* module = MiniMapModule::Find()) module->SetClickEvent(MapType::UnionFight);
  // Captures nothing, so the source left in the map does not hold on to this fight.
  minimap.sources[MapType::UnionFight] = [] { UnionFightObjManager::TriggerObjScanAll(&ReportToMap); };
}

void UFMiniMap::Update(const UnionFightBattleCtrl& fight) {
  // A viewer has no ship, so the map is centred on the base instead. The cast gives both branches
  // the same type.
  const UnionFightUnit* middle =
      fight.IsViewer ? static_cast<UnionFightUnit*>(fight.OwnBase()) : fight.SelfPlayer.Get();
  auto* module = MiniMapModule::Find();
  if (module && middle && middle->behaviourUnit) {
    const Vec3 place = middle->behaviourUnit->GetPosition();
    // The map is flat, so the height is dropped: (10, 3, 40) becomes (10, 40).
    module->SetPos({place.x, place.z});
  }
  MiniMapManager::Instance().Update(TheClock().delta);
}
