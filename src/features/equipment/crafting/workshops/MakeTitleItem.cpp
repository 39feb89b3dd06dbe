/*
 * Runs a foldable section with an optional take-apart entry and a list of recipes. SetData and
 * OpenState decide whether it looks locked, and ShowEntries stores the content that RefreshEntries
 * draws. A click on the title folds or unfolds the entries and then starts the scrolling.
 */
#include "features/equipment/crafting/workshops/MakeTitleItem.h"

#include "engine/lists/ScrollView.h"
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "ui/scrolling/UIScrollRectMethod.h"

static Class<MakeTitleItem> makeTitleItemEntry{"MakeTitleItem"};

void MakeTitleItem::SetData(int fromLevel, std::string_view icon, const std::string& text, bool isOpen) {
  level = fromLevel;
  title = text;
  lockTitle = text;
  spriteKit = icon;
  SetOpenUI(isOpen);
}

// Compares with the level from SetData, so that has to be called first. A player exactly at this
// level sees the section open.
void MakeTitleItem::OpenState(int playerLevel) { SetOpenUI(playerLevel >= level); }

void MakeTitleItem::SetOpenUI(bool isOpen) {
  const bool shows = isOpen || UIMakeMedicine::EntrustState;
  lockImage->SetActive(!shows);
  lockTitle.SetActive(!shows);
  title.SetActive(shows);
  ground = shows ? theme::Paint::Tab : theme::Paint::LockedTab;
}

// The row is kept as a pointer and must outlive its use here; null hides the take-apart entry.
void MakeTitleItem::ShowEntries(const TableLifeSkillDecompose* takenApart, std::vector<msg::Ref<msg::LifeItem>> recipes,
                                int skillType) {
  decomposed = takenApart;
  offered = std::move(recipes);
  type = skillType;
  RefreshEntries();
}

void MakeTitleItem::RefreshEntries() {
  decompItem.SetActive(decomposed);
  if (decomposed) decompItem->SetData(*decomposed);
  medicinePref.Show(offered, [this](MakeItem& view, const auto& recipe) { view.SetItem(recipe, type); });
}

void MakeTitleItem::ClickButn() {
  ClickHide(!clickState);
  Run(RefrshScrollView());
}

void MakeTitleItem::ClickHide(bool value) {
  clickState = value;
  entries.SetActive(value);
}

Routine MakeTitleItem::RefrshScrollView() {
  co_await Seconds(0.1f);
  // clickState is read after the wait, so a section that was folded again meanwhile doesn't
  // scroll.
  if (auto* list = node.GetAbove<ScrollView>(); list && clickState) UIScrollRectMethod::ScrollToItem(list, &node);
}

template ClassInfo& ClassInfo::Of<MakeTitleItem>();
