#pragma once
#include <span>

class GameServer;

// What comes to players in the middle of something else: talks and plots, invitations, other people's fights, a new
// place, and losses.
struct Interruption {
  const char* name;
  void (*come)(GameServer& game);
};
std::span<const Interruption> Interruptions();
std::span<const Interruption> Losses();  // of these: something else has used up, sold or spent what the player had
