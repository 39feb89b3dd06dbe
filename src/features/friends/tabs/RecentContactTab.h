#pragma once
#include "engine/widgets/Choices.h"
#include "features/friends/tabs/ContactsTab.h"

enum class RecentActionType { Contact, Interactive };

// With whom the player chatted last, or who did something with or for the player last.
class RecentContactTab : public ContactsTab {
 public:
  void RegistHandler() override;
  void Init() override;
  void Refresh() override;
  void Release() override;

 private:
  ContactItemType RowType() const override;
  std::vector<int64_t> Players() const override;
  bool ListsSystem() const override { return currentRecentType == RecentActionType::Contact; }
  void ShowRecent(RecentActionType type);

  Choices<Toggle> FriendTabBtns{this, "FriendTabBtns", 2, &RecentContactTab::ShowRecent};
  RecentActionType currentRecentType = RecentActionType::Contact;
};
