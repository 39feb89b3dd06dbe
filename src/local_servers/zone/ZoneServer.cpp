/*
 * Runs the zone as an HTTP server on the local machine. The constructor lets each registered Teach
 * add its answers and then starts a thread that listens; every POST goes through ReplyTo, which
 * finds the player by the key from LogIn and wraps the answer. Handlers do not touch the game:
 * Charge notes bills against a copy of the purse, and SettleWith later takes and gives in the game
 * and renews that copy. One lock guards this state between the two sides.
 */
#include "local_servers/zone/ZoneServer.h"

#include <httplib.h>

#include <nlohmann/json.hpp>
#include <thread>

#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/samples/Films.h"
#include "local_servers/state/Player.h"
#include "local_servers/zone/ChartTiles.h"
#include "tables/TableSendFlower.h"

using Json = nlohmann::ordered_json;

namespace zone_json {
void Read(const std::string& body, int64_t& value) {
  const auto number = text::Parse<int64_t>(body);
  if (!number) throw Refusal{"That is no number."};
  value = *number;
}
void Read(const std::string& body, int& value) {
  const auto number = text::Parse<int>(body);
  if (!number) throw Refusal{"That is no number."};
  value = *number;
}
void Read(const std::string& body, std::string& value) {
  // With false the parser throws nothing for broken text but returns a value that is no object,
  // which ends in the same refusal. {"data":"Ahoy"} gives Ahoy.
  const Json words = Json::parse(body, nullptr, false);
  if (!words.is_object() || !words.contains("data") || !words["data"].is_string()) throw Refusal{"That is no text."};
  value = words["data"].get<std::string>();
}
std::string Write(bool value) { return value ? "true" : "false"; }
std::string Write(int value) { return std::to_string(value); }
std::string Write(const std::string& value) { return Json(value).dump(); }
std::string Write(const std::vector<std::string>& values) { return Json(values).dump(); }
std::string Write(const std::vector<int64_t>& values) { return Json(values).dump(); }
std::string Write(const msg::SCFlowerFlowerHistory& flowers) {
  Json all = Json::parse(MessageText::ToJson(flowers));
  for (Json& sender : all["flowerHistories"]) {
    // The list becomes an object with the ids as keys: [{"flowerId":229001,"num":3}] turns into
    // {"229001":3}. Dumping the id makes it text, as JSON keys must be.
    Json counts = Json::object();
    for (const Json& flower : sender["flowerMap"]) counts[flower["flowerId"].dump()] = flower["num"];
    sender["flowerMap"] = counts;
  }
  return all.dump();
}
}

struct ZoneServer::Http {
  httplib::Server server;
  std::jthread thread;
};

std::vector<ZoneAnswers::Teach>& ZoneAnswers::All() {
  // Made at the first call, so it exists no matter which file's static entry asks for it first.
  static std::vector<Teach> all;
  return all;
}

ZoneServer::ZoneServer() : http(new Http) {
  // All answers have to be in place before the server listens, since the map is filled here
  // without the lock.
  for (const auto teach : ZoneAnswers::All()) teach(*this);
  auto& server = http->server;
  server.set_tcp_nodelay(true);
  server.set_keep_alive_max_count(1);  // or its end would wait for idle clients
  server.set_keep_alive_timeout(60);   // on a busy machine a request comes long after its connection
  // One worker, so requests are served one after another. The server deletes the pool itself.
  server.new_task_queue = [] { return new httplib::ThreadPool(1); };
  server.Post("/.+", [this](const httplib::Request& request, httplib::Response& response) {
    response.set_content(ReplyTo({request.path, request.body, request.get_header_value("Authorization"),
                                  request.get_header_value("Content-Type")}),
                         "application/json");
  });
  // The system picks a free port, which Address then tells. Waiting until the server runs lets a
  // destructor that follows at once find something to stop.
  port = server.bind_to_any_port("127.0.0.1");
  http->thread = std::jthread([&server] { server.listen_after_bind(); });
  while (!server.is_running()) std::this_thread::yield();
}

ZoneServer::~ZoneServer() {
  // The order matters: the thread ends only after stop, and only after the join can no request
  // change what is being written.
  http->server.stop();
  http->thread.join();
  file.Write();
}

void ZoneServer::Open(const std::filesystem::path& players, int64_t playerId, bool isNew) {
  // Without a folder nothing is opened, and the zone works from memory.
  if (players.empty()) return;
  const std::lock_guard hold(lock);
  file.folder = players / "zone";
  // Before opening, or a new player would find the zone of an earlier one with the same id.
  if (isNew) file.Forget(playerId);
  file.Open(playerId);
  Pictures().folder = file.folder / fmt::format("pictures of {}", playerId);
}

std::string ZoneServer::Address() const { return fmt::format("http://127.0.0.1:{}", port); }

static std::string Envelope(bool isGranted, const std::string& words, const std::string& data) {
  // Doubled braces stand for single ones. With data "3" it gives
  // {"result":{"status":true,"detail":0,"message":""},"data":3}; without data the key is left out.
  // The data must be JSON already, while the words are quoted here.
  return fmt::format(R"({{"result":{{"status":{},"detail":0,"message":{}}}{}{}}})", isGranted, Json(words).dump(),
                     data.empty() ? "" : R"(,"data":)", data);
}

