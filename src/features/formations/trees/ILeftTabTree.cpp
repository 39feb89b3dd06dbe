/*
 * Shows the list, keeps its choice and scrolls to it. Prepare must run for each cell at every
 * filling, as GetTab finds cells by the index it sets.
 */
#include "features/formations/trees/ILeftTabTree.h"

#include "ui/scrolling/UIScrollRectMethod.h"

void ILeftTabTree::Show() {
  node.SetActive(true);
  Refresh();
  if (IsActive()) Run(ShowChosen());
}

Routine ILeftTabTree::ShowChosen() {
  co_await NextFrame{};
  if (const auto* tab = GetCurSelectTab()) UIScrollRectMethod::ScrollToItem(leftTabGrid, &tab->node);
}

void ILeftTabTree::Prepare(ILeftTab& tab, int index) {
  tab.index = index;
  tab.onClick = {this, &ILeftTabTree::OnLeftTabClick};
  tab.Select(curSelectTab == index);
}

void ILeftTabTree::SelectTab(int index) {
  if (auto* before = GetCurSelectTab()) before->Select(false);
  // The key is kept even if no cell has it; a later Prepare then marks the cell.
  curSelectTab = index;
  if (auto* now = GetCurSelectTab()) now->Select(true);
  onTabClick(index);
}
