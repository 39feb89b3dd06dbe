#pragma once
#include <map>

#include "base/Handle.h"
#include "data/LoginDataOf.h"
#include "protocol/Ref.h"

class KraMonster;

namespace msg {
struct ActorSkillInfo;
struct ASkillInfo;
struct KraShipEnergyInfo;
struct SCKraChangeShip;
struct SCKraEnter;
}

struct KraVoyage {
  bool CanChangeShip = false;  // at this place
  int64_t CurrentShipGuid = 0;
  int fightPower = 0;
  msg::Ref<msg::ASkillInfo> Cannonade, Accelerate;
  std::vector<msg::Ref<msg::ASkillInfo>> skills;  // the others
  msg::Ref<msg::KraShipEnergyInfo> energyInfo;    // the fuel
  Handle<KraMonster> attackTarget;                // of the cannon
  bool isInFight = false;
  std::map<int, double> readyAt;  // when each skill has cooled down, by `Clock::Real`
};

// The player's voyage on the open sea.
class KraPlayerData : public LoginDataOf<KraVoyage> {
 public:
  static KraPlayerData& Instance() { return Data<KraPlayerData>(); }
  void Listen() override;

  void SetKraData(const msg::SCKraEnter& entry);
  void UpDateKraShipData(const msg::SCKraChangeShip& change);
  void SetKraShipEnergyInfo(msg::Ref<msg::KraShipEnergyInfo> record) { energyInfo = std::move(record); }
  bool HasFuel() const;  // also where the server has told of none

  // Each marks its choice in place of the last one.
  KraMonster* GetAttackTarget();
  KraMonster* ChangeAttackTarget();
  void ClearAttackTarget() { Aim(nullptr); }

 private:
  void SetSkills(const msg::Ref<msg::ActorSkillInfo>& info);
  float Reach() const;
  KraMonster* Aim(KraMonster* target);
};
