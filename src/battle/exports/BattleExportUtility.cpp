/*
 * Applies one record of the fight to the units and raises the events that the display listens to.
 * CalcExport finds the unit aimed at and sends the record to the buffs, to ApplyToUnit or to
 * ApplySummon; a property change goes on to the method for its property. Values are changed before
 * the events are raised, so listeners read the new state. CalcExport does not itself walk a buff's
 * relateExports, whereas the conflictExports of a move are applied on the spot.
 */
#include "battle/exports/BattleExportUtility.h"

#include "base/Numbers.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "battle/BattleManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/buffs/global/GlobalBuffMgr.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/packages/ShieldValueManager.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/popups/PopupTextArgs.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "protocol/Enumerations.h"

namespace {
constexpr double smallestDelta = 0.0001;

void RefreshBars(BattleHero& unit) { EventManager::TriggerEvent(CommonEvent::ON_HERO_HP_CHANGE, &unit); }

// Less than a whole point of harm shows nothing.
void ShowChange(BattleHero& unit, double delta, bool isSourceBuff, PopupTextStyle ofLoss, PopupTextStyle ofGain,
                const CommonMethod::HpMarks& marks = {}) {
  // Rounding up moves harm towards zero and gain away from it: -1.5 shows as -1 and -0.7 as
  // nothing, while 0.3 shows as 1.
  const int value = ToInt(std::ceil(delta));
  if (std::abs(delta) < smallestDelta || value == 0) return;
  // A limit of 1 or more leaves out the number, but the bars are still refreshed below.
  if (BattleManager::GetRecordPopupNumLimit() < 1) {
    // The marks count for harm only, so a gain is never shown as critical or blocked.
    const int mark = value < 0 ? CommonMethod::ParseCriAndBlock(marks) : 0;
    PopupTextArgs number;
    number.value = value;
    number.args = static_cast<int>(value < 0 ? ofLoss : ofGain);
    number.mounter = unit;
    number.isCri = mark == 1, number.isBlock = mark == 2;
    number.curve = isSourceBuff ? 1 : 0;
    EventManager::TriggerEvent(CommonEvent::ON_FIGHT_POPUP_TEXT_SHOW, number);
  }
  RefreshBars(unit);
}

// The two overloads let ApplyBuffRecord treat a unit's buffs and those of the whole field alike.
// This one also answers null for a buff that is not a BattleBuffBase.
const BattleBuffBase* ShownBuff(const BattleHeroBuffMgr& buffs, const BuffIdentity& buff) {
  return dynamic_cast<const BattleBuffBase*>(buffs.GetBattleBuffByData(buff));
}

const GlobalBuff* ShownBuff(const GlobalBuffMgr& buffs, const BuffIdentity& buff) {
  return buffs.GetBuffByBuffData(buff);
}

// Answers how long it takes to show.
float ApplyBuffRecord(auto& buffs, const BuffExport& record) {
  // The order matters: a buff that comes must be mounted before it can be found, and one that goes
  // must be asked for its duration before it is unmounted. A buff that is not found takes 0
  // seconds.
  const auto* on = record.As<OnBuffExport>();
  if (on) buffs.MountBuff(*on);
  const auto* buff = ShownBuff(buffs, record.Buff());
  const float seconds = !buff ? 0 : on ? buff->GetBuffOnViewDuration() : buff->GetBuffOffViewDuration();
  if (const auto* off = record.As<OffBuffExport>()) buffs.UnMountBuff(*off);
  return seconds;
}

void ApplyPosChange(BattleHero& unit, const PosChangeExport& change) {
  // The new place is set first, so the conflicts and the listeners already meet the unit there.
  // Each conflict goes back through CalcExport, which looks up its target anew.
  unit.fPosition.SetFPId(change.newFpId);
  for (const auto& conflict : change.conflictExports) BattleExportUtility::CalcExport(conflict);
  if (auto* panel = Battlefield::Panel()) panel->OnHeroFormationInfoUpdate(&unit);
  EventManager::TriggerEvent(CommonEvent::ON_POSITION_CHANGE, &unit);
}

void ApplyTransfigure(BattleHero& unit, const TransfigureExport& form) {
  // The old skills are cleared before the new ones are put in. An entry needs both a slot on the
  // unit and a skill known to the manager; one that lacks either is logged and skipped, and the
  // rest go on.
  unit.skillManager->Clear();
  for (const auto& worn : form.skills) {
    auto* slot = unit.GetSkillContainer(SkillClassType{worn->skillClass}, worn->skillIndex);
    auto* skill = unit.skillManager->GetBattleHeroSkill(worn->skillId);
    if (!slot) {
      Log::Error("Skill Info Error. SkillClass: {} SkillIndex: {}", worn->skillClass, worn->skillIndex);
    } else if (!skill) {
      Log::Error("SkillId {} Not Exist In InitData!!!", worn->skillId);
    } else {
      slot->SetSkill(*skill, worn->skillId, worn->curCoolDown);
    }
  }
}

void ApplySummon(BattleViewCtrl& battle, const SummonExport& summon) {
  auto& units = *battle.unitManager;
  const bool comes = summon.state == SummonExport::Summoned;
  const Handle<BattleHero> unit = comes ? units.SummonHero(summon.summonTarget) : units.UnSummonHero(summon.summonUid);
  if (!comes) units.CheckSummonHeroValid();
  // The sequence is renewed after the unit has come or gone, and the panel is told last, so it
  // shows the result of both.
  battle.UpdateSequential(summon.seq);
  auto* panel = battle.Panel();
  if (panel) panel->OnSequenctialUpdate(battle.curSequential);
  if (panel && unit) panel->OnHeroFormationInfoUpdate(unit);
}

void ApplyToUnit(BattleHero& unit, const FightExport& record) {
  if (const auto* change = record.As<PropertyExport>())
    BattleExportUtility::CalcPropertyExport(unit, *change, record.sourceType == FightExport::ByBuff);
  if (record.As<MissExport>()) EventManager::TriggerEvent(CommonEvent::ON_RELEASE_MISS, &unit);
  if (const auto* change = record.As<PosChangeExport>()) ApplyPosChange(unit, *change);
  if (const auto* form = record.As<TransfigureExport>()) ApplyTransfigure(unit, *form);
}
}

