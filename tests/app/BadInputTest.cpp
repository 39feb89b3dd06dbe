/*
 * Feeds the client made-up messages, as pushes and as replies, and checks that it neither throws
 * nor loses its way back into town. SetUp first logs in with proper answers and only then builds
 * the generator of nonsense. The tests send what it makes, then let ReadThePlayer ask the data
 * holders what pages would ask. A push may end the session, so Push looks for a line first and
 * logs in again if there is none. The generator and the shuffling of types both start from the
 * seed of the test run.
 */
#include <sys/resource.h>

#include <set>

#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/union/UnionData.h"
#include "features/bag/ItemTipsPage.h"
#include "features/festivals/carnival/CarnivalActDataNet.h"
#include "features/tasks/TaskDataHelper.h"
#include "features/tasks/TaskLogic.h"
#include "features/team/TeamData.h"
#include "kit/game/Nonsense.h"
#include "kit/game/Started.h"
#include "network/NetworkDriver.h"
#include "protocol/activity.h"
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "protocol/Families.h"
#include "protocol/hero.h"
#include "protocol/PBConvert.h"
#include "protocol/player.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/ship.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "protocol/titles.h"
#include "protocol/union.h"
#include "queries/TableSceneBlo.h"
#include "startup/GameMain.h"
#include "ui/widgets/Spawn.h"

namespace {
// What pages will ask of the holders. Whatever was stored, none of it throws.
void ReadHero(HeroData& hero) {
  float exp = 0, percent = 0;
  // The results are dropped. The tests wrap ReadThePlayer in ASSERT_NO_THROW or EXPECT_NO_THROW,
  // so a throw is what fails them.
  hero.GetAddLevelByExp(hero.GetAllExpCanAdd(), 100, exp, percent);
  hero.GetAddIntimacyLevelByExp(hero.GetAllIntimacyExpCanAdd(), 100, exp, percent);
  hero.GetCanUpgradeLevel(), hero.GetHeroName(), hero.GetHeroIcon(), hero.GetModelId(), hero.ParseSkillEquipInfo();
  hero.GetDefaultSkillData(), hero.GetRefineMasterActiveId(), hero.IsHaveSoulCard();
}

void ReadEquipment(EquipData& piece) {
  piece.GetAllProps(), piece.GetEquipAttribute(), piece.GetGemProperty(), piece.GetActiveSuitCount();
  piece.IsImprove(), piece.IsCanContinueRefine(), piece.IsCanContinueExpandHole(), piece.GetHoleState(0);
}

void ReadFormation(const FormationData& formation) {
  formation.GetTotalHp(), formation.GetTotalPower(), formation.Clone(), formation.GetPlayerFormationData();
}

// Opens one card again and again, once for each filled cell of the bag, so what one item leaves on
// it is still there when the next one is shown.
void ShowEachItem() {
  const Handle<Node> place = MakeNode("card", Find("/GameMain/Canvas"));
  auto* card = Spawn<ItemTipsPage>("restobundle/Pages/ItemTipsPage", *place);
  for (const auto& cell : Bag().AllCells())
    if (cell->isFill) card->DoOpenByResourcesLoad(ItemTipsType::BagItem, cell);
  DestroyNow(place);
}

void ReadTasks() {
  auto& tasks = TaskLogic::Instance();
  for (const TaskLocal* task : TaskData::Instance().GetAllTasks()) {
    TaskDataHelper::GetTaskTargetDesc(*task), TaskDataHelper::GetTaskStatusDesc(*task), task->CanGiveUpTask();
    for (const auto& [id, target] : task->taskTargets) TaskDataHelper::GetTaskTargetDesc(*target);
  }
  // Goes through every NPC of the table, not only those that the tasks name.
  for (const auto* npc : TableSceneBlo::GetTotalTableSceneNpc()) tasks.CalcTaskMarkForNpc(npc->id);
}

void ReadThePlayer() {
  ReadTasks();
  for (const auto& hero : Role().GetAllHaveHerosDatas()) ReadHero(*hero);
  for (const auto& hero : Role().GetDemoHeroList()) ReadHero(*hero);
  std::set<const msg::Item*> read;  // a stack is listed piece by piece
  // insert tells in .second whether the Item was new, so 50 pieces that share one Item are read
  // once and not 50 times.
  for (const auto& piece : Role().GetAllEquips(false))
    if (read.insert(piece->GetItem().get()).second) ReadEquipment(*piece);
  for (const auto& formation : Role().GetAllBattleFormations()) ReadFormation(*formation);
  Role().GetFightPower(), Role().GetCaptainHero(), Role().GetShipFleets(), Role().GetCanSellAllShip();
  Role().GetNearstSection(msg::EpisodeDifficulty::EASY), Role().GetInfo(false), Coins().GetTotalMoney();
  Data<TeamData>().GetTeamState(), Data<UnionData>().GetBuildingUpgradingCount();
  ShowEachItem();
}

// The whole client against a server that talks nonsense. It may complain; it must go on. Other nonsense comes with
// --gtest_random_seed=N.
class BadInputTest : public Started {
 protected:
  // Only the pointer is tested, so LONG_TESTS turns the long runs on even with an empty value.
  const bool isLong = std::getenv("LONG_TESTS");
  // Stays empty until SetUp has reached the town, so nothing may call Tries or Push before that.
  std::optional<Nonsense> nonsense;

