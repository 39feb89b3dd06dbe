#pragma once
#include "features/idle_sailing/ships/SeaHangShipEntity.h"

// A ship of the idle sea: one of the player's, one of the enemy's, or a wreck. She sails, fires and sinks for show
// alone: nothing of it reaches the server. Whoever owns her chooses her targets and steps her.
class SeaHangShipBehaviour : public Component {
 public:
  struct Berth {
    int id = 0;     // of the player's ship, or of the enemy's model
    Vec3 position;  // an own ship's home; an enemy wanders around it
    float attackRange = 6;
    bool isMonster = false;
    bool isWreck = false;
  };
  static SeaHangShipBehaviour& Make(Node& parent, const Berth& berth);

  Handle<SeaHangShipBehaviour> target;  // of a living ship
  bool attackEnermy = false;            // she may sail to her target and fight

  void OnUpdate(float seconds);
  void OnUpdateFire(float seconds);  // ahead, at nobody
  void SetMonsterTarget(SeaHangShipBehaviour* enemy);
  void SetShipVisible(bool show);
  void SetSprayEffect(bool isLandslide) { entity->SetSprayEffect(isLandslide); }

  int ShipId() const { return id; }
  bool IsDead() const { return isDeaded; }
  bool NeedsRemove() const { return isDeaded && deadTime < 0; }  // she has gone under
  bool HasTarget() const { return target && !target->isDeaded; }

 private:
  struct Guns {
    CommonEffectResId spray{}, shell{};
    float radius = 0;  // from the middle to the muzzle
  };

  void SetData(const Berth& berth);
  void PlayerUpdate(float seconds);
  void MonsterUpdate(float seconds);
  void TurnTo(const Vec3& place, float pace);
  void SailTo(const Vec3& place, float seconds);
  float DistanceTo(const Vec3& place) const;  // on the sea, squared

  void PlayCannon();
  void Fire(const Vec3& aim, Node* at);
  void HitTarget();
  void SetMonsterBeHit();
  void PlayShipSkill();
  void PlaySkillEffect(std::string_view effect);

  int id = 0, skillId = -1;
  float skillCd = -1;
  bool isMoster = false, isDeaded = false;
  Vec3 initialPosition, targetPos;
  float shipSpeed = 1, attackRange = 6;
  Guns guns;
  Handle<SeaHangShipEntity> entity;

  int hp = 100;
  float markTime = 3, useSkillTime = 0, fireTime = 0, fireCd = 1, deadTime = 6;
};
