/*
 * Runs stories from XML documents in a live scene and checks when they begin, what they do and
 * that they give the player back. A document is written to disk, loaded under a name and turned
 * into stories that wait for their conditions, which the tests meet by raising events or by moving
 * the player. While a story holds the player, steering is off and the pages are hidden, so these
 * two serve as the signs of its beginning and end. Stories report through a task event, whose keys
 * gather in one string that is emptied at each look.
 */
#include <fstream>
#include <random>

#include "battle/Events.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Paths.h"
#include "engine/widgets/Image.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/events/EventManager.h"
#include "framework/input/Joystick.h"
#include "kit/game/InScene.h"
#include "protocol/raid.h"
#include "scene/Events.h"
#include "scene/kinds/SceneRaidRunMap.h"
#include "scene/objects/GameNpcManager.h"
#include "startup/loading/FadeInEffect.h"
#include "story/Events.h"
#include "story/FightMessage.h"
#include "story/scripting/EventDataManager.h"
#include "story/scripting/SceneEvtFactory.h"
#include "story/scripting/Story.h"
#include "story/scripting/StoryConfig.h"
#include "story/scripting/StoryHelper.h"
#include "story/StoryManager.h"
#include "ui/pages/JoystickModule.h"
#include "ui/pages/PageManager.h"

namespace {
using namespace CommonEvent;

// The post lies 14 west of the middle of the quay, outside its radius of 2. The blanks in " 100101
// " are deliberate: the name must still find its NPC.
constexpr std::string_view quayDocument = R"(<SceneConfigData xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">
<areaDataList>
  <ObjectData xsi:type="AreaData" objectId="quay" visible="true" posX="114" posZ="50" isCircle="true" radius="2"/>
  <ObjectData xsi:type="PathNodeData" objectId="post" visible="true" posX="100" posZ="50" rotX="1"/>
</areaDataList>
<storyEventList><SceneEventData eventId="greeting">
  <m_condition_data_list>
    <ConditionData xsi:type="OnAreaTriggerConditionData" areaId="quay" unitName="mainRole" eventType="Enter"/>
  </m_condition_data_list>
  <m_content_data_list>
    <CommandData xsi:type="SetUnitAutoMoveData" unitName=" 100101 " pathNodeName="post" moveSpeed="8"/>
    <CommandData xsi:type="OperateUnitBubbleData" target="100101" context="Ahoy!" durationTime="1"/>
    <CommandData xsi:type="TaskEventEndData" delayTime="0.5" TaskEventEndKey="seen {targetId}"/>
    <CommandData xsi:type="SetObjectVisibleCommandData" visible="false">
      <objectList><string>post</string></objectList></CommandData>
  </m_content_data_list>
</SceneEventData></storyEventList></SceneConfigData>)";

struct StoryTest : InScene {
  std::string told;

  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InScene::SetUp());
    // The blank after each key keeps them apart, so that a story told twice reads "met met " and
    // does not pass for one.
    EventManager::AddEventListener(ON_TASK_EVENT_DRIVER_END,
                                   Callback<void(const std::string&)>([this](auto& key) { told += key + " "; }));
  }
  static EventDataManager& Documents() { return EventDataManager::Instance(); }

  // Loaded as a task's, so that it begins at once.
  void GivenDocument(const std::string& name, std::string_view xml) {
    // Goes through a real file and a real asset folder, so that the load takes the same way as
    // that of any other asset.
    const auto folder = std::filesystem::path(ThePaths().persistent) / "stories";
    std::filesystem::create_directories(folder / "SceneConfig");
    std::ofstream(folder / "SceneConfig" / (name + ".xml")) << xml;
    TheAssetSources().AddFolder(folder);
    // The value is registered once the document is there and before the story tells its end, which
    // turns the key "seen {targetId}" into "seen 7". The name is captured by value, since the call
    // may come later.
    const auto tellGoal = [name](bool isLoaded) {
      EXPECT_TRUE(isLoaded);
      Documents().RegisterStoryEnvironmentKeyValue(name, {{"{targetId}", "7"}});
    };
    EXPECT_TRUE(Documents().LoadSceneConfig(StorySystemType::Task, name, tellGoal));
    Frames(3);
  }
  // A story that says "met" as soon as it runs.
  void GivenStory(const std::string& conditions, const std::string& settings = "",
                  const std::string& commands = R"(<CommandData xsi:type="TaskEventEndData" TaskEventEndKey="met"/>)") {
    // Counting up gives each document a name of its own. That is needed because a name that is
    // still loaded is refused.
    GivenDocument(fmt::format("story{}", ++stories),
                  fmt::format("<SceneConfigData><storyEventList><SceneEventData eventId=\"{0}\" {1}>"
                              "<m_condition_data_list>{2}</m_condition_data_list>"
                              "<m_content_data_list>{3}</m_content_data_list>"
                              "</SceneEventData></storyEventList></SceneConfigData>",
                              stories, settings, conditions, commands));
  }
  // Waits three frames for a story to begin and tell, then hands over what was told and leaves the
  // string empty, so that a check covers just the step before it.
  std::string Heard() {
    Frames(3);
    return std::exchange(told, {});
  }
  static bool CanSteer() { return JoystickModule::Find()->JoystickComp()->EnableJoystick; }
  static Npc& Ilo() { return *GameNpcManager::Instance().FindNpcByNpcId(100101); }

 private:
  int stories = 0;
};
}

