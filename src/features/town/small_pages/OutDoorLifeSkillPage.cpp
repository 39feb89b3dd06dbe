#include "features/town/small_pages/OutDoorLifeSkillPage.h"

#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/equipment/Events.h"
#include "framework/events/EventManager.h"
#include "tables/ItemStrings.h"
#include "tables/TableLifeSkillLevel.h"

static Class<OutDoorLifeSkillItem> outDoorLifeSkillItemEntry{"OutDoorLifeSkillItem"};
static PageClass<OutDoorLifeSkillPage> outDoorLifeSkillPageEntry{"OutDoorLifeSkillPage", PopUp};

namespace {
constexpr int highestLevel = -1;  // in place of the experience that it takes

struct SkillLook {
  std::string_view sprite;
  int redPoint;
};
const SkillLook* LookOfSkill(int type) {
  static constexpr SkillLook looks[] = {
      {"UI_shenghuojineng_icon_famu", msg::RedPointType::LIFE_SKILL_LUMBER},
      {"UI_shenghuojineng_icon_caiji", msg::RedPointType::LIFE_SKILL_COLLECT},
      {"UI_shenghuojineng_icon_diaoyu", msg::RedPointType::LIFE_SKILL_FISH},
      {"UI_shenghuojineng_icon_wakuang", msg::RedPointType::LIFE_SKILL_MINING},
  };
  return At(looks, type - 1);
}

const TableLifeSkillLevel* LevelOf(const msg::LifeSkill& skill) {
  return First(tableLifeSkillLevelDao.GetByTwoIndex(skill.skillType, skill.level));
}
}

void OutDoorLifeSkillItem::SetItem(const msg::Ref<msg::LifeSkill>& skill, Callback<void(int)> levelUp) {
  item = skill;
  action = std::move(levelUp);
  typeLab = T(fmt::format("lifeSkillLevel_{}", skill->skillType));
  skillLevel = skill->level;
  if (const SkillLook* look = LookOfSkill(skill->skillType)) sprite = look->sprite;
  const auto* row = LevelOf(*skill);
  if (!row) return;
  const bool isHighest = row->exp == highestLevel, isReady = !isHighest && skill->exp >= row->exp;
  expLab = isHighest ? TableTextBlo::GetModuleText("collecting_txt6") : fmt::format("{}/{}", skill->exp, row->exp);
  expSlider = isHighest || row->exp <= 0 ? 1 : Clamp01(static_cast<float>(skill->exp) / row->exp);
  btnLvUpAct.SetActive(isReady);
  btnLvUpDisAct.SetActive(!isHighest && !isReady);
}

Routine OutDoorLifeSkillItem::AskForLevelUp() {
  const auto* row = LevelOf(*item);
  if (!row) co_return;
  if (item->exp < row->exp) co_return Tip(TableTextBlo::GetModuleText("collecting_txt5"));
  const auto cost = CommonMethod::ParseItemBase(row->cost);
  if (!cost.empty() && !co_await Confirm({.title = T(fmt::format("AdvancedSkill_{}", item->skillType)),
                                          .content = T("lsLevelUpContent", cost[0]->num),
                                          .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  action(item->skillType);
}

void OutDoorLifeSkillPage::DoOpen() {
  Init();
  On(&OutDoorLifeSkillPage::SCSkillLevelUp);
}

void OutDoorLifeSkillPage::Init() {
  auto skills = Me().lifeSkillData.lifeSkills;
  std::erase_if(skills, [](const auto& skill) { return !LookOfSkill(skill->skillType) || !LevelOf(*skill); });
  std::ranges::stable_partition(skills, [](const auto& skill) { return skill->exp >= LevelOf(*skill)->exp; });
  itemPref.Show(skills, [this](OutDoorLifeSkillItem& row, const auto& skill) {
    row.SetItem(skill, {this, &OutDoorLifeSkillPage::OnLevelUp});
  });
}

void OutDoorLifeSkillPage::SCSkillLevelUp(const msg::SCSkillLevelUp& reply) {
  if (!reply.lifeSkill) return;
  if (const SkillLook* look = LookOfSkill(reply.lifeSkill->skillType)) ShowRedPoint(look->redPoint, false);
  Me().lifeSkillData.SetLifeSkill(reply.lifeSkill);  // which lights it again if the next level is ready too
  EventManager::TriggerEvent(CommonEvent::ON_LIFESKILL_LEVELUP, reply.lifeSkill->skillType);
  Tip(T("levelUpSucess"));
  Init();
}
