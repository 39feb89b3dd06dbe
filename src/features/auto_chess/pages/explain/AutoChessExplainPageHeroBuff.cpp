/*
 * Shows the icon of one group and hands a press to the list above.
 */
#include "features/auto_chess/pages/explain/AutoChessExplainPageHeroBuff.h"

#include "features/auto_chess/pages/explain/AutoChessHerosSubPage.h"
#include "queries/AutoChessBlo.h"

static Class<AutoChessExplainPageHeroBuff> autoChessExplainPageHeroBuffEntry{"AutoChessExplainPageHeroBuff"};

void AutoChessExplainPageHeroBuff::SetContent(const TableAutoChessGroup& group) {
  groupData = &group;
  buffSpriteKit = group.altasName;
  selectedIcon.SetActive(false);
}

void AutoChessExplainPageHeroBuff::ShowMore() {
  // Needs SetContent to have run, as groupData is dereferenced. The icon goes along so the list
  // can light it.
  if (auto* list = node.GetAbove<AutoChessHerosSubPage>()) list->ShowBuffDetail(*groupData, *selectedIcon);
}
