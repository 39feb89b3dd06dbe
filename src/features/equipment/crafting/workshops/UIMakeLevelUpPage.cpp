/*
 * Shows what the next level of a workshop skill costs and sends the request for it. DoOpen looks
 * up the skill, SetCost splits the price into money and things and notes whether the player has it
 * all, and SetMedicineLevelShow adds the grades. The reply plays an effect, runs the opener's
 * callback, stores the skill and triggers an event before the page closes.
 */
#include "features/equipment/crafting/workshops/UIMakeLevelUpPage.h"

#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/equipment/Events.h"
#include "queries/TableMedicineBlo.h"
#include "ui/effects/UIEffectManager.h"

using enum msg::LifeSkillType;

// The workshops for medicine and ships have outlines of their own.
static const PageClass<UIMakeLevelUpPage> uIMakeLevelUpPageEntries[] = {
    {"UIMakeMedicineLevelUpPage", PopUp}, {"UIMakeShipLevelUpPage", PopUp}, {"UIMakeLevelUpPage", PopUp}};

static std::string_view CurrencySprite(int type) {
  using enum msg::ItemBaseType;
  switch (type) {
    case DIAMOND:
    case FREE_DIAMOND: return "UI_icon_zuanshi";
    case COIN1: return "UI_icon_bangzuan";
    case COIN2: return "UI_icon_beili";
    case COIN3: return "UI_icon_jinkuai";
    default: return "";
  }
}

void UIMakeLevelUpPage::DoOpen() {
  // SetCost can only clear this flag, so it must be set again before each check.
  isEnough = true;
  On(&UIMakeLevelUpPage::SCSkillLevelUp);
  const int type = Param<UIMakeLevelUpParam>().type;
  const auto lifeSkill = Me().GetLifeSkillByType(type);
  if (!lifeSkill) return;
  SetCost(*lifeSkill);
  title = T(fmt::format("AdvancedSkill_{}", type));
  SetMedicineLevelShow(type, lifeSkill->level);
}

void UIMakeLevelUpPage::SetCost(const msg::LifeSkill& lifeSkill) {
  // This relies on the order of the enum: whatever comes up to COIN3 counts as money.
  const auto isMoney = [](const msg::ItemBase& item) { return item.type <= msg::ItemBaseType::COIN3; };
  // A single entry that falls short, money or thing, makes OnLevelUp refuse.
  for (const auto& item : lifeSkill.items)
    if (Root().GetItemCountById(item->id, item->type) < item->num) isEnough = false;
  // Of several money entries the label shows the last, while the check above covers them all.
  const auto price = Last(All(lifeSkill.items, isMoney));
  costLabel.SetActive(price != nullptr);
  costIcon.SetActive(price != nullptr);
  if (price) {
    costLabel = price->num;
    costIcon = CurrencySprite(price->type);
  }
  costRoot = All(lifeSkill.items, std::not_fn(isMoney));
}

// Medicine and ships come in grades, each of which takes several levels.
void UIMakeLevelUpPage::SetMedicineLevelShow(int type, int level) {
  const std::string_view prefix = type == LIFE_COMPOSE_SHIP       ? "shipAdvitem_"
                                  : type == LIFE_COMPOSE_MEDICINE ? "medicineAdvitem_"
                                                                  : "";
  grades.SetActive(!prefix.empty());
  if (prefix.empty()) return;
  // The lower bound of 1 here and for step keeps the divisions below from dividing by zero.
  const int count = std::max(TableMedicineBlo::MaxAdvanceLevel(type), 1);
  const int step = std::max(TableMedicineBlo::MaxMedicineLevelSkill(type) / count, 1);
  // Rounds up: 30 levels in 6 grades make a step of 5, so levels 1 to 5 are grade 1 and level 6 is
  // grade 2.
  const int grade = (level + step - 1) / step;
  curLevTex = T(fmt::format("{}{}", prefix, grade));
  nextLevTex = T(fmt::format("{}{}", prefix, grade + 1));
}

void UIMakeLevelUpPage::OnLevelUp() {
  if (!isEnough) return Tip(T("materialLess"));
  Ask(msg::CSSkillLevelUp{.skillType = Param<UIMakeLevelUpParam>().type});
}

void UIMakeLevelUpPage::SCSkillLevelUp(const msg::SCSkillLevelUp& reply) {
  using namespace UIEffectResId;
  // Without a skill in the reply nothing changes and the page stays open.
  if (!reply.lifeSkill) return;
  static const std::map<int, int> effects{{LIFE_COMPOSE_SHIP, EffectId_JinJie_Chenggong_ShengSuo},
                                          {LIFE_COMPOSE_MEDICINE, EffectId_JinJie_Chenggong_ShengSuo},
                                          {LIFE_COMPOSE_COOKING, EffectId_JinJie_Chenggong_ChaZi},
                                          {LIFE_COMPOSE_JUMBO, EffectId_JinJie_Chenggong}};
  if (const auto effect = effects.find(reply.lifeSkill->skillType); effect != effects.end())
    UIEffectManager::PlayEffectImmediate(effect->second);
  // The callback runs before the new skill is stored, so at that moment lifeSkillData hasn't been
  // updated from this reply.
  Param<UIMakeLevelUpParam>().onLevelUp(reply.lifeSkill);
  Me().lifeSkillData.SetLifeSkill(reply.lifeSkill);
  EventManager::TriggerEvent(CommonEvent::Refresh_ShipLevel, reply.lifeSkill);
  Close();
}
