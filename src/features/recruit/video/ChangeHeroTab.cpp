#include "features/recruit/video/ChangeHeroTab.h"

#include "features/recruit/video/VideoRecruitTableUtility.h"
#include "tables/TableHero.h"
#include "tables/TableVideoRecruitSlider.h"

static Class<ChangeHeroTab> changeHeroTabEntry{"ChangeHeroTab"};

void ChangeHeroTab::SetHeroTab(int SCIndex) {
  const auto heroes = VideoRecruitTableUtility::GetTableHeroChange();
  if (SCIndex < 0 || SCIndex > 1 || SCIndex >= std::ssize(heroes)) return;
  tabBG = heroes[SCIndex].BG;
  text1 = VideoRecruitTableUtility::ConfigValue(4);
  text2 = VideoRecruitTableUtility::ConfigValue(5);
  for (const auto* step : tableVideoRecruitSliderDao) num = step->NeedCount;  // the last one stays
  if (const TableHero* row = tableHeroDao.GetById(heroes[SCIndex].heroId)) hero = std::string(row->heroName);
}

void ChangeHeroTab::SetAlpha0() {
  for (Graphic* part : std::initializer_list<Graphic*>{tabBG->Image(), text1, text2, num, hero}) {
    if (part) part->SetColor(part->Color().WithAlpha(0));
  }
}

template ClassInfo& ClassInfo::Of<ChangeHeroTab>();
