/*
 * Drives the slots and effects of a panel that raises a level with materials. PlayItems lights the
 * first slots, sends a line from each to the bar and waits until they have landed; HideEffect puts
 * away what it left showing. CleanItemInfo empties slots when the chosen materials change.
 */
#include "features/equipment/upgrade/CommonUpgradeTab.h"

#include "data/heroes/ExpItemData.h"

static Class<CommonUpgradeTab> commonUpgradeTabEntry{"CommonUpgradeTab"};

void CommonUpgradeTab::MaskControl(bool isMask) {
  AutoAddSwitcher->SetInteractable(!isMask);
  LevelUpButton->SetInteractable(!isMask);
  controlMask->SetActive(isMask);
}

// From the first slot on that no longer holds what it held.
void CommonUpgradeTab::CleanItemInfo(const std::vector<ExpItemData>& current, const std::vector<ExpItemData>& last) {
  const auto idAt = [](const std::vector<ExpItemData>& items, size_t slot) {
    return items[slot].itemData ? items[slot].itemData->itemId : 0;
  };
  bool isChanged = false;
  for (size_t slot = 0; slot < CostItems.size(); ++slot) {
    // Once true it stays true, so the later slots are emptied too. With items 7, 8, 9 before and
    // 7, 9 now, slot 1 differs, and it and those after it are cleared.
    isChanged = isChanged || slot >= current.size() || (slot < last.size() && idAt(last, slot) != idAt(current, slot));
    if (isChanged) CostItems[slot].LoadCell(CostItemCell::Empty, 0, false);
  }
}

void CommonUpgradeTab::ShowItemEffect(int count) {
  for (int i = 0; i < std::min({count, imageEffects.Count(), CostItems.Count()}); ++i) {
    imageEffects[i].SetPosition(CostItems[i].node.Position());
    imageEffects[i].SetActive(true);
  }
}

Routine CommonUpgradeTab::PlayItems(int count) {
  constexpr float secondsOfGlow = 0.5f;
  ShowItemEffect(count);
  co_await Seconds(secondsOfGlow);
  // Shared with the callbacks, so the count lives as long as one of them holds it. With no lines
  // it stays 0 and the wait ends at once.
  const auto flying = std::make_shared<int>(0);
  for (int i = 0; i < std::min({count, lineEffects.Count(), CostItems.Count()}); ++i) {
    ++*flying;
    lineEffects[i].Connect(CostItems[i].node, expBar->node);
    lineEffects[i].StartMove([flying] { --*flying; });
  }
  co_await Until([flying] { return *flying == 0; });
  sliderEffect.SetActive(true);
}

void CommonUpgradeTab::HideEffect() {
  for (const auto& effect : imageEffects) effect->SetActive(false);
  for (const auto& line : lineEffects) line->Reset();
  sliderEffect.SetActive(false);
}
