#include "local_servers/SampleReplies.h"

std::vector<const SampleReplies*>& SampleReplies::Entered() {
  static std::vector<const SampleReplies*> entered;
  return entered;
}

SampleReplies::SampleReplies(Teach teach, std::source_location place) : teach(teach), source(place.file_name()) {
  Entered().push_back(this);
}

void SampleReplies::Serve(GameServer& server, int64_t playerId, const std::string& name) {
  const auto old = server.BeginAnew();
  msg::Player& player = sample::PlayerOf(server).info;
  player.playerId = playerId;
  player.nickName = name;
  for (const SampleReplies* sample : All()) sample->teach(server);
}