TEST_F(StoryTest, RunsFromItsDocument) {
  GivenDocument("quay", quayDocument);
  // The name is taken until UnLoadSceneConfig frees it, so a second load returns false.
  EXPECT_FALSE(Documents().LoadSceneConfig(StorySystemType::Task, "quay", {}));
  EXPECT_TRUE(Ilo().isAlwaysShow);
  Node* post = StoryHelper::FindSceneObject("post");
  ASSERT_TRUE(post && post->Active());
  EXPECT_EQ(Heard(), "");

  const float speed = Ilo().MoveSpeed;
  // The middle of the quay. Until now the player stood outside it, so this counts as an entry.
  TheHost().SetPosition({114, 0, 50});
  Frames(3);
  // The post is hidden already, although the bubble listed before it lasts a second: commands do
  // not wait for one another, apart from their own delayTime.
  EXPECT_FALSE(CanSteer() || PageManager::Instance().IsShowUI() || post->Active());
  EXPECT_TRUE(StoryManager::Instance().StoryInRunning());
  ASSERT_TRUE(Until([] { return CanSteer(); }, 20));
  EXPECT_TRUE(PageManager::Instance().IsShowUI());
  EXPECT_LT(Ilo().GroundDistanceTo({100, 0, 50}), 0.1f);
  // An x above 0.9 is within about 26 degrees of the x axis, the way the post faces by its rotX of
  // 1.
  EXPECT_GT(Ilo().Direction().x, 0.9f);
  // The walk sets its speed of 8 on the NPC itself, so the former speed has to come back when it
  // ends.
  EXPECT_EQ(Ilo().MoveSpeed, speed);
  EXPECT_EQ(Heard(), "seen 7 ");

  Documents().UnLoadSceneConfig("quay");
  Frames(2);
  EXPECT_FALSE(StoryHelper::FindSceneObject("post"));
  Frames(2);
}

TEST_F(StoryTest, AWalkThatEndsOnTheWayHoldsNobodyUp) {
  const float speed = Ilo().MoveSpeed;
  // The round that unloads has to come first: it frees the name "quay", which the second round
  // loads again.
  for (const bool isUnloaded : {true, false}) {
    GivenDocument("quay", quayDocument);
    TheHost().SetPosition({114, 0, 50});
    Frames(3);
    // Shows that the walk is under way, so that what follows really breaks it off.
    EXPECT_EQ(Ilo().MoveSpeed, 8);
    if (isUnloaded) {
      Documents().UnLoadSceneConfig("quay");
    } else {
      Ilo().StopState(MoveState_AutoPath);
    }
    // Longer than the bubble's second and the half second before the task event, so that a walk
    // that was never counted as ended would be the one thing still holding the player.
    Advance(1.5);
    EXPECT_TRUE(CanSteer());
    EXPECT_EQ(Ilo().MoveSpeed, speed);
    // Off the quay again. Without this the next round would set the player down where they already
    // stand, and no entry would be raised.
    TheHost().SetPosition({90, 0, 50});
  }
}

