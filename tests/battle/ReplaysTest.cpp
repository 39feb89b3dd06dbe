// Recorded fights: from the server, turn by turn, and from files.
#include "base/Random.h"
#include "battle/BattleManager.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/replays/FightReplayManager.h"
#include "battle/replays/files/CDNFileTool.h"
#include "battle/replays/files/ReadZipPacketTool.h"
#include "battle/replays/files/ReadZipTimeCtrlTool.h"
#include "battle/replays/ReplayStep.h"
#include "battle/results/ReplayResultData.h"
#include "battle/units/BattleHero.h"
#include "data/player/StaticData.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"
#include "engine/device/Paths.h"
#include "kit/FindShown.h"
#include "kit/game/GivenHeartbeat.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "local_servers/fights/Replays.h"
#include "network/transport/BigEndian.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/integral_arena.h"
#include "protocol/system.h"
#include "scene/NetSceneReference.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"

#include <gmock/gmock.h>

namespace {
using sample::Recording;

// Plays back recorded fights in a battle and checks how recording files are read. The first
// fixture builds the recording of a fight that the left side loses, hands it to the client as
// pushed messages, turn by turn or as a file, and then looks at the state of the battle and the
// texts on screen. An answer must be registered with the server before the request that calls for
// it goes out. The second fixture needs no battle: it feeds bytes to the readers and is their
// receiver itself, so packets and endings arrive in its own fields.
struct ReplaysTest : InBattle {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InBattle::SetUp());
    GivenHeartbeat();
  }

  // Two waves, the second of which wins.
  static Recording ALostFight() {
    auto plan = Skirmish();
    plan.foes.waves.push_back({{sample::SeaWolf, 200}});
    return Recording::OfNewFight(*plan.own, plan.foes, 1);
  }
  // The recording is captured by copy because the answer runs later, when the request arrives, and
  // a caller may have passed a temporary. The records are pushed before the reply is returned.
  void Watch(const Recording& recording) {
    server.Answer([this, recording](const msg::CSLookFightProcess&) {
      recording.Push(server);
      return msg::SCLookFightProcess{};
    });
    FightReplayManager::Instance().RequestFightReplay(1);
  }
  // A fatal failure in here ends only this helper. Callers with further steps therefore wrap it in
  // ASSERT_NO_FATAL_FAILURE, while others call it as their last step.
  void ExpectTheLostFight() {
    ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Result, 120));
    EXPECT_EQ(TheBattle().winCamp, FightCampEnum::Right);
    EXPECT_EQ(TheBattle().RightWaveNum(), 2);
    EXPECT_EQ(TheBattle().GetAllLeftBattleHeros().at(0)->hp, 0);
  }
  bool Shows(const char* path) {
    return Until([&] { return FindShown(path) != nullptr; });
  }
};

TEST_F(ReplaysTest, ShuffledRecordsPlayInTheirOrderAndLeadBackToTheirList) {
  Recording recording = ALostFight();
  // The records reach the client in random order, so the outcome can only be right if the client
  // sorts them before it plays them.
  Random::Shuffle(recording.records);
  // The type must be set before the replay starts: on leaving, it decides the page to return to,
  // here the ladder, and it is back at None once the battle is gone.
  FightReplayManager::Instance().SetCurFightReplayType(FightRecordType::Ladder_SR);
  Watch(recording);
  ASSERT_NO_FATAL_FAILURE(ExpectTheLostFight());
  ASSERT_TRUE(Shows("resultInfo"));
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Captain", "Crab"}));
  EXPECT_FALSE(BattleManager::Instance().GetCurResolve()->GetFightResultData().Get<ReplayResultData>().isLeftWin);

  Press("resultPanel/maskBtn");
  EXPECT_EQ(NetSceneReference::Instance().lastFightType, BattleSkipType::LadderPage);
  ASSERT_TRUE(Until([] { return !CurrentBattle(); }));
  EXPECT_EQ(FightReplayManager::Instance().GetCurFightReplayType(), FightRecordType::None);
}

