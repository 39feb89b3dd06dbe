#pragma once
#include "framework/effects/CommonEffect.h"
#include "protocol/Ref.h"

class KraShipObj;

namespace msg {
struct ADamageInfo;
struct SCUseSkill;
}

// One use of a ship's skill, as the player sees it: ActorAskills(ship, use).EXESkill();
class ActorAskills {
 public:
  enum class ASkillType { None, Local, World };  // World: left behind where the ship was

  struct Effect {
    ASkillType type = ASkillType::None;
    int id = 0;
    bool operator==(const Effect&) const = default;
  };
  static Effect GetASkillEffect(std::string_view text);  // "1,5001"; none for anything else

  ActorAskills(KraShipObj& originate, const msg::SCUseSkill& use);
  void EXESkill();

 private:
  enum Reach { Straight, Cannon, Lightning };
  struct Hit {
    KraShipObj& ship;
    float damage;
  };

  std::vector<Hit> Targets() const;  // those that are in the scene
  static void Play(const Effect& effect, const KraShipObj& at);
  void PlayCannon();
  void PlayLightningEffect();
  void PlayCannonEffect(const Hit& hit);
  void PlayFlame(const Vec3& aim, float radius) const;

  KraShipObj& originate;
  const std::vector<msg::Ref<msg::ADamageInfo>>& damageInfos;
  Effect originateEffect, targetEffect;
  int cannonEffect = Straight;
  bool showDamage = false;
};
