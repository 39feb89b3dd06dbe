/*
 * Plays a ship's skill from the message that reports its use. The constructor reads the skill's
 * row, and EXESkill plays the effect at the user and then branches: a chain of lightning,
 * cannonballs, or plain effects on the targets. Targets turns the reported uids into ships. An
 * ActorAskills lives just for that one call while effects may be placed later, so the callbacks
 * capture values and handles, not the object itself.
 */
#include "features/open_sea/fights/ActorAskills.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/looks/Trail.h"
#include "features/open_sea/fights/ActorABuffs.h"
#include "features/open_sea/fights/CannonballLife.h"
#include "features/open_sea/fights/LightningEffect.h"
#include "features/open_sea/fights/ShipHit.h"
#include "features/open_sea/fights/ShipWake.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/scene.h"
#include "queries/TableSeaAreaBlo.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/ShipShow.h"
#include "tables/TableConfig.h"

using enum CommonEffectResId;

static const ShipShow shipShow{
    [](KraShipObj& ship, const msg::SCUseSkill& use) { ActorAskills(ship, use).EXESkill(); },
    [](KraShipObj& ship) { ship.Root().GetOrAdd<ActorABuffs>().Show(ship); },
    [](KraShipObj& ship) {
      ship.Root().GetOrAdd<ActorABuffs>().Show(ship);
      ship.Root().GetOrAdd<ShipWake>().Follow(ship);
    },
};

static CommonEffectManager::Effect PlayInWorld(CommonEffectResId effect, CommonEffect::Notice placed) {
  auto& effects = CommonEffectManager::Instance();
  return effects.PlayEffectImmediate(effect, effects.SceneRoot(), std::move(placed));
}

// Expects "type,id": "1,500" gives type 1 and effect 500. "3,500" gets type None, which Play
// ignores, and text without exactly two parts gives an empty effect.
ActorAskills::Effect ActorAskills::GetASkillEffect(std::string_view text) {
  const auto parts = text::Split(text, ",");
  if (parts.size() != 2) return {};
  const int type = text::ParseOr(parts[0], 0);
  return {type == 1 || type == 2 ? ASkillType(type) : ASkillType::None, text::ParseOr(parts[1], 0)};
}

ActorAskills::ActorAskills(KraShipObj& originate, const msg::SCUseSkill& use)
    : originate(originate), damageInfos(use.damageInfos) {
  const auto* row = TableSeaAreaBlo::GetASkillById(use.skillDictId);
  if (!row) return;
  originateEffect = GetASkillEffect(row->effectOrigin);
  targetEffect = GetASkillEffect(row->effectTarget);
  cannonEffect = row->cannonEffect;
  showDamage = row->showDamage == 1;
}

std::vector<ActorAskills::Hit> ActorAskills::Targets() const {
  std::vector<Hit> found;
  for (const auto& info : damageInfos) {
    KraShipObj* ship = GameKraMonsterManager::Instance().FindObject(info->uid);
    // A uid is looked for among the monsters first, then the players; one found in neither is left
    // out, and no effect or damage is shown for it.
    if (!ship) ship = GameKraPlayerManager::Instance().FindObject(info->uid);
    if (ship) found.push_back({*ship, info->damageValue});
  }
  return found;
}

void ActorAskills::Play(const Effect& effect, const KraShipObj& at) {
  Node* model = at.modelObj();
  if (!model || effect.id == 0) return;
  const CommonEffectResId id{effect.id};
  if (effect.type == ASkillType::Local) CommonEffectManager::Instance().PlayEffectImmediate(id, model);
  if (effect.type != ASkillType::World) return;
  // Place and scale are taken now, so the effect appears where the ship was even if she has moved
  // on by the time it is placed.
  PlayInWorld(id, [place = model->Position(), scale = model->LocalScale()](Node* made) {
    made->SetPosition(place);
    made->SetLocalScale(scale);
  });
}

void ActorAskills::EXESkill() {
  Play(originateEffect, originate);
  if (cannonEffect == Lightning) return PlayLightningEffect();
  if (cannonEffect == Cannon) return PlayCannon();
  // Other kinds end here, with nothing played on the targets.
  if (cannonEffect != Straight) return;
  for (const Hit& hit : Targets()) Play(targetEffect, hit.ship);
}

// Guns.

void ActorAskills::PlayCannon() {
  for (const Hit& hit : Targets()) {
    Play(targetEffect, hit.ship);
    PlayCannonEffect(hit);
    if (showDamage) ShipHit::Show(hit.ship, hit.damage);
  }
}

void ActorAskills::PlayCannonEffect(const Hit& hit) {
  const auto outfit = originate.GetOutfit();
  PlayFlame(hit.ship.Position(), outfit.shell ? outfit.fireRadius : 0);

  constexpr float rest = 1;  // of the ball, once it is down
  // The flame's offset grows with the ship: 2 units at a modelScale of 1.5 become 3.
  const Vec3 start = originate.RealPosition() + ShipHit::OffsetOf(SeaArea_Fire_Flame) * originate.modelScale;
  const auto fire = [=, target = Handle(hit.ship), damage = hit.damage](Node* ball) {
    // The target may be gone by now, and a ball without one is hidden.
    if (!target) return ball->SetActive(false);
    ball->SetPosition(start);
    // Cleared after the move, or the trail could streak from the ball's former place to the gun.
    for (auto* trail : ball->GetAllBelow<Trail>()) trail->Clear();
    ball->GetOrAdd<CannonballLife>().PlayCannonball(start, *target, damage);
  };
  // The ball outlasts its flight by rest: a flight of 2 seconds keeps it for 3.
  PlayInWorld(outfit.shell ? CommonEffectResId{outfit.shell} : SeaArea_Fire_Cannonball, fire)
      ->SetDuration(TableConfig::kraFireFlyTime + rest);
}

// A ship with shells of her own fires over her side, the others from where the effect's row says.
void ActorAskills::PlayFlame(const Vec3& aim, float radius) const {
  const Vec3 way = Normalize(aim - originate.Position());
  const auto flash = [=, origin = Handle(originate)](Node* flame) {
    if (!origin) return;
    if (radius > 0) flame->SetPosition(origin->RealPosition() + way * radius);
    // Ships on the same spot give no direction, so the flame keeps its own.
    if (way != Vec3()) flame->SetForward(way);
    // Multiplied, so that the effect's own scale still counts.
    flame->SetLocalScale(flame->LocalScale() * origin->modelScale);
  };
  CommonEffectManager::Instance().PlayEffectImmediate(SeaArea_Fire_Flame, &originate.Root(), flash);
}

// It leaps from one to the next.
void ActorAskills::PlayLightningEffect() {
  constexpr CommonEffectResId usual{8003};
  const int own = originate.GetOutfit().shell;
  const CommonEffectResId bolt = own ? CommonEffectResId{own} : usual;
  const Vec3 offset = ShipHit::OffsetOf(bolt);
  Vec3 from = originate.RealPosition();
  // With targets A and B the bolts run from the ship to A and from A to B. The offset is added to
  // both ends at the call while from holds the bare position, so it doesn't pile up along the
  // chain.
  for (const Hit& hit : Targets()) {
    Play(targetEffect, hit.ship);
    const Vec3 to = hit.ship.RealPosition();
    PlayInWorld(bolt,
                [=](Node* made) { made->GetOrAdd<LightningEffect>().PlayLightningEffect(from + offset, to + offset); });
    from = to;
    if (showDamage) ShipHit::Show(hit.ship, hit.damage);
  }
}
