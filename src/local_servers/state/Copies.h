#pragma once
class GameServer;

namespace sample {
void FightSection(GameServer& server, int sweepEpisodeId);  // of the main copy, with the player's team if there is one
int FinishedChapter(GameServer& server);                    // the furthest
}
