#include "local_servers/SampleReplies.h"

#include "base/Log.h"

std::vector<const SampleReplies*>& SampleReplies::Entered() {
  static std::vector<const SampleReplies*> entered;
  return entered;
}

SampleReplies::SampleReplies(Teach teach, std::source_location place) : teach(teach), source(place.file_name()) {
  Entered().push_back(this);
}

void SampleReplies::Serve(GameServer& server, int64_t playerId, const std::string& name, bool isNewcomer) {
  auto old = server.BeginAnew();
  PlayerFile& file = server.file;
  if (!name.empty()) file.Open(playerId);

  sample::Player& player = sample::PlayerOf(server);
  if (file.IsNew()) player.info.nickName = name;  // who may have another one by now
  player.info.playerId = playerId;
  if (isNewcomer) player.BeginAtTheBeginning();
  player.KeepIn(file);
  bool isWhole = true;
  for (const SampleReplies* sample : All()) {  // the others do without one that the tables do not fit
    isWhole &= Guarded(fmt::format("the sample {} is left out", sample->source), [&] { sample->teach(server); });
  }
  file.Seal();
  if (!isWhole) server.KeepForNow(std::move(old));  // what it answered to the player before still works on that
}
