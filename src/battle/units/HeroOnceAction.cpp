/*
 * Takes one unit's action from the server's messages to the skills it performs. Messages append
 * cells to skillExportQueue; the ConfirmSkills routine moves them to skillExportReadyQueue as the
 * unit can accept them, and DequeueSkillExport hands them out from there. The routine runs from
 * OnHeroOnceActionProcessBegin until isDone is set and the first queue is empty. Tick doubles the
 * battle's speed while the action lags behind real time, and ForceExcute applies what is left at
 * once.
 */
#include "battle/units/HeroOnceAction.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "protocol/battle.h"

namespace {
constexpr float leastActionTime = 1.6f, confirmInterval = 0.5f, toleratedLag = 1;

BattleHero* UnitNamed(const msg::Ref<msg::OperateHero>& hero) {
  return hero ? Battlefield::Unit(_SingleHero::Of(hero)) : nullptr;
}

msg::Ref<msg::OperateHero> CasterOf(const msg::Ref<msg::SkillExport>& skill) { return skill ? skill->unit : nullptr; }
}

HeroOnceAction::HeroOnceAction() : receiveTime(TheClock().Real()) {}

HeroOnceAction::HeroOnceAction(const msg::SCFightUnitAction& action) : HeroOnceAction() {
  if (Fill(CasterOf(action.skillExport), action.skillExport, action.seqInfo, action.roundNum)) {
    // The order stays with the queued skill's cell, so ActionBegin receives none for an action
    // built this way.
    firstSequentail = nullptr;
  } else {
    Log::Error("[SCNextActionReady] data invalid!! parse action hero failed!");
  }
}

// The routine runs on the unit but uses this object's queues, so it must not outlive them.
HeroOnceAction::~HeroOnceAction() { process.Stop(); }

void HeroOnceAction::SCNextActionReady(const msg::SCNextActionReady& ready) {
  const auto& before = ready.actionBeforeExport;
  // The target of the effects before the action is the actor if there is one. That lets a turn
  // without a skill still find its unit.
  const auto actor = before && before->target ? before->target : CasterOf(ready.skillExport);
  if (Fill(actor, ready.skillExport, ready.seqInfo, ready.roundNum)) beforeAttackExport = before;
}

void HeroOnceAction::SCFightUnitActionByOtherUnitAction(const msg::SCFightUnitAction& action) {
  dependHero = UnitNamed(action.dependHero);
  Fill(CasterOf(action.skillExport), action.skillExport, action.seqInfo, action.roundNum);
}

bool HeroOnceAction::Fill(const msg::Ref<msg::OperateHero>& actor, const msg::Ref<msg::SkillExport>& skill,
                          const msg::Ref<msg::Sequential>& order, int round) {
  // Set even if the actor turns out to be missing, in which case nothing is queued.
  if (skill) mainTargetHero = UnitNamed(skill->mainTarget);
  actionHero = UnitNamed(actor);
  if (!actionHero) return false;
  roundNum = round;
  firstSequentail = order;
  if (skill) Add(*skill, order);
  return true;
}

void HeroOnceAction::Add(const msg::SkillExport& skill, const msg::Ref<msg::Sequential>& order) {
  // Queue and cache share the cell. The cache keeps it after the queue has let go, which gives
  // ToString its total.
  skillExportCache.push_back(std::make_shared<HeroOnceActionCell>(std::make_shared<FightSkillExport>(skill), order));
  skillExportQueue.push_back(skillExportCache.back());
}

void HeroOnceAction::SCFightUnitAction(const msg::SCFightUnitAction& action) {
  // Skills of other units are ignored. A message without a skill names no caster and so cannot
  // equal a set actionHero, which keeps the dereference behind the check valid.
  if (actionHero && actionHero == UnitNamed(CasterOf(action.skillExport))) Add(*action.skillExport, action.seqInfo);
}

void HeroOnceAction::SCFightUnitActionDone(const msg::SCFightUnitActionDone& done, bool isDependFightUnitActionDone) {
  // When the action it depends on is done, this one ends too, without comparing units or taking
  // over after-effects.
  if (!isDependFightUnitActionDone) {
    if (actionHero != UnitNamed(done.doneHero)) return;
    afterAttackExports.push_back(done.actionAfterExport);
  }
  isDone = true;
}

void HeroOnceAction::OnHeroOnceActionProcessBegin() {
  if (!actionHero) return;
  actionHero->battleHeroCtrl->ActionBegin(firstSequentail);
  process = actionHero->Run(ConfirmSkills());
}

void HeroOnceAction::OnHeroOnceActionProcessEnd() {
  if (actionHero) actionHero->battleHeroCtrl->ActionFinish();
  process.Stop();
  // Puts the battle's speed back if this action had raised it.
  SetHurried(false);
}

