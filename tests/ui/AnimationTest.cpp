/*
 * Plays clips, tweens, pictures and sounds on a test canvas and checks positions, sizes, colours
 * and visibility after given stretches of time. The fixture supplies a clip of one second, a
 * controller that plays such a clip, three named pictures and a counter of finished plays. A test
 * starts a play by a call or by the pointer, lets time pass with Advance or Frames, and compares.
 * Checks in the middle of a play allow a tolerance, those after its end are exact.
 */
#include "base/Clock.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/AudioSource.h"
#include "ui/animation/UGUIActiveAnimation.h"
#include "ui/animation/UGUIEnableObject.h"
#include "ui/animation/UGUIPlayAnimation.h"
#include "ui/animation/UGUIPlaySound.h"
#include "ui/animation/UGUIPlayTween.h"
#include "ui/animation/UGUISpriteAnimation.h"
#include "ui/animation/UGUISpriteAnimationWithReverse.h"
#include "ui/OnCanvas.h"
#include "ui/tweens/UGUITweens.h"

using namespace UGUIAnimationOrTween;

namespace {
struct Animations : OnCanvas {
  int ended = 0;
  Callback<void()> Count() {
    return [this] { ++ended; };
  }

  static std::shared_ptr<Clip> Rise() {  // z goes from 0 to 1 in a second
    auto clip = std::make_shared<Clip>();
    clip->name = "rise";
    clip->length = 1;
    clip->tracks = {{"", Clip::Value::PositionZ, {}}};
    return clip;
  }
  // State and clip are both called "rise", so the same name starts the play with an animator or
  // with a clip list.
  static std::shared_ptr<Controller> Rising() {
    auto controller = std::make_shared<Controller>();
    controller->clips = {Rise()};
    controller->layers.resize(1);
    controller->layers[0].states.resize(1);
    controller->layers[0].states[0].name = "rise";
    return controller;
  }

  // Each picture is named after its position, so Watch can spell a run of frames as a string such
  // as "121012".
  static UGUISpriteAnimation::Sprites Pictures() {
    UGUISpriteAnimation::Sprites all;
    for (const char* name : {"0", "1", "2"}) {
      all.push_back(std::make_shared<Sprite>(Sprite{name, std::make_shared<Surface>(4, 4), {}, {}}));
    }
    return all;
  }
  // Notes the picture after each frame, so the one shown before the first frame is not in the
  // string.
  std::string Watch(const Node& node, int frames) {
    std::string seen;
    for (int i = 0; i < frames; ++i) {
      Frames(1, 0.25);
      seen += node.Get<Image>()->Sprite()->name;
    }
    return seen;
  }
};
}

TEST_F(Animations, PlayBothWaysWhileTheGameStandsStill) {
  // The game clock stands still at scale 0, so these plays must move by unscaled time.
  TheClock().scale = 0;
  for (const bool byAnimator : {false, true}) {
    SCOPED_TRACE(byAnimator);
    ended = 0;
    Node& door = MakeNode("door", canvas);
    if (byAnimator) {
      door.Add<Animator>().SetController(Rising());
    } else {
      door.Add<ClipList>().Add(Rise());
    }
    // Toggle goes forward from the start and back from the end or from halfway, so repeated calls
    // alternate. The door is hidden only after a way back.
    const auto play = [&](EnableCondition enable = {}) {
      const auto hide = DisableCondition::DisableAfterReverse;
      return byAnimator ? UGUIActiveAnimation::Play(*door.Get<Animator>(), "rise", Direction::Toggle, enable, hide)
                        : UGUIActiveAnimation::Play(*door.Get<ClipList>(), "rise", Direction::Toggle, enable, hide);
    };
    play()->onFinished.Add(Count());
    Advance(1.2);
    EXPECT_EQ(door.LocalPosition().z, 1);
    EXPECT_TRUE(door.Active());
    play();
    Advance(0.5);
    EXPECT_NEAR(door.LocalPosition().z, 0.5f, 0.05f);
    Advance(0.7);
    EXPECT_FALSE(door.Active());
    // The callback was added to the first play and is not called again for the way back.
    EXPECT_EQ(ended, 1);

    // The door is hidden by now, and without EnableThenPlay a play does not bring it back, so
    // there is no animation to return.
    EXPECT_EQ(play(), nullptr);
    play(EnableCondition::EnableThenPlay);
    Advance(0.3);
    play()->onFinished.Add(Count());  // turns around where it is
    EXPECT_NEAR(door.LocalPosition().z, 0.3f, 0.05f);
    // Turned around at 0.3, the clip needs only 0.3 seconds to its start, so 0.4 is enough.
    Advance(0.4);
    EXPECT_EQ(ended, 2);
  }
}