  void SetUp() override {
    Started::SetUp();
    AllowErrors();
    ASSERT_TRUE(OpenServerPage());
    Press("normalStart");
    ASSERT_TRUE(WaitForTown());
    nonsense.emplace(seed);
  }

  void TearDown() override {
    // The peak of a process never falls, so the difference is how far this test has raised it: 600
    // before and 1500 after give 900 and pass.
    EXPECT_LT(PeakMegabytes() - peakBefore, 1000) << "memory was taken by a number of the server";
    Started::TearDown();
  }

  // Hands the first failure back instead of asserting, so that the caller can add its own message
  // to it.
  testing::AssertionResult LogInAgain() {
    GameMain::BackToLogin();
    Frames(1);
    if (const auto opened = WaitForServerPage(); !opened) return opened;
    Frames(31, 0.1);  // the button rests after a login
    Press("normalStart");
    return WaitForTown();
  }

  // More can be wrong with a large message.
  size_t Tries(const MessageClass& type) {
    // One try, and one more for each full 30 bytes of a sample: 100 bytes give 1 + 3 = 4, and from
    // 570 bytes on the limit of 20 holds.
    return std::min<size_t>(1 + PBConvert::toBytes(nonsense->Make(type)).size() / 30, 20);
  }

  // Sets one answer for each request type named. The message is made when the request arrives, so
  // a request that comes twice has its reply made twice.
  template <class... Request>
  void AnswerWithNonsense() {
    (game.Answer([this](const Request&) { return nonsense->Make(Request::Reply::Class); }), ...);
  }

  // Some messages end the session, as they should.
  void Push(const std::vector<Message>& messages) {
    // A failed ASSERT only leaves this function, so callers wrap Push in ASSERT_NO_FATAL_FAILURE
    // to stop as well.
    if (!Line()) ASSERT_TRUE(LogInAgain());
    for (const Message& message : messages) game.Push(message);
    // Holds until the client has received as many frames as the server wrote, or the line is gone.
    // Without it the holders could be read before the messages arrive, and the second condition
    // keeps a closed session from waiting in vain.
    ASSERT_TRUE(Wait([&] { return !Line() || Line()->ReceivedCount() == game.FramesWritten(); }));
    Frames(1, 0.3);
    if (Line()) ASSERT_NO_THROW(ReadThePlayer());
    game.Forget();
  }

  // Lists the message types that have a handler at this moment, and two more that are taken
  // without asking. The shuffling goes on from where the last call left it, so a second round gets
  // an order of its own.
  std::vector<const MessageClass*> HeardTypes() {
    std::vector<const MessageClass*> heard{&msg::ErrorMessage::Class, &msg::SystemMessage::Class};
    for (const auto& family : messageFamilies)
      for (const MessageClass* type : family)
        if (NetworkDriver::Instance().IsRegistedHandler(type->id)) heard.push_back(type);
    std::ranges::shuffle(heard, order);
    return heard;
  }

