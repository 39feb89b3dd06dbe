/*
 * Registers the page as a pop-up and opens its settings along with it.
 */
#include "features/automatic_play/healing/AutoHpPage.h"

static PageClass<AutoHpPage> autoHpPageEntry{"AutoHpPage", PopUp};

void AutoHpPage::DoOpen() {
  QXPage::DoOpen();
  settings->DoOpen();
}