TEST_F(StoryTest, GivesThePlayerBackWhenItIsBrokenOff) {
  GivenStory(R"(<ConditionData xsi:type="OnGameTriggerEventData" storyId="go"/>)", "",
             R"(<CommandData xsi:type="OperateUnitBubbleData" target="100101" context="..." needClickNext="true"/>)");
  EventManager::TriggerEvent(On_GameTriggerStory, "go");
  // The bubble waits for a click that does not come, so the story would hold the player without
  // end.
  Advance(5);
  EXPECT_FALSE(CanSteer());
  // No frame passes between this and the checks: steering and pages have to be back when the call
  // returns.
  Documents().DestroyAll();
  EXPECT_TRUE(CanSteer() && PageManager::Instance().IsShowUI());
  EXPECT_FALSE(StoryManager::Instance().StoryInRunning());
}

// Goes through a table of conditions with a fresh story for each. First come events that are close
// but not enough, then those that meet the condition, then the same ones again, which must start
// nothing because a story runs once unless its settings say otherwise.
TEST_F(StoryTest, BeginsOnceItsConditionsAreMet) {
  const auto in = [](TriggerMsgId what, GameObj& who) {
    EventManager::TriggerEvent(On_TriggerMsg, TriggerMsg{"pier", what, SceneStateTyle::None, &who});
  };
  using enum TriggerMsgId;
  const auto raise = [](GameEvent<std::string> event, const char* id) {
    return [=] { EventManager::TriggerEvent(event, id); };
  };
  const auto nothing = [] {};
  struct Case {
    std::string condition;
    std::function<void()> notYet, met;
  };
  // The texts start at the value of xsi:type and leave the last bracket open. Case does not matter
  // for the player's name, as "MAINROLE" shows, but it does for a clicked unit, where "A" is not
  // "a".
  const Case cases[] = {
      {R"("OnAreaTriggerConditionData" areaId="pier" unitName="MAINROLE")",
       [&] {
         // Without an eventType it is staying that counts, so entering is not enough, nor is it
         // when the NPC stays in the player's place.
         in(Enter, TheHost());
         in(Stay, Ilo());
       },
       [&] { in(Stay, TheHost()); }},
      {R"("OnTriggerMsgConditionData" triggerName="pier" triggerEvent="Destroy")", [&] { in(Active, Ilo()); },
       [&] { in(Destroy, Ilo()); }},
      {R"("OnUnitDeadConditonData" deadUnitObjectId="rat")",
       [&] {
         // The order is the point: a scene that begins before the unit is gone does not count, and
         // the loss alone does not either. It takes the loss and then another start of the scene.
         EventManager::TriggerEvent(On_MainRaid_SceneInit);
         raise(On_UnitDataDelate, "rat")();
       },
       [] { EventManager::TriggerEvent(On_MainRaid_SceneInit); }},
      {R"("OnHoldRoleConditionData" objectId="a")", raise(On_HoldRole, "b"), raise(On_HoldRole, "a")},
      {R"("OnCatchRoleConditionData" objectId="a")", raise(On_HoldRole, "a"), raise(On_CacheRole, "a")},
      {R"("OnUnitClickConditionData" unitName="a")", raise(On_ClickUnitObject, "A"), raise(On_ClickUnitObject, "a")},
      {R"("OnGameTriggerEventData")", raise(On_GameTriggerStory, ""), nothing},
      {R"("OnSceneEventConditionData" eventId="9")", nothing,
       [this] {
         // Frees the name first, because this step runs twice and a second load of "nine" would be
         // refused. The story in it has no conditions, so it runs at once and thereby meets the
         // one that waits for event 9.
         Documents().UnLoadSceneConfig("nine");
         GivenDocument("nine", R"(<SceneConfigData><storyEventList><SceneEventData eventId="9">
           <m_content_data_list><CommandData xsi:type="DelateStoryCommandData"/></m_content_data_list>
           </SceneEventData></storyEventList></SceneConfigData>)");
       }},
      {R"("OnUnitScanningNumsData" targetObjectId="mainRole" beScanningNums="2")",
       [] { EventManager::TriggerEvent(On_ScanningUnitTrigger, "light", "mainRole"); },
       [] { EventManager::TriggerEvent(On_ScanningUnitTrigger, "lamp", "mainRole"); }},
      {R"("OnUnitBeScanningData" scanningObjectId="light" beScanningObjectId="mainRole")",
       [] { EventManager::TriggerEvent(On_ScanningUnitTrigger, "lamp", "mainRole"); },
       [] { EventManager::TriggerEvent(On_ScanningUnitTrigger, "light", "mainRole"); }},
      {R"("OnAreaTriggerMutliConditionData" areaId="pier"><unitName><string>mainRole</string><string>100101</string></unitName)",
       [&] {
         // Both have to be inside at the same time. The player has left again when the NPC enters,
         // which makes one, and the return makes two.
         in(Enter, TheHost());
         in(Exit, TheHost());
         in(Enter, Ilo());
       },
       [&] { in(Enter, TheHost()); }},
  };
  for (const auto& [condition, notYet, met] : cases) {
    // The one condition with a child element needs a closing tag of its own, while the others
    // close themselves. For "</unitName" the added text begins with the bracket that is still
    // open.
    const bool isOpen = condition.ends_with("</unitName");
    GivenStory(fmt::format("<ConditionData xsi:type={}", condition) + (isOpen ? "></ConditionData>" : "/>"));
    notYet();
    EXPECT_EQ(Heard(), "") << condition;
    met();
    // A game trigger without a storyId is not met even by an empty id, so that story stays silent
    // throughout.
    EXPECT_EQ(Heard(), condition.contains("GameTrigger") ? "" : "met ") << condition;
    met();
    EXPECT_EQ(Heard(), "") << condition;
  }
}

