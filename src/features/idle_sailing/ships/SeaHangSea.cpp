/*
 * Runs the show of ships on the sea, frame by frame. Open finds or makes the nodes and sets the
 * camera, and StartShipAnim fills the sea with enemies and the player's fleet and lets them fight.
 * OnFrame then steps the ships, gives them targets, removes the sunk and adds stray blasts.
 * Between BeginSweep and EndSweep there are no live enemies: the ships hold their places and fire
 * ahead while the sea and its wrecks move past them. EndSweep fills the sea anew through
 * StartShipAnim.
 */
#include "features/idle_sailing/ships/SeaHangSea.h"

#include <numbers>

#include "base/AnyOf.h"
#include "base/Cells.h"
#include "base/Clock.h"
#include "base/Random.h"
#include "engine/templates/Class.h"
#include "features/idle_sailing/KRAHangUpDataManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/KraPlaceHangUpBlo.h"
#include "render/cameras/CameraTools.h"
#include "render/ocean/OceanSystem.h"
#include "tables/Positions.h"

using enum CommonEffectResId;

static const Class<SeaHangSea> seaHangSeaEntry{"SeaHangSea"};

static KRAHangUpDataManager& HangUp() { return KRAHangUpDataManager::Instance(); }

// A random point at exactly this distance from the centre, level with the sea. Angle 0 gives {0,
// 0, radius}.
static Vec3 OnCircle(float radius) {
  const float angle = Random::Float(0, 2 * std::numbers::pi_v<float>);
  return Vec3{std::sin(angle), 0, std::cos(angle)} * radius;
}

// Where the fleets' ships lie, in their order.
static std::optional<Vec3> PlaceOf(std::string_view places, size_t index) {
  // The table's second number becomes z, as the sea lies flat in x and z. A ship beyond the end of
  // the list gets no place.
  const auto all = CommonMethod::Get2DPositionArray(places);
  return index < all.size() ? std::optional(Vec3{all[index].x, 0, all[index].y}) : std::nullopt;
}

static void Blow(CommonEffectResId effect, Node& root, const Vec3& place, float size = 1) {
  CommonEffectManager::Instance().PlayEffectImmediate(effect, &root, [=](Node* made) {
    made->SetPosition(place);
    made->SetLocalScale(Vec3::one * size);
  });
}
static void Explode(Node& root, const Vec3& place) {
  Blow(Random::Chance(0.5f) ? SeaArea_Ship_Hit_Xiao : SeaArea_Ship_Hit_Da, root, place, 0.2f);
}
static void Splash(Node& root, const Vec3& place) {
  Blow(Random::Chance(0.5f) ? SeaArea_SeaSurface_Spray : SeaArea_Ship_Spray_Da, root, place);
}

// The place.

Node& SeaHangSea::RootOf(Node& parent, const char* name) const {
  // Looks anywhere below this component's node, not only below the parent. The parent matters only
  // for a node that has to be made.
  Node* found = node.FindDeep(name);
  return found ? *found : MakeNode(name, &parent);
}

void SeaHangSea::Open(const TableKraPlaceChapter* shown) {
  chapter = shown;
  // Made under Models, effectRoot moves along when SailAhead shifts the sea. The ships have a root
  // of their own and stay in place.
  modelRoot = RootOf(node, "Models");
  shipRoot = RootOf(node, "ShipRoot");
  effectRoot = RootOf(*modelRoot, "effectRoot");
  if (auto* ocean = OceanSystem::Below(&node)) ocean->InitOceanSystem(&RootOf(node, "centerRoot"));
  if (chapter) LookFrom(chapter->sceneCameraPosition, chapter->sceneCameraRotation);
}

void SeaHangSea::LookFrom(std::string_view position, std::string_view rotation) const {
  CameraTools::Instance().SwitchSeaHangShipCamera(CommonMethod::GetPosition(position),
                                                  CommonMethod::GetPosition(rotation));
}

