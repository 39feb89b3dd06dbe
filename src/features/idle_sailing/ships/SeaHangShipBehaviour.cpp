/*
 * Makes a single ship, the player's or an enemy, and lets her sail, aim and fire. SetData reads
 * her guns and look from the tables and loads the model below her node. OnUpdate then chases and
 * shoots at the target that the sea has given her, or sails home or wanders without one. A shot is
 * an effect in flight whose arrival calls HitTarget, so damage comes later than the firing. During
 * a sweep OnUpdateFire shoots ahead with no target.
 */
#include "features/idle_sailing/ships/SeaHangShipBehaviour.h"

#include <numbers>

#include "base/Cells.h"
#include "base/Random.h"
#include "engine/looks/Trail.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/models/AniName.h"
#include "scene/movers/ShellFlight.h"
#include "tables/TableASkill.h"
#include "tables/TableCommonEffect.h"
#include "tables/TableConfig.h"
#include "tables/TableKraMonsterShip.h"
#include "tables/TableKraShip.h"
#include "tables/TableShip.h"

using enum CommonEffectResId;

// Drops the height, so distances and headings are measured flat.
static Vec3 OnTheSea(const Vec3& way) { return {way.x, 0, way.z}; }

// Played under the scene's root and not under the ship, so the effect does not follow her.
static CommonEffectManager::Effect PlayInWorld(CommonEffectResId effect, CommonEffect::Notice placed) {
  auto& effects = CommonEffectManager::Instance();
  return effects.PlayEffectImmediate(effect, effects.SceneRoot(), std::move(placed));
}

// Setting out.

SeaHangShipBehaviour& SeaHangShipBehaviour::Make(Node& parent, const Berth& berth) {
  auto& ship = MakeNode("SeaHangShipBehaviour", &parent).Add<SeaHangShipBehaviour>();
  ship.node.SetName(fmt::format("SeaHangShipBehaviour_{}", ship.node.Serial()));
  ship.SetData(berth);
  return ship;
}

void SeaHangShipBehaviour::SetData(const Berth& berth) {
  id = berth.id;
  isMoster = berth.isMonster;
  // A wreck is dead from the start: MonsterUpdate only counts down her time, and she neither sails
  // nor fires.
  isDeaded = berth.isWreck;
  initialPosition = targetPos = berth.position;
  attackRange = berth.attackRange;
  shipSpeed = isMoster ? 5 : 2;
  // A different pause for each ship keeps the guns from firing in step during a sweep.
  fireCd = Random::Float(1, 3);
  node.SetPosition(berth.position);

  SeaHangShipLook look{.shipModelId = id, .type = SeaHangShipLook::ShipModelType::Monster, .isDead = isDeaded};
  // Generic, since both ship tables have these columns. Without a row the guns keep their
  // defaults.
  const auto arm = [this](const auto* row) {
    if (row)
      guns = {CommonEffectResId{row->sprayEffectId}, CommonEffectResId{row->shellEffectId}, row->fireEffectRadius};
  };
  if (isMoster) {
    const auto* row = tableKraMonsterShipDao.GetById(id);
    arm(row);
    if (row) look.material = row->materialName;
  } else {
    const auto* row = tableKraShipDao.GetById(id);
    arm(row);
    // Needs exactly two numbers, the skill and the seconds between uses: "12,8" uses skill 12
    // about every 8 seconds. Anything else leaves both at their defaults.
    if (const auto skill = Numbers<int>(FieldOr(row, &TableKraShip::hangUpSkill, {})); skill.size() == 2) {
      skillId = skill[0];
      skillCd = static_cast<float>(skill[1]);
    }
    look.type = SeaHangShipLook::ShipModelType::Normal;
    look.shipModelId = FieldOr(tableShipDao.GetById(id), &TableShip::modelId, 0);
    node.SetEuler({0, 180, 0});
  }
  look.spray = guns.spray == None ? SeaArea_Ship_Spray : guns.spray;
  entity = MakeNode("SeaHangShipEntity", &node).Add<SeaHangShipEntity>();
  entity->Load(std::move(look));
}

