#include "features/team/heroes/HeroSelectItem.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "queries/TableHeroBlo.h"

static Class<HeroSelectItem> heroSelectItemEntry{"HeroSelectItem"};

void HeroSelectItem::SetData(std::shared_ptr<HeroData> hero, bool isSelected, bool isBrought) {
  heroData = std::move(hero);
  heroIcon->SetData(std::string(TableHeroBlo::GetHeroIcon(heroData->heroId, heroData->GetFashionId())),
                    TextureType::HERO2D, std::string(CommonMethod::GetHeroQualityFrameName(heroData->heroQuality)),
                    text::Of(heroData->star));
  heroName = heroData->GetHeroName();
  heroLevel = fmt::format("Lv{}", heroData->level);
  heroPower = ToInt<int64_t>(heroData->GetFightPower());
  select.SetActive(isSelected);
  playerChoose.SetActive(isBrought);
}

template ClassInfo& ClassInfo::Of<HeroSelectItem>();
