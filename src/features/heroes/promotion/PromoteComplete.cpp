/*
 * Fills the page that follows a promotion with the hero's growth, an effect and the summary of the
 * grade now reached.
 */
#include "features/heroes/promotion/PromoteComplete.h"

#include "data/heroes/HeroData.h"
#include "tables/TablepromoteUI.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<PromoteComplete> promoteCompleteEntry{"PromoteComplete"};

void PromoteComplete::SetPromoteInfo(const HeroData& hero, const Values& before) {
  Show(hero, before);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Finsh, particle);
  const auto* grade = tablepromoteUIDao.GetById(hero.promotionLevel);
  // Without a row for this grade the summary keeps its former text.
  if (grade) promoteSummary = TableTextBlo::TransferText(grade->promoteSummary);
}
