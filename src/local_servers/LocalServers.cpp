/*
 * Brings up the account, download and game servers over one folder, then lets a single thread
 * answer game requests, move the logins on and, once asked to stop, write the player file.
 */
#include "local_servers/LocalServers.h"

#include "base/Log.h"
#include "local_servers/SampleChannel.h"
#include "local_servers/SampleStore.h"
#include "local_servers/SampleUpdate.h"

LocalServers::LocalServers(const std::filesystem::path& folder, const std::filesystem::path& resources,
                           const std::string& salt, bool hasPlayer)
    : accounts(folder / "accounts.json", salt),
      downloads(folder / "downloads"),
      accountServer(accounts, {game.Port(), downloads.Address(), sampleUpdateVersion, folder / "comments"}) {
  logins.leadsNewcomers = hasPlayer;
  if (hasPlayer) game.file.folder = folder / "players";
  TheChannel().sdk = std::make_shared<SampleChannel>();
  SampleStore::Open();
  if (const auto published = PublishSampleUpdate(resources, folder / "downloads"); !published) {
    Log::Error("the local download server has no files: {}", published.error());
  }
  // As the last member the thread is destroyed first, so it has stopped and joined before the
  // servers it uses go.
  thread = std::jthread([this](std::stop_token stop) {
    while (!stop.stop_requested()) {
      Guarded("the local game server", [this] {
        game.Step(50);
        logins.Step();
      });
      // Otherwise the list of received messages would grow for as long as this runs.
      game.Forget();
    }
    game.file.Write();
  });
  Log::Info("local servers: accounts at {}, downloads at {}, the game on port {}", AccountAddress(),
            downloads.Address(), game.Port());
}
