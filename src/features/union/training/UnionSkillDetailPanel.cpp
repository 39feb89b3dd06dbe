/*
 * Fills the panel of one skill from the tables and sends the request to raise it.
 * RefreshUnionSkill keeps the skill it is given, and ClickUpgradeBtn later sends that one's id, so
 * the panel must be refreshed before a press means anything. The new level is not assumed here:
 * the panel changes when it is refreshed again.
 */
#include "features/union/training/UnionSkillDetailPanel.h"

#include "data/union/UnionData.h"
#include "features/union/training/SkillBonus.h"
#include "network/Talk.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionInfoBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static Class<UnionSkillDetailPanel> unionSkillDetailPanelEntry{"UnionSkillDetailPanel"};

// A level without a row gives an empty text, which shows as no bonus.
static std::string_view BonusAt(int skillId, int level) {
  return FieldOr(TableUnionInfoBlo::GetUnionTrainRoomSkillByIdAndLevel(skillId, level),
                 &TableUnionTrainRoomSkill::unionPorpAdd, {});
}

void UnionSkillDetailPanel::RefreshUnionSkill(const UnionSkillInfo& shown) {
  // Kept before the checks below, so a press refers to this skill even if its texts are not
  // filled.
  skill = shown;
  const auto* first = TableUnionInfoBlo::GetUnionTrainRoomSkillById(skill.skillId);
  if (skill.skillType != UnionSkillType::Train || !first) return;
  // There is no row past the highest level, so a null here means that the skill is complete.
  const auto* next = TableUnionInfoBlo::GetUnionTrainRoomSkillByIdAndLevel(skill.skillId, skill.level + 1);
  const auto now = SkillBonus::Of(BonusAt(skill.skillId, skill.level));
  nameText = std::string(first->name);
  curAttText[0].SetText(now ? now->name : T("None_Item"));
  curAttText[1].SetText(now ? fmt::format("+{}%", now->percent) : "");
  nextAttributePanel.SetActive(next);
  maxLevelPanel.SetActive(!next);
  // Without a next level these texts keep their old content, in a panel that has just been hidden.
  if (next) {
    const auto then = SkillBonus::Of(next->unionPorpAdd);
    growText[0].SetText(now ? now->Words() : T("None_Item"));
    growText[1].SetText(then ? then->Words() : "");
    levelText[0].SetText(T("numberLv", skill.level));
    levelText[1].SetText(T("numberLv", skill.level + 1));
    SetCostPanel(next->cost);
  }
  // A skill may rise as far as the training room's level: with a room of level 5, a skill of level
  // 4 can still go to 5, and at 5 the tip takes the button's place.
  const bool isAllowed = skill.level < Data<UnionData>().GetBuildingLev(msg::UnionBuilding::UNION_TRAININGROOM);
  levelUpTips.SetActive(!isAllowed);
  levelBtn.SetActive(isAllowed);
}

void UnionSkillDetailPanel::SetCostPanel(std::string_view cost) {
  const auto price = CommonMethod::ParseItemBaseOne(cost);
  costText = T("UnionTrainSkillLevelUpCost", price.num);
  // The members' own coin has a fixed icon; the other kinds get theirs from UnionData.
  icon = price.type == msg::ItemBaseType::UNIONCOIN ? "UI_gonghui_icon_gongxian"
                                                    : UnionData::GetCurrencyIconName(price.type);
}

// Types other than Science go to the training room, whose request also names the union. The reply
// is not awaited here; UnionSkillPage receives it.
void UnionSkillDetailPanel::ClickUpgradeBtn() {
  if (skill.skillType == UnionSkillType::Science) {
    Ask(msg::CSUpgradeControlCenterSkill{.skillId = skill.skillId});
  } else {
    Ask(msg::CSUpgradeUnionTrainRoomSkill{.unionId = Data<UnionData>().unionId, .skillId = skill.skillId});
  }
}
