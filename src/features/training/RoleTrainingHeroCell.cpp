/*
 * Shows one hero in a cell and hands that hero to the chosen callback when the toggle goes on.
 */
#include "features/training/RoleTrainingHeroCell.h"

#include "data/common/Qualities.h"

static Class<RoleTrainingHeroCell> roleTrainingHeroCellEntry{"RoleTrainingHeroCell"};

void RoleTrainingHeroCell::SetData(const std::shared_ptr<HeroData>& hero, bool isChosen) {
  if (!hero) return;
  _hero = hero;
  heroIcon = hero->GetHeroIcon();
  if (heroName) heroName->SetText(hero->GetHeroName());
  if (quality) quality->SetText(std::string(CommonMethod::HeroQualityToString(hero->heroQuality)));
  toggle->SetQuiet(isChosen);
  // Put out at every filling, so the page has to run SetRedpointState after SetData to light it
  // again.
  SetRedPoint(false);
}

void RoleTrainingHeroCell::OnClickValueChange(bool isOn) {
  if (isOn) chosen(_hero);
}
