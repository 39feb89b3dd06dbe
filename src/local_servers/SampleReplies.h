#pragma once
#include <source_location>

#include "local_servers/GameServer.h"
#include "local_servers/state/Player.h"

// What the local game server says for one feature. Each file of samples/ enters itself (docs/samples.md):
//   namespace sample::mail {
//   static SampleReplies entry{[](GameServer& server) {
//     auto& read = server.Keep("mails read", std::set<int64_t>());
//     server.Answer([&](const msg::CSReadMail& asked) { read.insert(asked.mailId); });
//   }};
//   }
class SampleReplies {
 public:
  using Teach = void (*)(GameServer& server);
  explicit SampleReplies(Teach teach, std::source_location place = std::source_location::current());

  const Teach teach;
  const std::string_view source;
  static const std::vector<const SampleReplies*>& All() { return Entered(); }

  // Begins anew with the sample player under that name, or with a newcomer to the whole game, and teaches the server
  // what all features say.
  static void Serve(GameServer& server, int64_t playerId = 1001, const std::string& name = "Marlow",
                    bool isNewcomer = false);

 private:
  static std::vector<const SampleReplies*>& Entered();
};
