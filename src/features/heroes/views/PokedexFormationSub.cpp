#include "features/heroes/views/PokedexFormationSub.h"

#include "data/player/PlayerRoleData.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/audio/AudioTool.h"

FormationType PokedexFormationSub::DoOpen() {
  ShowHero(param.heroSelectIndex);
  return FormationType::Info;
}

// Beyond the ends it stays where it is.
void PokedexFormationSub::ShowHero(int index) {
  const int count = static_cast<int>(param.pokedexHeroInfos.size());
  if (count == 0) return;
  index = std::clamp(index, 0, count - 1);
  page.previousBtn.SetActive(index > 0);
  page.nextBtn.SetActive(index < count - 1);
  AudioTool::Instance().StopEffectMusic();
  if (std::exchange(pokedexIndex, index) == index) return;
  param.heroSelectIndex = index;
  page.SetParams(param);  // it comes back with this hero
  page.RefreshTab();
  page.SetHeroModel(GetCurHeroData(), Current()->isFullAnim ? "_town" : "_anim");
  const bool canWearOutfits = Current()->isHero && !param.IsPokedexDontHaveHero;
  page.fashionEquipBtn->SetShowType(canWearOutfits ? formationStyle : FormationStyle::None);
}

std::shared_ptr<HeroData> PokedexFormationSub::GetCurHeroData() const {
  return Current() ? Role().GetHeroData(Current()->heroId) : nullptr;
}

bool PokedexFormationSub::HasTab(FormationType type, const HeroData* hero) const {
  if (!Current() || !Current()->isHero) return type == FormationType::Info;
  if (param.IsPokedexDontHaveHero) return type == FormationType::Info || type == FormationType::Skill;
  return FormationSubBase::HasTab(type, hero);
}
