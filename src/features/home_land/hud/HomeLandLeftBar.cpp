/*
 * Registers the left bar and its task tab by name.
 */
#include "features/home_land/hud/HomeLandLeftBar.h"

static Class<HomeLandLeftBar> homeLandLeftBarEntry{"HomeLandLeftBar"};
static Class<HomeLandLeftBarTaskTab> homeLandLeftBarTaskTabEntry{"HomeLandLeftBarTaskTab"};
