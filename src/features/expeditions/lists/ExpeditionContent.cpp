/*
 * Switches off the node of a closed tab and finds the page above it, which knows the expedition's
 * limits. The node must therefore stand below an ExpeditionPage.
 */
#include "features/expeditions/lists/ExpeditionContent.h"

#include "features/expeditions/ExpeditionPage.h"

void ExpeditionContent::CloseTab() {
  SubContentBase::CloseTab();
  node.SetActive(false);
}

ExpeditionPage& ExpeditionContent::ShownOn() const { return *node.GetAbove<ExpeditionPage>(); }

std::optional<Expedition::Limits> ExpeditionContent::LimitsAt(int level) const {
  return ShownOn().expedition.limitsAt(level);
}
