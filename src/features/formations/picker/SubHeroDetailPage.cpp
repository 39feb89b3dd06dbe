#include "features/formations/picker/SubHeroDetailPage.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"

void SubHeroDetailPage::Show(Hero hero, Callback<void(Hero)> confirmed) {
  node.SetActive(true);
  tarHero = std::move(hero);
  callback = std::move(confirmed);
  starCtr.SetActive(tarHero->star > 0);
  starCtr = fmt::format("UI_touxiang_0{}", tarHero->star);
  qualityCtr = CommonMethod::GetHeroQualityIcon(tarHero->heroQuality);
  nameLabel = tarHero->GetHeroName();
  content->SetSubMemberTabData(*tarHero);
  emptyObj.SetActive(!content->node.Active());
}

void SubHeroDetailPage::Hide() {
  node.SetActive(false);
  callback = nullptr;
}