TEST_F(ReplaysTest, ASkipEndsWithTheRecordedWinnerOrElseWithTheLeftSide) {
  for (const bool hasResult : {true, false}) {
    Recording recording = ALostFight();
    // The result is the last record, so dropping it leaves a recording without a winner. The comma
    // keeps both calls under the one condition, and the error is announced before anything can log
    // it.
    if (!hasResult) recording.records.pop_back(), ExpectError("Replay Cant find SCFightResult");
    Watch(recording);
    ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
    TheBattle().Layer().CSFightSkipRequest();
    ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Result));
    EXPECT_EQ(TheBattle().winCamp, hasResult ? FightCampEnum::Right : FightCampEnum::Left);
    // The recorded fight reaches a second wave, but a skip jumps straight to the result, so the
    // wave count stays at 1.
    EXPECT_EQ(TheBattle().RightWaveNum(), 1);
    ASSERT_TRUE(LeaveResult());
  }
}

TEST_F(ReplaysTest, AWantedBossIsFetchedTurnByTurnAndEndsWithTheDamage) {
  Given(TableConfig::bountyHuntBossNewReplaySwitch, 1);
  // This handler returns no reply. The boss message and the settlement with its damage of 7 go out
  // first, then the recording follows action by action.
  server.Answer([this](const msg::CSFront&) {
    server.Push(msg::SCFightBountyHuntBoss{});
    server.Push(msg::SCBountyHuntBossSettle{7, "Old Sawtooth"});
    ALostFight().PushByAction(server);
  });
  Tell(msg::CSFront{});
  ASSERT_NO_FATAL_FAILURE(ExpectTheLostFight());
  ASSERT_TRUE(Shows("roundRoot"));
  Advance(1);
  Draw("result_boss_damage");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Old Sawtooth", "7"}));
  EXPECT_EQ(std::ranges::count_if(Texts(), [](const auto& shown) { return shown.starts_with("lv"); }), 1);
}

TEST_F(ReplaysTest, ARecordingThatStopsComingLeadsBack) {
  server.Answer([this](const msg::CSLookFightProcess&) {
    // Only the first part is ever sent, so the battle gets as far as loading and then waits for
    // the rest.
    server.Push(ALostFight().Parts().front());
    return msg::SCLookFightProcess{};
  });
  FightReplayManager::Instance().RequestFightReplay(1);
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::ResLoad));
  // Both sides of the time limit are checked: after 19 seconds the battle is still waiting, and
  // within 5 more it has given up and a scene has been entered again.
  Advance(19);
  EXPECT_TRUE(CurrentBattle());
  ASSERT_TRUE(Until([] { return !CurrentBattle() && TheScene().HasEntered(); }, 5));
}

TEST_F(ReplaysTest, AFileIsDownloadedAndPlayed) {
  FightReplayManager::Instance().LocalReplay(ALostFight().Publish(server));
  ASSERT_TRUE(Until([] { return CurrentBattle(); }));
  ExpectTheLostFight();
}

TEST_F(ReplaysTest, WhatBeginsDuringAnotherBattleHasItsOwnSource) {
  Watch(ALostFight());
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));
  // A live fight replaces the running replay and must not be taken for one. Further down the
  // reverse happens, when a file starts during the live fight.
  ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish()));  // somebody attacks the watcher
  EXPECT_FALSE(TheBattle().IsReplay());
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttack));

  FightReplayManager::Instance().LocalReplay(ALostFight().Publish(server));
  ASSERT_TRUE(Until([] { return CurrentBattle() && CurrentBattle()->IsReplay(); }));
  ExpectTheLostFight();
}

