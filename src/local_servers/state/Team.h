#pragma once
#include "local_servers/fights/Referee.h"
#include "protocol/team.h"

class GameServer;

// Teams of sample players, also for the samples of pages.
namespace sample {
inline constexpr int64_t ownTeamId = 1;

msg::TeamMember Teammate(int which);                     // `Other(which)` with the hero that they bring
msg::Ref<msg::Team> CurrentTeam(GameServer& server);     // that the player is in; none: they are alone
msg::Ref<msg::Team> TeamLedBy(int64_t playerId);         // of the sample player and three others
void EndLonelyTeam(GameServer& server);                  // where nobody but the player is left in it
void Enlist(msg::Team& team, msg::TeamMember member);    // into the next free place; who is there already stays once
Side SideOf(GameServer& server, const msg::Team& team);  // in a fight that the player steers, whoever leads
}