// Scales only the model to nothing, so the ship's own node keeps its place and can still be
// updated.
void SeaHangShipBehaviour::SetShipVisible(bool show) { entity->node.SetLocalScale(show ? Vec3::one : Vec3()); }

// Sailing.

void SeaHangShipBehaviour::OnUpdate(float seconds) {
  if (isMoster) return MonsterUpdate(seconds);
  PlayerUpdate(seconds);
}

// Squared, so callers compare it with a squared range: 12 is tested as 144.
float SeaHangShipBehaviour::DistanceTo(const Vec3& place) const { return SqrLength(OnTheSea(place - node.Position())); }

void SeaHangShipBehaviour::TurnTo(const Vec3& place, float pace) {
  const Vec3 way = OnTheSea(place - node.Position());
  // A ship already at the place has no direction to turn to. Pace is the share of the turn made
  // now: 1 turns at once, 0.2 a fifth of the way.
  if (SqrLength(way) > 0) node.SetRotation(Slerp(node.Rotation(), LookRotation(way, Vec3::up), pace));
}

void SeaHangShipBehaviour::SailTo(const Vec3& place, float seconds) {
  TurnTo(place, seconds * 10);
  // Moves where the bow points and not straight at the place, so she sails a curve until she has
  // turned.
  node.SetPosition(node.Position() + node.Forward() * (seconds * shipSpeed));
}

void SeaHangShipBehaviour::PlayerUpdate(float seconds) {
  if (attackEnermy && HasTarget()) {
    const Vec3 aim = target->node.Position();
    // The timers for cannon and skill stand still while she is chasing.
    if (DistanceTo(aim) > attackRange * attackRange) return SailTo(aim, seconds);
    TurnTo(aim, seconds * 10);
    if ((markTime += seconds) > 1) {
      markTime = 0;
      PlayCannon();
    }
    if ((useSkillTime += seconds) > skillCd) {
      useSkillTime = 0;
      PlayShipSkill();
    }
    return;
  }
  const float left = DistanceTo(initialPosition), step = seconds * shipSpeed;
  if (left <= 1) return;
  TurnTo(initialPosition, seconds * 12);
  // A long frame could carry her past home. At speed 2, 0.6 seconds make a step of 1.2, squared
  // 1.44; with 1.3 left she is put right on the spot.
  node.SetPosition(left < step * step ? initialPosition : node.Position() + node.Forward() * step);
}

void SeaHangShipBehaviour::MonsterUpdate(float seconds) {
  if (isDeaded) {
    deadTime -= seconds;
    return;
  }
  if (attackEnermy && HasTarget()) {
    const Vec3 aim = target->node.Position();
    if (DistanceTo(aim) > attackRange * attackRange) return SailTo(aim, seconds);
    if ((markTime += seconds) > 3) {
      markTime = 0;
      PlayCannon();
    }
    return;
  }
  // She sails on to the chosen point and picks a new one once she is within 1 of it. Each is
  // within 20 of her home, not of where she is, so she never drifts away.
  if (DistanceTo(targetPos) > 1) return SailTo(targetPos, seconds);
  constexpr float wanders = 20;
  const float angle = Random::Float(0, 2 * std::numbers::pi_v<float>), far = std::sqrt(Random::Float()) * wanders;
  targetPos = initialPosition + Vec3{std::sin(angle), 0, std::cos(angle)} * far;
}

void SeaHangShipBehaviour::SetMonsterTarget(SeaHangShipBehaviour* enemy) {
  target = enemy;
  // Faces a ship of the player at once. Towards another enemy she turns only as she sails.
  if (enemy && !enemy->isMoster) TurnTo(enemy->node.Position(), 1);
}

// Fighting.

void SeaHangShipBehaviour::PlayCannon() { Fire(target->node.Position(), &target->node); }

void SeaHangShipBehaviour::OnUpdateFire(float seconds) {
  if ((fireTime += seconds) <= fireCd) return;
  fireTime = 0;
  // Aims at open water, twice her range ahead, so a range of 12 gives 24. Without a node to hit,
  // the shell ends in a splash.
  Fire(node.Position() + node.Forward() * (2 * attackRange), nullptr);
}

