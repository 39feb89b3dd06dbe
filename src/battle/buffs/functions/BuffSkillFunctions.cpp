/*
 * Changes which skills a unit may use, and what they cost, while a buff is on it. Each class does
 * this in Switch, which puts the change on with true and takes it off with false. The two cost
 * changes go through the unit's setters, and the others trigger an event once the unit is changed.
 */
#include "battle/buffs/functions/BuffSkillFunctions.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "battle/Events.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/BattleHero.h"
#include "framework/events/EventManager.h"
#include "tables/TableBuffView.h"

// Pairs the columns by position and stops at the shorter: classes 1, 2, 3 with indexes 0, 1 give
// (1, 0) and (2, 1).
std::vector<std::pair<int, int>> BuffSlienceFunction::Slots() const {
  std::vector<std::pair<int, int>> slots;
  std::ranges::transform(dictData->SlienceSkillClass, dictData->SlienceSkillIndex, std::back_inserter(slots),
                         [](int skillClass, int skillIndex) { return std::pair(skillClass, skillIndex); });
  return slots;
}

bool BuffSlienceFunction::IsSkillSlience(int skillClass, int skillIndex) const {
  return std::ranges::count(Slots(), std::pair(skillClass, skillIndex)) > 0;
}

void BuffSlienceFunction::Switch(bool isOn) {
  std::vector<int> classes, indexes;
  for (const auto& [skillClass, skillIndex] : Slots()) {
    // A slot that the unit lacks is skipped here but still named in the event.
    if (auto* slot = mounter().GetSkillContainer(SkillClassType{skillClass}, skillIndex)) slot->SlienceSkill(isOn);
    classes.push_back(skillClass);
    indexes.push_back(skillIndex);
  }
  EventManager::TriggerEvent(isOn ? CommonEvent::ON_HERO_SLIENCE : CommonEvent::ON_HERO_SLIENCE_CANCEL, &mounter(),
                             classes, indexes);
}

void BuffSpecifySlienceFunction::Switch(bool isOn) {
  SlienceSkillManager& silenced = mounter().skillManager->slienceSkillManager;
  // Lifts the earlier list whichever way it is switched, so a second switching on leaves no old id
  // behind.
  silenced.OnSlienceSkillOff(std::exchange(slienceSkillIds, {}));
  if (const FightBuffArgs* args = isOn ? ownBuff->GetFightBuffArgs() : nullptr) {
    for (const std::string_view part : text::Split(args->argsExt, ",")) {
      // A text of "12,x,0,7" leaves 12 and 7.
      if (const int id = text::ParseOr(part, 0); id > 0) slienceSkillIds.push_back(id);
    }
    silenced.OnSlienceSkillOn(slienceSkillIds);
  }
  EventManager::TriggerEvent(isOn ? CommonEvent::ON_HERO_SPECIFY_SLIENCE : CommonEvent::ON_HERO_SPECIFY_SLIENCE_CANCEL,
                             &mounter());
}

void BuffChaosFunction::Switch(bool isOn) {
  // Without args the number from before is kept, so switching off can still take back what was
  // added. With 2, a unit at 1 goes to 3 and back to 1.
  if (const FightBuffArgs* args = ownBuff->GetFightBuffArgs()) additionSoulNum = text::ParseOr(args->argsExt, 0);
  BattleHero& unit = mounter();
  unit.SetAdditionCostActionPoint(unit.additionCostActionPoint + (isOn ? additionSoulNum : -additionSoulNum));
}

void BuffCostActionPointPFunction::Switch(bool isOn) {
  if (const FightBuffArgs* args = ownBuff->GetFightBuffArgs()) m_percent = text::ParseOr(args->argsExt, 0.f);
  BattleHero& unit = mounter();
  // Added to the unit's sum and not set, so such buffs can overlap: 10 and 20 make 30, and 20
  // remains when the first goes.
  unit.SetAdditionCostActionPointPercent(unit.m_costActionPointPercent + (isOn ? m_percent : -m_percent));
}

void BuffForgetSkillFunction::Switch(bool isOn) {
  // Set before the event, so listeners read the new state.
  mounter().IsHeroSkillForget = isOn;
  EventManager::TriggerEvent(CommonEvent::ON_HERO_SKILL_FORGET, &mounter());
}

void BuffExtendSkillFunction::Switch(bool isOn) {
  // Replaced and not added up, so the latest switch decides; off leaves it empty.
  mounter().ExtendSkillParam = isOn ? dictData->ExtendSkillParam : "";
  EventManager::TriggerEvent(isOn ? CommonEvent::ON_ON_BUFF_EXTEND_SKILL : CommonEvent::ON_OFF_BUFF_EXTEND_SKILL,
                             &mounter());
}

void BuffSpecialQteSkillFunction::Switch(bool isOn) {
  mounter().SpecialQteSkillParam = isOn ? dictData->SpecialQteSkillParam : "";
  // The same event serves both ways and does not itself say which.
  EventManager::TriggerEvent(CommonEvent::ON_OR_OFF_BUFF_SPECIAL_QTE_SKILL, &mounter());
}