bool HeroOnceAction::CanConfirmNext() const {
  if (skillExportQueue.empty()) return false;
  // Either the unit is ready and no confirmed skill is waiting, or the slot's current skill can be
  // cast, which allows chaining.
  if (actionHero->battleHeroCtrl->IsReadyForNextAction() && skillExportReadyQueue.empty()) return true;
  const _SingleSkill& next = skillExportQueue.front()->skillExport->skill;
  const auto* slot = actionHero->GetSkillContainer(next.skillClass, next.skillIndex);
  return slot && slot->currentSkill && slot->currentSkill->IsSkillCanCast();
}

// Of a run of skills the first two are confirmed at once, the others one by one, so that the player sees them queue.
Routine HeroOnceAction::ConfirmSkills() {
  do {
    // If nothing holds them up, four waiting skills are confirmed at 0, 0, 0.5 and 1 seconds. The
    // count starts again with each pass.
    for (int index = 0; CanConfirmNext(); ++index) {
      const Cell cell = skillExportQueue.front();
      actionHero->battleHeroCtrl->ActionConfirmed(*cell);
      skillExportQueue.pop_front();
      skillExportReadyQueue.push_back(cell);
      if (index > 0) co_await Seconds(confirmInterval);
    }
    // Later skills may still arrive, so it looks again every frame until the action is done and
    // the queue is empty.
    co_await NextFrame();
  } while (!isDone || !skillExportQueue.empty());
  actionHero->battleHeroCtrl->ActionDone();
}

void HeroOnceAction::Tick() {
  if (!CurrentBattle() || !CurrentBattle()->KeepsPace()) return;
  const Clock& clock = TheClock();
  factPassTime += clock.delta;
  // Compares real time since the message with the frame time played: 10 seconds against 8.5 is a
  // lag of 1.5, more than the 1 tolerated.
  SetHurried(clock.Real() - receiveTime - factPassTime > toleratedLag);
}

void HeroOnceAction::SetHurried(bool value) {
  // Only a change touches the clock, so calling this every frame is harmless.
  if (std::exchange(isAcc, value) == value || !CurrentBattle()) return;
  // Derived from the fight's own speed and not the current scale, so doubling never builds up: 1.5
  // becomes 3 and then 1.5 again.
  TheClock().scale = CurrentBattle()->GetFightSpeed() * (value ? 2 : 1);
}

void HeroOnceAction::ForceExcute() {
  auto* battle = CurrentBattle();
  if (!actionHero || !battle) return;
  // Effects before the action come first, then the skills in their order, confirmed or not.
  if (beforeAttackExport) battle->OnNotifySkillCellExport(beforeAttackExport);
  while (const Cell cell = DequeueSkilLExportForce()) battle->OnNotifySkillExport(*cell->skillExport);
}

void HeroOnceAction::ApplyAfterAttackExports() {
  // The list is emptied before it is applied, so each effect counts once. A battle must be running
  // if there are any.
  for (const auto& cell : std::exchange(afterAttackExports, {})) CurrentBattle()->OnNotifySkillCellExport(cell);
}

HeroOnceAction::Cell HeroOnceAction::DequeueSkillExport() {
  // Hands out confirmed skills only, while the forced variant falls back to unconfirmed ones.
  return skillExportReadyQueue.empty() ? nullptr : DequeueSkilLExportForce();
}

HeroOnceAction::Cell HeroOnceAction::DequeueSkilLExportForce() {
  // Confirmed cells came earlier in the turn, so taking them first keeps the server's order.
  auto& queue = skillExportReadyQueue.empty() ? skillExportQueue : skillExportReadyQueue;
  if (queue.empty()) return nullptr;
  Cell cell = std::move(queue.front());
  queue.pop_front();
  return cell;
}

float HeroOnceAction::GetActionTime() const {
  float seconds = leastActionTime;
  std::optional<int> lastId;
  for (const Cell& cell : skillExportQueue) {
    const int id = cell->skillExport->skill.skillId;
    // A skill repeated in direct succession counts once: ids 5, 5, 7 lasting 2 and 3 seconds give
    // 1.6 + 2 + 3 = 6.6.
    if (std::exchange(lastId, id) == id || !actionHero) continue;
    const auto* skill = actionHero->skillManager->GetBattleHeroSkill(*cell->skillExport);
    // A skill with a special camera counts up to the point where it can be skipped, any other for
    // its combo's length.
    if (skill) seconds += skill->isSpecialCam ? skill->GetSpecialCamSkillSkipTimePoint() : skill->skillComboLength;
  }
  return seconds;
}

std::string HeroOnceAction::ToString() const {
  return fmt::format("{} {} {}/{}", actionHero ? actionHero->uid : 0, actionHero ? actionHero->heroId : 0,
                     skillExportQueue.size(), skillExportCache.size());
}
