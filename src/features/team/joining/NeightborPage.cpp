/*
 * Shows players under a title chosen by the kind of request and sends an invitation when a row is
 * clicked. DoOpen hands each player to a row, and from then on the row keeps its own state: the
 * page is not told of clicks.
 */
#include "features/team/joining/NeightborPage.h"

#include "features/team/TeamMsg.h"
#include "local_servers/state/Things.h"
#include "ui/pictures/ShowPicture.h"

static Class<NeightborItem> neightborItemEntry{"NeightborItem"};
static PageClass<NeightborPage> neightborPageEntry{"UINeightbor", SleepingPopUp};

NeightborPage::Parameter NeightborPage::Sample() {
  Parameter param{.type = 2};
  for (int i = 0; i < 8; ++i) param.list.push_back(sample::Other(i));
  return param;
}

void NeightborItem::SetData(const msg::Ref<msg::PlayerDisplayInformation>& candidate) {
  player = candidate;
  ShowFace(*headIcon, player->icon);
  txtName = player->nickName;
  txtLevel = T("lv", int{player->level});
  // A row that is filled again starts as not yet invited, even if its last player had been
  // clicked.
  button.SetActive(true);
  beenClickedIcon.SetActive(false);
}

void NeightborItem::OnBtnInviteClick() {
  if (!player) return;
  TeamMsg::CSInviteTeamMember(player->playerId);
  // The button gives way to the mark at once, without waiting for a reply, so a second click can't
  // send the same invitation.
  button.SetActive(false);
  beenClickedIcon.SetActive(true);
}

void NeightborPage::DoOpen() {
  QXPage::DoOpen();
  static constexpr std::string_view titles[] = {"", "Inviting_Friends", "Inviting_Nearby"};
  const auto param = Param<Parameter>();
  // The type is the index: 2 picks "Inviting_Nearby". A type for which At finds nothing leaves the
  // title empty.
  const auto* key = At(titles, param.type);
  title = key ? T(*key) : "";
  neightborListUI.Show(param.list, [](NeightborItem& row, const auto& player) { row.SetData(player); });
}

template ClassInfo& ClassInfo::Of<NeightborItem>();
