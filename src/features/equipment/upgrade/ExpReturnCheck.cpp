/*
 * Collects what speaks against resetting a hero's level and puts it to the player one question at
 * a time. QuestionsOf builds the whole list first: line-ups, then equipment, then the price.
 * AskAll shows them in that order, and the first no ends it without a call to finalAction.
 */
#include "features/equipment/upgrade/ExpReturnCheck.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerRoleData.h"
#include "framework/core/Singleton_Enjin.h"
#include "protocol/common.h"
#include "queries/TableFormationInfoBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/boxes/Confirm.h"

namespace {
// Some of what a hero does for a line-up as an assistant opens with its level.
bool HelpsByLevel(const HeroData& hero) {
  return std::ranges::any_of(TableFormationInfoBlo::GetTableHeroAssistsByHeroId(hero.heroId), [&](const auto* row) {
    const auto condition = text::Split(row->unlockCondition, ":");
    constexpr int level = 1;
    // A condition of "1:50" is met from hero level 50 on. A level that cannot be read becomes
    // INT_MAX, so that the condition stays unmet.
    return condition.size() == 2 && text::ParseOr(condition[0], 0) == level &&
           hero.level >= text::ParseOr(condition[1], INT_MAX);
  });
}

bool Holds(const Heroes& heroes, int heroId) { return Find(heroes, &HeroData::heroId, heroId) != nullptr; }

std::string CostQuestion() {
  const msg::ItemBase cost = CommonMethod::ParseItemBaseOne(TableConfig::HeroResetExpSuperCost);
  std::string name;
  if (cost.type == msg::ItemBaseType::ITEM) {
    const auto* row = TableItemBlo::GetTableItem(cost.id);
    if (row) name = row->name;
  } else if (cost.type <= msg::ItemBaseType::COIN3) {
    // Coins are shown by their icon, where an item is shown by its name.
    name = CommonMethod::GetMoneyIconSprite(cost.id, cost.type);
  } else {
    return "";
  }
  return T("ResetLvAsk", name, cost.num, TableConfig::HeroResetExpSuperRate);
}

// Both arguments are taken by value, because the routine goes on after the call that started it
// has returned.
Routine AskAll(std::vector<std::string> questions, Callback<void()> finalAction) {
  for (const auto& question : questions)
    if (!co_await Confirm(MessageBox{.title = T("Tip"), .content = question, .boxType = BoxType::TwoButtom})) co_return;
  finalAction();
}
}

std::vector<std::string> ExpReturnCheck::QuestionsOf(const HeroData& hero) {
  std::vector<std::string> questions;
  const auto askOnce = [&](const Heroes& heroes, const std::string& question) {
    // A hero who stands in several line-ups is asked about once, as equal texts are not added
    // again.
    if (Holds(heroes, hero.heroId) && std::ranges::count(questions, question) == 0) questions.push_back(question);
  };
  for (const auto& formation : Role().battleFormations) {
    askOnce(formation->GetAllBattleHeros(), T("ResetInFormation"));
    if (HelpsByLevel(hero)) askOnce(formation->GetAllSubBattleHeros(), T("ResetInSubFormation"));
  }
  if (!hero.GetAllEquips().empty()) questions.push_back(T("ResetHaveEquipments"));
  if (std::string cost = CostQuestion(); !cost.empty()) questions.push_back(std::move(cost));
  return questions;
}

void ExpReturnCheck::StartCheck(const HeroData& hero, Callback<void()> finalAction) {
  // The questions are built before the first wait, so the routine does not hold on to the hero.
  CoroutineManager::Instance().Run(AskAll(QuestionsOf(hero), std::move(finalAction)));
}
