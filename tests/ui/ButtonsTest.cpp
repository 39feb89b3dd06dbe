/*
 * Buttons, switches, counters and text fields are built on a bare canvas, some from a line of text
 * that lists their components, and worked with fingers and a clock that the tests move. Most
 * callbacks add a letter to one string, so a single comparison checks what was heard, how often
 * and in which order. State is changed by presses where the path of the input matters and by
 * direct calls elsewhere.
 */
#include "base/Clock.h"
#include "engine/widgets/Image.h"
#include "ui/buttons/EasyStateButton.h"
#include "ui/buttons/LongPressComponent.h"
#include "ui/buttons/MutiImageSwitch.h"
#include "ui/buttons/OnPressConpenent.h"
#include "ui/buttons/RepeatedButton.h"
#include "ui/buttons/Switcher.h"
#include "ui/buttons/UGUIButtonColor.h"
#include "ui/buttons/UGUIButtonPoses.h"
#include "ui/buttons/UGUIMultiClickButton.h"
#include "ui/events/UGUIEventTriggerListener.h"
#include "ui/OnCanvas.h"
#include "ui/selectors/SelectNumSliderCtrl.h"
#include "ui/selectors/UGUISwitcher.h"
#include "ui/selectors/UGUIToggle.h"
#include "ui/texts/TextCharacterLimit.h"

using testing::ElementsAre;

namespace {
struct Buttons : OnCanvas {
  std::string heard;  // a letter for each thing
  auto Say(char letter) {
    return [=, this] { heard += letter; };
  }
  // The shift applies only to the release; no movement is sent in between. A release away from the
  // press is thus told apart by its place alone.
  void Hold(const Node& node, double seconds, Vec2 moved = {}) {
    Down(CenterOf(node));
    Advance(seconds);
    Up(CenterOf(node) + moved);
  }
};

struct Bell : Component {
  int rung = 0;
  void Ring() { ++rung; }
};
// The name given here lets a button find Ring by text, as functionName does further down.
Class<Bell> bell{"Bell", {{"Ring", &Bell::Ring}}};
}

TEST_F(Buttons, OnlyTheLookThatShowsIsHeard) {
  auto& button = Blank<EasyStateButton>("claim");
  button.onClick.Add(Say('c'));
  button.AddStateViewAction({2}, Say('1'));
  // State 2 already has an action, and this second one is not heard: the result holds no '2'.
  // There is also only one 'c' for two clicks, because the look that the first click goes to is
  // hidden.
  button.AddStateViewAction({2}, Say('2'));
  button.ChangeState({2});
  button.ChangeState({2});
  button.StatusViews[0].Get<Button>()->Click();
  Press(button);
  EXPECT_EQ(heard, "11c");
  EXPECT_FALSE(button.StatusViews[0].Active());
}

TEST_F(Buttons, ATapIsToldFromAHoldAndFromScrolling) {
  Node& node = Make("cell +Image +LongPressComponent");
  auto& press = *node.Get<LongPressComponent>();
  press.SingleClick = Say('t');
  press.LongPressClick = Say('h');
  // A short hold is a tap and a long one a hold, while a release three units away is neither.
  Hold(node, 0.2);
  Hold(node, 1);
  Hold(node, 0.2, {3, 0});
  EXPECT_EQ(heard, "th");
  // Now one hold may call again and again: a second is long enough for two calls.
  press.isCanContinueCall = true;
  Hold(node, 1);
  EXPECT_EQ(heard, "thhh");

  press.scrollRect = &MakeNode("list", canvas).Add<ScrollView>();
  // The list is inactive and can't catch the press itself; only the place of its content counts.
  // That moves by 40 after the finger is down, so the press was scrolling and brings neither a tap
  // nor a hold.
  press.scrollRect->node.SetActive(false);
  Down(CenterOf(node));
  press.scrollRect->Content().SetAnchored({0, 40});
  Advance(0.5);
  Up(CenterOf(node));
  EXPECT_EQ(heard, "thhh");
}

TEST_F(Buttons, OneHoldIsOneLongPressWhateverOtherFingersDo) {
  Node& node = Make("cell +Image +OnPressConpenent");
  node.Get<OnPressConpenent>()->onLongPress.Add(Say('h'));
  // Two holds of 0.3 s are each too short, and their times must not add up.
  Hold(node, 0.3);
  Hold(node, 0.3);
  EXPECT_EQ(heard, "");
  Down(CenterOf(node), 0);
  // The second finger comes and goes while the first stays. It must neither end the first one's
  // hold nor start another, so two seconds give a single 'h'.
  Down(CenterOf(node), 1);
  Up(CenterOf(node), 1);
  Advance(2);
  EXPECT_EQ(heard, "h");
}