std::string ZoneServer::ReplyTo(const Asked& request) {
  const std::lock_guard hold(lock);
  requests.push_back(request);
  // A reply set by Tell goes out as it is, without envelope or login. An empty one counts as not
  // set.
  if (const auto reply = told.find(request.path); reply != told.end() && !reply->second.empty()) return reply->second;
  // Remembered so that a refusal undoes the whole request. If 2 bills were waiting and a handler
  // adds a third before it throws, resizing leaves the 2. The file takes back its part from the
  // point noted here.
  const size_t billed = bills.size(), found = finds.size();
  file.Note();
  try {
    if (request.path == "/user/login") return Envelope(true, "", LogIn(request.body));
    const auto user = users.find(request.authorization);
    if (user == users.end()) throw Refusal{"The zone does not know you yet."};
    asker = &user->second;
    const auto answer = answers.find(request.path);
    // A path that nobody answers is granted without data.
    return Envelope(true, "", answer == answers.end() ? "" : answer->second(request.body));
  } catch (const Refusal& refusal) {
    file.TakeBack();
    bills.resize(billed);
    finds.resize(found);
    return Envelope(false, refusal.words, "");
  }
}

std::string ZoneServer::LogIn(const std::string& body) {
  msg::CSLogin login;
  zone_json::Read(body, login);
  const std::string key = fmt::format("key of {}", login.userId);
  // The game sends this key as Authorization from then on. Logging in again replaces the earlier
  // data of the same user.
  users[key] = login;
  // Paint reads level, column and row in this order, so {3} stands for the level.
  return zone_json::Write(msg::SCLogin{.loginKey = key, .amapUrl = Pictures().AddressOf("chart_{3}_{1}_{2}")});
}

msg::HeadUserInfo ZoneServer::HeadOf(int64_t userId) const {
  // Those who have logged in are shown with their login data. Any other id gets a sample player,
  // whose own id is returned, and a sign by number: 7 % 5 = 2 gives the baker.
  for (const auto& [key, user] : users) {
    if (user.userId == userId)
      return {
          .userId = userId, .name = user.name, .headPicIndex = user.headpic, .gameServerID = 1, .level = user.level};
  }
  constexpr const char* signs[] = {"Fair winds, cheap rum.", "Looking for a parrot that can keep a secret.",
                                   "I was a baker once.", "Ask me about the kraken.", "Left handed, right minded."};
  const int which = sample::WhichOther(userId);
  const auto other = sample::Other(which);
  return {.userId = other.playerId,
          .name = other.nickName,
          .headPicIndex = other.modelId,
          .gameServerID = other.serverId,
          .level = other.level,
          .introduceTxt = signs[static_cast<size_t>(which) % std::size(signs)]};
}

// By the numbers of heroes, and as "chart_13_6744_3104".
static std::string Paint(const std::string& name) {
  // "112001" is a film; "chart_13_6744_3104" is ChartTile(6744, 3104, 13). Uploaded names such as
  // "mood_17" have two pieces and are not painted.
  if (const auto hero = text::Parse<int>(name)) return sample::FilmFile(*hero);
  const auto pieces = text::Split(name, "_");
  if (pieces.size() != 4 || pieces[0] != "chart") return "";
  const auto number = [&](size_t i) { return text::Parse<int>(pieces[i]).value_or(0); };
  return sample::ChartTile(number(2), number(3), std::clamp(number(1), 0, 20));
}

// Those of the sample players are painted when somebody looks at them.
UploadServer& ZoneServer::Pictures() {
  // Takes no lock itself, as Open and the handlers call it while they hold it.
  if (!pictures) {
    pictures = std::make_unique<UploadServer>();
    pictures->paint = &Paint;
  }
  return *pictures;
}

std::vector<ZoneServer::Asked> ZoneServer::Requests() const {
  const std::lock_guard hold(lock);
  return requests;
}

void ZoneServer::Tell(const std::string& path, std::string reply) {
  const std::lock_guard hold(lock);
  told[path] = std::move(reply);
}

void ZoneServer::Charge(const msg::ItemBase& price) {
  const auto held = purse.find({price.type, price.id});
  int64_t owed = price.num;
  // The purse is only as new as the last settling, so bills still waiting count too: with 100 held
  // and 60 billed, a price of 50 makes 110 and is refused. What the purse does not list is billed
  // without this check.
  for (const auto& bill : bills)
    if (bill.type == price.type && bill.id == price.id) owed += bill.num;
  if (held != purse.end() && held->second < owed) throw Refusal{"You cannot afford that."};
  bills.push_back(price);
}

void ZoneServer::SettleWith(GameServer& game) {
  const std::lock_guard hold(lock);
  file.WriteNowAndThen();
  requests.clear();  // tests alone read them
  auto& me = sample::PlayerOf(game);
  // The exchange empties the list, so no bill is taken twice. Each is tried alone: one that the
  // game refuses is logged and dropped, and the rest are still paid.
  for (const auto& price : std::exchange(bills, {})) {
    try {
      me.Take(price);
    } catch (const Refusal&) {
      Log::Info("somebody owes the zone something");
    }
  }
  for (const auto& found : std::exchange(finds, {})) me.Give(found);
  using enum msg::ItemBaseType;
  // Counted after bills and finds, so that Charge starts from what is really left.
  purse[{COIN3, 0}] = me.Count({.type = COIN3}) + me.Count({.type = COIN2});  // money pays for missing gold
  for (const TableSendFlower* flower : tableSendFlowerDao)
    purse[{ITEM, flower->itemid}] = me.Count({.id = flower->itemid, .type = ITEM});
}
