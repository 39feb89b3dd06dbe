/*
 * Draws one calendar day: its first reward, its number, a mark for what can be done and a tick
 * once taken.
 */
#include "features/welfare/logins/MonthItem.h"

static Class<MonthItem> monthItemEntry{"MonthItem"};

void MonthItem::SetDataItem(const msg::MonthlySignInData& slot, Use use) {
  commonIcon.SetActive(!slot.rewards.empty());
  if (!slot.rewards.empty()) commonIcon->Refresh(*slot.rewards[0], slot.rewards[0]->num, false);
  textDay = T("Activity_DayNum", slot.day);
  today.SetActive(use == Use::SignIn);
  supplement.SetActive(use == Use::SignInLate);
  SetMonthItem(slot.isDone == 1);
}

// Separate from SetDataItem so that a day can be ticked before new data comes.
void MonthItem::SetMonthItem(bool isDone) {
  obj_Toggle.SetActive(isDone);
  commonIcon->SetDark(isDone);
}
