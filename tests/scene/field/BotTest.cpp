/*
 * Tests the bot that fights and gathers for the player, and the actions and emotes that the server
 * passes on between players. BotTest switches the bot on and watches for the requests it sends as
 * time passes. SceneActionsTest calls GameObjActionManager directly, or pushes a scene event as
 * the server would, and checks the states of the players. In both the server's received messages
 * tell what was done.
 */
#include "Afield.h"
#include "features/automatic_play/Events.h"
#include "kit/GivenRows.h"
#include "scene/Events.h"
#include "scene/GameObjActionManager.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "tables/TableHeroSceneAction.h"
#include "tables/TableScene.h"
#include "tables/TableSceneObjectAction.h"

namespace {
struct BotTest : Afield {
  LogicBotManager& Bot() { return LogicBotManager::Instance(); }
  // The monster in the latest request for a fight. One must have been sent before this is called.
  Monster& Challenged() {
    return *Handle(GameMonsterManager::Instance().FindObject(server.Last<msg::CSScenePreBattle>()->guid));
  }
};

struct SceneActionsTest : Afield {
  GameObjActionManager& Actions() { return GameObjActionManager::Instance(); }
  std::string Told() { return server.Last<msg::CSSceneTriggerEvent>()->events.at(0)->eventArgs; }
  void Hears(std::string name, std::string args) {
    Push(msg::SCSceneTriggerEvent{.events = {msg::SceneEvent{.eventName = name, .eventArgs = args}}});
  }
};
}

TEST_F(BotTest, HuntsOneKindFightAfterFightUntilTheStickIsMoved) {
  Bot().OnBotMonsterClick("Shore crab", 5);
  // Noted before the player walks, since the nearest monster may change on the way.
  const int64_t nearest = Bot().checkNextMonster()->GUID;
  ASSERT_TRUE(UntilSent<msg::CSScenePreBattle>());
  EXPECT_EQ(Challenged().GUID, nearest);
  EXPECT_LE(TheHost().GroundDistanceTo(Challenged().Position()), 2);

  // The server ignores the request, so the test marks the crab as fighting and ends the battle.
  // The bot must then choose another crab of the same kind.
  PushState(nearest, msg::SceneObjectState::STATE_BATTLE);
  Push(msg::SCSceneBattleResult{});
  ASSERT_TRUE(UntilSent<msg::CSScenePreBattle>(2));
  EXPECT_NE(Challenged().GUID, nearest);
  EXPECT_EQ(Challenged().monsterId, 200103);

  Drag({300, 200}, {400, 200});
  EXPECT_FALSE(LogicBotManager::bottingState());
  EXPECT_FALSE(server.Last<msg::CSSceneBot>()->begin);
}

TEST_F(BotTest, FollowsAMonsterThatWalksOffAndWaitsWhileProtected) {
  // The protection of 12 outlasts the ten seconds that follow, so no fight may be asked for in
  // them.
  TheHost().InvincibleTime = 12;
  Bot().OnBotMonsterClick("Shore crab", 5);
  Advance(1);
  Monster& crab = *Bot().checkNextMonster();
  // The bot has already chosen this crab, and must go after it to its new place.
  crab.SetPosition(crab.Position() + Vec3{0, 0, -9});
  Advance(9);
  EXPECT_EQ(Sent<msg::CSScenePreBattle>(), 0);
  ASSERT_TRUE(UntilSent<msg::CSScenePreBattle>());
  EXPECT_EQ(&Challenged(), &crab);
}

TEST_F(BotTest, GoesOnAfterANewEntry) {
  Bot().OnBotMonsterClick("Shore crab", 5);
  Advance(0.5);
  // The scene is entered anew without another click, so the bot must have kept what it was
  // hunting.
  GivenScene(field);
  EXPECT_TRUE(UntilSent<msg::CSScenePreBattle>());
}

TEST_F(BotTest, FellsAllWoodWithinReachAndStops) {
  // The event carries the plain number of the enum value.
  EventManager::TriggerEvent(CommonEvent::ON_BOT_STATE_CHANGE_SET, std::to_underlying(BottingType::lumbering));
  // There are three piles within reach. With the last one gone the bot tells the player and
  // switches itself off.
  for (int pile = 0; pile < 3; ++pile) ASSERT_TRUE(UntilWorkIsDone());
  EXPECT_TRUE(Until([&] { return Shows("There is nothing left to gather here"); }));
  EXPECT_FALSE(LogicBotManager::bottingState());
  EXPECT_EQ(Sent<msg::CSSceneGather>(), 3);
}

