#pragma once
#include "protocol/player.h"
#include "ui/pages/QXPage.h"

// How a member finds more players: among friends, near by, or by a call in the chat.
class TeamInvitationPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnBtnInviteFirend() { AskFor(Friends); }
  void OnBtnNeightbor() { AskFor(Nearby); }
  void OnBtnSociaty();
  void OnBtnWorld();
  void AskFor(int kind);
  void UpdateNeightbors(const std::vector<msg::Ref<msg::PlayerDisplayInformation>>& players);

  enum Kind { Friends = 1, Nearby };
  Ui<Button> friendBtn{this, "friendBtn", &TeamInvitationPage::OnBtnInviteFirend};
  Ui<Button> nearbyBtn{this, "nearbyBtn", &TeamInvitationPage::OnBtnNeightbor};
  Ui<Button> unionBtn{this, "unionBtn", &TeamInvitationPage::OnBtnSociaty};
  Ui<Button> teamBtn{this, "teamBtn", &TeamInvitationPage::OnBtnWorld};
  int type = 0;  // asked for last
};
