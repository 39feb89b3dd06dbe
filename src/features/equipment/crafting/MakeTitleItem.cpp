/*
 * Shows a workshop title as open or locked and folds the entries below it. SetData empties the
 * entry list, so AddSubItem has to come after it; a press then flips clickState for all entries
 * and scrolls to the title.
 */
#include "features/equipment/crafting/MakeTitleItem.h"

#include "engine/lists/ScrollView.h"
#include "features/equipment/crafting/UIMakeMedicine.h"
#include "ui/scrolling/UIScrollRectMethod.h"

static Class<MakeTitleItem> makeTitleItemEntry{"MakeTitleItem"};

void MakeTitleItem::SetData(int fromLevel, std::string_view icon, const std::string& text, bool isOpen) {
  level = fromLevel;
  cacheList.clear();
  title = text;
  lockTitle = text;
  spriteKit = icon;
  SetOpenUI(isOpen);
}

void MakeTitleItem::OpenState(int playerLevel) { SetOpenUI(playerLevel >= level); }

void MakeTitleItem::SetOpenUI(bool isOpen) {
  // While EntrustState is set, the title shows as open whatever the level.
  const bool shows = isOpen || UIMakeMedicine::EntrustState;
  lockImage->SetActive(!shows);
  lockTitle.SetActive(!shows);
  title.SetActive(shows);
  ground = shows ? theme::Paint::Tab : theme::Paint::LockedTab;
}

void MakeTitleItem::ClickButn() {
  ClickHide(!clickState);
  Run(RefrshScrollView());
}

void MakeTitleItem::ClickHide(bool value) {
  clickState = value;
  for (Node* entry : cacheList) {
    // Entries are held by handle, and one that has gone is skipped.
    if (entry) entry->SetActive(value);
  }
}

Routine MakeTitleItem::RefrshScrollView() {
  co_await Seconds(0.1f);
  // clickState is read after the wait, so a title folded again within 0.1 s does not scroll.
  if (auto* list = node.GetAbove<ScrollView>(); list && clickState) UIScrollRectMethod::ScrollToItem(list, &node);
}

template ClassInfo& ClassInfo::Of<MakeTitleItem>();
