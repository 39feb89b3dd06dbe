/*
 * Gives tabs their order of calls and keeps a set of them of which one is open. Opening registers
 * handlers, then runs Init and Refresh; FriendTabSlots makes a tab when it is first shown and
 * reuses it afterwards.
 */
#include "features/friends/tabs/FriendTabBase.h"

void FriendTabBase::Open() {
  RegistHandler();
  Init();
  Refresh();
}

// Handlers are left alone, as those from Open still listen and a second registration would double
// them.
void FriendTabBase::ReShowTab() {
  Init();
  Refresh();
}

FriendTabSlots::FriendTabSlots(std::initializer_list<std::string_view> outlines) {
  for (const std::string_view outline : outlines) slots.push_back({std::string(outline), nullptr});
}

void FriendTabSlots::Show(int index, Node& parent, std::vector<Any> params) {
  if (index < 0 || index >= std::ssize(slots)) return;
  // Showing the same index again does not close the tab first, so its Release is not run and its
  // state stays.
  if (index != current) Close();
  current = index;
  auto& [outline, tab] = slots[index];
  if (!tab) tab = Make(outline, parent);
  if (tab) tab->ShowTab(std::move(params));
}

void FriendTabSlots::Close() {
  // The slot is empty before its tab is first made, and then there is nothing to close.
  if (FriendTabBase* shown = slots[current].tab) shown->CloseTab();
}

void FriendTabSlots::Reset() {
  Close();
  current = 0;
}

FriendTabBase* FriendTabSlots::Make(const std::string& outline, Node& parent) {
  Node* content =
      MakeTabContent(*parent.GetAbove<Page>(), "restobundle/pages/FriendPrefabs/Construct/" + outline, &parent);
  // Without content the slot stays empty, and the next Show tries again.
  return content ? content->Get<FriendTabBase>() : nullptr;
}
