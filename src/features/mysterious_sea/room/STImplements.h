#pragma once
#include "features/mysterious_sea/room/MysteriousSeaTeam.h"

// What the room does for the player in their role. A role leaves out what is not up to it. The page has taken in what
// the server told before the role hears of it.
class STImplementBase {
 public:
  explicit STImplementBase(MysteriousSeaTeam& page) : page(page) {}
  virtual ~STImplementBase() = default;

  virtual void InitUI() {}             // the page has just opened
  virtual void OnChangeImplement() {}  // the role is new
  virtual void Close();                // the page closes, and what the room has asked is settled
  virtual void OnStartMatch() {}
  virtual void OnCancelMatch() {}
  virtual void OnGetReady(bool /*ready*/) {}
  virtual void OnClickInviteFriend() { page.OpenFriendsWnd(); }
  virtual void OnClickTeamMember(int /*slot*/) {}
  virtual void OnEnterMysteriousSea() {}
  virtual void OnCloseRoom() { page.Leave(); }

  virtual void ReceiveSCMSeaKickPlayer() {}
  virtual void ReceiveSCMSeaCreateRoom() {}
  virtual void ReceiveSCMSeaMatch() { page.SetMatching(true); }
  virtual void ReceiveSCMSeaCancelMatch(const msg::SCMSeaCancelMatch&) {}
  virtual void ReceiveSCMSeaRoomReady(const msg::SCMSeaRoomReady&) {}
  virtual void ReceiveSCMSeaUpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo&) {}
  virtual void ReceiveRefusal(int /*replyId*/) {}  // of what would have been answered by that

 protected:
  MysteriousSeaTeam& page;
};

class STImplementCaptain : public STImplementBase {
 public:
  using STImplementBase::STImplementBase;
  void InitUI() override;
  void OnChangeImplement() override { ShowButtons(); }
  void OnStartMatch() override;
  void OnCancelMatch() override;
  void OnClickTeamMember(int slot) override { page.ShowMember(slot); }
  void OnEnterMysteriousSea() override;
  void OnCloseRoom() override;
  void ReceiveSCMSeaCreateRoom() override;
  void ReceiveSCMSeaMatch() override;
  void ReceiveSCMSeaCancelMatch(const msg::SCMSeaCancelMatch&) override;
  void ReceiveSCMSeaRoomReady(const msg::SCMSeaRoomReady& told) override;
  void ReceiveSCMSeaUpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo&) override { ShowButtons(); }
  void ReceiveRefusal(int replyId) override;

 private:
  void Close() override;
  void ShowButtons();

  bool isRefused = false;
};

class STImplementMember : public STImplementBase {
 public:
  using STImplementBase::STImplementBase;
  void OnChangeImplement() override;
  void OnGetReady(bool ready) override;
  void ReceiveSCMSeaKickPlayer() override { page.Close(); }
  void ReceiveSCMSeaCancelMatch(const msg::SCMSeaCancelMatch& told) override;
  void ReceiveSCMSeaRoomReady(const msg::SCMSeaRoomReady& told) override;
  void ReceiveSCMSeaUpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo& room) override;

 private:
  void ShowReady(bool ready);
  int64_t leaderId = 0;
};

// Alone in the queue, or on the way into a friend's room: the first news of a room tell which role is next.
class STImplementWaiting : public STImplementBase {
 public:
  STImplementWaiting(MysteriousSeaTeam& page, bool isInvited) : STImplementBase(page), isInvited(isInvited) {}
  void InitUI() override;
  void Close() override {}
  void OnClickInviteFriend() override {}
  void ReceiveSCMSeaUpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo& room) override;
  void ReceiveRefusal(int replyId) override;

 private:
  bool isInvited;
};
