/*
 * Lists the skills behind the boss's buff ids. The ids come from the shared manager and are read
 * once, on opening, so they have to be there before; the page sends no request of its own.
 */
#include "features/bosses/invade/HeadInvadeBossPage.h"

#include "features/bosses/invade/TeamBossActivityManager.h"
#include "queries/SimulationBattleBlo.h"
#include "tables/TableBossSkillInfo.h"

static PageClass<HeadInvadeBossPage> headInvadeBossPageEntry{"HeadInvadeBossPage", PopUp};

void HeadInvadeBossPage::Sample() { TeamBossActivityManager::Instance().bossBuffIds = {1, 2, 3}; }

void HeadInvadeBossPage::DoOpen() {
  QXPage::DoOpen();
  std::vector<const TableBossSkillInfo*> skills;
  // No ids yet counts as an empty list.
  for (const int id : TeamBossActivityManager::Instance().bossBuffIds.value_or(std::vector<int>())) {
    const auto* buff = SimulationBattleBlo::GetBuff(id);
    // An id without a buff, or a buff without a skill row, is left out, so the cells below can use
    // their pointer unchecked.
    if (const auto* skill = buff ? tableBossSkillInfoDao.GetById(buff->bossSkillInfoId) : nullptr)
      skills.push_back(skill);
  }
  prefab.Show(skills, [](ExploreBossSkillItem& item, const TableBossSkillInfo* skill) { item.Refresh(*skill); });
}
