#pragma once
#include "framework/effects/CommonEffectResId.h"
#include "protocol/Ref.h"
#include "scene/objects/CharacterObj.h"

class CommonEffect;

namespace msg {
struct ABuffInfo;
struct ActorInfo;
struct SCBuffUpdate;
struct SCUseSkill;
}

// What the ships of the open sea have in common.
class KraShipObj : public CharacterObj {
 public:
  struct Actor {
    int hp = 100;  // per cent
    int camp = 0;
  } actorInfo;

  std::vector<msg::Ref<msg::ABuffInfo>> buffs;  // on it now

  bool isDead() const { return actorInfo.hp <= 0 || InState(PostureState_Death); }
  Node* modelObj() const { return Model(); }
  bool IsSpedUp() const;
  virtual void UpdateActorInfo(const msg::ActorInfo& info);
  void UpdateBuff(const msg::SCBuffUpdate& told);
  virtual void UsedSkill(const msg::SCUseSkill& use);

  // The common effects that her row names, 0 for the usual ones, and how far from her middle she fires.
  struct Outfit {
    int spray = 0, motionless = 0, shell = 0;
    float fireRadius = 0;
  };
  virtual Outfit GetOutfit() const = 0;

 protected:
  void OnModelLoaded(Node& loaded) override;
  void Release() override;
  void ShowMark(CommonEffectResId effect, bool shown, float size = 1);  // one at a time

 private:
  void SetBuffs(std::vector<msg::Ref<msg::ABuffInfo>> now);

  std::shared_ptr<CommonEffect> mark;
};

struct KraPlayerParam : GameObjParamOf<SceneObjectType::KraPlayer> {
  int shipId = 0, titleId = 0, redNameId = 0, ServerID = 0, InvincibleTime = -1;
};

class KraPlayer : public KraShipObj {
 public:
  using Param = KraPlayerParam;
  void Init(const KraPlayerParam& param);

  int shipId = 0, titleId = 0, redNameId = 0, ServerID = 0, InvincibleTime = -1;

  void UpdateShipInfo(int id);
  void UpdateActorInfo(const msg::ActorInfo& info) override;
  void UsedSkill(const msg::SCUseSkill& use) override;
  Outfit GetOutfit() const override;
  void ChangeName(const std::string& name) override;
  void BecomeHost() override;
  void Release() override;
  void CannonAttackRange(bool visible);  // a ring as wide as the cannon reaches
  void NoteDeath();                      // the player's own may have sunk, or be afloat again

 private:
  void OnModelLoaded(Node& loaded) override;
  void Update(float seconds) override;

  std::optional<TInt3> areasTestedAt;
  bool wasDead = false;
  Handle<Component> buoyancy;  // on a model that others will use after it
};

struct TableKraMonsterShip;

struct KraMonsterParam : GameObjParamOf<SceneObjectType::KraMonster> {
  int MonsterId = 0;
  bool invincible = false;
};

class KraMonster : public KraShipObj {
 public:
  using Param = KraMonsterParam;
  void Init(const KraMonsterParam& param);
  int TableId() const override { return monsterId; }
  Outfit GetOutfit() const override;

  int monsterId = 0;
  bool invincible = false;

  void SetAttackTargetEffect(bool on);

 private:
  void OnModelLoaded(Node& loaded) override;

  const TableKraMonsterShip* ship = nullptr;  // none for one that sails in another shape
};
