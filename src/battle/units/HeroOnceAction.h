#pragma once
#include <deque>

#include "base/Handle.h"
#include "battle/exports/FightSkillExport.h"
#include "engine/routines/Routine.h"

class BattleHero;
namespace msg {
struct SCFightUnitAction;
struct SCFightUnitActionDone;
struct SCNextActionReady;
}

// One skill of a turn, and the order of turns that came with it.
struct HeroOnceActionCell {
  std::shared_ptr<FightSkillExport> skillExport;
  msg::Ref<msg::Sequential> seqInfo;
};

// One unit's turn: the server's messages fill it, and it hands their skills to the unit as that gets ready for them.
// It stays without an `actionHero` where the message names no unit of the battle.
class HeroOnceAction {
 public:
  using Cell = std::shared_ptr<HeroOnceActionCell>;

  HeroOnceAction();
  explicit HeroOnceAction(const msg::SCFightUnitAction& action);  // of war chess
  HeroOnceAction(const HeroOnceAction&) = delete;
  ~HeroOnceAction();

  void SCNextActionReady(const msg::SCNextActionReady& ready);
  void SCFightUnitActionByOtherUnitAction(const msg::SCFightUnitAction& action);
  void SCFightUnitAction(const msg::SCFightUnitAction& action);
  void SCFightUnitActionDone(const msg::SCFightUnitActionDone& done, bool isDependFightUnitActionDone);
  void ChangeSkillGroup() { IsSkillGroupChanged = true; }

  void OnHeroOnceActionProcessBegin();
  void OnHeroOnceActionProcessEnd();
  void Tick();  // doubles the speed while it lags behind the other players
  void ForceExcute();

  Cell DequeueSkillExport();       // a confirmed one, or none
  Cell DequeueSkilLExportForce();  // confirmed or not
  bool IsHaveNextSkillExport() const { return GetSkillExportQueueLength() > 0; }
  int GetSkillExportQueueLength() const { return std::ssize(skillExportReadyQueue) + std::ssize(skillExportQueue); }
  float GetActionTime() const;  // an estimate, in seconds
  void ResetBeforeAttackExport() { beforeAttackExport = nullptr; }
  void ResetAfterAttackExport() { afterAttackExports.clear(); }
  void ApplyAfterAttackExports();
  std::string ToString() const;

  Handle<BattleHero> actionHero, mainTargetHero;
  Handle<BattleHero> dependHero;  // whose action has caused this turn
  int roundNum = 0;
  msg::Ref<msg::SkillCellExport> beforeAttackExport;
  std::vector<msg::Ref<msg::SkillCellExport>> afterAttackExports;  // also what has come since then
  msg::Ref<msg::Sequential> firstSequentail;
  std::vector<Cell> skillExportCache;  // all that ever came
  bool isDone = false, IsSkillGroupChanged = false;

 private:
  bool Fill(const msg::Ref<msg::OperateHero>& actor, const msg::Ref<msg::SkillExport>& skill,
            const msg::Ref<msg::Sequential>& order, int round);
  void Add(const msg::SkillExport& skill, const msg::Ref<msg::Sequential>& order);
  void SetHurried(bool value);
  bool CanConfirmNext() const;
  Routine ConfirmSkills();

  std::deque<Cell> skillExportQueue, skillExportReadyQueue;
  Running process;
  double receiveTime;
  float factPassTime = 0;
  bool isAcc = false;
};
