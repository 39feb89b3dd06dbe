/*
 * Draws one fortress skill with its effects now and a level higher, the cost and the union's
 * stock, and asks the server to raise it. SetData draws at once; Refresh, for a skill just raised,
 * plays an effect and draws after a delay. Both keep the skill in one field that the update steps
 * read, and both cancel a delayed redraw still waiting.
 */
#include "features/union_fight/pages/techs/UFTecSkillDetailPanel.h"

#include "base/Text.h"
#include "data/union/UnionData.h"
#include "framework/effects/CommonEffectManager.h"
#include "network/Talk.h"
#include "queries/TableUnionFightBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static Class<UFTecSkillDetailPanel> ufTecSkillDetailPanelEntry{"UFTecSkillDetailPanel"};
static Class<UFTecBuffLine> ufTecBuffLineEntry{"UFTecBuffLine"};

static const TableUSFFortressLevel* LevelRow(const msg::UnionControlCenterSkill& skill, int above = 0) {
  return TableUnionFightBlo::GetUnionFightFortressLevel(skill.skillId, skill.level + above);
}

void UFTecSkillDetailPanel::SetData(const Skill& shown) {
  skill = shown;
  celebrating.Stop();
  Init();
}

void UFTecSkillDetailPanel::Init() {
  const auto* detail = skill ? TableUnionFightBlo::GetUnionFightFortressDetail(skill->skillId) : nullptr;
  if (!detail) return;
  nameText = std::string(detail->typeName);
  descText = std::string(detail->typeDesc);
  const bool canGrow = detail->isTechLevel <= 0;
  // True shows the level-up parts, whatever the method's name suggests. It must come before
  // Update, since it turns the max-level mark off and UpdateCost may turn it on.
  Hide(canGrow);
  if (canGrow) Update();
}

void UFTecSkillDetailPanel::Hide(bool isShow) {
  const bool isLeader = Data<UnionData>().identity < msg::UnionPlayerType::UNION_MEMBER;
  levelBtn.SetActive(isShow && isLeader);
  effects.SetActive(isShow);
  costs.SetActive(isShow);
  NotLevelUpTips.SetActive(!isShow);
  maxLevel.SetActive(false);
}

void UFTecSkillDetailPanel::Update() {
  UpdateSkill();
  // This fills unionResList, which UpdateRes then reads, so the order matters.
  UpdateCost();
  UpdateRes();
}

void UFTecSkillDetailPanel::UpdateSkill() {
  levelText = T("Level_Num", skill->level);
  const auto *row = LevelRow(*skill), *nextRow = LevelRow(*skill, 1);
  if (!row) return;
  newLevel = nextRow ? T("Level_Num", skill->level + 1) : "max";
  const auto next = text::Split(nextRow ? nextRow->levelDesc : "", "&");
  buffPerfab.Show(text::Split(row->levelDesc, "&"), [&](UFTecBuffLine& line, std::string_view current, int i) {
    const auto* change = At(next, i);
    line.current = std::string(current);
    // Effects are paired by position: with three now and two at the next level, the third line's
    // next text is empty. Without a next level every line says max.
    line.next = !nextRow ? "max" : change ? std::string(*change) : "";
  });
}

void UFTecSkillDetailPanel::UpdateCost() {
  const auto* nextRow = LevelRow(*skill, 1);
  unionResList = CommonMethod::ParseItemBase(FieldOr(nextRow, &TableUSFFortressLevel::cost, ""));
  costItemPerfab.Show(unionResList, [](UnionRes& cell, const auto& cost) { cell.Refresh(*cost); });
  levelBtn->SetInteractable(nextRow);
  maxLevel.SetActive(!nextRow);
}

void UFTecSkillDetailPanel::UpdateRes() {
  unionResPerfab.Show(unionResList, [](UnionRes& cell, const auto& cost) {
    cell.GetUnionRes(msg::UnionCurrencyType(int{cost->type}));
  });
}

void UFTecSkillDetailPanel::OnClickLevelBtn() {
  if (skill) Ask(msg::CSUpgradeControlCenterSkill{.skillId = skill->skillId});
}

void UFTecSkillDetailPanel::Refresh(const Skill& raised) {
  skill = raised;
  // The button stays off until the next redraw, where UpdateCost turns it on again if there is a
  // further level.
  levelBtn->SetInteractable(false);
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UnionSeaFight_Fortress_LevelUp,
                                                      node.Parent()->Parent());
  celebrating.Stop();
  celebrating = Run(UpdateLater());
}

Routine UFTecSkillDetailPanel::UpdateLater() {
  co_await Seconds(2.3f);
  Update();
}
