#include "local_servers/PlayerFile.h"

#include <gmock/gmock.h>

#include <random>

#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/SampleTasks.h"
#include "protocol/login.h"

namespace {
struct PlayerFileTest : Paged {
  std::filesystem::path path = ThePaths().persistent + "/players/1001";

  std::string Bytes() const { return ReadFile(path).value_or(""); }
  bool IsPutAside() const { return exists(std::filesystem::path(path.string() + ".unreadable")); }
  void StartServer() { SampleReplies::Serve(server); }
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    server.Shared<PlayerFile>().folder = path.parent_path();
    GivenSamples();
  }
  sample::Player& Captain() { return sample::PlayerOf(server); }
};

TEST_F(PlayerFileTest, TheCaptainIsThereTomorrow) {
  Captain().info.level = 41;
  Captain().info.nickName = "Saltbeard";
  Captain().Give({sample::Money(msg::ItemBaseType::COIN2, 77), msg::ItemBase{114001, msg::ItemBaseType::HERO, 1}});
  const auto taken = Ask(msg::CSTaskInfoUpdate{.taskId = 1001, .toState = msg::TaskState::TASK_DOING});
  Frames(2);
  ASSERT_TRUE(taken.Done());
  server.Shared<PlayerFile>().Write();
  StartServer();
  EXPECT_EQ(Captain().info.level, 41);
  EXPECT_EQ(Captain().info.nickName, "Saltbeard");
  EXPECT_EQ(Captain().money[msg::ItemBaseType::COIN2], 530'077);
  EXPECT_EQ(Captain().heroes.size(), 13u);
  EXPECT_EQ(Captain().heroes.back()->level, 1);
  const auto& task = sample::TasksOf(server).TaskOf(1001);
  EXPECT_EQ(task.state, msg::TaskState::TASK_DOING);
  EXPECT_EQ(task.goals.size(), 3u);
}

TEST_F(PlayerFileTest, AStartAloneChangesNothing) {
  server.Shared<PlayerFile>().Write();
  const std::string before = Bytes();
  ASSERT_FALSE(before.empty());
  StartServer();
  server.Shared<PlayerFile>().Write();
  EXPECT_TRUE(Bytes() == before);
}

TEST_F(PlayerFileTest, WhatCannotBeReadIsPutAside) {
  server.Shared<PlayerFile>().Write();
  const std::string good = Bytes();
  ASSERT_TRUE(WriteFile(path, good.substr(0, good.size() / 2)));
  StartServer();
  EXPECT_TRUE(IsPutAside());
  EXPECT_EQ(Captain().info.level, 40);

  std::minstd_rand chance;
  for (int i = 0; i < 20; ++i) {
    std::string bytes = good;
    for (int k = 0; k < 5; ++k) bytes[chance() % bytes.size()] = static_cast<char>(chance());
    ASSERT_TRUE(WriteFile(path, bytes));
    EXPECT_NO_THROW(StartServer());
  }
}

struct OldLog {
  int level = 1;
  std::string name;
  auto Saved() { return std::tie(level, name); }
};
struct NewLog {
  int level = 1;
  std::string name;
  std::map<int, std::optional<double>> depths{{3, 4.5}};
  auto Saved() { return std::tie(level, name, depths); }
};

TEST_F(PlayerFileTest, ANewerClientReadsAnOlderFileAndTheOtherWayRound) {
  constexpr int64_t other = 7;
  const auto open = [&] {
    PlayerFile file;
    file.folder = path.parent_path();
    file.Open(other);
    return file;
  };
  const auto write = [&](auto log) {
    PlayerFile file = open();
    const auto wanted = log;
    file.Save("log", log) = wanted;
    file.Write();
  };
  const auto read = [&](auto log) { return open().Save("log", log); };
  write(OldLog{7, "a:b"});
  EXPECT_EQ(read(NewLog()).name, "a:b");
  EXPECT_EQ(read(NewLog()).depths.at(3), 4.5);
  write(NewLog{8, "", {{1, 0.1}, {2, std::nullopt}}});
  EXPECT_EQ(read(OldLog()).level, 8);
  EXPECT_THAT(read(NewLog()).depths, testing::ElementsAre(testing::Pair(1, 0.1), testing::Pair(2, std::nullopt)));
  EXPECT_FALSE(exists(path.parent_path() / "7.unreadable"));
}
}