 private:
  // Gives null when the socket is not connected, which is how Push tells that a session has ended.
  // It is asked anew at each use, since the line may go between two of them.
  static const SocketTool* Line() {
    const auto& driver = NetworkDriver::Instance();
    return driver.SocketIsConnected() ? driver.Controller()->Tool() : nullptr;
  }

  static long PeakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Linux counts ru_maxrss in kilobytes, so 2,097,152 gives 2048.
    return usage.ru_maxrss / 1024;
  }

  // Must stand before the shuffling engine, because members are initialised in the order of their
  // declaration.
  const uint32_t seed = GTEST_FLAG_GET(random_seed);
  std::mt19937 order{seed};
  // Taken when the fixture is built, so the login in SetUp counts towards the growth too.
  const long peakBefore = PeakMegabytes();
};

// The messages that are heard grow with every feature, so each test takes a share of them.
struct BadPushTest : BadInputTest, testing::WithParamInterface<int> {
  static constexpr int shares = 8;
};
// Gives the parameters 0 to 7, which are just the remainders that the test compares with. Another
// number of shares needs a change in one place only.
INSTANTIATE_TEST_SUITE_P(Share, BadPushTest, testing::Range(0, BadPushTest::shares));

TEST_P(BadPushTest, NoPushKeepsThePlayerFromTheNextLogin) {
  // A copy, as a push may overwrite the name that the last login is compared with.
  const std::string name = Me().playerName;
  for (int round = 0; round < (isLong ? 2 : 1) && !HasFailure(); ++round) {
    // Has to come before HeardTypes, which takes only what is registered when it is called.
    CarnivalActDataNet::Register();  // as its page would
    const auto heard = HeardTypes();
    // Keeps the test from passing because hardly any type was found to push.
    ASSERT_GT(heard.size(), 50u);
    for (const MessageClass* type : heard) {
      if (HasFailure()) break;
      // Halving first puts 2n and 2n + 1 in one share and spreads even ids over all eight: 1060 /
      // 2 = 530, and 530 % 8 = 2. With id % 8 alone, even ids would leave the odd shares idle.
      if (type->id / 2 % shares != GetParam()) continue;
      SCOPED_TRACE(type->name);
      // An empty one clears much, so every other round goes without.
      if (round % 2 == 0) ASSERT_NO_FATAL_FAILURE(Push({Message(*type)}));
      for (size_t tries = isLong ? Tries(*type) : 1; tries > 0; --tries)
        ASSERT_NO_FATAL_FAILURE(Push({nonsense->Make(*type), nonsense->Make(*type), nonsense->Make(*type)}));
    }
    // Gives whatever the pushes have set going time to run before the player leaves.
    Frames(20, 0.5);
    ASSERT_TRUE(LogInAgain());
    // This login is answered properly, so name, heroes and money must be the usual ones again,
    // whatever the pushes had put in their place.
    EXPECT_EQ(Me().playerName, name);
    EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 12u);
    EXPECT_EQ(Coins().GetTotalMoney(), 542'000);
  }
}

TEST_F(BadInputTest, NoReplyKeepsALoginFromItsEnd) {
  using namespace msg;
  // Set after the proper login of SetUp, so the nonsense begins with the first LogInAgain.
  // CSPlayerLogin is not among the requests, so the login itself is still answered as usual and
  // the client gets as far as asking for the rest.
  AnswerWithNonsense<CSPlayerInfo, CSGetCurrency, CSKVInfo, CSLifeInfo, CSPlayerPlotHistory, CSTaskChapterInfo,
                     CSGetTaskList, CSGetMyUnion, CSTitleInfo, CSGetStatisticsInfo, CSGetFormationInfo,
                     CSGetAllShipInfo, CSGetReputationInfo>();
  for (int round = 0; round < (isLong ? 30 : 3) && !HasFailure(); ++round) {
    ASSERT_TRUE(LogInAgain()) << "in round " << round;
    Frames(5, 0.5);
    EXPECT_NO_THROW(ReadThePlayer());
  }
}
}
