/*
 * Splits the parameter pair into title and text in one assignment.
 */
#include "features/heroes/intensify/URUIGeneralTips.h"

static PageClass<URUIGeneralTips> urUIGeneralTipsEntry{"URUIGeneralTips", PopUp};

void URUIGeneralTips::DoOpen() {
  QXPage::DoOpen();
  std::tie(titleText, contextText) = Param<Parameter>();
}