void SeaHangShipBehaviour::Fire(const Vec3& aim, Node* at) {
  const Vec3 from = node.Position(), way = OnTheSea(aim - from);
  const bool hasOwnShells = guns.shell != None;
  // Only ships with shells of their own have the flame moved out from the middle, by their fire
  // radius towards the aim.
  const Vec3 muzzle = from + (hasOwnShells ? Normalize(way) * guns.radius : Vec3());
  PlayInWorld(SeaArea_Fire_Flame, [=](Node* made) {
    made->SetPosition(muzzle);
    if (SqrLength(way) > 0) made->SetForward(way);
  });

  const auto* flame = tableCommonEffectDao.GetById(std::to_underlying(SeaArea_Fire_Flame));
  // The ball starts at the flame's offset from the table, scaled with the ship so that it fits
  // larger models.
  const Vec3 start = from + (flame ? Vec3{flame->posX, flame->posY, flame->posZ} * entity->GetShipScale() : Vec3());
  // Either ship may be destroyed while the shell is in the air. Handles let the arrival test for
  // that.
  const Handle<SeaHangShipBehaviour> self(this);
  const Handle<Node> goal(at);
  PlayInWorld(hasOwnShells ? guns.shell : SeaArea_Fire_Cannonball, [=](Node* ball) {
    ball->SetPosition(start);
    // Cleared after the move, or the trail would draw a streak from where the ball was before.
    for (auto* trail : ball->GetAllBelow<Trail>()) trail->Clear();
    const auto arrived = [self, goal, aim, spent = Handle(*ball)] {
      Destroy(spent.Get());
      // A target that still exists is struck where she is now. If she is gone, the splash lands at
      // the aim given when firing.
      PlayInWorld(goal ? SeaArea_Ship_Damage : SeaArea_SeaSurface_Spray,
                  [place = goal ? goal->Position() : aim](Node* made) { made->SetPosition(place); });
      if (self && goal) self->HitTarget();
    };
    ball->GetOrAdd<ShellFlight>().Shoot(
        {.target = goal, .aim = goal ? Vec3() : aim, .seconds = TableConfig::kraFireFlyTime, .arrived = arrived});
  });
}

// The ship that is her target by now, which may not be the one that she fired at.
void SeaHangShipBehaviour::HitTarget() {
  // An enemy loses health whoever fired. A ship of the player takes no damage and only turns on
  // the attacker if she has no target yet.
  if (!target) return;
  if (target->isMoster) {
    target->SetMonsterBeHit();
  } else if (!target->target) {
    target->target = this;
  }
}

void SeaHangShipBehaviour::SetMonsterBeHit() {
  hp -= Random::Int(10, 50);
  // The exchange lets the death play once. Shells that arrive later find her dead already and stop
  // here.
  if (hp > 0 || std::exchange(isDeaded, true)) return;
  entity->PlayAnimation(AniName::FALL);
  CommonEffectManager::Instance().PlayEffectImmediate(UnionSeaFight_Player_Death, &node);
}

void SeaHangShipBehaviour::PlayShipSkill() {
  const auto* skill = tableASkillDao.GetById(skillId);
  if (!skill) return;
  PlaySkillEffect(skill->effectOrigin);
  PlaySkillEffect(skill->effectTarget);
}

// "1,5300" is on the ship, "2,5300" where she is.
void SeaHangShipBehaviour::PlaySkillEffect(std::string_view effect) {
  enum ASkillType { Local = 1, World = 2 };
  const auto parts = Numbers<int>(effect);
  // An entry that is not exactly two numbers plays nothing, and neither does a first number other
  // than 1 or 2.
  if (parts.size() != 2) return;
  const CommonEffectResId shown{parts[1]};
  if (parts[0] == Local) CommonEffectManager::Instance().PlayEffectImmediate(shown, &node);
  if (parts[0] == World) PlayInWorld(shown, [place = node.Position()](Node* made) { made->SetPosition(place); });
}
