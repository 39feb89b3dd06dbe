/*
 * Answers a client's account calls over HTTP on the loopback address. JSON commands come to "/"
 * plus their name and go through ReplyTo, which tries a prepared answer, then the purchase
 * service, then Http::Answer, which leaves accounts and roles to Accounts. Binary protocol
 * messages come to "/" alone and go to AnswerMessage. Prepared answers and the list of commands
 * are guarded by one lock, comments by another.
 */
#include "local_servers/accounts/AccountServer.h"

#include <httplib.h>

#include <nlohmann/json.hpp>

#include "engine/device/Files.h"
#include "local_servers/accounts/Accounts.h"
#include "local_servers/accounts/ServerTable.h"
#include "local_servers/memory/SavedText.h"
#include "network/transport/BigEndian.h"
#include "network/transport/PacketHelper.h"
#include "protocol/comments.h"
#include "protocol/MessageText.h"
#include "protocol/PBConvert.h"
#include "protocol/system.h"

using Json = nlohmann::ordered_json;

namespace {
// A failure still makes a complete reply: status false, the error as the message and an empty
// object as data.
std::string Envelope(const Result<Json>& data) {
  const Json result{{"status", data.has_value()}, {"message", data ? "" : data.error()}};
  return Json{{"result", result}, {"data", data.value_or(Json::object())}}.dump();
}

// Gives a result without a value the type that Envelope takes.
Result<Json> Nothing(const Result<>& done) {
  if (!done) return std::unexpected(done.error());
  return Json::object();
}

// The list of the last entry, after one of that name has been added if it is another.
Json& ListOf(Json& entries, const char* name) {
  // Only the last entry is compared, so equal names have to stand next to each other in the table:
  // A, A, B, A makes three lists, not two.
  if (entries.empty() || entries.back()["name"] != name) entries.push_back({{"name", name}, {"list", Json::array()}});
  return entries.back()["list"];
}

Json Regions(int gamePort) {
  Json regions = Json::array();
  for (const ListedServer& server : listedServers) {
    // The last three digits of the global id: 2015 gives 15.
    const int number = server.globalId % 1000;
    // The inner call finds the region's list and the outer one the group's list within it, so
    // servers end up nested as region, group, server.
    ListOf(ListOf(regions, server.region), server.group)
        .push_back({{"gid", server.globalId},
                    {"sid", number},
                    {"did", number},
                    {"zid", 1},
                    {"name", server.name},
                    {"state", server.state},
                    {"ip", "127.0.0.1"},
                    {"port", gamePort}});
  }
  return regions;
}
}

// What the handlers work on. The offer is constant and the address is set before the thread
// starts, so both are read without a lock; the comments change while it runs and need commentLock.
struct AccountServer::Http {
  Accounts& accounts;
  const Offer offer;
  std::string address{};
  httplib::Server server{};
  std::jthread thread{};
  std::mutex commentLock{};
  std::map<int, std::vector<msg::Ref<msg::BarrageMsg>>> comments{};  // the players' own, by their plot

  Result<Json> Answer(const std::string& command, const Json& asked) {
    // A missing field reads as an empty string and is not a failure by itself.
    const auto field = [&](const char* name) { return asked.value(name, ""); };
    if (command == "checkVersion") return Versions(field("appVersion"));
    if (command == "loginCheckByName") return LogIn(field("platformUid"));
    if (command == "getServerInfo") return Servers(field("platformUid"));
    if (command == "quickPlay") return Guest(field("deviceId"));
    if (command == "register") return Nothing(accounts.Register(field("username"), field("password")));
    if (command != "bindAccount") return Failure("There is no such command");
    return Nothing(accounts.Bind(field("guestUsername"), field("newPassword"), field("deviceId")));
  }

  Json Versions(const std::string& appVersion) const {
    // Resources and data share one version, one method and one address. The keys go out exactly as
    // they are spelled here, "resVersoin" too, so respelling one changes what the client receives.
    const int method = offer.updates.empty() ? 0 : 2;
    const std::string version = std::to_string(offer.version);
    return {{"appVersion", appVersion},
            {"resVersoin", version},
            {"resMethod", method},
            {"resUrl", offer.updates},
            {"dataVersion", version},
            {"dataMethod", method},
            {"dataUrl", offer.updates},
            {"userProtocolDesc", "User Agreement"},
            {"userProtocolUrl", address + "/terms"},
            {"secretProtocolDesc", "Privacy Policy"},
            {"secretProtocolUrl", address + "/terms"},
            {"barrageUrl", address}};
  }

