#pragma once

class GameServer;

namespace sample {
// What low morale leaves of what heroes have learned: 0.95 where it costs them five percent.
double MoraleOf(GameServer& server);
void LoseMorale(GameServer& server);  // by a lost fight
}
