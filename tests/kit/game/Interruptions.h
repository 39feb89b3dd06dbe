#pragma once
#include <span>

class GameServer;

// What comes to players in the middle of something else: talks and plots, invitations, other people's fights, and a new
// place.
struct Interruption {
  const char* name;
  void (*come)(GameServer& game);
};
std::span<const Interruption> Interruptions();
