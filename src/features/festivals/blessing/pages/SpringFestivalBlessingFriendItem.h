/*
 * One row of the invitation list, which shows a person, invites them or takes the player to their
 * home. RefreshView has to come first, since the clicks work on the data it stores.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/festivals/blessing/pages/ItemViewData.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

class SpringFestivalBlessingFriendItem : public Component {
 public:
  Callback<void()> onVisit;  // before the player goes there

  void RefreshView(const ItemViewData& data);
  // -1 stands for a row that has no data yet.
  int64_t PlayerId() const { return shown.info ? int64_t{shown.info->playerId} : -1; }
  void SetInviteSheState(bool isInvited);
  void TweenAlreadyInviteSheImageScaleToSmall();

 private:
  void SetInviteMeState(bool isInvited);
  void OnClickInviteShe();
  void OnClickGoHerHomeland();
  Routine AskAndGo();
  void GoHerHomeland();

  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> online{this, "online"};
  Ui<Text> playerName{this, "playerName"}, inviteMeText{this, "inviteMeText"}, meInviteText{this, "meInviteText"};
  Ui<Node> inviteMe{this, "inviteMe"};
  // Marks somebody already asked, in turn with inviteBtn.
  Ui<UGUITweenScale> meInvite{this, "meInvite"};
  Ui<Button> inviteBtn{this, "inviteBtn", &SpringFestivalBlessingFriendItem::OnClickInviteShe};
  Ui<Button> goHerHomeland{this, "goHerHomeland", &SpringFestivalBlessingFriendItem::OnClickGoHerHomeland};
  // A copy for the clicks; a later change to the list's data does not reach it without
  // RefreshView.
  ItemViewData shown;
};
