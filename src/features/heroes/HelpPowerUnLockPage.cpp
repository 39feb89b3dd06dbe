/*
 * Fills a small pop-up with the icon of the hero whose id is the parameter, and with a sentence
 * that names the hero. If the player's data has no such hero, both widgets are left as they are.
 */
#include "features/heroes/HelpPowerUnLockPage.h"

#include "data/player/PlayerRoleData.h"

static PageClass<HelpPowerUnLockPage> helpPowerUnLockPageEntry{"HeroHelpPower/HelpPowerUnLockPage", PopUp};

void HelpPowerUnLockPage::DoOpen() {
  QXPage::DoOpen();
  const auto hero = Role().GetHeroData(Param<int>());
  if (!hero) return;
  heroIcon = hero->GetHeroIcon();
  words = T("HelpPower_Locked", hero->GetHeroName());
}
