/*
 * Finds players to invite in two ways. Friends and nearby players are asked for by message, and
 * the reply event leads to a tip or to the page of candidates; the other two buttons send a call
 * to the chat at once.
 */
#include "features/team/joining/TeamInvitationPage.h"

#include "features/chat/ChannelChatPageParam.h"
#include "features/team/Events.h"
#include "features/team/joining/NeightborPage.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamTools.h"

static PageClass<TeamInvitationPage> teamInvitationPageEntry{"TeamInvitationPage", PopUp};

void TeamInvitationPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_SCCHECKNEARPLAYERS, &TeamInvitationPage::UpdateNeightbors);
}

void TeamInvitationPage::AskFor(int kind) {
  // The reply brings players but not their kind, so the kind asked for last decides the tip and
  // the title.
  type = kind;
  TeamMsg::CSCheckNearPlayers(kind);
}

void TeamInvitationPage::OnBtnSociaty() { TeamTools::BroadCast(ChatType::Chanel_Union); }
void TeamInvitationPage::OnBtnWorld() { TeamTools::BroadCast(ChatType::Chanel_Team); }

void TeamInvitationPage::UpdateNeightbors(const std::vector<msg::Ref<msg::PlayerDisplayInformation>>& players) {
  // Those already in the team are left out, so a reply with two teammates counts as empty and
  // gives a tip.
  const auto others = All(players, [](const msg::PlayerDisplayInformation& player) {
    return !Data<TeamData>().IsOneTeam(player.playerId);
  });
  if (others.empty() && type == Nearby) return Tip(T("No_Neightbor_Able_Invited"));
  if (others.empty() && type == Friends) return Tip(T("No_Friend_Able_Invited"));
  OpenPage("UINeightbor", NeightborPageParam{.type = type, .list = others});
}
