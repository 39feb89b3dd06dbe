/*
 * Shows the first num red hearts and, from that position on, the inactive ones: for 3 of 10, red 0
 * to 2 and inactive 3 to 9.
 */
#include "features/heroes/bond/InteractionHeartCtrl.h"

#include "engine/templates/Class.h"

static Class<InteractionHeartCtrl> interactionHeartCtrlEntry{"InteractionHeartCtrl"};

void InteractionHeartCtrl::SetHeartNum(int num) {
  if (num > activeHearts.Count() || num > inActiveHearts.Count()) return;
  for (int i = 0; i < activeHearts.Count(); ++i) activeHearts[i].SetActive(i < num);
  for (int i = 0; i < inActiveHearts.Count(); ++i) inActiveHearts[i].SetActive(i >= num);
}