TEST_F(ReplaysTest, ABrokenFileIsRefusedWithATip) {
  const std::string file = ALostFight().File(), path = ThePaths().cache + "/broken.replay";
  // A stream cut in half, a valid stream with nothing in it, and bytes that are no gzip at all.
  // The packet reader alone counts the empty stream as a success, yet as a battle it has to be
  // refused too.
  for (const std::string& broken : {file.substr(0, file.size() / 2), Gzip(""), std::string("no gzip")}) {
    ASSERT_TRUE(WriteFile(path, broken));
    // Source and path are set by hand, which leads straight to the file without a download.
    Root().fight.fightSourceType = StaticData::FightSourceDataType::LocalReplay;
    Root().fight.fightSourceArgs = path;
    GameMain::ToBattle(FightType::WatchReplay);
    ASSERT_TRUE(Until([&] { return std::ranges::count(Texts(), "This recording cannot be played."); }));
    ASSERT_TRUE(
        Until([] { return !CurrentBattle() && SceneManager::Instance().currentScene && TheScene().HasEntered(); }));
    EXPECT_TRUE(NothingOfTheBattleIsLeft());
    // Gives the tip time to go. One still on screen would satisfy the wait of the next round at
    // once.
    Advance(4);
  }
}

// The fixture passes itself to the readers as receiver. Endings are kept in a list rather than a
// flag, so that a second OnComplete for the same file shows up as a second entry.
struct ReplayFilesTest : Play, ICDNMessageLayer {
  void ReceiveMsg(const CDNPacket&) override { ++received; }
  void OnComplete(bool success) override { ends.push_back(success); }

  // A packet is three big-endian 32-bit numbers, the id, the body length and the time, followed by
  // the body. The length is passed separately and not taken from the body, so a test can state a
  // false one.
  static std::string Record(int length, int time = 0, std::string_view body = "") {
    std::string bytes;
    for (const int32_t number : {msg::SCReplayData::Id, length, time}) AppendBig(bytes, number);
    return bytes += body;
  }
  // Clears what an earlier file left behind, since several tests read many files in a loop. The
  // receiver is set before reading begins.
  void Begin(CDNPacketReader& reader, std::string_view file) {
    received = 0, ends.clear();
    ASSERT_TRUE(WriteFile(ThePaths().cache + "/some.replay", file));
    reader.SetMsgReceiver(this);
    reader.BeginRead(ThePaths().cache + "/some.replay");
  }
  void ReadAll(std::string_view file) {
    ReadZipPacketTool reader;
    Begin(reader, file);
    reader.ReadPacket(INT32_MAX);
    reader.Update();
    reader.OnReadDispose();
  }

  int received = 0;
  std::vector<bool> ends;
};

TEST_F(ReplayFilesTest, AFaultEndsTheReadingOnceAfterAllThatCameBefore) {
  // Cutting three bytes off the whole stream touches only the eight-byte gzip trailer, so the
  // packet itself still unpacks and is delivered before the failure is reported.
  const std::string good = Record(2, 0, "\x10\x01"), whole = Gzip(good);
  // Packets ahead of the fault count, those behind it do not: the last case has a good packet on
  // either side of a bad body and expects 1. The others end inside the 12-byte header, promise 9
  // bytes but bring 3, or give a negative or huge length.
  const struct {
    std::string file;
    int packets;
    bool success;
  } cases[] = {{Gzip(""), 0, true},
               {Gzip(good + good), 2, true},
               {good, 0, false},
               {whole.substr(0, whole.size() - 3), 1, false},
               {Gzip(good + "cut"), 1, false},
               {Gzip(good + Record(9, 0, "cut")), 1, false},
               {Gzip(good + Record(-1)), 1, false},
               {Gzip(good + Record(INT32_MAX)), 1, false},
               {Gzip(good + Record(2, 0, "\x0a\x7f") + good), 1, false}};
  for (const auto& each : cases) {
    ReadAll(each.file);
    // Comparing the whole list also demands exactly one ending. The pointer difference prints the
    // index of the failing case.
    EXPECT_EQ(std::pair(received, ends), std::pair(each.packets, std::vector{each.success})) << &each - cases;
  }
}

