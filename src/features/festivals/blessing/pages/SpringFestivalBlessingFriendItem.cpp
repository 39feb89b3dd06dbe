/*
 * Fills the row of one person and turns its buttons into an invitation or a visit. RefreshView
 * keeps the data in shown, from which the clicks later take the id and the type. Each of the two
 * marks shares its place in the logic with a button: where one is active, the other is not.
 */
#include "features/festivals/blessing/pages/SpringFestivalBlessingFriendItem.h"

#include "data/common/ChatMarkup.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/home_land/HomeLandData.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/CommonTween.h"

static Class<SpringFestivalBlessingFriendItem> springFestivalBlessingFriendItemEntry{
    "SpringFestivalBlessingFriendItem"};

void SpringFestivalBlessingFriendItem::RefreshView(const ItemViewData& data) {
  shown = data;
  goHerHomeland = T("blessGoHerHomeland");
  inviteMeText = T("blessInviteMe");
  meInviteText = T("blessInviteShe");
  playerName = ChatMarkup::OfName(data.info->name);
  ShowFace(*icon, data.info->icon);
  online.SetActive(data.info->online);
  SetInviteSheState(data.MeInvite);
  SetInviteMeState(data.inviteMe);
}

void SpringFestivalBlessingFriendItem::SetInviteSheState(bool isInvited) {
  meInvite.SetActive(isInvited);
  inviteBtn.SetActive(!isInvited);
}

void SpringFestivalBlessingFriendItem::SetInviteMeState(bool isInvited) {
  inviteMe.SetActive(isInvited);
  goHerHomeland.SetActive(!isInvited);
}

// The mark shrinks from double size to its own in half a second, the time the list waits before it
// plays the stamp's sound.
void SpringFestivalBlessingFriendItem::TweenAlreadyInviteSheImageScaleToSmall() {
  Run(CommonTween::DoScale(*meInvite, 0.5f, Vec3::one * 2, Vec3::one));
}

// Nothing is marked here; the list does that in InviteSuccess, when the server has agreed.
void SpringFestivalBlessingFriendItem::OnClickInviteShe() {
  Ask(msg::CSBlessInvite{.type = std::to_underlying(shown.type), .targetId = PlayerId()});
}

void SpringFestivalBlessingFriendItem::OnClickGoHerHomeland() {
  if (shown.info && shown.info->canBless) {
    GoHerHomeland();
  } else {
    static_cast<void>(Run(AskAndGo()));
  }
}

Routine SpringFestivalBlessingFriendItem::AskAndGo() {
  // A refusal ends the routine, and the player stays where they are.
  if (co_await Confirm(T("blessOwnerCDing"))) GoHerHomeland();
}

void SpringFestivalBlessingFriendItem::GoHerHomeland() {
  // The id is taken first, as onVisit may close the page this row belongs to.
  const int64_t owner = PlayerId();
  onVisit();
  auto& home = HomeLandData::Instance();
  home.OnPreEnterHomeLand(owner);
  home.SetEnterSceneAction(&SpringFestivalBlessingStateChange::Homeland2Bless);
}
