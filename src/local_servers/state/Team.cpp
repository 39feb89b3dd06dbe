/*
 * Makes up teams of sample players and turns a team into one side of a fight. MemberOf builds a
 * member from a player's display data, Enlist gives them a place and a rank, and SideOf copies
 * places, levels and might into a single wave. Whoever is enlisted first leads, so the order of
 * the calls matters.
 */
#include "local_servers/state/Team.h"

#include "base/Find.h"
#include "local_servers/fights/Foes.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/Things.h"

namespace sample {
static msg::TeamMember MemberOf(const msg::PlayerDisplayInformation& player, int64_t heroGuid) {
  const msg::Hero hero = Hero(player.modelId, player.level);
  return {.playerId = player.playerId,
          .serverId = player.serverId,
          .playerName = player.nickName,
          .playerLevel = player.level,
          .isOnline = true,
          .heroInfo = msg::TeamHero{.heroGuId = heroGuid,
                                    .heroId = hero.heroId,
                                    .fightValue = Power(hero),
                                    .heroLevel = hero.level,
                                    .heroStarLevel = hero.star,
                                    .equipmentHeroId = hero.heroId},
          .sceneId = 1001,
          .lineId = 1,
          .hp = 100};
}

msg::TeamMember Teammate(int which) {
  const auto player = Other(which);
  // The factor leaves room between the guids of different players: Teammate(5) is player 2006 and
  // brings hero 2006000.
  return MemberOf(player, player.playerId * 1000);
}

void Enlist(msg::Team& team, msg::TeamMember member) {
  constexpr int places[] = {2, 4, 5, 6, 8};
  if (team.members.size() >= std::size(places) || Find(team.members, &msg::TeamMember::playerId, member.playerId))
    return;
  // Fewer than five members are in the team here, so one of the five places is free. The first gap
  // is taken: if 4 is empty between 2 and 5, the newcomer stands at 4.
  for (const int place : places) {
    const auto isTaken = [=](const msg::TeamMember& other) { return other.heroInfo->teamPos == place; };
    if (Find(team.members, isTaken)) continue;
    member.heroInfo->teamPos = place;
    break;
  }
  member.type = team.members.empty() ? msg::TeamMemberType::TEAM_LEADER : msg::TeamMemberType::TEAM_MEMBER;
  // This reads member.playerId, so it has to come before the member is moved away.
  team.teamRaidInfos.push_back(msg::TeamRaidInfo{.playerId = member.playerId, .leftTimes = 7, .totalTimes = 10});
  team.members.push_back(std::move(member));
}

msg::Ref<msg::Team> TeamLedBy(int64_t playerId) {
  msg::Ref<msg::Team> team = msg::Team{.teamId = ownTeamId,
                                       .target = msg::TeamTarget{.targetId = 11, .levelLow = 20, .levelHigh = 60},
                                       .formationId = 1};
  auto self = Other(0);
  self.playerId = playerId;
  self.nickName = "Marlow";
  // The level has to be set before MemberOf, which derives the hero's level and fight value from
  // it.
  self.level = 40;
  Enlist(*team, MemberOf(self, HeroGuid(self.modelId)));
  // They get the places 4, 5 and 6, as the leader has taken 2. members[1] and members[2] below are
  // thus the others 5 and 6.
  for (const int which : {5, 6, 7}) Enlist(*team, Teammate(which));
  team->members[1]->state = msg::TeamMemberState::FOLLOWING;
  team->members[2]->state = msg::TeamMemberState::BACKING;
  return team;
}

Side SideOf(GameServer& server, const msg::Team& team) {
  // The side bears the name of this server's player, even where somebody else leads the team.
  const msg::Player& me = PlayerOf(server).info;
  Side side{.playerId = me.playerId, .name = me.nickName, .waves = {{}}};
  for (const auto& member : team.members) {
    const msg::TeamHero& hero = *member->heroInfo;
    side.waves[0].push_back({.heroId = hero.heroId,
                             .level = hero.heroLevel,
                             .place = hero.teamPos,
                             .guid = hero.heroGuId,
                             .might = MightOf(hero.fightValue, hero.heroLevel)});
  }
  return side;
}
}
