#include "local_servers/LocalServers.h"

#include "base/Errors.h"
#include "base/Log.h"
#include "local_servers/StarterPlayer.h"

LocalServers::LocalServers(int gamePort, std::string_view replies) : game(gamePort), accounts(game.Port()) {
  ServeStarterPlayer(game);
  if (const auto read = game.ReadReplies(replies); !read) throw BadArgument(read.error());
  thread = std::jthread([this](std::stop_token stop) {
    while (!stop.stop_requested()) {
      Guarded("the local game server", [this] { game.Step(50); });
      game.Forget();
    }
  });
  Log::Info("a game server listens on port {}", game.Port());
}