  Result<Json> LogIn(const std::string& nameAndDigest) {
    // Splits at the last "|", so a name may contain one itself: "a|b|5f" gives "a|b" and "5f".
    // Without any bar, npos + 1 wraps to 0 and both parts hold the whole text.
    const std::string name = nameAndDigest.substr(0, nameAndDigest.rfind('|'));
    const std::string digest = nameAndDigest.substr(nameAndDigest.rfind('|') + 1);
    const auto key = accounts.LogIn(name, digest);
    if (!key) return std::unexpected(key.error());
    return Json{{"platformUid", name}, {"loginType", 1}, {"loginKey", *key}, {"sdkUserId", name}};
  }

  Json Servers(const std::string& name) {
    Json roles = Json::array();
    // ToJson returns text. It is parsed again so that a role is nested as an object and not as a
    // quoted string.
    for (const auto& role : accounts.RolesOf(name)) roles.push_back(Json::parse(MessageText::ToJson(role)));
    return {{"infos", Regions(offer.gamePort)},
            {"myInfo", roles},
            {"recommondServer", recommendedServer},
            {"maxRoleNum", Accounts::rolesPerServer}};
  }

  Result<Json> Guest(const std::string& deviceId) {
    if (deviceId.empty()) return Failure("A guest needs a device.");
    const auto guest = accounts.GuestOf(deviceId);
    // GuestOf leaves the password empty for a guest who has bound the account, so need_password
    // tells the client that the player has to type it.
    return Json{{"username", guest.name}, {"password", guest.password}, {"need_password", guest.password.empty()}};
  }

  Message DeleteRole(const msg::CSRoleDeletePot& request) {
    // A value of 1 marks the role for deletion; any other takes the mark back.
    const auto role =
        accounts.Delete(request.platformUid, request.authCode, request.pid, request.deleteOrRollBack == 1);
    // The error names the opcode of the reply that it stands in for.
    if (!role) return msg::ErrorMessage{.opcode = msg::SCRoleDeletePot::Id, .msg = role.error(), .type = 1};
    return msg::SCRoleDeletePot{.changedRole = *role};
  }

  void ReadComments() {
    const auto bytes = ReadFile(offer.comments);
    // A file that exists but can't be read is put aside, because the next Keep writes to the same
    // path.
    if (bytes && !saved_text::Read(*bytes, comments)) saved_text::PutAside(offer.comments);
  }
  // What players say over cutscenes, after what somebody always says.
  msg::SCBarrageQuery CommentsOn(int plotId) {
    const std::lock_guard guard(commentLock);
    msg::SCBarrageQuery all{{msg::BarrageMsg{.colorType = 0, .content = "First!", .plotTime = 600},
                             msg::BarrageMsg{.colorType = 2, .content = "The gull again!", .plotTime = 1800},
                             msg::BarrageMsg{.colorType = 1, .content = "I know that hat", .plotTime = 2600},
                             msg::BarrageMsg{.colorType = 0, .content = "Second.", .plotTime = 3400}}};
    // Indexing adds an empty list for a plot that has none yet, so even this query changes the map
    // and needs the lock.
    std::ranges::copy(comments[plotId], std::back_inserter(all.barrages));
    return all;
  }
  msg::SCBarrageSend Keep(const msg::CSBarrageSend& said) {
    const std::lock_guard guard(commentLock);
    comments[said.plotId].push_back(said.msg);
    // The whole map is written for each comment. If that fails, the comment still lives in memory
    // and the player still gets the reply.
    if (!offer.comments.empty()) (void)WriteFile(offer.comments, saved_text::Write(comments));
    return {.barrage = said.msg};
  }

  // The player's number stands at the beginning of a request, and behind the server's the session of the login.
  static bool IsPlayer(std::string_view bytes) {
    // The number takes the first eight bytes and the session bytes 12 to 27. The caller must have
    // checked the length first, since substr throws when it starts beyond the end.
    constexpr size_t sessionAt = 12, sessionLength = 16;
    return ReadBig<int64_t>(bytes) > 0 && bytes.substr(sessionAt, sessionLength) != std::string(sessionLength, '\0');
  }