TEST_F(StoryTest, RepeatsAndChoosesAsItsSettingsSay) {
  const std::string either = R"(<ConditionData xsi:type="OnHoldRoleConditionData" objectId="a"/>
                                <ConditionData xsi:type="OnHoldRoleConditionData" objectId="b"/>)";
  // With condition_and off either of the two is enough, and isAwaysExist lets the story run again,
  // also for the same id twice in a row.
  GivenStory(either, R"(condition_and="false" isAwaysExist="true")");
  for (const char* id : {"a", "b", "b"}) {
    EventManager::TriggerEvent(On_HoldRole, id);
    EXPECT_EQ(Heard(), "met ");
  }
  // The repeating story would answer to "a" and "b" as well and spoil the checks below.
  Documents().DestroyAll();
  GivenStory(either);
  // Now both are needed, in whichever order: "b" alone tells nothing but is remembered until "a"
  // comes.
  EventManager::TriggerEvent(On_HoldRole, "b");
  EXPECT_EQ(Heard(), "");
  EventManager::TriggerEvent(On_HoldRole, "a");
  EXPECT_EQ(Heard(), "met ");
  GivenStory("");  // without any it begins at once
  EXPECT_EQ(Heard(), "met ");
}

TEST_F(StoryTest, AFightIsOverWhenItsLevelStandsAgain) {
  GivenStory("", "", R"(<CommandData xsi:type="BeginOneFightData" monsterGroupId="3"/>)");
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSRunMapRaidEnterFight>()->emenyGroupId, 3);
  StoryManager::Instance().state = true;  // which the server's answer had ended
  const auto end = [](int group) {
    EventManager::TriggerEvent(
        On_Fight, FightMessage{.monsterGroupId = group, .fightState = FightMessage::FightState::OnFightEnd});
  };
  EventManager::TriggerEvent(On_MainRaid_SceneInit);
  // The end of another group's fight leaves the story running, even though the level has been set
  // up again. It takes the end of group 3, the one the story began.
  end(4);
  Frames(2);
  EXPECT_TRUE(StoryManager::Instance().StoryInRunning());
  end(3);
  Frames(2);
  EXPECT_FALSE(StoryManager::Instance().StoryInRunning());
}

