/*
 * Lists the prosperity effects that have a name and marks each as active or still out of reach.
 * DoOpen picks the rows, and SetSkillItem compares each with the home's prosperity at that moment.
 */
#include "features/home_land/skills/HomeSkillPage.h"

#include "features/home_land/HomeLandData.h"
#include "tables/TableHomeProsperity.h"

static PageClass<HomeSkillPage> homeSkillPageEntry{"HomeSkillPage", PopUp};
static Class<HomeSkillItem> homeSkillItemEntry{"HomeSkillItem"};

void HomeSkillPage::DoOpen() {
  QXPage::DoOpen();
  const auto named = All(tableHomeProsperityDao, [](const auto& effect) { return !effect.buffName.empty(); });
  skillCell.Show(named, [](HomeSkillItem& item, const TableHomeProsperity* effect) { item.SetSkillItem(*effect); });
}

void HomeSkillItem::SetSkillItem(const TableHomeProsperity& effect) {
  const bool isReached = HomeLandData::Instance().Prosperity >= effect.prosperity;
  skillNameText = std::string(effect.buffName);
  skillDesText = std::string(effect.resDes);
  // Reaching the threshold exactly is enough: with 300 needed, 300 shows the active text and 299
  // shows the 300 still needed.
  ProsText = isReached ? T("HomeDressActivity") : T("needProsEffect", effect.prosperity);
  skillIcon = effect.buffIds;
}
