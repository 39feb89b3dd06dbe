/*
 * Checks where tweens write their values and how they end. The tests write small node trees as
 * text, then start tweens with Begin or take those that the text names. Ticks and frames drive
 * them, or Sample, which sets one point of the curve directly. The results are read back from the
 * nodes, the material or a listener.
 */
#include "engine/layout/Canvas.h"
#include "engine/looks/Material.h"
#include "engine/widgets/Image.h"
#include "render/models/Modelled.h"
#include "render/tweeners/ArtTweens.h"
#include "ui/tweens/UGUITweener.h"

namespace {
struct ArtTweenTest : Modelled {};

TEST_F(ArtTweenTest, APlaceIsThatInTheWorldTheParentOrAmongTheAnchors) {
  Node& thing = *Written("parent pos=(10,0,0)\n  thing pos=(1,2,3)").Find("thing");
  // The parent stands at x=10, so the world's 4 becomes a local 4 - 10 = -6.
  ArtTweenPosition::Begin(thing, 0, {4, 5, 6}, true);
  EXPECT_EQ(thing.LocalPosition(), (Vec3{-6, 5, 6}));
  ArtTweenY::Begin(thing, 1, 9);
  ArtTweenScale::Begin(thing, 1, {2, 2, 2});
  Ticks(5);
  EXPECT_EQ(thing.LocalPosition(), (Vec3{-6, 9, 6}));
  EXPECT_EQ(thing.LocalScale().x, 2);
  EXPECT_FALSE(thing.Get<ArtTweenY>()->Enabled());
  EXPECT_FALSE(thing.Get<UGUITweener>());

  Node& widget = Written("widget size=(10,10) pos=(1,2,3)");
  // Without the world flag a widget moves by its anchored x and y and keeps its z of 3, until
  // ArtTweenZ changes that.
  ArtTweenPosition::Begin(widget, 0, {4, 5, 6});
  EXPECT_EQ(widget.rect->Anchored3D(), (Vec3{4, 5, 3}));
  ArtTweenZ::Begin(widget, 0, 8);
  EXPECT_EQ(widget.rect->Anchored3D(), (Vec3{4, 5, 8}));
}

TEST_F(ArtTweenTest, OnlyAlphaAndTurnsStopAtTheirEndsWhereACurveOvershoots) {
  Node& thing = Written("thing -ArtTweenAlpha from=0 to=0.5 -ArtTweenX to=2 -ArtTweenRotation to=(0,40,0)");
  for (auto* tween : thing.GetAll<ArtTweener>()) {
    // The curve ends at 1.5, so x reaches 2 * 1.5 = 3. Alpha would be 0.75 and the turn 60, but
    // they are held at 0.5 and 40.
    tween->animationCurve = Curve{.keys = {{0, 0}, {1, 1.5f}}};
    tween->Sample(1, false);
  }
  EXPECT_EQ(thing.Get<CanvasGroup>()->Alpha(), 0.5f);
  EXPECT_EQ(thing.LocalPosition().x, 3);
  EXPECT_NEAR(thing.LocalEuler().y, 40, 0.01);
}

TEST_F(ArtTweenTest, AValueWithoutADurationReportsItsEndAndThenOne) {
  std::vector<float> heard;
  Node& thing = Written("thing -ArtTweenValue tweenGroup=3");
  auto& tween = ArtTweenValue::Begin(thing, 0, 2, 5, [&](float value) { heard.push_back(value); });
  tween.SetUpdateEventNull();
  tween.ResetToBeginning();
  // The match is exact: Begin, the clearing of the listener and the reset may bring two reports
  // together and no third.
  EXPECT_THAT(heard, testing::ElementsAre(5, 1));
  EXPECT_EQ(thing.GetAll<ArtTweenValue>().size(), 2u);
}

TEST_F(ArtTweenTest, WithoutADurationItReachesItsEndThoughTimeStandsStill) {
  auto& tween = *Written("thing -ArtTweenValue from=2 to=5 duration=0").Get<ArtTweenValue>();
  Frames(1, 0);
  tween.PlayForward();
  EXPECT_EQ(tween.Value(), 5);
  tween.PlayReverse();
  EXPECT_EQ(tween.Value(), 2);
}

TEST_F(ArtTweenTest, AMaterialsNumberIsWrittenFromTheSecondStepOnAndOnlyIfItHasIt) {
  const auto material = std::make_shared<Material>(std::make_shared<Shader>());
  material->Shader()->properties = {"_Glow"};
  Node& thing = Written(R"(thing -ArtTweenMetarialValue materialValueKey="_Glow" to=4)");
  auto& tween = *thing.Get<ArtTweenMetarialValue>();
  tween.Sample(1, false);  // with neither a material nor an image
  thing.Add<Image>().SetMaterial(material);
  tween.Sample(1, false);
  EXPECT_FALSE(material->IsSet("_Glow"));
  // The step before met the material for the first time and left it alone. This one writes halfway
  // from 0 to 4.
  tween.Sample(0.5f, false);
  EXPECT_EQ(material->Number("_Glow"), 2);
  tween.materialValueKey = "_Other";
  tween.Sample(1, false);
  EXPECT_FALSE(material->IsSet("_Other"));
}

TEST_F(ArtTweenTest, AGroupPlaysAnewEachTimeThatItIsShown) {
  Node& panel = Written(R"(panel +ArtPlayTweenOnEnable tweenGroup=2 includeChildren=true
  mine -ArtTweenX to=4 tweenGroup=2
  other -ArtTweenX to=4)");
  Ticks(5);
  EXPECT_EQ(panel.Find("mine")->LocalPosition().x, 4);
  EXPECT_EQ(panel.Find("other")->LocalPosition().x, 0);
  panel.SetActive(false);
  panel.SetActive(true);
  // A quarter of the way to 4: being shown again put the tween back to its start and took one
  // step, without further ticks.
  EXPECT_EQ(panel.Find("mine")->LocalPosition().x, 1);
}
}
