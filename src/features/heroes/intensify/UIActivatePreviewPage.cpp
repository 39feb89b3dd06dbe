/*
 * Fills a popup in three nested levels: the page hands each star to a group, and the group hands
 * each of its skills to an item.
 */
#include "features/heroes/intensify/UIActivatePreviewPage.h"

#include "queries/URHeroIntensifyBlo.h"

static Class<UIURSkillActiveItem> uiURSkillActiveItemEntry{"UIURSkillActiveItem"};
static Class<UIURSkillActiveGroup> uiURSkillActiveGroupEntry{"UIURSkillActiveGroup"};
static PageClass<UIActivatePreviewPage> uiActivatePreviewPageEntry{"UIActivatePreviewPage", PopUp};

// heroSkillData must be set, since its name and description are read here without a test.
void UIURSkillActiveItem::Init(const URHeroShowSkillData& shown) {
  skill->Init(shown.heroSkillData, shown.SkillType);
  skillNameText = std::string(shown.heroSkillData->skillName);
  skillInfoText = shown.heroSkillData->GetSkillDesc();
}

void UIURSkillActiveGroup::Init(const URHeroShowData& star) {
  UPStarText = star.Star;
  UPStarTipsText = T("UR_Intensify_Text_3", star.Star);
  skillInfoItem.Show(star.SkillDatas, [](UIURSkillActiveItem& row, const auto& shown) { row.Init(shown); });
}

UIActivatePreviewPage::Parameter UIActivatePreviewPage::Sample() {
  // Asks the same query as the skill button of URStarLevelPanel, so the sample has the shape of
  // real data.
  return URHeroIntensifyBlo::GetURHeroAllShowSkill(112001);
}

void UIActivatePreviewPage::DoOpen() {
  QXPage::DoOpen();
  skillGroup.Show(Param<Parameter>(), [](UIURSkillActiveGroup& group, const auto& star) { group.Init(star); });
}
