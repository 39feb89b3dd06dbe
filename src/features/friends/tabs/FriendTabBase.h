#pragma once
#include "ui/pages/SubContentBase.h"

// A tab of the pages of friends, mail and chats. What it hears from `RegistHandler` on ends by itself when it is closed.
class FriendTabBase : public SubContentBase {
 public:
  virtual void RegistHandler() {}
  virtual void Init() {}     // `Params()` says what it is shown for
  virtual void Refresh() {}
  virtual void Release() {}

  void OnShowTab() override;
  void ReShowTab() override;
  void CloseTab() override;
  void OnPageClose() override { CloseTab(); }
  Scope& Lasting() { return IsShow() ? whileShown : SubContentBase::Lasting(); }

 private:
  Scope whileShown;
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