TEST_F(BotTest, WalksToWhereTheChosenKindGrows) {
  TheHost().SetPosition({75, 0, 60});
  LogicBotManager::autoCollectType = 0;
  // The chosen kind grows at two spots, and either of them will do.
  const int64_t herbs[] = {Spot(4).GUID, Spot(7).GUID};
  Bot().onBottingChange(BottingType::collectio);
  ASSERT_TRUE(UntilSent<msg::CSSceneGather>());
  EXPECT_EQ(std::ranges::count(herbs, server.Last<msg::CSSceneGather>()->guid), 1);
}

TEST_F(SceneActionsTest, AnIdlePlayerFreezesAndSwingsFree) {
  tableSceneDao.GetById(field)->specialAreaType = 1;
  Actions().PlayerSelfEnterIdleAction();
  // These four positions of the stick leave the player frozen, and the fifth, back to the right,
  // sets them free.
  for (const float x : {40, 50, -9, -40}) Actions().SetJoyStickAxis({x, 0});
  EXPECT_TRUE(TheHost().InState(PostureState_Freeze));
  Actions().SetJoyStickAxis({40, 0});
  EXPECT_FALSE(TheHost().InState(PostureState_Freeze));
  // Five messages are due in all, and the last one reports process 3, the end of the freeze. The
  // server sends the same text for others, where 1 freezes and 3 frees.
  ASSERT_TRUE(UntilSent<msg::CSSceneTriggerEvent>(5));
  EXPECT_EQ(Told(), fmt::format("playerId:{}|heroSpecialSceneType:1|process:3", TheHost().GUID));

  Player& other = PlayerAppears(71, {32, 0, 30});
  for (const int process : {1, 3}) {
    Hears("ON_SE_PlaySpecialSceneAction", fmt::format("playerId:71|heroSpecialSceneType:1|process:{}", process));
    EXPECT_EQ(other.InState(PostureState_Freeze), process == 1);
  }
}

TEST_F(SceneActionsTest, TheIceFormsWhereThePlayerIsSeen) {
  TheHost().Root().SetPosition({30, 2, 30});  // on a hill
  TheHost().AddState(PostureState_Freeze);
  Advance(0.3);
  const Node* ice = TheScene().SceneObjectRoot->FindDeep("forms(Clone)");
  ASSERT_TRUE(ice);
  // The root node was raised without moving the player as such, so the ice must take its height
  // from the node.
  EXPECT_EQ(ice->Position().y, 2);
}

TEST_F(SceneActionsTest, EmotesHaveConditionsAndACoolDownAndReachOnlyOthers) {
  // The parts are neither plain alternatives nor all required: "1,0" rescues the failing "2,3"
  // before it, yet "1,99" spoils the "1,0" before it.
  for (const auto& [condition, isMet] : {std::pair{"", true}, {"2,3", false}, {"2,3;1,0", true}, {"1,0;1,99", false}}) {
    EXPECT_EQ(GameObjActionManager::CheckCanTriggerAnim(condition), isMet) << condition;
  }
  EXPECT_TRUE(Actions().BroadcastPlayerAction(TheHost().GUID, 7));
  // The repeat comes at once and is refused. After 3.1 seconds the cool-down is over.
  EXPECT_FALSE(Actions().BroadcastPlayerAction(TheHost().GUID, 7));
  Advance(3.1);
  EXPECT_TRUE(Actions().BroadcastPlayerAction(TheHost().GUID, 7));

  GivenRows(tableHeroSceneActionDao, {{.id = 7, .animName = "win"}});
  for (Player* player : {&PlayerAppears(71, {32, 0, 30}), &TheHost()}) {
    Hears("ON_SE_PlayActionAnime", fmt::format("playerId:{}|heroSceneActionId:7", player->GUID));
    // The two sides must differ: another player goes into the display state, the player's own
    // object does not.
    EXPECT_NE(player->InState(PostureState_Display), player->IsHostPlayer());
  }
}

TEST_F(SceneActionsTest, AThingThatAnswersTapsRestsForWholeSeconds) {
  // The 1900 milliseconds count as one whole second. Taps come at 0, 0.6 and 1.2 seconds, so the
  // first and the third are sent; with a rest of 1.9 the third would be dropped as well.
  GivenRows(tableSceneObjectActionDao, {{.id = 1, .actionArgs = "Hello", .actionDuration = 1900}});
  GameObj& thing = Spot(nearWood);
  SceneEventArgs args;
  args.Set("clickObj", &thing);
  args.Set("actionId", 1);
  for (int tap = 0; tap < 3; ++tap) {
    EventManager::TriggerEvent(CommonEvent::ON_SE_ClickAutoActionObj, args);
    Advance(0.6);
  }
  EXPECT_EQ(Sent<msg::CSSceneClickObject>(), 2);
  EXPECT_LT(thing.Direction().z, 0);  // it has turned to the player
}