BattleExportCalcRet BattleExportUtility::CalcExport(const std::shared_ptr<FightExport>& record) {
  // Without a record or without units nothing is applied, and the result holds a null source and
  // no time.
  if (!record || !Battlefield::Units()) return {};
  BattleViewCtrl& battle = *CurrentBattle();
  const auto* aimed = record->As<FightTargetExport>();
  BattleHero* unit = aimed ? Battlefield::Unit(aimed->target) : nullptr;
  // Buffs are dealt with first because they alone have a second home: if the target finds no unit,
  // the buff goes to the field's manager, if there is one. Other records aimed at no unit change
  // nothing.
  if (const auto* buff = record->As<BuffExport>()) {
    if (unit) return {buff, ApplyBuffRecord(*unit->buffMgr, *buff)};
    return {buff, battle.globalBuffMgr ? ApplyBuffRecord(*battle.globalBuffMgr, *buff) : 0};
  }
  if (unit) ApplyToUnit(*unit, *record);
  if (const auto* summon = record->As<SummonExport>()) ApplySummon(battle, *summon);
  // The result points into the record without owning it, so the caller must keep the record alive
  // while using it.
  return {record.get()};
}

void BattleExportUtility::CalcPropertyExport(BattleHero& target, const PropertyExport& change, bool isBuff) {
  using Prop = msg::HeroPropEnum;
  const float delta = change.deltaValue;
  // Hp, shield, pain, anger and ap add a delta, while the three maxima and their like take the new
  // value as it stands. An id that is not listed changes nothing.
  switch (change.propId) {
    case Prop::hp: return CalcHpExport(target, delta, CommonMethod::ParseHpExportSpecialType(change.external), isBuff);
    case Prop::shield:
      return CalcSheildExport(target, delta, CommonMethod::ParseHpExportSpecialType(change.external), isBuff);
    case Prop::pain: return CalcPainExport(target, delta, isBuff);
    case Prop::anger: return CalcAngerExport(target, delta);
    case Prop::ap: return CalcActionPoint(target, ToInt(change.deltaValue), true);
    case Prop::maxHp: return CalcMaxHpExport(target, change.newValue);
    case Prop::sourceMaxHp: return CalcSourceMaxHpExport(target, change.newValue);
    case Prop::maxPain: return CalcMaxPainExport(target, static_cast<float>(change.newValue));
    case Prop::skillcd:
      // The text must have exactly two parts, or it is ignored. For example, "1203,2" leads to
      // SetSkillCD(1203, 2), and a part that cannot be read counts as 0.
      if (const auto parts = text::Split(change.external, ","); parts.size() == 2)
        target.skillManager->SetSkillCD(text::ParseOr(parts[0], 0), text::ParseOr(parts[1], 0));
  }
}

