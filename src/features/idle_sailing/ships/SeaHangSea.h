#pragma once
#include "features/idle_sailing/ships/SeaHangShipBehaviour.h"

struct TableKraPlaceChapter;

// The sea behind the page of idle sailing, on the root of its scene: the player's fleets fight whoever sails up. All of
// it is a show. While tollgates are passed without a fight the ships sail ahead instead, through what their guns have
// left.
class SeaHangSea : public Component {
 public:
  void Open(const TableKraPlaceChapter* chapter);
  void StartShipAnim();  // the fleets have changed, or begin to earn

  void BeginSweep();
  void EndSweep();
  bool IsSweeping() const { return isSweeping; }

  void OnFrame() override;

 private:
  using Ship = Handle<SeaHangShipBehaviour>;

  void LookFrom(std::string_view position, std::string_view rotation) const;
  Node& RootOf(Node& parent, const char* name) const;

  // Who is there.
  void UpdateMyFleet();
  void StartHangShip();
  int EnemyModel() const;
  void GenerateDefaultEnermyShip();
  void GenerateEnermyShip(const Vec3& from, const Vec3& around);
  void StepEnemies(float seconds);
  SeaHangShipBehaviour* ChoseFightTarget(const SeaHangShipBehaviour& enemy) const;
  SeaHangShipBehaviour* ChoseMonsterFightTarget(const Vec3& from) const;

  // What is heard of others.
  void GeneryBombEffect(float seconds);
  void GeneryFightEffect(float seconds);
  void SailAhead(float seconds);
  void AddWreck();

  Setting<int> maxEnermy{this, "maxEnermy", 10};
  Setting<float> generateEnermyInterval{this, "generateEnermyInterval", 3.f};
  Setting<int> myShipAttackRange{this, "myShipAttackRange", 12},
      enermyShipAttackRange{this, "enermyShipAttackRange", 10};
  Setting<int> generyShipRange{this, "generyShipRange", 50};
  Setting<float> bombDeltaTime{this, "bombDeltaTime", 1.f};
  Setting<int> hangBombProp{this, "hangBombProp", 1}, hangWaterProp{this, "hangWaterProp", 1};
  Setting<int> hangFireProp{this, "hangFireProp", 3};
  Setting<float> landslideVictorySpeed{this, "landslideVictorySpeed", 10.f};
  Setting<int> shipProp{this, "shipProp", 1}, fireProp{this, "fireProp", 2}, waterProp{this, "waterProp", 3};
  Setting<float> generyEffectTime{this, "generyEffectTime", 0.5f},
      generyBombEffectTime{this, "generyBombEffectTime", 1.f};
  Setting<float> bombShipPosZ{this, "bombShipPosZ", 30.f};

  const TableKraPlaceChapter* chapter = nullptr;
  Handle<Node> modelRoot, shipRoot, effectRoot;
  std::array<Ship, 6> fleetShipList;
  std::vector<Ship> enermyShipList, enermyShipEffect;  // and the wrecks that are passed
  std::vector<int> monsterIds;
  bool needDefaultEnermy = true, enermyAttack = false, isSweeping = false;
  float markTime = 10, bombTime = 0, effectDeltaTime = 0.5f, bombEffectTime = 0;
};
