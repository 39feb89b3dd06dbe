/*
 * Gives tab contents access to the page above them, its empty picture and a slide-in tween, each
 * skipped where it is absent.
 */
#include "features/recharge/RechargeTab.h"

#include "features/recharge/RechargePageNew.h"

static Class<RechargeTab> rechargeTabEntry{"RechargeTab"};

RechargePageNew* RechargeTab::Host() const { return node.GetAbove<RechargePageNew>(); }

void RechargeTab::ShowEmpty(bool isEmpty) {
  if (auto* page = Host()) page->emptyImage.SetActive(isEmpty);
}

void RechargeTab::SlideIn() {
  if (!slide) return;
  // Rewinds first, so the tween plays from its start at every showing.
  slide->ResetToBeginning();
  slide->PlayForward();
}
