/*
 * Lets a client into the game server and keeps its player's state moving. LogIn looks at the state
 * of the chosen server, then enters a role through Accounts, and sets up the player and the zone
 * when the role is another than before. Making a player relies on that login, which has set the
 * number and the zone. Step has to be called regularly, as it saves, reports the player to
 * Accounts and moves the queue.
 */
#include "local_servers/accounts/GameLogins.h"

#include "base/Clock.h"
#include "base/Find.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/accounts/ServerTable.h"
#include "local_servers/GameServer.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/TreasureMap.h"
#include "local_servers/state/World.h"
#include "local_servers/zone/ZoneServer.h"
#include "protocol/system.h"

GameLogins::GameLogins(GameServer& server, Accounts& accounts) : server(server), accounts(accounts) {
  server.Answer([this](const msg::CSPlayerLogin& request) { return LogIn(request); });
  server.Answer([this](const msg::CSCreatePlayer& request) {
    // The client sends the player's number for a name. In the town that would be no company.
    const bool isNumber = std::ranges::all_of(request.playerName, [](unsigned char c) { return std::isdigit(c); });
    const std::string name = isNumber ? "Marlow" : request.playerName;
    this->server.file.Forget(playerId);  // an older player who had that number
    // Kept across Serve, which sets the player up anew, so that the server chosen at login stays.
    const int serverId = sample::PlayerOf(this->server).serverId;
    SampleReplies::Serve(this->server, playerId, name, leadsNewcomers);
    OpenZone();
    sample::PlayerOf(this->server).serverId = serverId;
    return msg::SCCreatePlayer{.createTime = TheClock().UnixMilliseconds()};
  });
}

void GameLogins::OpenZone() {
  const auto& file = server.file;
  zone->Open(file.folder, playerId, file.IsNew());
}

Message GameLogins::LogIn(const msg::CSPlayerLogin& request) {
  const auto* listed = Find(listedServers, &ListedServer::globalId, request.globalId);
  const int state = listed ? listed->state : 0;
  const bool isBack = request.usePlayerId != 0 && request.usePlayerId == playerId;  // after a lost connection
  ranking = 0;
  if (state == msg::ServerState::SERVER_STATE_ASWARM) return msg::SCServerFull{.ranking = -1};
  // The exchange uses up the finished wait: it lets one login through, and the next on a busy
  // server queues again unless the same player comes back.
  if (!std::exchange(hasWaited, false) && !isBack && state == msg::ServerState::SERVER_STATE_BUSY) {
    nextMove = TheClock().Real() + 1;
    return msg::SCServerFull{.ranking = ranking = 3};
  }
  // 0 makes Enter create a role.
  const auto role = accounts.Enter(request.platformUid, request.authCode, request.globalId,
                                   request.isNewCreate ? 0 : request.usePlayerId);
  if (!role) return msg::ErrorMessage{.opcode = msg::SCPlayerLogin::Id, .msg = role.error(), .type = 3};
  // Who comes back finds everything as it was left.
  if (std::exchange(playerId, role->pid) != role->pid) {
    // The former player is written before Serve sets up the next one.
    server.file.Write();
    SampleReplies::Serve(server, playerId, role->name, leadsNewcomers);
    sample::PlayerOf(server).serverId = request.serverId;
    zone = server.Shared<LocalZone>().server;
    OpenZone();
  }
  return msg::SCPlayerLogin{.sessionKey = std::string(16, 's'),
                            .isFirstCreated = role->name.empty(),
                            .playerId = playerId,
                            .socialUrl = zone->Address()};
}

void GameLogins::Step() {
  server.file.WriteNowAndThen();
  if (!server.IsServing()) ranking = 0;
  if (playerId != 0 && server.IsInGame()) {
    const auto& player = sample::PlayerOf(server).info;
    accounts.Describe(playerId, player.nickName, player.level, player.fightPower);
    sample::WorldOf(server).Step();
    sample::SeaFightOf(server).Step();
    sample::TreasureHuntOf(server).Step();
    if (zone) zone->SettleWith(server);
  }
  if (ranking == 0 || TheClock().Real() < nextMove) return;
  // Counting from the time that was due, not from now, keeps the pace when a step comes late.
  nextMove += 1;
  // A place of 3 leads to messages with 2 and 1, and in the third second to the call to log in.
  hasWaited = --ranking == 0;
  if (hasWaited) {
    server.Push(msg::SCNotifyPlayer2Login{});
  } else {
    server.Push(msg::SCServerFull{.ranking = ranking});
  }
}