void SeaHangSea::StartShipAnim() {
  const auto* earning = KraPlaceHangUpBlo::GetTableKraPlaceChapterById(HangUp().botChapterId);
  // The enemies come from the chapter that earns, which need not be the one shown. Ships start to
  // fight only if both are the same and no sweep is on.
  monsterIds = Numbers<int>(FieldOr(earning, &TableKraPlaceChapter::monsterModel, {}), ";");
  // The flag is used up only once there are models to choose from, so a call without them does not
  // lose the first group.
  if (!monsterIds.empty() && std::exchange(needDefaultEnermy, false)) GenerateDefaultEnermyShip();
  if (HangUp().hasSave) UpdateMyFleet();
  if (earning && earning == chapter && !isSweeping) StartHangShip();
}

// The player's ships.

void SeaHangSea::UpdateMyFleet() {
  // Compares slot by slot and replaces only what has changed, so a ship that stays keeps her place
  // and her fight. If slot 0 holds ship 7 and the formation now says 9, the old one is destroyed
  // and 9 is made. Id 0 means an empty slot, and ships beyond the six slots are ignored.
  const auto ships = HangUp().fleetManagement.GetAllBattleShip();
  for (size_t i = 0; i < fleetShipList.size(); ++i) {
    Ship& ship = fleetShipList[i];
    const int wanted = i < ships.size() ? ships[i]->shipId : 0;
    if (ship && ship->ShipId() == wanted) continue;
    if (ship) Destroy(&ship->node);
    ship = nullptr;
    if (wanted == 0) continue;
    ship = SeaHangShipBehaviour::Make(*shipRoot,
                                      {.id = wanted,
                                       .position = PlaceOf(chapter ? chapter->shipsPosition : "", i).value_or(Vec3()),
                                       .attackRange = static_cast<float>(*myShipAttackRange)});
    // Hidden until StartHangShip shows her, which does not happen in a chapter that is not
    // earning.
    ship->SetShipVisible(false);
  }
}

void SeaHangSea::StartHangShip() {
  // Remembered for enemies that are made later, which take it over in GenerateEnermyShip.
  enermyAttack = true;
  for (const auto& enemy : enermyShipList) enemy->attackEnermy = true;
  for (const auto& ship : fleetShipList) {
    if (!ship) continue;
    ship->attackEnermy = true;
    ship->SetShipVisible(true);
  }
}

SeaHangShipBehaviour* SeaHangSea::ChoseMonsterFightTarget(const Vec3& from) const {
  // Ships see a little further than they shoot: a range of 12 gives a sight of 17, compared
  // squared as 289. An enemy at exactly 17 is not chosen.
  const int sight = std::min(myShipAttackRange + 5, 100);
  SeaHangShipBehaviour* nearest = nullptr;
  float least = static_cast<float>(sight * sight);
  for (const auto& enemy : enermyShipList) {
    const float distance = SqrLength(enemy->node.Position() - from);
    if (enemy->IsDead() || distance >= least) continue;
    least = distance;
    nearest = enemy;
  }
  return nearest;
}

// The others.

int SeaHangSea::EnemyModel() const { return AnyOf(monsterIds); }

void SeaHangSea::GenerateDefaultEnermyShip() {
  // With a fleet to meet, the first enemies are spread from 5 up to the full range. Without one
  // they lie within 20 of the centre.
  const bool isAwaited = !HangUp().fleetManagement.GetAllBattleShip().empty();
  for (int i = 0; i < maxEnermy; ++i) {
    const float range = static_cast<float>(*generyShipRange);
    const Vec3 place = OnCircle(isAwaited ? Random::Float(5, range) : Random::Float(0, 20));
    GenerateEnermyShip(place, place);
  }
}

// Made at `around`, which thereby becomes the home she wanders about, and only then moved to
// `from`. A ship without a target thus sails in from there.
void SeaHangSea::GenerateEnermyShip(const Vec3& from, const Vec3& around) {
  auto& enemy = SeaHangShipBehaviour::Make(*shipRoot, {.id = EnemyModel(),
                                                       .position = around,
                                                       .attackRange = static_cast<float>(*enermyShipAttackRange),
                                                       .isMonster = true});
  enemy.node.SetPosition(from);
  enemy.attackEnermy = enermyAttack;
  enermyShipList.emplace_back(enemy);
}

