/*
 * Registers the bar and its task tab, and slides the bar in if it is hidden.
 */
#include "features/open_sea/bar/KraLeftBar.h"

static Class<KraLeftBar> kraLeftBarEntry{"KraLeftBar"};
static Class<KraLeftBarTaskTab> kraLeftBarTaskTabEntry{"KraLeftBarTaskTab"};

void KraLeftBar::Show() {
  if (!isShow) OnShowHideBtn();
  ModeLeftBar::Show();
}