TEST_F(Buttons, AHeldButtonRepeatsUntilItIsLetGoOrHidden) {
  auto& more = Blank<RepeatedButton>("more");
  more.m_OnLongpress.Add(Say('r'));
  more.m_OnLeave.Add(Say('.'));
  Down(CenterOf(more.node));
  // 21 frames of 0.0168 s make about 0.35 s. One call comes with the press itself, as the next
  // part shows, and three more follow before the release adds the dot.
  Frames(21, 0.0167 + 0.0001);
  Up(CenterOf(more.node));
  EXPECT_EQ(heard, "rrrr.");

  heard.clear();
  Down(CenterOf(more.node));
  // Hiding the button ends the hold and tells of it. The release that comes later adds no second
  // dot, and the button does not go on repeating when it is shown again.
  more.node.SetActive(false);
  Up(CenterOf(more.node));
  more.node.SetActive(true);
  Advance(1);
  EXPECT_EQ(heard, "r.");
  // A button that can't be used does not repeat, but the end of the hold is still told.
  more.node.Get<Button>()->SetInteractable(false);
  Hold(more.node, 0.5);
  EXPECT_EQ(heard, "r..");
}

TEST_F(Buttons, QuickClicksAreCountedAlsoWhileTheGameStandsStill) {
  // The game clock stands still, so the wait for another click has to run on real time.
  TheClock().scale = 0;
  Node& node = Make("cell +Image +UGUIMultiClickButton");
  auto& clicks = *node.Get<UGUIMultiClickButton>();
  clicks.onSingleClickEvent = Say('1');
  clicks.onDoubleClickEvent = Say('2');
  clicks.onMultiClickEvent = [&](auto&, int count) { heard += std::to_string(count); };
  // Each pair is the highest count and the clicks made. Two clicks give '2' whether or not a third
  // was possible, and three go to the event for many. The 0.4 s after each row close the count, or
  // clicks of two rows would be added up.
  for (const auto [most, count] : {std::pair{2, 1}, {2, 2}, {3, 2}, {3, 3}}) {
    clicks.maxClickCount = most;
    for (int i = 0; i < count; ++i) Press(node);
    Advance(0.4);
  }
  EXPECT_EQ(heard, "1223");
}

TEST_F(Buttons, APressIsFeltAndEndsWhenTheButtonIsHidden) {
  Node& node = Make(
      "ok +Rect anchorMin=(0,0) anchorMax=(0,0) anchored=(200,200) +Image color=#00FF00FF +UGUIButtonScale "
      "+UGUIButtonOffset +UGUIButtonRotation pressed=(0,0,-10) +UGUIButtonColor");
  auto& dye = *node.Get<UGUIButtonColor>();
  dye.tweenTarget = &node;
  Down(CenterOf(node));
  // After two frames the turn must still be under way, so the press is eased in and doesn't jump
  // to its end.
  Frames(2);
  EXPECT_LT(std::abs(DeltaAngle(0, node.LocalEuler().z)), 10);
  Advance(0.5);
  EXPECT_EQ(node.rect->Anchored(), Vec2(202, 198));
  EXPECT_FLOAT_EQ(node.LocalScale().x, 1.05f);
  EXPECT_NEAR(DeltaAngle(0, node.LocalEuler().z), -10, 0.01f);
  // The pressed colour replaces the green and is not multiplied with it, or red and blue would be
  // zero.
  EXPECT_EQ(Color32(node.Get<Image>()->Color()), Color32(183, 163, 123));
  // No frame passes after this, so place, scale, angle and colour must return at once. Otherwise
  // the button would come back still pressed.
  node.SetActive(false);
  EXPECT_EQ(node.rect->Anchored(), Vec2(200, 200));
  EXPECT_EQ(node.LocalScale(), Vec3::one);
  EXPECT_EQ(node.Get<Image>()->Color(), Color::green);
  EXPECT_EQ(dye.GetState(), UGUIButtonColor::State::Normal);
}

TEST_F(Buttons, AClickCallsWhatIsShownAndShowsItsTarget) {
  // One click does two things: it rings the bells below the button and activates the target. The
  // bell below the target was inactive at the time of the click and so does not ring, although it
  // is shown afterwards.
  Node& node =
      Make(R"(ok +Image +UGUIButtonMessage functionName="Ring" includeChildren=true +UGUIButtonActivate target=@hidden
  shown +Bell
  hidden active=false +Bell
)");
  Press(node);
  EXPECT_EQ(node.Find("shown")->Get<Bell>()->rung, 1);
  EXPECT_EQ(node.Find("hidden")->Get<Bell>()->rung, 0);
  EXPECT_TRUE(Find("hidden"));
}

TEST_F(Buttons, AKnobSlidesOnlyForClicks) {
  auto& lantern = Blank<Switcher>("lantern");
  lantern.callback.Add([&](bool on) { heard += on ? '1' : '0'; });
  lantern.leftIsON = true;
  lantern.animSpeed = 2;
  // With the left side as "on", true puts the knob at 0. Setting the data neither slides nor calls
  // back; only the press below is heard, as '0'.
  lantern.SetData(true);
  EXPECT_EQ(lantern.slider->Value(), 0);
  Press(lantern);
  Advance(0.2);
  EXPECT_THAT(lantern.slider->Value(), testing::AllOf(testing::Gt(0), testing::Lt(1)));
  Advance(0.5);
  EXPECT_EQ(lantern.slider->Value(), 1);
  EXPECT_EQ(heard, "0");
}