TEST_F(StoryTest, ARefusedFightGivesThePlayerBack) {
  // The server's refusal comes back as an exception, and the story has to end on that way too.
  server.Answer([](const msg::CSRunMapRaidEnterFight&) -> msg::SCRunMapRaidEnterFight { throw Refusal{"Not now"}; });
  GivenStory(R"(<ConditionData xsi:type="OnHoldRoleConditionData" objectId="a"/>)", "",
             R"(<CommandData xsi:type="BeginOneFightData" monsterGroupId="3"/>)");
  EventManager::TriggerEvent(On_HoldRole, "a");
  // Checked before a frame has passed: the event itself takes steering and pages away.
  EXPECT_FALSE(CanSteer() || PageManager::Instance().IsShowUI());
  ASSERT_TRUE(Until([] { return CanSteer(); }));
  EXPECT_TRUE(PageManager::Instance().IsShowUI());
  EXPECT_FALSE(StoryManager::Instance().ShowLoadingAllTime);
}

TEST_F(StoryTest, ALevelTellsItsOwnAndGoesOnAfterAFight) {
  server.Push(msg::SCPreEnterRunMapRaid{});
  ASSERT_TRUE(UntilEntered());
  const auto runs = [] { return StoryManager::Instance().StoryInRunning(); };
  // Entering the level for the first time starts no story within a second.
  Advance(1);
  EXPECT_FALSE(runs());
  EventManager::TriggerEvent(On_BeginBattle);
  SceneManager::Instance().EnterScene(3001, SceneRaidRunMapParam{false, {12, 0, 14}, 1});
  ASSERT_TRUE(UntilEntered());
  TheHost().SetPosition({20, 0, 20});
  ASSERT_TRUE(Until(runs, 1));
  // A story can be running without holding the player: this one leaves steering and pages alone,
  // so only StoryInRunning tells of it.
  EXPECT_TRUE(CanSteer() && PageManager::Instance().IsShowUI());
  EXPECT_TRUE(Until([&] { return !runs(); }, 4));
}

TEST_F(StoryTest, AfterOneThatHidesThePagesPlotsGoOnAlsoInScenesThatWereEnteredFromAPageOverTheTown) {
  const auto enterLevel = [this] {
    server.Push(msg::SCPreEnterRunMapRaid{});
    ASSERT_TRUE(UntilEntered());
  };
  const auto enterSea = [] { GivenScene(sea); };
  for (const std::function<void()>& enter : {std::function<void()>(enterLevel), std::function<void()>(enterSea)}) {
    GivenScene(town);
    OpenPage("BagPage");
    Frames(2);
    // A failed ASSERT inside the lambda leaves just the lambda. This wrapper makes it end the test
    // as well.
    ASSERT_NO_FATAL_FAILURE(enter());
    // Has no settings, so it hides the pages and must give them back. If it did not, the queue
    // below would stay blocked.
    GivenStory(R"(<ConditionData xsi:type="OnHoldRoleConditionData" objectId="a"/>)");
    EventManager::TriggerEvent(On_HoldRole, "a");
    EXPECT_EQ(Heard(), "met ");
    // Shared, because the queue may keep the action beyond this round, when a local flag would be
    // gone.
    const auto isTold = std::make_shared<bool>();
    ActionQueueManager::Instance().EnqueueAction([=] { *isTold = true; }, ActionQueueId::ACTION_QUEUE_PLOT_DEFAULT);
    Frames(3);
    EXPECT_TRUE(*isTold) << TheScene().SceneID;
  }
}

