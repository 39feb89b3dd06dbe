#pragma once
#include "features/challenges/bloody_fight/BFRun.h"
#include "network/Talk.h"
#include "protocol/bloody_fight.h"

struct BloodyFightState {
  std::vector<msg::Ref<msg::BloodyFightRaidData>> raids;
  int reselect = 0;  // how often a run may still be given up
  int remainReviveTimes = 0, remainBuyReviveTimes = 0;
  msg::Ref<msg::ItemBase> buyReviveCost;
  int chestAwardRate = 1;
  int openLeftTime = 0;    // until it opens
  bool OpenSweep = false;  // the last news have unlocked sweeping, and the page has yet to celebrate that

  // What its pages tell each other.
  bool FormationPageIsOpen = false, SkipFightPageIsOpen = false;
  bool EnterSkipFight = false;      // the formation is ready for a run of sweeps
  int FormationNotWarnRecord = -1;  // the raid for which nobody needs to hear of free places
};

// A run in which wounds stay. The player chooses a raid, fights through its stages, revives who has fallen, and opens
// the chests of its bosses. Stages that are known well are swept.
class BloodyFightData : public BFRun, public BloodyFightState {
 public:
  using Raid = msg::Ref<msg::BloodyFightRaidData>;

  static BloodyFightData& Instance() { return Data<BloodyFightData>(); }
  BloodyFightData() : BFRun("BF") {}
  void Listen() override;
  void Reset() override;

  bool EventIsOpen() const { return openLeftTime == 0; }
  Raid GetRaid(int raidId) const { return Find(raids, &msg::BloodyFightRaidData::raidId, raidId); }
  Raid SelectedRaid() const { return GetRaid(selectedRaidId); }
  std::string GetStarProcess() const;  // "5/12"
  bool CanReturnToMainManual() const;  // the choice of the raid can be taken back
  int RequiredHeroLevel() const override;

  // What is asked of the server. Each first looks whether it can be done, and tells the player why not.
  static Reply<msg::SCBloodyFightGetData> CSBloodyFightGetData() { return Ask(msg::CSBloodyFightGetData{}); }
  void CSBloodyFightSelectRaid(int raidId) const;
  void CSBloodyFightReelect() const;
  static Reply<msg::SCBloodyFightReelect> LeaveRaid() {
    return Ask(msg::CSBloodyFightReelect{});
  }  // without a question
  void CSBloodyFightGetChestAwards(int tollgateId) const;
  void CSBloodyFightBattleStart();
  void CSBloodyFightReviveHero(int heroId) const;
  void CSBloodyFightBuyReviveTimes() const;

  // Sweeps.
  enum SweepCheck { Ready = 0, NotNow = 1, UnfitCrew = 2, NoPrice = 3, NoStage = -1 };
  struct SweepStart {
    SweepCheck check;
    Reply<msg::SCBloodyFightBattleStart> reply;  // of one that is ready
  };
  msg::ItemBase GetSweepCost() const;
  bool CheckHaveSweepCost() const;
  SweepCheck CheckCanSweep(int tollgateId) const;
  SweepStart CSBloodyFightBattleStartSwap(int tollgateId);
  void OpenSkipFightPage() const;  // after a question about the price
  void OpenFormationPage(bool isSweep) const;

 private:
  void SetData(const msg::Ref<msg::BloodyFightData>& data);
  void TakeTollgates(const std::vector<msg::Ref<msg::BloodyFightTollgateData>>& told, int raidBefore);
  void TakeRevives(const msg::Ref<msg::BloodyFightReviveData>& told);
  void OnHeroRevived(const msg::SCBloodyFightReviveHero& told);
  void OnChestOpened(const msg::SCBloodyFightGetChestAwards& told);

  bool IsOpenNow() const;
  bool MayFightNow() const;
  SweepCheck CheckCrew(int tollgateId) const;
  msg::CSBloodyFightBattleStart StartOf(int tollgateId, bool isSweep) const;
  void EnterSkipFightPage() const;
};

inline BloodyFightData& BloodyFight() { return BloodyFightData::Instance(); }
