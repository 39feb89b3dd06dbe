#pragma once
#include "scene/objects/CharacterObj.h"

namespace msg {
struct ActorInfo;
}

// What the ships of the open sea have in common.
class KraShipObj : public CharacterObj {
 public:
  struct Actor {
    int hp = 100;  // per cent
    int camp = 0;
  } actorInfo;

  bool isDead() const { return actorInfo.hp <= 0 || InState(PostureState_Death); }
  Node* modelObj() const { return Model(); }
  virtual void UpdateActorInfo(const msg::ActorInfo& info);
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
  void ChangeName(const std::string& name) override;
  void BecomeHost() override;
  void Release() override;

 private:
  void OnModelLoaded(Node& loaded) override;

  Handle<Component> buoyancy;  // on a model that others will use after it
};

struct KraMonsterParam : GameObjParamOf<SceneObjectType::KraMonster> {
  int MonsterId = 0;
  bool invincible = false;
};

class KraMonster : public KraShipObj {
 public:
  using Param = KraMonsterParam;
  void Init(const KraMonsterParam& param);
  int TableId() const override { return monsterId; }

  int monsterId = 0;
  bool invincible = false;
};
