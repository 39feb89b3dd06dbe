#include "local_servers/SampleReplies.h"

static std::vector<SampleReplies::Teach>& EnteredSamples() {
  static std::vector<SampleReplies::Teach> entered;
  return entered;
}

SampleReplies::SampleReplies(Teach teach) { EnteredSamples().push_back(teach); }

void SampleReplies::Serve(GameServer& server, int64_t playerId, const std::string& name) {
  server.BeginAnew();
  msg::Player& player = sample::PlayerOf(server).info;
  player.playerId = playerId;
  player.nickName = name;
  for (const Teach teach : EnteredSamples()) teach(server);
}