void BattleExportUtility::CalcHpExport(BattleHero& target, double deltaHp, const HpMarks& specialTypes,
                                       bool isSourceBuff) {
  target.AddHp(deltaHp);
  // This threshold is finer than that of the number shown: a loss of 0.5 is reported to the
  // battle, yet rounds to 0 and shows nothing.
  if (std::abs(deltaHp) >= smallestDelta && CurrentBattle()) CurrentBattle()->OnHpChange();
  const auto style = CommonMethod::ParseHpExportStyle(specialTypes);
  ShowChange(target, deltaHp, isSourceBuff, style, PopupTextStyle::HEAL, specialTypes);
}

void BattleExportUtility::CalcSheildExport(BattleHero& target, double deltaSheild, const HpMarks& specialTypes,
                                           bool isSourceBuff) {
  target.shieldValueMgr->OnShieldDelta(deltaSheild);
  // A loss has one fixed style here, where hp takes its style from the marks; a gain looks like
  // healing.
  ShowChange(target, deltaSheild, isSourceBuff, PopupTextStyle::SHIELD_DAMAGE, PopupTextStyle::HEAL, specialTypes);
}

void BattleExportUtility::CalcPainExport(BattleHero& target, double deltaPain, bool isSourceBuff) {
  target.AddPain(deltaPain);
  ShowChange(target, deltaPain, isSourceBuff, PopupTextStyle::PAIN, PopupTextStyle::PAIN);
}

// Unlike the other changes, this one raises no event of its own.
void BattleExportUtility::CalcAngerExport(BattleHero& target, double deltaAnger) { target.AddAnger(deltaAnger); }

void BattleExportUtility::CalcActionPoint(BattleHero& target, int deltaValue, bool isCalcFake) {
  target.AddActionPoint(deltaValue);
  // The flag keeps the fake count in step with the real one; changes that come in as property
  // records set it.
  if (isCalcFake) target.AddFakeActionPointNum(deltaValue);
  EventManager::TriggerEvent(CommonEvent::ON_HERO_ACTION_POINT_CHANGE, &target);
}

void BattleExportUtility::CalcMaxHpExport(BattleHero& target, double newValue) {
  target.SetMaxHp(newValue);
  // A new maximum is announced by the same event as a change of hp, without any number popping up.
  RefreshBars(target);
}

void BattleExportUtility::CalcSourceMaxHpExport(BattleHero& target, double newValue) {
  target.sourceMaxHp = newValue;
  RefreshBars(target);
}

void BattleExportUtility::CalcMaxPainExport(BattleHero& target, double newValue) {
  target.SetMaxPain(newValue);
  RefreshBars(target);
}