TEST_F(Animations, AnEndMayBeginTheNextPlay) {
  Node& door = MakeNode("door", canvas);
  auto& animator = door.Add<Animator>();
  animator.SetController(Rising());
  // The way back begins inside the callback that ends the way forward. The end at second 1 must
  // therefore neither hide the door nor count: at 1.3 it is still shown, and at 2.3 it is hidden
  // and counted once.
  UGUIActiveAnimation::Play(animator, "rise", Direction::Forward)->onFinished.Add([&] {
    UGUIActiveAnimation::Play(animator, "rise", Direction::Reverse, {}, DisableCondition::DisableAfterReverse)
        ->onFinished.Add(Count(), true);
  });
  Advance(0.5);
  EXPECT_NEAR(door.LocalPosition().z, 0.5f, 0.05f);
  Advance(0.8);
  EXPECT_TRUE(door.Active());
  EXPECT_EQ(ended, 0);
  Advance(1);
  EXPECT_FALSE(door.Active());
  EXPECT_EQ(ended, 1);
}

TEST_F(Animations, ClipsMoveTheValuesThatWidgetsAreKeptAt) {
  Node& card = Make(R"(card +Image +UGUIAnimatedSize width=5 height=40 +UGUIAnimatedAlpha
  glow +Image +UGUIAnimatedColor color=#00FF00FF
)");
  Clip clip;
  clip.length = 1;
  clip.tracks = {{"", Clip::Value::Width, {}}, {"", Clip::Value::Opacity, {}}, {"glow", Clip::Value::Red, {}}};
  // At 0.75 seconds each track stands at 0.75. The width comes out as the whole number 1, the
  // height has no track and stays 40, and glow keeps its green because only its red is moved.
  clip.Pose(card, 0.75f);
  Frames(1);
  EXPECT_EQ(card.rect->Size(), Vec2(1, 40));
  EXPECT_EQ(card.Get<Image>()->Color(), Color::white.WithAlpha(0.75f));
  EXPECT_EQ(Find("glow")->Get<Image>()->Color(), Color(0.75f, 1, 0));
}

TEST_F(Animations, APressPlaysAClipAndTheReleasePlaysItBack) {
  Node& node = Make("key +Image +UGUIPlayAnimation trigger=OnPress");
  node.Add<ClipList>().Add(Rise());
  node.Get<UGUIPlayAnimation>()->onFinished.Add(Count());
  Advance(0.5);
  EXPECT_EQ(node.LocalPosition().z, 0);
  Down(CenterOf(node));
  Advance(1.2);
  // A press while the clip is already at its end adds nothing: the two ends counted below are one
  // for each direction.
  node.Get<UGUIPlayAnimation>()->OnPress(true);
  EXPECT_EQ(node.LocalPosition().z, 1);
  Up(CenterOf(node));
  Advance(1.2);
  EXPECT_EQ(node.LocalPosition().z, 0);
  EXPECT_EQ(ended, 2);
}

TEST_F(Animations, AGroupOfTweensEndsOnceAndHidesItsTargetOnTheWayBack) {
  // Alpha ends after 0.2 seconds and scale after 0.4, and the group ends with the later one, so
  // nothing is counted at 0.3. The looping tween is not put in group 1, and the end does not wait
  // for it.
  Node& node = Make(
      R"(menu +Image +UGUIPlayTween trigger=OnHover tweenTarget=@list tweenGroup=1 ifDisabledOnPlay=EnableThenPlay disableWhenFinished=DisableAfterReverse
  list active=false -UGUITweenAlpha from=0 duration=0.2 tweenGroup=1 -UGUITweenScale to=(2,2,2) duration=0.4 tweenGroup=1 +UGUITweenValue style=Loop
)");
  auto& player = *node.Get<UGUIPlayTween>();
  player.onFinished.Add(Count());
  Move(CenterOf(node));
  Advance(0.3);
  EXPECT_EQ(ended, 0);
  Advance(0.3);
  EXPECT_EQ(ended, 1);
  EXPECT_EQ(Find("list")->LocalScale().x, 2);
  player.Play(true);  // both are at their end already
  // The end is counted within the call itself, before another frame has passed.
  EXPECT_EQ(ended, 2);
  player.resetOnPlay = true;
  // With resetOnPlay the tweens start over and have a way to go again. The pointer leaves before
  // they arrive, so this play adds no end and the count goes from 2 only to 3.
  player.Play(true);
  EXPECT_LT(Find("list")->LocalScale().x, 1.2f);
  EXPECT_EQ(ended, 2);
  Move({1, 1});
  Advance(0.6);
  EXPECT_FALSE(Find("list"));
  EXPECT_EQ(ended, 3);
}

