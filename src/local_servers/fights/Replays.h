#pragma once
#include "local_servers/fights/Referee.h"
#include "local_servers/GameServer.h"

namespace sample {
// Messages as they were said, in a file that clients can play again.
class Tape {
 public:
  void Add(const Message& message, double seconds);  // from its beginning on
  std::string File() const;
  std::string Publish(GameServer& server, const std::string& name) const;  // answers its address
  static std::string AddressOf(GameServer& server, const std::string& name);

 private:
  std::string bytes;
};

// A fight from its room to its result, in the three ways in which a client gets to see it again:
//   Recording::OfNewFight(own, Band(Crab), seed).Push(server);   // within the answer that starts the replay
struct Recording {
  msg::FightRoom room;
  std::vector<msg::Ref<msg::ReplayData>> records;

  static Recording OfNewFight(const Side& left, const Side& right, uint32_t seed);
  void Push(GameServer& server) const;
  void Keep(GameServer& server) const;            // until the client asks for it by its room's number
  void PushByAction(GameServer& server) const;    // its turns follow as the client asks
  std::string Publish(GameServer& server) const;  // as a file; answers its address

  std::vector<msg::SCReplayData> Parts() const;
  std::string File() const;
};
// After the reply: one that was kept, or the player's last fight, or else one among the shore dwellers.
void PushFight(GameServer& server, int64_t fightId);
}
