/*
 * Sorts the heroes of a board into their groups and shows an item for each group that has come up
 * so far. SetData empties the items, counts each hero into its groups, moves the active groups to
 * the front and redraws. A press on an item comes back through OnSelect, which opens the details;
 * isClicked then also shows groups that have heroes but no effect yet. Items stay once made, so
 * they can compare a new count with the last one.
 */
#include "features/auto_chess/panels/groups/ACGroupPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/HeroUnit.h"
#include "features/auto_chess/panels/AutoChessMainPage.h"
#include "queries/AutoChessBlo.h"

static Class<ACGroupPanel> acGroupPanelEntry{"ACGroupPanel"};

void ACGroupPanel::InitGroups() {
  std::set<int> known;
  for (const auto* row : AutoChessBlo::GetAllGroups())
    if (known.insert(row->acHeroGroup).second) groups.push_back({row});
}

ACGroupItem* ACGroupPanel::ItemOf(int acHeroGroup) {
  const auto group = std::ranges::find(groups, acHeroGroup, [](const Group& each) { return each.row->acHeroGroup; });
  if (group == groups.end()) return nullptr;
  if (!group->item) {
    group->item = Prefab.Copy();
    // Once the own board has been shown, a new item starts from 0, so a group that reaches a step
    // at once still sends sparks. Before that it starts without a count and stays quiet.
    group->item->Init(*this, *group->row, hasShownOwn ? std::optional(0) : std::nullopt);
  }
  return group->item.Get();
}

std::vector<ACGroupItem*> ACGroupPanel::Items() const {
  std::vector<ACGroupItem*> items;
  for (const Group& group : groups)
    if (group.item) items.push_back(group.item.Get());
  return items;
}

void ACGroupPanel::SetData(std::span<HeroUnit* const> heroUnits) {
  if (groups.empty()) InitGroups();
  for (ACGroupItem* item : Items()) item->ClearChess();
  isClicked = false;
  panelState = GroupPanelState::None;
  AutoChessManager::Ins().SetSameBuffEffect(false, 0);
  for (const HeroUnit* hero : heroUnits) Count(*hero);
  SortedGroupItems();
  RefreshPanelDisplay();
  const auto& watched = EntityManager::Ins().currentPlayer;
  // Set last: the items made for the first own board must still count as seen for the first time.
  hasShownOwn = hasShownOwn || (watched && watched->IsSelfPlayer());
}

void ACGroupPanel::Count(const HeroUnit& hero) {
  const auto* row = AutoChessBlo::GetChessHero(hero.heroId);
  if (!row) return;
  for (const int group : AutoChessBlo::ParseGroups(row->acHeroGroups)) {
    ACGroupItem* item = ItemOf(group);
    if (!item) continue;
    item->AddChess(hero);
    // One active group settles the state for the whole board; until then each further group may
    // still raise it from HasNotActive.
    if (panelState != GroupPanelState::HasActive) {
      panelState = item->IsActive() ? GroupPanelState::HasActive : GroupPanelState::HasNotActive;
    }
  }
}

// Those that give something come first; otherwise all keep their places.
void ACGroupPanel::SortedGroupItems() {
  // The entries move whole, so each row keeps its item. The partition is stable, which keeps
  // groups from changing places without a reason.
  std::ranges::stable_partition(groups, [](const Group& group) { return group.item && group.item->IsActive(); });
  // The items follow the template among its siblings, in the order of the groups.
  const int first = (*Prefab).Index() + 1;
  for (int i = 0; ACGroupItem * item : Items()) item->node.SetIndex(first + i++);
}

// May be called again for the same board: the items compare with the count they saw last, so a
// repeat sends no second sparks.
void ACGroupPanel::RefreshPanelDisplay() {
  ShowBtn.SetActive(panelState == GroupPanelState::HasNotActive && !isClicked);
  for (ACGroupItem* item : Items()) item->UIRefresh(isClicked);
  BGImage.SetActive(isClicked);
}

void ACGroupPanel::OnSelect(int acHeroGroup) {
  if (groups.empty()) return;
  const ACGroupItem* chosen = acHeroGroup == 0 ? nullptr : ItemOf(acHeroGroup);
  if (chosen) {
    if (auto* page = node.GetAbove<AutoChessMainPage>()) page->SwitchCurPanel(ACMainPagePanelType::BuffInfo);
    DetailPanel->SetData(acHeroGroup, chosen->GetCurChessNum());  // marks its heroes once the others have closed
  } else {
    DetailPanel->Close();
  }
  // Set after the page has switched panels, so that a Close of this panel on the way would not
  // undo the choice.
  isClicked = chosen;
  RefreshPanelDisplay();
  for (ACGroupItem* item : Items()) item->SetSelectedState(chosen && item->GroupId() == acHeroGroup);
}

void ACGroupPanel::OnSelectShowBtn() {
  isClicked = !isClicked;
  RefreshPanelDisplay();
}

void ACGroupPanel::Close() {
  // Before the first SetData there are no groups, and so nothing to fold up.
  if (groups.empty()) return;
  isClicked = false;
  DetailPanel->Close();
  RefreshPanelDisplay();
  for (ACGroupItem* item : Items()) item->SetSelectedState(false);
}