TEST_F(Animations, AnObjectComesLateAndValuesBecomeProperties) {
  TheClock().scale = 0;
  Node& node = Make(R"(card +UGUIEnableObject delay=2
  enableObj active=false +Image +UGUIAnimatedSize width=10.5 height=11.5 +UGUIAnimatedAlpha alpha=0.25
)");
  Advance(1.9);
  EXPECT_FALSE(Find("enableObj"));
  Advance(0.2);
  // Halves go to the even neighbour: 10.5 becomes 10 and 11.5 becomes 12.
  EXPECT_EQ(Find("enableObj")->rect->Size(), Vec2(10, 12));
  EXPECT_EQ(Find("enableObj")->Get<Image>()->Color(), Color::white.WithAlpha(0.25f));
  node.SetActive(false);
  node.SetActive(true);
  // Switching the card off and on hides the object again at once, although its delay had already
  // run out.
  EXPECT_FALSE(Find("enableObj"));
}

TEST_F(Animations, PicturesFollowTheirOrderOneAFrame) {
  auto& flag = Blank<UGUISpriteAnimation>("flag");
  flag.SetSprites(Pictures());
  // The empty entry is skipped, so the order is 0, 1, 2, 1 and then starts over. The first frame
  // already steps on from 0, which is why the string begins with 1.
  flag.SetIndexes("0,1,2,,1");
  EXPECT_EQ(Watch(flag.node, 6), "121012");
  EXPECT_EQ(flag.node.rect->Size(), Vec2(4, 4));
  // With no index left, the pictures play in their own order, and without the loop the last one
  // stays.
  flag.SetIndexes(",,");
  flag.loop = false;
  flag.ResetToBeginning();
  EXPECT_EQ(Watch(flag.node, 4), "1222");
  EXPECT_FALSE(flag.IsPlaying());
  EXPECT_THROW(flag.SetIndexes("1,x"), BadArgument);
}

TEST_F(Animations, PicturesGoBackHoweverOftenTheyWereSentForward) {
  auto& lid = Blank<UGUISpriteAnimationWithReverse>("lid");
  lid.SpriteFrames = Pictures();
  Frames(1);
  lid.Rewind();
  EXPECT_EQ(Watch(lid.node, 3), "122");
  // Another Play at the end must not push the position past the last picture, or the way back
  // would show 2 for longer before it reaches 1.
  lid.Play();
  EXPECT_EQ(Watch(lid.node, 1), "2");
  lid.PlayReverse();
  EXPECT_EQ(Watch(lid.node, 4), "2100");
  // The direction is still backwards, so with the loop the picture after 0 is 2.
  lid.Loop = true;
  lid.Resume();
  EXPECT_EQ(Watch(lid.node, 4), "2102");
}

TEST_F(Animations, ASoundComesOnceForEachTimeThePointerEnters) {
  Node& ear = MakeNode("ear").Add<AudioListener>().node;
  auto& sound = *Make("bell +Image +UGUIPlaySound trigger=OnMouseOver").Get<UGUIPlaySound>();
  sound.audioClip = std::make_shared<AudioClip>(8000, 1, std::vector<int16_t>(8000));
  // A played sound shows as an AudioSource on the listener's node. The old one is removed first,
  // so one found afterwards comes from this call.
  const auto isHeard = [&](bool isOver) {
    DestroyNow(ear.Get<AudioSource>());
    Advance(0.2);
    sound.OnHover(isOver);
    return ear.Get<AudioSource>() != nullptr;
  };
  EXPECT_TRUE(isHeard(true));
  // A second enter without a leave in between is silent, and so is the leave, but it makes the
  // next enter heard again.
  EXPECT_FALSE(isHeard(true));
  EXPECT_FALSE(isHeard(false));
  EXPECT_TRUE(isHeard(true));
}
