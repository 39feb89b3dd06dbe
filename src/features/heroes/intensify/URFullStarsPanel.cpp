/*
 * Shows the hero's name, the star reached and each listed property's present value beside its
 * gain. If the role data has no such hero, nothing is changed.
 */
#include "features/heroes/intensify/URFullStarsPanel.h"

#include "data/player/PlayerRoleData.h"

static Class<URFullStarsPanel> urFullStarsPanelEntry{"URFullStarsPanel"};

void URFullStarsPanel::Init(const URHeroIntensifyInfo& info) {
  const auto hero = Role().GetHeroData(info.heroID);
  if (!hero) return;
  NameText = hero->GetHeroName();
  MaxLevelText = info.star;
  PropItem.Show(info.heroProps, [&](URActivePropItem& row, const URHeroPropData& gain) {
    row.Init(gain.heroProp, ToInt(hero->GetPropertyNum(gain.heroProp)), gain.propNum);
  });
}
