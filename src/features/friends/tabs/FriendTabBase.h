#pragma once
#include "ui/pages/HearingTab.h"

// A tab of the pages of friends, mail and chats.
class FriendTabBase : public HearingTab {
 public:
  virtual void RegistHandler() {}  // what it hears from here on ends by itself
  virtual void Init() {}           // `Params()` says what it is shown for
  virtual void Refresh() {}
  virtual void Release() {}

  void Open() override;
  void ReShowTab() override;
  void Leave() override { Release(); }
};

// Tabs of which one shows at a time. Each is made when it is first shown, from its outline in
// "pages/FriendPrefabs/Construct/"; its class is a FriendTabBase.
class FriendTabSlots {
 public:
  FriendTabSlots(std::initializer_list<std::string_view> outlines);

  void Show(int index, Node& parent, std::vector<Any> params = {});  // the shown one is refreshed
  void Close();
  void Reset();  // closed, and the first one is next
  int Current() const { return current; }

 private:
  struct Slot {
    std::string outline;
    Handle<FriendTabBase> tab;
  };
  static FriendTabBase* Make(const std::string& outline, Node& parent);

  std::vector<Slot> slots;
  int current = 0;
};
