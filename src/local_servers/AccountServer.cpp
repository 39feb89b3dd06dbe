#include "local_servers/AccountServer.h"

#include <httplib.h>
#include <nlohmann/json.hpp>

#include "base/Errors.h"

using Json = nlohmann::ordered_json;

struct AccountServer::Http {
  httplib::Server server;
  std::jthread thread;
};

static std::map<std::string, Json> OwnAnswers(int gamePort) {
  const Json server = {{"gid", 1001},        {"sid", 1},   {"did", 1},          {"zid", 1},
                       {"name", "Windward"}, {"state", 0}, {"ip", "127.0.0.1"}, {"port", gamePort}};
  return {
      {"loginCheckByName",
       {{"platformUid", "player-1"}, {"loginType", 1}, {"loginKey", "key"}, {"sdkUserId", "player-1"}}},
      {"checkVersion",
       {{"appVersion", "1.0.0.0"},
        {"resVersoin", "0"},
        {"dataVersion", "0"},
        {"appMethod", 0},
        {"resMethod", 0},
        {"dataMethod", 0},
        {"resMaxLevel", 0},
        {"isClassicServer", 0}}},
      {"getServerInfo",
       {{"infos", {{{"name", "Seas"}, {"list", {{{"name", "East"}, {"list", {server}}}}}}}},
        {"myInfo", Json::array()},
        {"recommondServer", 1001},
        {"maxRoleNum", 1}}},
      {"register", Json::object()},
      {"bindAccount", Json::object()},
      {"quickPlay", {{"username", "guest-1"}, {"password", "guest"}, {"is_new", true}, {"need_password", false}}},
  };
}

AccountServer::AccountServer(int gamePort, int port) : http(std::make_unique<Http>()) {
  for (const auto& [command, data] : OwnAnswers(gamePort)) Answer(command, data.dump());
  http->server.Post("/(.*)", [this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(ReplyTo(request.matches[1]), "application/json");
  });
  this->port = port == 0 ? http->server.bind_to_any_port("127.0.0.1") : port;
  if (port != 0 && !http->server.bind_to_port("127.0.0.1", port)) {
    throw InvalidOperation(fmt::format("port {} is taken", port));
  }
  http->thread = std::jthread([this] { http->server.listen_after_bind(); });
}

AccountServer::~AccountServer() { http->server.stop(); }

void AccountServer::Answer(const std::string& command, std::string data, std::string refusal) {
  const std::lock_guard guard(lock);
  replies[command] = {std::move(data), std::move(refusal)};
}

std::vector<std::string> AccountServer::Commands() const {
  const std::lock_guard guard(lock);
  return commands;
}

std::string AccountServer::ReplyTo(const std::string& command) {
  const std::lock_guard guard(lock);
  commands.push_back(command);
  const auto found = replies.find(command);
  const Reply reply = found == replies.end() ? Reply{"{}", "There is no such command"} : found->second;
  return Json{{"result", {{"status", reply.refusal.empty()}, {"message", reply.refusal}}},
              {"data", Json::parse(reply.data)}}
      .dump();
}