TEST_F(Buttons, ASwitchTellsWhenItsKnobHasArrived) {
  auto& music = Blank<UGUISwitcher>("music");
  music.onValueChange.Add([&](bool on) { heard += on ? '1' : '0'; });
  Frames(1);
  // Set from code, the switch tells its state at once; after a press it waits until the knob has
  // arrived, within 0.3 s.
  music.SetSwithcer(false);
  EXPECT_EQ(heard, "0");
  Press(music);
  EXPECT_EQ(heard, "0");
  Advance(0.3);
  EXPECT_EQ(heard, "01");
  EXPECT_THAT(Texts(), ElementsAre(testing::HasSubstr("ON")));

  // The error has to be expected before the broken switch is made. It is the one logged when the
  // switch has no tween for its knob.
  ExpectError("posTween不能为空");
  Make("broken +UGUISwitcher");
}

TEST_F(Buttons, AToggleShowsTheObjectOfItsState) {
  auto& toggle = *Make("box +Image +Toggle +UGUIToggle\n  onObject").Get<UGUIToggle>();
  toggle.onValueChangedEvent.Add([&](UGUIToggle&, bool on) { heard += on ? '1' : '0'; });
  Frames(1);
  EXPECT_FALSE(Find("onObject"));
  Press(toggle);
  EXPECT_TRUE(Find("onObject"));
  // The '0' was told in the first frame, when the toggle took up its state, and the '1' by the
  // press.
  EXPECT_EQ(heard, "01");
}

TEST_F(Buttons, ACountKeepsWithinItsBoundsAndSnapsItsSlider) {
  auto& count = Blank<SelectNumSliderCtrl>("count");
  std::vector<int> told;
  count.onValueChange.Add([&](int value) { told.push_back(value); });
  count.Init(1, 10);
  // A value between two steps goes up to the next: 3.2 becomes 4, and 6.5 becomes 7 in the next
  // test.
  count.slider->SetValue(3.2f);
  EXPECT_EQ(count.slider->Value(), 4);
  // 4 plus the largest int would overflow, so the sum has to be limited without being formed as an
  // int. At the bound a press on "add" still reports 10 again, and taking away 50 stops at 1.
  count.Add(std::numeric_limits<int>::max());
  Press("addBtn");
  count.Sub(50);
  EXPECT_THAT(told, ElementsAre(1, 4, 10, 10, 1));
  EXPECT_EQ(count.valueText->GetText(), "1");
}

TEST_F(Buttons, ACountMayBeSetBeforeItIsFirstShown) {
  canvas->SetActive(false);
  auto& count = Blank<SelectNumSliderCtrl>("count");
  // The count gets its bounds while the canvas is hidden, and being shown must not undo them. The
  // listener is added after that, so only the slider's move is heard.
  count.Init(2, 10);
  canvas->SetActive(true);
  count.onValueChange.Add([&](int value) { heard += std::to_string(value); });
  count.slider->SetValue(6.5f);
  EXPECT_EQ(heard, "7");
}

TEST_F(Buttons, OfSeveralPicturesTheNamedOneShowsIfItHasASprite) {
  auto& flags = *Make(R"(flags +MutiImageSwitch
  images
    red +Image
    blue active=false +Image
    bare +Image
)")
                     .Get<MutiImageSwitch>();
  for (const int i : {0, 1}) flags.images[i].SetSprite(std::make_shared<Sprite>());
  flags.Switch("blue");
  EXPECT_TRUE(Find("blue") && !Find("red") && !Find("bare"));
  // "bare" has no sprite, so the picture before it is hidden and nothing takes its place. The
  // current image stays the last one that could be shown.
  flags.Switch("bare");
  EXPECT_FALSE(Find("blue") || Find("bare"));
  EXPECT_EQ(flags.GetCurImage(), &flags.images[1]);
}

TEST_F(Buttons, WhatIsTypedIsCutWhereWideCharactersCountTwice) {
  auto& field = Blank<InputField>("name");
  auto& limit = field.node.Add<TextCharacterLimit>();
  // Wide characters take two places: at a limit of 5 two of them fill four, and a third would need
  // six. An accented letter takes one place although it is two bytes long, and 0 means no limit.
  for (const auto& [most, typed, kept] :
       {std::tuple{3, "abcd", "abc"}, {5, "大海船", "大海"}, {4, "ééé", "ééé"}, {0, "abcd", "abcd"}}) {
    limit.SetCharacterLimit(most);
    field.SetText(typed);
    Frames(1);
    EXPECT_EQ(field.GetText(), kept);
  }
}

TEST_F(Buttons, TwoThatPassClicksThroughEachHearOnce) {
  for (const char letter : {'a', 'b'}) {
    // The panes lie on top of each other, and each passes the click on to what is below. The later
    // one is on top and hears it first, and neither hears it again when it is passed on.
    Node& pane = Make("pane +Image +UGUIEventTriggerListener reRaycastEvents=1");
    UGUIEventTriggerListener::Get(pane).onPointerClick = Say(letter);
  }
  Press(CenterOf(*canvas));
  EXPECT_EQ(heard, "ba");
}
