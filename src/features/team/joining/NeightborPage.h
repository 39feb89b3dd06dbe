/*
 * Declares the page of players to invite, its parameter and its row. Whoever opens the page
 * supplies the finished list, since the page neither asks the server nor filters.
 */
#pragma once
#include "protocol/player.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct NeightborPageParam {
  int type = 0;  // 1: friends, 2: players near by
  std::vector<msg::Ref<msg::PlayerDisplayInformation>> list{};
};

// Who may be invited into the team, each of them once.
class NeightborItem : public Component {
 public:
  // The candidate must not be null, as its fields are read without a check.
  void SetData(const msg::Ref<msg::PlayerDisplayInformation>& candidate);

 private:
  void OnBtnInviteClick();

  Ui<Text> txtName{this, "txtName"}, txtLevel{this, "txtLevel"};
  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Button> button{this, "button", &NeightborItem::OnBtnInviteClick};
  // Takes the button's place after a click; the two are never meant to show together.
  Ui<Node> beenClickedIcon{this, "beenClickedIcon"};
  // Kept for the click, which needs the player id.
  msg::Ref<msg::PlayerDisplayInformation> player;
};
extern template ClassInfo& ClassInfo::Of<NeightborItem>();

class NeightborPage : public QXPage {
 public:
  using Parameter = NeightborPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  Ui<Text> title{this, "title"};
  Cell<NeightborItem> neightborListUI{this, "neightborListUI"};
};