void SeaHangSea::StepEnemies(float seconds) {
  // Starts at 10, above the default interval of 3, so the first newcomer need not wait. It also
  // runs on while the sea is full, so a removed ship can be replaced in the next step. The dead
  // count as present until they are removed.
  markTime += seconds;
  if (!monsterIds.empty() && markTime > generateEnermyInterval && std::ssize(enermyShipList) < maxEnermy) {
    markTime = 0;
    // She starts on the outer circle and heads for a point within 20 of the centre. The root
    // spreads those points evenly over the area: 0.25 gives 10, half the radius, which encloses a
    // quarter of it.
    GenerateEnermyShip(OnCircle(static_cast<float>(*generyShipRange)), OnCircle(std::sqrt(Random::Float()) * 20));
  }
  for (const auto& enemy : enermyShipList) {
    if (enemy->attackEnermy && !enemy->HasTarget()) enemy->SetMonsterTarget(ChoseFightTarget(*enemy));
    enemy->OnUpdate(seconds);
  }
}

// The nearest ship of the player; enemies who see none of them quarrel among themselves.
SeaHangShipBehaviour* SeaHangSea::ChoseFightTarget(const SeaHangShipBehaviour& enemy) const {
  // Distances are squared, and `within` shrinks with each ship found, so the last one kept is the
  // nearest.
  const auto nearest = [&](const auto& ships, float within) {
    SeaHangShipBehaviour* found = nullptr;
    for (const auto& ship : ships) {
      if (!ship || ship.Get() == &enemy || ship->IsDead()) continue;
      const float distance = SqrLength(ship->node.Position() - enemy.node.Position());
      if (distance >= within) continue;
      within = distance;
      found = ship;
    }
    return found;
  };
  // Another enemy is considered only if none of the player's ships is within 100, and then only
  // within 15.
  auto* own = nearest(fleetShipList, 100 * 100);
  return own ? own : nearest(enermyShipList, 15 * 15);
}

static void RemoveSunk(std::vector<Handle<SeaHangShipBehaviour>>& ships) {
  // Drops handles whose ship is already gone, and destroys the node of one that is due before her
  // handle goes.
  std::erase_if(ships, [](const auto& ship) {
    const bool isGone = !ship || ship->NeedsRemove();
    if (isGone && ship) Destroy(&ship->node);
    return isGone;
  });
}

// Every moment.

void SeaHangSea::OnFrame() {
  const float seconds = TheClock().delta;
  // The sunk are removed only after all ships have moved, so no list shrinks while it is being
  // walked.
  if (!isSweeping) StepEnemies(seconds);
  for (const auto& ship : fleetShipList) {
    if (!ship || !ship->attackEnermy) continue;
    if (!ship->HasTarget()) ship->target = ChoseMonsterFightTarget(ship->node.Position());
    ship->OnUpdate(seconds);
  }
  RemoveSunk(enermyShipList);
  GeneryBombEffect(seconds);
  if (isSweeping) SailAhead(seconds);
}

void SeaHangSea::GeneryBombEffect(float seconds) {
  if ((bombTime += seconds) <= bombDeltaTime) return;
  bombTime = 0;
  const Vec3 place = OnCircle(static_cast<float>(Random::Int(0, generyShipRange))) + Vec3{0, 0, 10};
  // The settings are weights. With 1, 1 and 3, kind 0 explodes, 1 splashes and from 2 on a heavy
  // bomb falls.
  const int kind = Random::Int(0, hangBombProp + hangWaterProp + hangFireProp);
  if (kind < hangBombProp) return Explode(*effectRoot, place);
  if (kind < hangBombProp + hangWaterProp) return Splash(*effectRoot, place);
  Blow(SeaArea_Ship_HeavyBomb, *effectRoot, place);
}

// Sailing ahead. The ships stay where they are, and the sea comes towards them.

