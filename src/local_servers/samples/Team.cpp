#include "protocol/team.h"
#include "local_servers/SampleReplies.h"

// The player begins alone: much is closed to the members of a team.
namespace sample::team {
static msg::TeamMember Member(const msg::PlayerDisplayInformation& player) {
  return {.playerId = player.playerId,
          .playerName = player.nickName,
          .playerLevel = player.level,
          .isOnline = true,
          .heroInfo = msg::TeamHero{.heroGuId = HeroGuid(player.modelId), .heroId = player.modelId, .teamPos = 2}};
}

static SampleReplies entry{[](GameServer& server) {
  server.Reply(msg::SCAutoMatch{});
  server.Reply(msg::SCCreateTeam{msg::Team{.teamId = 1,
                                           .target = msg::TeamTarget{.targetId = 1, .levelLow = 1, .levelHigh = 100},
                                           .members = {Member(PlayerOf(server).Display())},
                                           .formationId = 1}});
}};
}
