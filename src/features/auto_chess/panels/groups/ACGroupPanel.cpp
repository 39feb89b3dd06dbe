#include "features/auto_chess/panels/groups/ACGroupPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/HeroUnit.h"
#include "features/auto_chess/panels/AutoChessMainPage.h"
#include "queries/AutoChessBlo.h"

static Class<ACGroupPanel> acGroupPanelEntry{"ACGroupPanel"};

void ACGroupPanel::InitGroups() {
  for (const auto* row : AutoChessBlo::GetAllGroups()) {
    if (ItemOf(row->acHeroGroup)) continue;
    ACGroupItem& item = Prefab.Copy();
    item.Init(*this, *row);
    sortedItemList.emplace_back(item);
  }
}

ACGroupItem* ACGroupPanel::ItemOf(int acHeroGroup) const {
  const auto found = std::ranges::find(sortedItemList, acHeroGroup, [](const auto& item) { return item->GroupId(); });
  return found == sortedItemList.end() ? nullptr : found->Get();
}

void ACGroupPanel::SetData(std::span<HeroUnit* const> heroUnits) {
  if (sortedItemList.empty()) InitGroups();
  for (const auto& item : sortedItemList) item->ClearChess();
  isClicked = false;
  panelState = GroupPanelState::None;
  AutoChessManager::Ins().SetSameBuffEffect(false, 0);
  for (const HeroUnit* hero : heroUnits) Count(*hero);
  SortedGroupItems();
  RefreshPanelDisplay();
}

void ACGroupPanel::Count(const HeroUnit& hero) {
  const auto* row = AutoChessBlo::GetChessHero(hero.heroId);
  if (!row) return;
  for (const int group : AutoChessBlo::ParseGroups(row->acHeroGroups)) {
    ACGroupItem* item = ItemOf(group);
    if (!item) continue;
    item->AddChess(hero);
    if (panelState != GroupPanelState::HasActive) {
      panelState = item->IsActive() ? GroupPanelState::HasActive : GroupPanelState::HasNotActive;
    }
  }
}

// Those that give something come first; otherwise all keep their places.
void ACGroupPanel::SortedGroupItems() {
  std::ranges::stable_partition(sortedItemList, [](const auto& item) { return item->IsActive(); });
  const int first = (*Prefab).Index() + 1;
  for (int i = 0; const auto& item : sortedItemList) item->node.SetIndex(first + i++);
}

void ACGroupPanel::RefreshPanelDisplay() {
  ShowBtn.SetActive(panelState == GroupPanelState::HasNotActive && !isClicked);
  for (const auto& item : sortedItemList) item->UIRefresh(isClicked);
  BGImage.SetActive(isClicked);
}

void ACGroupPanel::OnSelect(int acHeroGroup) {
  if (sortedItemList.empty()) return;
  const ACGroupItem* chosen = acHeroGroup == 0 ? nullptr : ItemOf(acHeroGroup);
  if (chosen) {
    if (auto* page = node.GetAbove<AutoChessMainPage>()) page->SwitchCurPanel(ACMainPagePanelType::BuffInfo);
    DetailPanel->SetData(acHeroGroup, chosen->GetCurChessNum());  // marks its heroes once the others have closed
  } else {
    DetailPanel->Close();
  }
  isClicked = chosen;
  RefreshPanelDisplay();
  for (const auto& item : sortedItemList) item->SetSelectedState(chosen && item->GroupId() == acHeroGroup);
}

void ACGroupPanel::OnSelectShowBtn() {
  isClicked = !isClicked;
  RefreshPanelDisplay();
}

void ACGroupPanel::Close() {
  if (sortedItemList.empty()) return;
  isClicked = false;
  DetailPanel->Close();
  RefreshPanelDisplay();
  for (const auto& item : sortedItemList) item->SetSelectedState(false);
}
