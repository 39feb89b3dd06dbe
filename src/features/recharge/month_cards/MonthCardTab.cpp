/*
 * Shows one card's text, and beside it the subscription details where IsIOSOffical holds;
 * elsewhere they are hidden.
 */
#include "features/recharge/month_cards/MonthCardTab.h"

#include "platform/SDKChannels.h"
#include "tables/TableTextBlo.h"

static Class<MonthCardTab> monthCardTabEntry{"MonthCardTab"};

void MonthCardTab::Init(std::string_view textID) {
  text = T(textID);
  if (SDKChannels::IsIOSOffical()) {
    RightGroup->Show();
  } else {
    RightGroup->Hide();
  }
}
