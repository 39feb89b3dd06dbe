/*
 * Walks a player into and out of trigger volumes and checks what the art events written on them do
 * to the scene. Each test writes its events as text, then calls Enter and Leave, which set off the
 * events timed for entry and for OnExit. What follows is read from the nodes below the trigger,
 * from listeners on EventManager, from the camera effect's flag or from the children of the
 * camera.
 */
#include "engine/animation/Animator.h"
#include "framework/events/EventManager.h"
#include "render/Events.h"
#include "render/models/Modelled.h"
#include "render/post_effects/SceneCameraEffects.h"
#include "render/scene_art/events/ArtSceneWeatherManager.h"
#include "render/triggers/Triggered.h"
#include "startup/Events.h"

struct ArtEventsTest : Triggered {
  static Handle<Node> With(std::string_view events) { return Trigger(fmt::format("+ArtSceneTrigger {}", events)); }
};

TEST_F(ArtEventsTest, ThingsAreShownMadeDestroyedAndSetGoing) {
  Modelled::GivenFile("Given/gull.template", "gull");
  const auto gate =
      With(R"(forSerializeArtShowGameObjectEvent=[{ReferenceObject=@lamp}, {isShow=false}])"
           R"( forSerializeArtDestroyGameObjectEvent=[{DestroyReference=@crate}])"
           R"( forSerializeArtCreateGameObjectEvent=[{CreateObjReference=asset"Given/gull"}])"
           R"( forSerializeArtChangeShadowModeEvent=[{shadowOnly=true, renderer=@roof}])"
           R"( forSerializeArtChangeAnimatorStateEvent=[{EventExcuteTiming=OnExit, ReferenceAnimator=@door,)"
           R"( TriggerWhenAnyPlayerEnterOrExist=true, TriggerNameAllPlayerExist="gone"}]
  lamp active=false
  crate
  roof +MeshRenderer
  door +Animator controller={layers=[{states=[{name="open", exits=[{next="shut", when="gone"}]}, {name="shut"}]}]})");
  // Counted once the trigger stands and before Enter, so the one extra top node is the created
  // gull. The crate lies below the gate, so its destruction doesn't disturb this count.
  const size_t tops = TopNodes().size();
  Enter();
  EXPECT_TRUE(gate->Find("lamp")->Active());
  EXPECT_EQ(gate->Find("crate"), nullptr);
  EXPECT_EQ(TopNodes().size(), tops + 1);
  EXPECT_EQ(gate->GetBelow<Renderer>()->CastsShadows(), Renderer::Shadows::Only);
  // The animator event waits for OnExit, so entering leaves the door in its first state. Leave
  // sets "gone", the condition on the way from "open" to "shut".
  EXPECT_EQ(gate->GetBelow<Animator>()->State().name, "open");
  Leave();
  EXPECT_EQ(gate->GetBelow<Animator>()->State().name, "shut");
}

TEST_F(ArtEventsTest, TheGameHearsOfPagesTipsAndNumbers) {
  std::vector<std::string> heard;
  // Joins both arguments, so titleId "ti" and descId "p" are heard as "tip", and page "Dock" with
  // params "1" as "Dock1".
  const auto two = [&](const std::string& a, const std::string& b) { heard.push_back(a + b); };
  EventManager::AddEventListener(CommonEvent::On_SceneTriggerPageOpen, two);
  EventManager::AddEventListener(CommonEvent::On_SceneTriggerShowTips, two);
  EventManager::AddEventListener(GameEvent<std::string>{501414}, [&](const std::string& a) { heard.push_back(a); });
  // "501414a" must not pass for 501414 by its leading digits: the listener would then add a
  // further entry and the exact list below would fail.
  With(
      R"(forSerializeArtShowTipsEvent=[{titleId="ti", descId="p"}])"
      R"( forSerializeArtOpenPageEvent=[{pageName="Dock", pageParams="1"}])"
      R"( forSerializeArtTriggerIntNumberEvent=[{eventNumber="501414a"}, {eventNumber="501414", eventParams="open"}])");
  Enter();
  EXPECT_THAT(heard, testing::ElementsAre("tip", "Dock1", "open"));
}

TEST_F(ArtEventsTest, AVolumeKeepsTheScenesCameraEffectOut) {
  const auto cave = With(
      "forSerializeArtChangeCameraEffectEvent=[{setPos=-1, cameraEffect=@look}, "
      "{setPos=-1, cameraEffect=@look, EventExcuteTiming=OnExit}]\n  look +SceneCameraEffects");
  auto& effects = *cave->GetBelow<SceneCameraEffects>();
  effects.AddAsset(std::make_shared<FrostAsset>());
  effects.SetActiveAsset(0);
  Enter();
  EXPECT_FALSE(effects.bOpenCameraEffect);
  Leave();
  EXPECT_TRUE(effects.bOpenCameraEffect);
}

TEST_F(ArtEventsTest, WeatherHangsOnTheCameraAndComesBackAfterAReconnection) {
  Modelled::GivenFile("Given/drops.template", "drops");
  Modelled::GivenFile("Given/rain.asset", R"(rain +RainWeather RainObjectAsset=asset"Given/drops" LocalPos=(0,2,5))");
  auto& sky = MakeNode("sky").Add<ArtSceneWeatherManager>();
  With(R"(forSerializeArtChangeSceneWeatherEvent=[{SwitchWeather=asset"Given/rain"}, {EventExcuteTiming=OnExit}])");
  Enter();
  ASSERT_EQ(camera->node.Children().size(), 1u);
  // A handle turns false once its node is gone. That tells a weather made anew after the
  // reconnection from the old one left in place, which the count of children alone can't.
  const Handle<Node> first = camera->node.Children()[0];
  EXPECT_AT(first->LocalPosition(), 0, 2, 5);
  EventManager::TriggerEvent(CommonEvent::On_ReconnectNet);
  Frames(2);
  EXPECT_FALSE(first);
  EXPECT_EQ(camera->node.Children().size(), 1u);

  // Adding the weather that already hangs there succeeds without a second copy, while a different
  // one is refused with an error as long as the first is present.
  EXPECT_TRUE(sky.AddWeather(sky.CurrentWeather));
  ExpectError("创建失败已经存在");
  EXPECT_FALSE(sky.AddWeather(std::make_shared<RainWeather>()));
  // The OnExit event names no SwitchWeather, and that takes the current weather away.
  Leave();
  EXPECT_TRUE(camera->node.Children().empty());
}
