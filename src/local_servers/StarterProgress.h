#pragma once

class GameServer;

namespace msg {
struct TeamMember;
}

// What the starter player has done so far: founded a union and a team, and won the first fight of the story.
void ServeStarterProgress(GameServer& server, const msg::TeamMember& player);