TEST_F(ReplayFilesTest, AFileThatUnpacksWithoutEndIsGivenUp) {
  const std::string padding = "\x7a\x80\x80\x08" + std::string(128 << 10, 0);  // a field that nobody knows
  // One unpacked packet has 12 + 4 + 131072 = 131088 bytes. Gzip members may follow one another in
  // a file, so repeating this small one makes a stream of about 125 MiB, of which 128 packets,
  // just over 16 MiB, are delivered before the reader gives up.
  const std::string member = Gzip(Record(padding.size(), 0, padding));
  std::string endless;
  for (int i = 0; i < 1000; ++i) endless += member;
  ReadAll(endless);
  EXPECT_EQ(received, 128);
  EXPECT_EQ(ends, std::vector{false});
}

TEST_F(ReplayFilesTest, DamagedRecordingsHarmNothing) {
  const sample::Side crabs{.waves = {{{sample::Crab, 5}, {sample::Crab, 5}}}};
  const std::string sound = *Gunzip(Recording::OfNewFight(crabs, crabs, 1).File());
  for (int round = 0; round < (getenv("LONG_TESTS") ? 5000 : 60); ++round) {
    // Even rounds damage the compressed bytes, odd rounds the unpacked ones, which are then zipped
    // again so that the damage gets past the checksum and reaches the packet parser.
    std::string damaged = round % 2 ? sound : Gzip(sound);
    for (int i = Random::Int(1, 6); i > 0; --i) damaged[Random::Int(0, damaged.size())] = Random::Bits();
    ReadAll(round % 2 ? Gzip(damaged) : damaged);
    // Damage may or may not spoil a file, so either ending will do, as long as there is exactly
    // one.
    ASSERT_EQ(ends.size(), 1u);
  }
}

TEST_F(ReplayFilesTest, APacketWaitsForItsTime) {
  ReadZipTimeCtrlTool reader;
  Begin(reader, Gzip(Record(0) + Record(0, 2500)));
  // The second packet is due at 2500 ms. The clock stands at 0.1, 2.4 and 2.6 seconds, so it is
  // still held back at the second step and released at the third.
  for (const auto& [seconds, packets] : {std::pair(0.1, 1), {2.3, 1}, {0.2, 2}}) {
    Advance(seconds);
    reader.Update();
    EXPECT_EQ(received, packets);
  }
  EXPECT_EQ(ends, std::vector{true});
}

TEST_F(ReplayFilesTest, AnAddressCannotLeadOutOfTheCacheOrIntoTheDevice) {
  // The query has to be cut off before the last slash is looked for, or else the name would be y.
  EXPECT_EQ(CDNFileTool::CachedPathOf("http://a/b/7.replay?x=/../y"),
            CDNFileTool::GetTemporaryCachePath() + "/7.replay");
  // The first three yield no usable file name. The last has one but points at a file on the
  // device. All must have failed as soon as the task is created.
  for (const std::string url : {"", "http://a/..", "http://a/b/", "file:///etc/passwd"}) {
    CDNFileTool tool;
    tool.CreateDownloadTask(url, CDNFileTool::CachedPathOf(url), [](bool, const std::string&) {});
    EXPECT_EQ(tool.GetDownloadState(url), DownloadState::Fail) << url;
  }
}

TEST_F(ReplayFilesTest, WhatBelongsToNoTurnIsLeftOut) {
  ExpectError("SCFightUnitAction.");
  // The records come in as 1, 4, 2, 3. The action at index 1 precedes any ready message, so it is
  // reported and dropped; the remaining three records form a single Result step with two messages.
  const auto steps = ReplayStep::Group({msg::ReplayData{.index = 1, .scFightUnitAction = msg::SCFightUnitAction{}},
                                        msg::ReplayData{.index = 4, .scFightResult = msg::SCFightResult{}},
                                        msg::ReplayData{.index = 2, .scNextActionReady = msg::SCNextActionReady{}},
                                        msg::ReplayData{.index = 3, .scNextActionReady = msg::SCNextActionReady{}}});
  ASSERT_EQ(steps.size(), 1u);
  EXPECT_EQ(steps[0].step, ReplayStepEnum::Result);
  EXPECT_EQ(steps[0].stepMessages.size(), 2u);
}
}
