/*
 * Lists the skills, shows the chosen one in the detail panel and keeps the purse up to date.
 * DoOpen turns the parameters into cells and chooses the first, and a click on a cell runs the
 * same ClickSkill. After an upgrade the reply changes the cell first and then the panel, which
 * reads the new level from the cell. Each cell holds its own copy of its skill, so the page needs
 * no list of its own.
 */
#include "features/union/training/UnionSkillPage.h"

#include "data/player/PlayerCoinData.h"
#include "data/union/UnionData.h"
#include "queries/TableUnionInfoBlo.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<UnionSkillInfoCell> unionSkillInfoCellEntry{"UnionSkillInfoCell"};
static PageClass<UnionSkillPage> unionSkillPageEntry{"UnionSkillPage", {.sleeps = true}};

void UnionSkillInfoCell::SetUnionSkill(const UnionSkillInfo& info, Callback<void(const UnionSkillInfo&)> clicked) {
  skill = info;
  ClickFuncSkill = std::move(clicked);
  const auto* row = TableUnionInfoBlo::GetUnionTrainRoomSkillById(info.skillId);
  // The skill and the callback are already set, so a cell without a row can still be clicked,
  // though its picture and texts stay as they were.
  if (!row) return;
  ShowPicture(*skillIcon, TextureType::SKILL, row->icon);
  nameText = std::string(row->name);
  Refresh(info.level);
}

// Changes the stored level along with the label, so that the next click hands on the new one.
void UnionSkillInfoCell::Refresh(int level) {
  skill.level = level;
  levelText = T("numberLv", level);
}

SkillParams UnionSkillPage::Sample() {
  SkillParams params;
  // The comparison gives skill 3 level 1 and the others level 0, so both cases can be seen.
  for (int id = 1; id <= 4; ++id) params.skills.Set(id, msg::UnionTrainRoomSkill{.skillId = id, .skillLev = id == 3});
  return params;
}

void UnionSkillPage::DoOpen() {
  QXPage::DoOpen();
  // Without parameters of this type there is nothing to list, so the page closes before it
  // registers for replies.
  if (!Params().Is<SkillParams>()) return Close();
  On(&UnionSkillPage::ReceiveUnionTrainRoomSkill);
  const auto params = Param<SkillParams>();
  _skillType = params.skillType;
  std::vector<UnionSkillInfo> infos;
  // For another type the list stays empty, which hides the detail panel below.
  if (_skillType == UnionSkillType::Train) {
    for (const auto& [id, skill] : params.skills) infos.push_back({id, skill->skillLev, _skillType});
  }
  skillItem.Show(infos, [this](UnionSkillInfoCell& cell, const UnionSkillInfo& info) {
    cell.SetUnionSkill(info, {this, &UnionSkillPage::ClickSkill});
  });
  detailPanel.SetActive(!infos.empty());
  // Comes after Show, because ClickSkill marks its choice among the cells that are shown.
  if (!infos.empty()) ClickSkill(infos[0]);
  RefreshUnionCoin();
}

void UnionSkillPage::ClickSkill(const UnionSkillInfo& skill) {
  for (UnionSkillInfoCell* cell : skillItem.Shown()) cell->SetSelected(cell->Skill().skillId == skill.skillId);
  detailPanel->RefreshUnionSkill(skill);
}

void UnionSkillPage::RefreshUnionCoin() {
  using enum msg::UnionCurrencyType;
  // Icon, name and amount have to follow the same choice, or the page would show one purse's name
  // with the other's amount.
  const bool isOwn = _skillType == UnionSkillType::Train;  // else the union pays
  icon = isOwn ? "UI_gonghui_icon_gongxian" : UnionData::GetCurrencyIconName(UNION_FUND);
  coinName = isOwn ? T("Union_Contribution") : UnionData::GetUnionResName(UNION_FUND);
  coinNum = isOwn ? Coins().GetCoin(CoinType::UnionContribution) : Data<UnionData>().GetUnionRes(UNION_FUND);
}

void UnionSkillPage::ReceiveUnionTrainRoomSkill(const msg::SCUpgradeUnionTrainRoomSkill& reply) {
  // Before the check, so the purse is renewed even by a reply that carries no skill.
  RefreshUnionCoin();
  if (!reply.skills) return;
  for (UnionSkillInfoCell* cell : skillItem.Shown()) {
    if (cell->Skill().skillId != reply.skills->skillId) continue;
    cell->Refresh(reply.skills->skillLev);
    // The cell already holds the new level here; in the reverse order the panel would show the old
    // one.
    detailPanel->RefreshUnionSkill(cell->Skill());
  }
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Upgrade_Union_Skill);
  Run(Celebrate());
}

// The effect takes the place of the banner that tells of more power.
Routine UnionSkillPage::Celebrate() {
  // Keeps the player from pressing again during the second in which the effect plays.
  detailPanel->SetUpgradeable(false);
  FightPowerEffectManager::Instance().SetEnablePlay(false);
  co_await Seconds{1};
  FightPowerEffectManager::Instance().SetEnablePlay(true);
  detailPanel->SetUpgradeable(true);
}

// Turns the banner back on if the page is disabled during Celebrate's wait; otherwise it could
// stay off for other pages.
void UnionSkillPage::OnDisable() { FightPowerEffectManager::Instance().SetEnablePlay(true); }
