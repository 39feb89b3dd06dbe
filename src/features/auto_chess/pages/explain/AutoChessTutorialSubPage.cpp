/*
 * Registers the tutorial tab's class under its name.
 */
#include "features/auto_chess/pages/explain/AutoChessTutorialSubPage.h"

static Class<AutoChessTutorialSubPage> autoChessTutorialSubPageEntry{"AutoChessTutorialSubPage"};
