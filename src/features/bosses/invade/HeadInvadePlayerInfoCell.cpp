/*
 * Shows one fighter with their heroes and decides what a press on the place means.
 * SetFormationData puts in a player or empties the place, and the slots pop when a hero changes. A
 * press tries three things in turn: change one's own hero, invite somebody, or open a member's
 * card. A robot's place has a button of its own, which may create a team before it adds the robot.
 */
#include "features/bosses/invade/HeadInvadePlayerInfoCell.h"

#include "battle/results/PopIn.h"
#include "common/Requests.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamTools.h"
#include "protocol/boss.h"
#include "protocol/common.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<HeadInvadePlayerInfoCell> headInvadePlayerInfoCellEntry{"HeadInvadePlayerInfoCell"};
static Class<HeadInvadeSlot> headInvadeSlotEntry{"HeadInvadeSlot"};

void HeadInvadeSlot::Show(const std::string& icon, bool isNew) {
  heroHeadTex.SetActive(!icon.empty());
  ShowFace(*heroHeadTex, icon);
  const bool isFirst = !lastHeroIcon;
  // With the same icon, isNew still counts when another player has taken the place. From "A" to
  // "B" pops, "A" to "A" pops only with isNew, and the first icon or an empty one never does.
  isNew |= lastHeroIcon != icon;
  lastHeroIcon = icon;
  if (isNew && !isFirst && !icon.empty()) PopIn(heroHeadTex->node);
}

void HeadInvadePlayerInfoCell::OnCreate() {
  for (int i = 0; i < slots.Count(); ++i) slots[i].onClick = [this, i] { OnClickSolt(i); };
  // These buttons are optional, since not every place has them.
  if (addObj) addObj->onClick.Add([this] { Invite(); });
  if (addBotBtn) addBotBtn->onClick.Add([this] { AddBot(); });
}

void HeadInvadePlayerInfoCell::SetFormationData(const TeamBossPlayerRef& shown) {
  // The old id has to be read before player is replaced. An empty place counts as 0, so whoever
  // fills it is somebody else.
  const int64_t before = player ? player->playerId() : 0;
  // A player without a formation is treated as nobody, so the rest of the class can use
  // tbFormation wherever player is set.
  player = shown && shown->tbFormation ? shown : nullptr;
  const bool isOther = player && player->playerId() != before;
  if (addObj) addObj.SetActive(!player);
  uis.SetActive(bool(player));
  for (int i = 0; i < slots.Count(); ++i) {
    // Slots beyond the formation's heroes get no icon: with three heroes, the last two of five are
    // cleared.
    const auto hero = player ? At(player->tbFormation->heroIds, i) : nullptr;
    slots[i].Show(hero ? std::string(TableHeroBlo::GetHeroIcon(hero->key, hero->value)) : "", isOther);
  }
  playerName = player ? player->tbFormation->name : "";
  playerPower = player ? fmt::to_string(int64_t{player->tbFormation->fightPower}) : "";
}

void HeadInvadePlayerInfoCell::StartQuietly() {
  for (const auto& slot : slots) slot->StartQuietly();
}

void HeadInvadePlayerInfoCell::OnClickSolt(int index) {
  // The first two return true once they have dealt with the press. Outside a team OpenInvite
  // always does, so a member's card is reached only from within one.
  if (!ChangeHero(index) && !OpenInvite()) OpenMemberInfo(index);
}

bool HeadInvadePlayerInfoCell::ChangeHero(int index) {
  if (!player || !player->IsSelf()) return false;
  // The hero is chosen later, on another page, so the slot is kept until then.
  onClickSoltIndex = index;
  Heroes free;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    // The key of a placed hero is its id; heroes already in the formation are not offered again.
    const bool isPlaced = Find(player->tbFormation->heroIds, &msg::KeyValueInt::key, hero->heroId) != nullptr;
    if (!isPlaced) free.push_back(hero);
  }
  OpenPageFor(*this, "UISwitchHeroPage",
              SwitchHeroPageParam{.curType = SwitchType::TeamBoss,
                                  .heroList = std::move(free),
                                  .onHeroClick = [self = Handle(*this)](const std::shared_ptr<HeroData>& hero) {
                                    // The cell may be gone or its place emptied by the time a hero
                                    // is chosen.
                                    if (self && self->player && hero)
                                      TeamBossActivityManager::SetSelfCommonFormation(*self->player, *hero,
                                                                                      self->onClickSoltIndex);
                                  }});
  return true;
}

bool HeadInvadePlayerInfoCell::OpenInvite() {
  if (TeamTools::PlayerIsInTeam()) {
    // Only the leader can invite, and only to an empty place; otherwise the press is passed on.
    if (!TeamTools::PlayerIsTeamLeader() || player) return false;
    OpenPage("TeamInvitationPage");
    return true;
  }
  // Without a team every press ends here, even on a place that shows somebody. A yes creates the
  // team and goes straight on to the invitations.
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T("HeadInvadeCreateTeam"),
                                       .callback = IfConfirmed([] {
                                         TeamMsg::CSCreateTeam(TeamBossActivityManager::TeamTargetId());
                                         OpenPage("TeamInvitationPage");
                                       }),
                                       .boxType = BoxType::TwoButtom});
  return true;
}

// What can be done depends on who leads.
void HeadInvadePlayerInfoCell::OpenMemberInfo(int index) {
  if (!player || player->IsSelf() || !TeamTools::PlayerIsInTeam()) return;
  const auto& team = Data<TeamData>();
  const auto member = team.GetMemberByPlayerId(player->playerId());
  // Somebody the team data does not list, has no card.
  if (!member) return;
  using enum FriendTabOpenType;
  // The viewer's own lead is checked first, then that of the other player; if neither leads, both
  // are plain members.
  const auto relation = TeamTools::PlayerIsTeamLeader()         ? TeamLeader2Member
                        : team.IsTeamLeader(player->playerId()) ? TeamMember2Leader
                                                                : TeamMember2Member;
  FriendTabPageParams card{.tabType = relation, .pageType = FriendTabPageType::black, .arrow = slots[index].node};
  // A member without hero data still gets a card, only without hero and fashion.
  if (member->heroInfo) {
    card.heroId = member->heroInfo->heroId;
    card.fashionId = member->heroInfo->fashionId;
  }
  CommonMethod::SendOtherPlayerInfoMsg(member->serverId, member->playerId, card);
}

void HeadInvadePlayerInfoCell::AddBot() {
  // Members who don't lead cannot add a robot. Somebody without a team can, because DoAddBot
  // creates one with them as its founder.
  const bool isMember = TeamTools::PlayerIsInTeam() && !TeamTools::PlayerIsTeamLeader();
  if (!isMember && player && player->tbFormation->isRobot) Run(DoAddBot());
}

// A robot joins a team only, so one is made first.
Routine HeadInvadePlayerInfoCell::DoAddBot() {
  if (!co_await ConfirmOnce(Root().choices.dontShowHeadInvadeAddBot, T("Tip"), T("HeadInvadeAddBot"), "NoMoreTipsToday",
                            Tick::CountsWithYes))
    co_return;
  if (!TeamTools::PlayerIsInTeam()) {
    TeamMsg::CSCreateTeam(TeamBossActivityManager::TeamTargetId());
    // The robot's request follows the team's after half a second.
    co_await Seconds(0.5f);
  }
  // The place is looked at again after the waits: it may have been emptied, and the id is that of
  // whoever it shows now.
  if (player) TeamBossActivityManager::CSAddTeamBossRobot(player->playerId());
}
