/*
 * Remembers the chosen player while the menu is open and passes them to the callback of the
 * pressed button.
 */
#include "features/pvp/ladder_war/UII_LadderWarPopMenu.h"

static Class<UII_LadderWarPopMenu> ladderWarPopMenuEntry{"UII_LadderWarPopMenu"};

void UII_LadderWarPopMenu::ShowPopMenu(const Vec3& place, const LadderWarPlayerData& chosen) {
  player = chosen;
  node.SetActive(true);
  menu->SetPosition(place);
}

void UII_LadderWarPopMenu::Choose(const Callback<void(const LadderWarPlayerData&)>& deed) {
  // Closed first, so a callback that opens the menu again is not undone.
  ClosePopMenu();
  deed(player);
}
