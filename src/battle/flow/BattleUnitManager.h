#pragma once
#include <map>
#include <set>

#include "base/Handle.h"
#include "base/OrderedMap.h"
#include "battle/exports/FightExport.h"

class BattleHero;
struct BattleRole;
class BattleViewCtrl;
class Node;
namespace msg {
struct FightRoom;
struct FightSide;
}

// Lists are handed out as copies, since playing a record may summon a unit or take one away.
using BattleHeros = std::vector<BattleHero*>;

// The units and the players of a battle. Camps are those on the screen; each shows one of its waves.
class BattleUnitManager {
 public:
  using Role = std::shared_ptr<BattleRole>;
  using Roles = OrderedMap<int64_t, Role>;

  explicit BattleUnitManager(BattleViewCtrl& viewCtrl) : viewCtrl(viewCtrl) {}

  void Init(const msg::Ref<msg::FightRoom>& data);  // a further room refreshes the units that it names
  void Tick();
  void Unload();

  BattleSelfCampSingal GetSelfCampSingal() const { return selfSingal; }
  void OnWaveChange(int waveNum, FightCampEnum camp);
  int WaveNum(FightCampEnum camp) const { return SideOf(camp).waveNum; }  // -1 before the first room
  int LeftWaveNum() const { return WaveNum(FightCampEnum::Left); }
  int RightWaveNum() const { return WaveNum(FightCampEnum::Right); }
  int MaxRightWaveNum() const { return static_cast<int>(SideOf(FightCampEnum::Right).waves.size()); }
  bool IsPlayEntranceAnim(int waveNum, FightCampEnum camp) const;

  BattleHero* SummonHeroPrepare(const msg::Ref<msg::FightHero>& data);  // only loads it
  BattleHero* SummonHero(const msg::Ref<msg::FightHero>& data);         // it appears once it is loaded
  void ShowOnceLoaded(BattleHero& hero);
  BattleHero* UnSummonHero(int64_t uid);
  void CheckSummonHeroValid();  // dead summons leave the field
  void OnSummonHeroRecycle(BattleHero& hero);

  BattleHero* GetBattleHero(int64_t uid, FightCampEnum camp) const;
  BattleHero* GetBattleHero(int64_t uid) const;
  BattleHero* GetDefaultBattleHero(FightCampEnum camp) const;
  BattleHeros GetCurSideBattleHeros(FightCampEnum camp) const;
  BattleHeros GetCurAllBattleHeros() const;
  BattleHeros GetTotalBattleHeros() const;  // of all waves
  std::map<int64_t, Handle<Node>> GetAllBattleHeroGamObjs() const;
  bool IsHugeFight() const;

  const Roles& GetAllRoleInfo() const { return allRoleInfos; }
  BattleRole* GetRoleInfo(int64_t uid) const { return allRoleInfos.GetOr(uid, nullptr).get(); }
  BattleRole* GetCaptain(FightCampEnum camp) const { return SideOf(camp).captain; }
  int GetPlayerNum(FightCampEnum camp) const;
  int GetPlayrCount() const;
  bool IsOnlyMySelfPlayer() const;

  // Followers of one kind and camp share a model.
  void AddBattleHeroFollowerModel(Node& model, int buffSummonId, FightCampEnum camp);
  bool RemoveBattleHeroFollowerModel(const Node& model);  // true for its last user, who gives it back
  Node* GetBattleHeroFollowerModel(int buffSummonId, FightCampEnum camp) const;

 private:
  using Units = std::vector<Handle<BattleHero>>;
  struct ShownSide {
    std::map<int, Units> waves;
    int waveNum = -1;
    Units* current = nullptr;  // none until a wave has been shown
    BattleRole* captain = nullptr;
  };
  struct BattleHeroFollowerModelInfo {
    Handle<Node> model;
    int buffSummonId;
    FightCampEnum camp;
    int refCount;
  };

  ShownSide& SideOf(FightCampEnum camp) { return sides[camp != FightCampEnum::Left]; }
  const ShownSide& SideOf(FightCampEnum camp) const { return sides[camp != FightCampEnum::Left]; }
  FightCampEnum Shown(int serverCamp) const;
  void RefreshSideBattleHero(const msg::FightSide& side, int waveNum, bool isCaptain);
  BattleHero& ReceiveUnitData(int waveNum, const msg::FightHero& data, const Role& ownRole);
  BattleHero& CreateBattleHero(const msg::FightHero& data, FightCampEnum camp, const Role& roleInfo);
  Role OwnerOfSummon(const msg::FightHero& data);
  void DismissSummonsMissingIn(const msg::FightRoom& room);
  void OnSummonHeroComplete(BattleHero& hero);
  std::set<int64_t> PlayersWithUnits(std::optional<FightCampEnum> camp) const;

  BattleViewCtrl& viewCtrl;
  msg::Ref<msg::FightRoom> _data;
  BattleSelfCampSingal selfSingal = BattleSelfCampSingal::None;
  Roles allRoleInfos;
  const BattleRole* selfRole = nullptr;
  std::array<ShownSide, 2> sides;
  Units allBattleHeros, curAllHeros, prepareSummoningHeros, summoningHeros;
  std::vector<BattleHeroFollowerModelInfo> followerModelCache;
};
