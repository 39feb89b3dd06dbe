/*
 * Fills in one button of the card column: its type, its name and whether it is chosen.
 */
#include "features/recharge/month_cards/MonthCardTitleTab.h"

static Class<MonthCardTitleTab> monthCardTitleTabEntry{"MonthCardTitleTab"};

void MonthCardTitleTab::Init(int type, const std::string& name, bool isChosen) {
  pageType = type;
  label = name;
  toggle->SetQuiet(isChosen);
}