TEST_F(StoryTest, ActsOnUnitsAndThings) {
  Node& crate = MakeNode("crate", &MakeNode("Pier"));
  // Runs many commands in one story without conditions. It mixes ways of writing the same thing,
  // such as a blank before the unit's number and scene paths with and without a leading slash, and
  // these have to find their targets alike.
  GivenStory("", "", R"(
      <CommandData xsi:type="SetPositionCommandData" unitName="100101" posX="90" posZ="40"/>
      <CommandData xsi:type="SetOrientationCommandData" unitName="100101" lookAtMainRole="true"/>
      <CommandData xsi:type="OperateSceneUnitData" operateTarget=" 100102"/>
      <CommandData xsi:type="SetRotateSceneObjData" scenePath="/Pier/crate" y="90"/>
      <CommandData xsi:type="HideSenceGameObjectData" delayTime="1"><objectList><string>Pier/crate</string></objectList>
      </CommandData>
      <CommandData xsi:type="ChangeToFixTargetOffsetCommondData"/><CommandData xsi:type="SetFieldOfViewCommandData"/>
      <CommandData xsi:type="PlayPlotCommandData" plotId="404"/>
      <CommandData xsi:type="SetSliderCommandData" unitName="Hoisting..." durationTime="1"/>
      <CommandData xsi:type="FadeInOutCommandData" fadeType="FadeOut" fadeTime="0.5" duration="1"/>)");
  Advance(0.5);
  // TPosition counts in thousandths, so 90 and 40 become 90'000 and 40'000.
  EXPECT_EQ(Ilo().TPosition().xz(), TInt2(90'000, 40'000));
  EXPECT_GT(Ilo().Direction().x, 0.9f);
  // The NPC was told to look at the player, and the player turns to face the NPC in return.
  EXPECT_LT(TheHost().Direction().x, -0.9f);
  EXPECT_FALSE(GameNpcManager::Instance().FindNpcByNpcId(100102));
  EXPECT_NEAR(crate.LocalEuler().y, 90, 0.1);
  EXPECT_TRUE(std::ranges::count(Texts(), "Hoisting..."));
  // Its hiding is delayed by a second, and only half of one has passed.
  EXPECT_TRUE(crate.Active());
  Advance(2);
  EXPECT_FALSE(crate.Active() || std::ranges::count(Texts(), "Hoisting...") > 0);
  // After 2.5 seconds the delays and lengths above have run out. A single command that failed to
  // report its end would keep the story running.
  EXPECT_FALSE(StoryManager::Instance().StoryInRunning());
}

TEST_F(StoryTest, ADelayedFadeOutOfTheBlackIsBlackFromItsBeginning) {
  GivenStory("", "", R"(
      <CommandData xsi:type="FadeInOutCommandData" delayTime="1" fadeType="FadeIn" fadeTime="1" duration="1"/>)");
  // Well inside the delay of one second. The scene must not be seen before the fade begins, so the
  // black has to be there already.
  Advance(0.2);
  const auto fades = FindAll<FadeInEffect>();
  ASSERT_EQ(fades.size(), 1u);
  EXPECT_EQ(fades[0]->node.Get<Image>()->Color().a, 1);
  // At 1.5 the fade, which runs from 1 to 2, is half done, so the black should be near 0.5.
  Advance(1.3);
  EXPECT_LT(fades[0]->node.Get<Image>()->Color().a, 0.7f);
  Advance(1);
  EXPECT_TRUE(FindAll<FadeInEffect>().empty());
}

TEST_F(StoryTest, SurvivesDamagedDocuments) {
  AllowErrors();
  // The result says only that the load was taken on. That the document does not exist comes
  // through the callback, as false.
  EXPECT_TRUE(Documents().LoadSceneConfig(StorySystemType::Task, "nowhere",
                                          [&](bool isLoaded) { told += isLoaded ? "+" : "-"; }));
  EXPECT_EQ(Heard(), "-");
  // Without a seed the sequence is the same on each run, so a failure can be repeated.
  std::minstd_rand chance;
  const int rounds = getenv("LONG_TESTS") ? 20'000 : 2'000;
  int whole = 0;
  for (int i = 0; i < rounds; ++i) {
    std::string text(quayDocument);
    const auto anyPlace = [&] { return chance() % text.size(); };
    for (int k = 0; k <= i % 4; ++k) {
      // At most 4 times 19 characters go, far fewer than the text has, so the remainder in
      // anyPlace does not divide by zero. It reads the size anew, as the text shrinks.
      if (i % 3 == 0) text.erase(anyPlace(), chance() % 20);
      // Odd rounds copy a character from elsewhere in the text, which more often leaves it
      // readable. Even rounds write an arbitrary byte.
      text[anyPlace()] = i % 2 ? text[anyPlace()] : static_cast<char>(chance());
    }
    const auto config = StoryConfig::Read(text);
    if (!config) continue;
    ++whole;
    const auto stories = SceneEvtFactory::CreateStories(config->storyEventList, 1);
    stories->Prepare();
    TheHost().SetPosition({114, 0, 50});
    stories->Update(1);
    // Lets go of whatever the damaged story had taken. The check of the steering after the loop
    // would show what was kept.
    stories->Clear();
  }
  // Guards the test itself: if nearly all texts were turned down by the reader, the stories would
  // hardly be tried.
  EXPECT_GT(whole, 10);
  EXPECT_TRUE(CanSteer());
}
