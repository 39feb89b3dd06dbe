#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/chat/views/ContactChatTab.h"
#include "features/friends/FriendPageParam.h"
#include "features/friends/rows/ContacterItem.h"
#include "features/friends/rows/SystemContacterItem.h"

// Players in a list, and beside it the chat with the chosen one.
class ContactsTab : public FriendTabBase {
  static constexpr int none = -1;

 public:
  void RegistHandler() override;
  void Release() override;

 protected:
  virtual ContactItemType RowType() const = 0;
  virtual std::vector<int64_t> Players() const = 0;
  virtual bool ListsSystem() const = 0;  // the senders of notices and help stand above the players

  virtual void ShowContacts();  // anew; the chosen one stays chosen, unless they are gone
  void ShowChat();              // what the player reads already stays as it is
  void Choose(const FriendPageParam& whom);
  void Forget();
  void Forsake(int64_t playerId);  // who may have left the list

 private:
  void ShowSystemContacts();
  void ShowChosen();
  void ClickContacterItemBg(int serverId, int64_t playerId);
  void ClickSystemContacterItemBg(int systemContacter);
  void CheckRedPoint() const;

  Ui<InfiniteList> ContactParent{this, "ContactParent"};
  Ui<Node> emptyText{this, "emptyText"}, systemPart{this, "systemPart"};
  UiList<SystemContacterItem> systemContacts{this, "systemContacts", 2};
  Ui<ContactChatTab> ChatTab{this, "ChatTab"};
  FriendPageParam chosen;   // a player,
  int chosenSystem = none;  // or a sender of the game's own
};
