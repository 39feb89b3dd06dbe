#pragma once
#include <mutex>

#include "local_servers/GameServer.h"
#include "local_servers/UploadServer.h"
#include "protocol/common.h"
#include "protocol/MessageText.h"
#include "protocol/social_zone.h"

// How the answers of a zone server read their requests and are written.
namespace zone_json {
void Read(const std::string& body, int64_t& value);
void Read(const std::string& body, int& value);
void Read(const std::string& body, std::string& value);
template <msg::Type T>
void Read(const std::string& body, T& value) {
  const auto record = MessageText::FromJson(T::Class, body);
  if (!record) throw Refusal{"That cannot be read: " + record.error()};
  value = *record->template As<T>();
}

std::string Write(bool value);
std::string Write(int value);
std::string Write(const std::string& value);
std::string Write(const std::vector<std::string>& values);
std::string Write(const std::vector<int64_t>& values);
template <msg::Type T>
std::string Write(const T& record) {
  return MessageText::ToJson(record);
}
std::string Write(const msg::SCFlowerFlowerHistory& flowers);  // their counts are an object, {"4011": 3}
template <msg::Type T>
std::string Write(const std::vector<msg::Ref<T>>& records) {
  std::string all;
  for (const auto& record : records) all += (all.empty() ? "" : ",") + Write(*record);
  return "[" + all + "]";
}
}

// The social zone's web service on this machine, with a store for pictures. It lets everybody in who logs in first, and
// answers what it was not taught with a success without data. The files of this folder teach it, as samples do the game
// server:
//   static const ZoneAnswers moodsEntry{[](ZoneServer& zone) {
//     auto& liked = zone.Keep("moods liked", std::set<int64_t>());
//     zone.Answer("/blog/addZan", [&](int64_t moodId) { liked.insert(moodId); });
//   }};
// An answer takes nothing, a number, a text or a record, and gives nothing, any of these or a list of records. It may
// throw a Refusal. They run on a thread of the server, one after another.
class ZoneServer : public Memory {
 public:
  ZoneServer();
  ~ZoneServer();
  ZoneServer(const ZoneServer&) = delete;
  std::string Address() const;

  template <class F>
  void Answer(const std::string& path, F answer) {
    answers[path] = [answer](const std::string& body) { return Call(answer, &F::operator(), body); };
  }
  void Open(const std::filesystem::path& players, int64_t playerId, bool isNew);  // as that player has left it

  bool IsOfNewcomer() const { return !file.folder.empty(); }  // who has done nothing before anybody looks

  // Within an answer.
  const msg::CSLogin& Asker() const { return *asker; }
  msg::HeadUserInfo HeadOf(int64_t userId) const;
  UploadServer& Pictures();
  void Charge(const msg::ItemBase& price);  // or the request is refused
  void Give(const msg::ItemBase& found) { finds.push_back(found); }

  void SettleWith(GameServer& game);  // takes from the player what was charged, and gives what was found

  // What came, and what is told in place of an answer: the whole body. "" ends that.
  struct Asked {
    std::string path, body, authorization, contentType;
  };
  std::vector<Asked> Requests() const;
  void Tell(const std::string& path, std::string reply);

 private:
  template <class F, class C, class R, class... A>
  static std::string Call(const F& answer, R (C::*)(A...) const, const std::string& body) {
    std::tuple<std::remove_cvref_t<A>...> asked;
    if constexpr (sizeof...(A) > 0) zone_json::Read(body, std::get<0>(asked));
    if constexpr (std::is_void_v<R>) {
      std::apply(answer, asked);
      return "";
    } else {
      return zone_json::Write(std::apply(answer, asked));
    }
  }
  std::string ReplyTo(const Asked& request);
  std::string LogIn(const std::string& body);

  struct Http;
  std::unique_ptr<Http> http;
  int port = 0;
  mutable std::mutex lock;
  std::map<std::string, std::function<std::string(const std::string& body)>> answers;
  std::map<std::string, std::string> told;
  std::map<std::string, msg::CSLogin> users;  // by their keys
  const msg::CSLogin* asker = nullptr;
  std::vector<msg::ItemBase> bills, finds;       // since the last settlement
  std::map<std::pair<int, int>, int64_t> purse;  // what the player had then, by type and id
  std::unique_ptr<UploadServer> pictures;
  std::vector<Asked> requests;
};

// That of a game server: `server.Shared<LocalZone>().server->Address()`.
struct LocalZone {
  static constexpr Span span = ForNow;
  std::shared_ptr<ZoneServer> server = std::make_shared<ZoneServer>();
};

class ZoneAnswers {
 public:
  using Teach = void (*)(ZoneServer& zone);
  explicit ZoneAnswers(Teach teach) { All().push_back(teach); }
  static std::vector<Teach>& All();
};