void SeaHangSea::BeginSweep() {
  // EndSweep reads the chapter unchecked and relies on this test, so the chapter must not be taken
  // away during a sweep.
  if (!chapter) return;
  isSweeping = true;
  for (const auto& enemy : std::exchange(enermyShipList, {})) Destroy(&enemy->node);
  for (size_t i = 0; i < fleetShipList.size(); ++i) {
    const Ship& ship = fleetShipList[i];
    if (!ship) continue;
    // Keeps OnFrame from moving them. Their guns are fired from SailAhead instead.
    ship->attackEnermy = false;
    if (const auto place = PlaceOf(chapter->landslideShipsPosition, i)) {
      // Only her position changes, not her home, so after the sweep a ship without a target sails
      // back there.
      ship->node.SetPosition(*place);
      ship->node.SetEuler({0, 180, 0});
    }
    ship->SetSprayEffect(true);
  }
  LookFrom(chapter->landslideCameraP, chapter->landslideCameraR);
}

void SeaHangSea::EndSweep() {
  // Without a sweep there is nothing to undo, and calling this twice does no harm to the fight.
  if (!std::exchange(isSweeping, false)) return;
  for (const auto& wreck : std::exchange(enermyShipEffect, {})) Destroy(&wreck->node);
  for (const auto& ship : fleetShipList) {
    if (ship) ship->SetSprayEffect(false);
  }
  LookFrom(chapter->sceneCameraPosition, chapter->sceneCameraRotation);
  // BeginSweep destroyed the enemies, so a first group is due again. The sweep flag must be off by
  // now, or StartShipAnim would not set the ships fighting.
  needDefaultEnermy = true;
  StartShipAnim();
}

void SeaHangSea::SailAhead(float seconds) {
  constexpr float first = -50, last = 30;  // where the sea looks the same
  Vec3 place = modelRoot->LocalPosition();
  place.z += landslideVictorySpeed * seconds;
  // At 30 the sea jumps back by 80 to -50. effectRoot moves 80 forward within it, so wrecks and
  // effects stay where they were seen: -50 + 80 is 30 again.
  if (place.z > last) {
    place.z = first;
    effectRoot->SetLocalPosition(effectRoot->LocalPosition() + Vec3{0, 0, last - first});
  }
  modelRoot->SetLocalPosition(place);
  GeneryFightEffect(seconds);
  for (const auto& ship : fleetShipList) {
    if (ship) ship->OnUpdateFire(seconds);
  }
}

void SeaHangSea::GeneryFightEffect(float seconds) {
  // Wrecks only count down their time here. What moves them is effectRoot.
  for (const auto& wreck : enermyShipEffect) wreck->OnUpdate(seconds);
  RemoveSunk(enermyShipEffect);
  if ((effectDeltaTime += seconds) > generyEffectTime) {
    effectDeltaTime = 0;
    const Vec3 ahead{Random::Float(-20, 20), 0, -20};
    // Weights again: with 1, 2 and 3, kind 0 adds a wreck, 1 and 2 explode, and the rest splash.
    const int kind = Random::Int(0, shipProp + fireProp + waterProp);
    if (kind < shipProp) {
      AddWreck();
    } else if (kind < shipProp + fireProp) {
      Explode(*effectRoot, ahead);
    } else {
      Splash(*effectRoot, ahead);
    }
  }
  if ((bombEffectTime += seconds) > generyBombEffectTime) {
    bombEffectTime = 0;
    Explode(*effectRoot, {Random::Float(-12, 18), 0, Random::Float(-5, 5)});
  }
}

void SeaHangSea::AddWreck() {
  if (monsterIds.empty()) return;
  const float side = Random::Float(0, 12);
  // Leaves the lane of the ships free. A side of 5 gives x = -15 and a side of 10 gives 20, so
  // nothing appears between -12 and 18.
  const Vec3 place{side < 8 ? side - 20 : side + 10, 0, -bombShipPosZ};
  enermyShipEffect.emplace_back(SeaHangShipBehaviour::Make(
      *effectRoot, {.id = EnemyModel(), .position = place, .isMonster = true, .isWreck = true}));
}
