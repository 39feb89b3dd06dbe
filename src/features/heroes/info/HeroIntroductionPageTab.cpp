#include "features/heroes/info/HeroIntroductionPageTab.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "tables/TableTextBlo.h"

static Class<HeroIntroductionPageTab> heroIntroductionPageTabEntry{"HeroIntroductionPageTab"};

void HeroIntroductionPageTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  NOT_BUILT("the strengths, featured skills and further pages of a hero's introduction");
  RefreshData();
}

void HeroIntroductionPageTab::RefreshData() {
  const auto hero = ChosenHero();
  if (!hero) return;
  m_nameText = hero->GetHeroName();
  m_qualityText = std::string(CommonMethod::HeroQualityToString(hero->heroQuality));
  m_HeroStar = fmt::format("UI_touxiang_0{}", hero->star);
  m_fightpowerText = ToInt<int64_t>(hero->GetFightPower());
  m_ExpeditionSkillText = hero->GetHeroDesc();
  m_PropertyPage->InitPropertyData(*hero);
  m_SubMemberTab->SetSubMemberTabData(*hero);
}
