#include "local_servers/fights/Replays.h"

#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "local_servers/DownloadServer.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "network/transport/BigEndian.h"
#include "protocol/integral_arena.h"
#include "protocol/PBConvert.h"

namespace sample {
namespace {
struct ReplayShelf {
  static constexpr Span span = ForNow;
  std::deque<msg::Ref<msg::ReplayData>> unsent;  // of the one that is fetched turn by turn
  msg::Ref<msg::SCFightResult> result;
  std::shared_ptr<DownloadServer> files;
  std::map<int64_t, Recording> kept;  // by the numbers of their rooms
};
}

Recording Recording::OfNewFight(const Side& left, const Side& right, uint32_t seed) {
  Referee referee(left, right, seed);
  const msg::FightRoom beginning = referee.Room();
  referee.FightToTheEnd();
  return {beginning, referee.Records()};
}

std::vector<msg::SCReplayData> Recording::Parts() const {
  constexpr size_t recordsOfPart = 40;
  std::vector<msg::SCReplayData> parts{{.fightRoom = room}};
  for (const auto& record : records) {
    if (parts.back().replayDatas.size() == recordsOfPart) parts.emplace_back();
    parts.back().replayDatas.push_back(record);
  }
  parts.back().isMsgFinish = 1;
  return parts;
}

void Recording::Push(GameServer& server) const {
  for (const auto& part : Parts()) server.PushAfterReply(part);
}

void Recording::PushByAction(GameServer& server) const {
  auto& shelf = server.Shared<ReplayShelf>();
  shelf.unsent.assign(records.begin(), records.end());
  shelf.result = records.back()->scFightResult;
  server.PushAfterReply(msg::SCReplayFightBegin{room});
}

void Recording::Keep(GameServer& server) const { server.Shared<ReplayShelf>().kept[room.roomUid] = *this; }

void Tape::Add(const Message& message, double seconds) {
  const std::string body = PBConvert::toBytes(message);
  const int milliseconds = static_cast<int>(seconds * 1000);
  for (const int32_t number : {message.Id(), static_cast<int32_t>(body.size()), milliseconds}) AppendBig(bytes, number);
  bytes += body;
}

std::string Tape::File() const { return Gzip(bytes); }

static Tape TapeOf(const Recording& recording) {
  Tape tape;
  for (const auto& part : recording.Parts()) tape.Add(part, 0);
  return tape;
}

std::string Recording::File() const { return TapeOf(*this).File(); }
std::string Recording::Publish(GameServer& server) const {
  return TapeOf(*this).Publish(server, fmt::format("{}", room.roomUid));
}

static std::string Folder() { return ThePaths().cache + "/recordings"; }
static std::string PathOf(const std::string& name) { return fmt::format("server/fight/{}.replay", name); }

std::string Tape::Publish(GameServer& server, const std::string& name) const {
  return WriteFile(fmt::format("{}/{}", Folder(), PathOf(name)), File()) ? AddressOf(server, name) : "";
}

std::string Tape::AddressOf(GameServer& server, const std::string& name) {
  auto& files = server.Shared<ReplayShelf>().files;
  if (!files) files = std::make_shared<DownloadServer>(Folder());
  return fmt::format("http://127.0.0.1:{}/{}", files->Port(), PathOf(name));
}

void PushFight(GameServer& server, int64_t fightId) {
  const auto& shelf = server.Shared<ReplayShelf>();
  const auto& fights = server.Shared<Fights>();
  const bool isOwn = fights.referee && fights.referee->IsOver() && fights.referee->Uid() == fightId;
  const auto seed = static_cast<uint32_t>(fightId);
  const auto kept = shelf.kept.find(fightId);
  (kept != shelf.kept.end() ? kept->second
   : isOwn                  ? Recording{fights.beginning, fights.referee->Records()}
                            : Recording::OfNewFight(Rivals(seed % 10), Rivals(seed % 10 + 10), seed))
      .Push(server);
}

static SampleReplies replaysEntry{[](GameServer& server) {
  auto& shelf = server.Shared<ReplayShelf>();
  server.Show([&](const msg::CSLookFightProcess& asked) {
    PushFight(server, asked.fightId);
    return msg::SCLookFightProcess{.fightId = asked.fightId};
  });
  server.Answer([&](const msg::CSReplayNextActionReady&) {
    msg::SCReplayNextActionReady next;
    for (bool isTurnOver = false; !isTurnOver && !shelf.unsent.empty(); shelf.unsent.pop_front()) {
      isTurnOver = bool(next.replayDatas.emplace_back(shelf.unsent.front())->scFightUnitActionDone);
    }
    return next;
  });
  server.Answer([&](const msg::CSReplayFightSkipResult&) { return msg::SCReplayFightSkipResult{shelf.result}; });
}};
}
