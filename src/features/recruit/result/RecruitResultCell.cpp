/*
 * Fills one cell of the recruit summary from a RecruitHero. The hero's table row supplies quality,
 * name, stars and picture; a medal replaces the picture and blanks the quality text. A glow behind
 * and before the cell is started on each successful call, so calling SetData again for the same
 * hero plays it again.
 */
#include "features/recruit/result/RecruitResultCell.h"

#include "data/common/Qualities.h"
#include "framework/effects/CommonEffectManager.h"
#include "protocol/Enumerations.h"
#include "queries/TableHeroBlo.h"
#include "tables/TablePromoteMedalInfo.h"

void RecruitResultCell::SetData(const RecruitHero& hero) {
  const auto* row = TableHeroBlo::GetTableHero(hero.heroId);
  if (!row) return;
  PlayEffects(row->quality);
  heroName = std::string(row->heroName);
  const auto* medal = hero.isMedal ? tablePromoteMedalInfoDao.GetById(row->medalItemId) : nullptr;
  quality = hero.isMedal ? "" : std::string(CommonMethod::HeroQualityToString(row->quality));
  splinterIcon.SetActive(hero.isMedal || hero.isFrag);
  splinterIcon = medal ? medal->medalIcon : "piece";
  medalNum.SetActive(medal || hero.isFrag);
  // A medal shows no stars; otherwise a defaultStar of 4 lights indices 0 to 3.
  for (int i = 0; i < stars.Count(); ++i) stars[i].SetActive(!medal && i < row->defaultStar);

  heroIcon->SetTextureType(TextureType::RECRUIT);
  if (medal) {
    // A medal without a picture of its own falls back to the hero's painting.
    heroIcon = medal->iconPath.empty() ? row->heroPaint : medal->iconPath;
    medalNum = fmt::format("X{}", medal->medalNum);
  } else {
    heroIcon = row->recruitPoint;
    medalNum = fmt::format("X{}", hero.num);
  }
}

void RecruitResultCell::PlayEffects(int heroQuality) {
  using enum CommonEffectResId;
  struct Glow {
    int quality;
    CommonEffectResId bottom, top;
  };
  constexpr Glow glows[] = {{msg::HeroQuality::sp, RecruitResultBottom_SP, RecruitResultTop_SP},
                            {msg::HeroQuality::superiorrare, RecruitResultBottom_SSR, RecruitResultTop_SSR},
                            {msg::HeroQuality::superrare, RecruitResultBottom_SR, RecruitResultTop_SR}};
  const auto* glow = Find(glows, &Glow::quality, heroQuality);
  // Qualities outside the three above get no glow.
  if (!glow) return;
  CommonEffectManager::Instance().PlayEffectImmediate(glow->bottom, effectBottomTrans);
  CommonEffectManager::Instance().PlayEffectImmediate(glow->top, effectTopTrans);
}