  // Protobuf over HTTP: after who asks comes the id, then the length and the body.
  std::string AnswerMessage(std::string_view bytes) {
    // The header is 60 bytes long: with a length of 20 the body is bytes 60 to 79. A length that
    // reaches beyond the end yields just what is there, since substr clips it.
    constexpr size_t idAt = 52, lengthAt = 56, bodyAt = 60;
    if (bytes.size() < bodyAt) return "";
    const int id = ReadBig<int32_t>(bytes, idAt);
    const auto request = PBConvert::toObject(id, bytes.substr(bodyAt, ReadBig<int32_t>(bytes, lengthAt)));
    // A reply's id is one above that of its request: 500 is answered by 501. An id without such a
    // partner gets an empty body.
    const MessageClass* replyType = MessageClass::Find(id + 1);
    if (!request || !replyType) return "";
    // A known request that no branch below handles goes back as this reply with nothing filled in.
    Message reply(*replyType);
    if (const auto* deletion = request->As<msg::CSRoleDeletePot>()) reply = DeleteRole(*deletion);
    // Built from the same JSON as getServerInfo, so both ways of asking list the same servers and
    // roles.
    if (const auto* asked = request->As<msg::CSGetServerList>())
      reply = MessageText::FromJson(msg::SCGetServerList::Class, Servers(asked->platformUid).dump(),
                                    MessageText::Source::Foreign)
                  .value();
    const auto* query = request->As<msg::CSBarrageQuery>();
    const auto* said = request->As<msg::CSBarrageSend>();
    // Just the two comment requests are held to this check. A deletion brings its own login key,
    // which Accounts compares.
    if ((query || said) && !IsPlayer(bytes)) return "";
    if (query) reply = CommentsOn(query->plotId);
    if (said && said->msg) reply = Keep(*said);
    // The id is taken from the reply and not from id + 1, because DeleteRole may have made it an
    // ErrorMessage.
    return PacketHelper::Obj2BytesTcpSpecial(false, reply.Id(), PBConvert::toBytes(reply)).value();
  }
};

AccountServer::AccountServer(Accounts& accounts, Offer offer) : http(new Http{accounts, std::move(offer)}) {
  // Runs before the thread exists and therefore takes no lock.
  http->ReadComments();
  auto& server = http->server;
  server.set_tcp_nodelay(true);
  server.set_keep_alive_max_count(1);  // or its end would wait for idle clients
  server.set_keep_alive_timeout(60);   // on a busy machine a request comes long after its connection
  // The pattern needs at least one character after the slash, so a bare "/" falls to the handler
  // below.
  server.Post("/(.+)", [this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(ReplyTo(request.matches[1], request.body), "application/json");
  });
  server.Post("/", [this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(http->AnswerMessage(request.body), "application/octet-stream");
  });
  server.Get("/terms", [](const httplib::Request&, httplib::Response& response) {
    response.set_content("These servers run on your own machine. Nothing that you do here leaves it.", "text/plain");
  });
  server.Get("/reset", [](const httplib::Request&, httplib::Response& response) {
    response.set_content("Nobody can look up a password here. Register once more, or play as a guest.", "text/plain");
  });
  // The order matters: the address contains the port, and the replies of the thread contain the
  // address.
  port = server.bind_to_any_port("127.0.0.1");
  http->address = Address();
  http->thread = std::jthread([&server] { server.listen_after_bind(); });
  while (!server.is_running()) std::this_thread::yield();
}

AccountServer::~AccountServer() {
  // listen_after_bind returns once the server is stopped; joining first would wait forever.
  http->server.stop();
  http->thread.join();
}

void AccountServer::Answer(const std::string& command, std::string body) {
  const std::lock_guard guard(lock);
  told[command] = std::move(body);
}

void AccountServer::Refuse(const std::string& command, const std::string& message) {
  Answer(command, Envelope(std::unexpected(message)));
}

std::vector<std::string> AccountServer::Commands() const {
  const std::lock_guard guard(lock);
  return commands;
}

std::string AccountServer::ReplyTo(const std::string& command, const std::string& body) {
  // Held until the reply is complete, so JSON commands are answered one at a time.
  const std::lock_guard guard(lock);
  // Noted before it is answered, so unknown and refused commands are listed too.
  commands.push_back(command);
  if (const auto given = told.find(command); given != told.end() && !given->second.empty()) return given->second;
  if (auto answer = purchases.Answer(command, body)) return *answer;
  // With exceptions turned off, malformed text gives a discarded value, which is no object and
  // ends in the failure below.
  const Json asked = Json::parse(body, nullptr, false);
  return Envelope(asked.is_object() ? http->Answer(command, asked) : Failure("The request cannot be read"));
}
