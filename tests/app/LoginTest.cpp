#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/progress/ChapterData.h"
#include "data/settings/GameUserData.h"
#include "data/team/TeamData.h"
#include "data/union/UnionData.h"
#include "engine/bundles/Bundle.h"
#include "engine/device/Paths.h"
#include "engine/scenes/Scenes.h"
#include "framework/log_config/ConfigureTool.h"
#include "kit/Play.h"
#include "local_servers/AccountServer.h"
#include "local_servers/GameServer.h"
#include "local_servers/StarterPlayer.h"
#include "protocol/login.h"
#include "protocol/scene.h"
#include "startup/GameMain.h"
#include "startup/GetPlayerInfoTool.h"
#include "startup/pools/GameObjectPoolManager.h"
#include "startup/stages/GameStageManager.h"

// The whole road from an empty client into the game, against servers of its own.
struct LoginTest : Play {
  GameServer game;
  AccountServer accounts{game.Port()};

  void SetUp() override {
    ExpectError("清理外部更新资源");  // a first start has nothing that was downloaded
    ConfigureTool::SetData("ServerAddress_1", accounts.Address());
    ServeStarterPlayer(game);
    const auto maps = Bundle::Open(ThePaths().Package() + "/android/maps.ab");
    ASSERT_TRUE(maps && LoadSceneNow("Start"));
    Find("/GameMain")->Add<GameMain>();
  }

  // Servers and tables work in real time.
  bool Wait(const std::function<bool()>& test) {
    for (int i = 0; i < 2000 && !test(); ++i) {
      Frames(1);
      game.Step(2);
    }
    return test();
  }
  static StageType Stage() {
    const auto* stage = GameStageManager::Instance().CurrentStage();
    return stage ? stage->Type() : StageType::Demo;
  }
};

TEST_F(LoginTest, AGuestGetsIntoTheGame) {
  ASSERT_TRUE(Wait([] { return Find("quickPlay"); }));
  Press("quickPlay");
  ASSERT_TRUE(Wait([] { return static_cast<bool>(Account().login.choosedServerInfo); }));
  Press("enterGame");
  ASSERT_TRUE(Wait([] { return Stage() == StageType::World; }));
  EXPECT_EQ(Account().login.choosedServerInfo->name, "Windward");
  EXPECT_EQ(game.Last<msg::CSCreatePlayer>()->playerName, "1001");
  ASSERT_TRUE(Wait([] { return !GetPlayerInfoTool::IsValid(); }));
  EXPECT_EQ(Me().playerName, "Captain");
  EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 3u);
  EXPECT_EQ(Role().GetCaptainHero()->heroName, "Joran Pike");
  EXPECT_EQ(Coins().GetTotalMoney(), 5300);
  EXPECT_EQ(Data<UnionData>().unionName, "Harbour Lights");
  EXPECT_TRUE(Data<TeamData>().IsTeamLeader(Me().playerId));
  EXPECT_EQ(Role().GetNearstSection(msg::EpisodeDifficulty::EASY)->GetChapterSectionName(), "Powder room");

  auto& pools = GameObjectPoolManager::Instance();
  const auto pool = pools.New(MakeNode("Flag"));
  GameMain::BackToLogin();
  ASSERT_TRUE(Wait([] { return Stage() == StageType::Login; }));
  EXPECT_FALSE(Find("/Flag") || pools.IsContainsAsset(pool));
  EXPECT_TRUE(Wait([] { return Find("enterGame"); }));
}
