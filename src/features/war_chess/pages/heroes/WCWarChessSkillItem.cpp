/*
 * Fills one skill's entry with its description, cost and lock, and opens its details on a tap.
 */
#include "features/war_chess/pages/heroes/WCWarChessSkillItem.h"

#include "queries/TableHeroSkillBlo.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableTextBlo.h"

static Class<WCWarChessSkillItem> wcWarChessSkillItemEntry{"WCWarChessSkillItem"};

void WCWarChessSkillItem::InitSkill(const HeroData& hero, int skillId, Callback<void()> onClick) {
  const auto* row = TableHeroSkillBlo::GetTableSkill(skillId);
  _onClick = std::move(onClick);
  skillItem->InitSkillDes(skillId);
  // Only a skill that war chess knows has a cost; others light no mark. A cost of 3 lights the
  // first three.
  const int cost = TableWarChessBlo::GetSkillBySkillId(skillId) ? FieldOr(row, &TableSkill::costActionPoint, 0) : 0;
  for (int i = 0; i < costImgs.Count(); ++i) costImgs[i].SetActive(i < cost);
  const int stars = FieldOr(row, &TableSkill::unlockHeroStarNum, 0);
  unlockObj.SetActive(hero.star < stars);
  skillUnlock.SetActive(hero.star < stars);
  skillUnlock = T("WCSkillUnlock", stars);
  SetChosen(false);
}

void WCWarChessSkillItem::SetChosen(bool isChosen) {
  descPanel.SetActive(isChosen);
  selectMark.SetActive(isChosen);
}

void WCWarChessSkillItem::OnTap() {
  // The owner hears first: if it unmarks all its items in the callback, this one still ends up
  // chosen.
  _onClick();
  SetChosen(true);
}
