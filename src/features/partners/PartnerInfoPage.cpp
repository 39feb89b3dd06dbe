/*
 * Fills the partner tab from PartnerData and handles its buttons. RefreshPage redraws everything
 * from the current data and keeps nothing between calls, so it can be run again after any change.
 * Inviting and leaving send requests, whose results come back through PartnerData.
 */
#include "features/partners/PartnerInfoPage.h"

#include "base/Numbers.h"
#include "base/Text.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/partners/PartnerData.h"
#include "network/Talk.h"
#include "scene/objects/GamePlayerManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<PartnerInfoPage> partnerInfoPageEntry{"PartnerInfoPage"};

static void PopTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

void PartnerInfoPage::RefreshPage() {
  const auto& partners = PartnerData::Instance();
  playerName = Me().playerName;
  // Without a player object in the scene the face stays as it was.
  if (const Player* host = GamePlayerManager::Instance().PlayerObj) ShowFace(*headIcon, host->Icon);
  leaderIcon.SetActive(partners.IsLeader());
  // Three partners in five places read 3/5.
  partnerNum = fmt::format("{}/{}", partners.partnerInfos.size(), invitePanel.size());
  btn.SetActive(!partners.partnerInfos.empty());
  RefreshMessageBoard();
  RefreshPartnerInfo();
}

void PartnerInfoPage::RefreshMessageBoard() {
  const auto& partners = PartnerData::Instance();
  std::vector<std::string> lines;
  // Without partners the lines stay empty, which clears the board.
  if (partners.partnerGroupId != 0) {
    for (const auto& word : partners.wordInfos) {
      lines.push_back(fmt::format("<color=#452D0FFF>{}: </color><color=#755500FF>{}</color>",
                                  ChatMarkup::OfName(word->nickName), ChatMarkup::OfName(word->leaveWord)));
    }
  }
  // The words are stored oldest first, and the board shows the newest on top.
  std::ranges::reverse(lines);
  messageBoard = text::Join(lines, "\n");
}

// Who is there comes first, and then who has done the most.
void PartnerInfoPage::RefreshPartnerInfo() {
  // A copy, so that sorting and cutting leave the shared list alone.
  auto members = PartnerData::Instance().partnerInfos;
  SortBy(members, [](const auto& member) {
    // False sorts before true, so a state above 0 comes first. The minus signs put higher numbers
    // first: present members with 50 and 80 and an absent one with 900 come out as 80, 50, 900.
    return std::tuple(member->state <= 0, -int64_t{member->playerPartnerExp}, -int64_t{member->playerLevel});
  });
  // Done after sorting, so those cut off are the last in rank.
  if (members.size() > invitePanel.size()) members.resize(invitePanel.size());
  memberInfoPanel.Show(members, [](MemberInfoItem& place, const auto& member) { place.SetData(member); });
  // The places after the members offer an invitation: with three members, the fourth and fifth.
  for (size_t i = 0; i < invitePanel.size(); ++i) invitePanel[i].node.SetActive(i >= members.size());
}

void PartnerInfoPage::ClickInviteFriendsBtn() {
  const auto& partners = PartnerData::Instance();
  // A player without partners may invite, but inside a group only the leader may.
  if (partners.partnerGroupId >= 1 && !partners.IsLeader()) return PopTip("PartnerIsLeader");
  // The reply goes to PartnerData::ShowFriends, which opens the list or shows a tip.
  Ask(msg::CSGetFriendPartner{});
}

Routine PartnerInfoPage::LeaveAfterQuestion() {
  if (!co_await Confirm(
          {.title = T("Tip"), .content = T("PartnerLeaveText"), .destorySame = true, .boxType = BoxType::TwoButtom}))
    co_return;
  // Hidden while the request is under way, so that it cannot be sent twice.
  btn.SetActive(false);
  const auto reply = co_await Ask(msg::CSPartnerLeave{});
  // Without a reply the player is still in the group, and the redraw brings the button back.
  if (!reply) RefreshPage();
}

void PartnerInfoPage::ClickWriteMessageBtn() {
  if (PartnerData::Instance().partnerGroupId == 0) {
    PopTip("PartnerTip");
  } else {
    OpenPage("PartnerMassagePage");
  }
}
void PartnerInfoPage::ClickDetail() { PopTip("PartnerTanHao"); }
