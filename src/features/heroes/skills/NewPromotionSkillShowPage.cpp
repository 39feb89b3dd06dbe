/*
 * Opens the tree of a hero's awakening skills for viewing and passes each chosen skill to the
 * detail panel. SelectSkill is the one path for a choice: it marks the skill in the tree, then
 * shows it with the tree's own source.
 */
#include "features/heroes/skills/NewPromotionSkillShowPage.h"

#include "data/player/PlayerRoleData.h"
#include "ui/effects/FightPowerEffectManager.h"

static PageClass<NewPromotionSkillShowPage> skillShowPageEntry{"NewPromotionSkillShowPage"};

void NewPromotionSkillShowPage::DoOpen() {
  QXPage::DoOpen();
  // Stays off for as long as the page is open; DoClose turns it on again, so the two must remain a
  // pair.
  FightPowerEffectManager::Instance().SetEnablePlay(false);
  const auto param = Param<NewPromotionSkillShowPageParam>();
  const auto hero = Role().GetHeroData(param.heroId);
  if (!hero) Log::Error("未找到对应的Hero数据：{}", param.heroId);
  tree->onSelect = {this, &NewPromotionSkillShowPage::SelectSkill};
  tree->Show(SkillTreeSource::Awake(hero));
  tree->ScrollToTop();
  // Starts with nothing chosen, so the panel shows its hint.
  SelectSkill(nullptr);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_UI_Jinsheng_Chuanmao_01, chuanMaoEffect);
}

void NewPromotionSkillShowPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  FightPowerEffectManager::Instance().SetEnablePlay(true);
}

void NewPromotionSkillShowPage::SelectSkill(std::shared_ptr<SkillData> skill) {
  tree->RefreshSelectSignal(skill);
  detailPanel->Show(std::move(skill), tree->Source());
}
