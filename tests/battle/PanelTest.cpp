// What the player sees and presses during a battle.
#include "assets/AssetManager.h"
#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/entrance/FeatureEffectManager.h"
#include "battle/Events.h"
#include "battle/panels/bars/BattleHeroPanel.h"
#include "battle/panels/bars/BattleHpBarPanel.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/panels/controls/BattleControlPanel.h"
#include "battle/panels/counters/BattleComboPanel.h"
#include "battle/panels/order/NewSequentialLine.h"
#include "battle/panels/order/SequentialLine.h"
#include "battle/panels/overlays/BattleSkillNamePanel.h"
#include "battle/panels/popups/BattlePopupTextPanel.h"
#include "battle/panels/quick_talk/QuickTalk.h"
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "engine/bundles/FindAsset.h"
#include "engine/cameras/Camera.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "features/chat/ChannelChatPageParam.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "tables/TableFeatureEffect.h"

namespace {
// Checks the battle panel by pressing its buttons and reading what is shown. GivenOwnTurn plays a
// real fight up to the player's choice; GivenStandstill starts one in which no turn comes, and the
// test then calls the panel directly. Own, Foe and Panel look their object up on each call, so
// they follow a new battle, but a reference kept from one does not.
struct BattlePanelTest : InBattle {
  static BattlePanelNormal& Panel() {
    // The cast to a reference throws if the battle uses another kind of panel.
    return dynamic_cast<BattlePanelNormal&>(*BattleViewManager::Instance().battlePanel);
  }
  static BattleHero& Own() { return *TheBattle().GetAllLeftBattleHeros().at(0); }
  static BattleHero& Foe() { return *TheBattle().GetAllRightBattleHeros().at(0); }
  // Bars and panels are hidden by being moved far away, so the distance from the parent's origin
  // tells whether they can be seen.
  static bool IsOnScreen(const Node& node) { return Length(node.LocalPosition()) < 2000; }
  bool Shows(std::string_view words) const {
    return std::ranges::any_of(Texts(), [&](const std::string& text) { return text.contains(words); });
  }

  // The foe's default level of 40 keeps the fight from being over too soon. The short wait at the
  // end lets the buttons settle before a test presses them.
  void GivenOwnTurn(sample::FightPlan plan = Skirmish(111001, 40)) {
    GivenFight(std::move(plan));
    ASSERT_TRUE(Until([] { return Panel().skillRunnerPanel->IsShow(); }, 30));
    Advance(0.3);
  }
  // Nobody acts, so the panel shows only what the test tells it.
  void GivenStandstill(sample::FightPlan plan = Skirmish()) {
    // Comes before the fight starts, so that even the first request for a turn goes unanswered.
    server.Ignore<msg::CSNextActionReady>();
    GivenFight(std::move(plan));
    Advance(2);
  }
};

TEST_F(BattlePanelTest, ASkillIsCastByItsButtonAndPaidForInPoints) {
  GivenOwnTurn();
  const auto litPoints = [] {
    return std::ranges::count_if(Panel().heroPanel->hunItemTemplate.Shown(), &BattleHunItem::IsLit);
  };
  const auto before = litPoints();
  EXPECT_EQ(before, Own().actionPoint);
  EXPECT_FALSE(Panel().skillRunnerPanel->ultimateSkillButtons[0].skillButton->Interactable()) << "no anger yet";

  // Looked up before the press, while the container still holds the skill that is about to be
  // cast.
  const BattleHeroSkill& skill = *Own().GetSkillContainer(SkillClassType::ActiveSkill, 0)->currentSkill;
  Press(*Panel().skillRunnerPanel->normalSkillButtons[0].skillButton);
  ASSERT_TRUE(Until([&] {
    const Node* banner = FindShown("BattlePanel/skillNameLabel");
    return banner && banner->Get<Text>()->GetText() == skill.skillName;
  }));
  Advance(0.2);
  EXPECT_EQ(litPoints(), before - skill.GetActionPointCost());
  // The fill is placed by its x, which runs from 1 when empty to 208 when full; at half the hp it
  // is about 104.5.
  EXPECT_NEAR(FindShown("heroPanel/positionChange")->rect->Anchored().x, 1 + 207 * Own().hp / Own().maxHp, 1);
}

TEST_F(BattlePanelTest, TheAutoButtonGoesRoundItsThreeSettings) {
  using Style = BattleControlPanel::AutoButtonStyle;
  GivenOwnTurn({.foes = sample::Band(sample::Brigand, 25, 2)});
  // The button goes from manual to x1, to x2 and back to manual. The fourfold speed is no stop on
  // this way; it has its own button.
  for (const Style next : {Style::AUTO_X_1, Style::AUTO_X_2, Style::None}) {
    Press("BattlePanel/autoButton");
    ASSERT_TRUE(Until([&] { return BattleControlPanel::GetCurAutoButtonStyle() == next; }, 1));
    EXPECT_EQ(Shows("x2"), next == Style::AUTO_X_2);
    EXPECT_EQ(Shows("Manual"), next == Style::None);
  }
}

TEST_F(BattlePanelTest, FourfoldSpeedIsOfferedOnlyWhileTheBattlePlaysItself) {
  using Style = BattleControlPanel::AutoButtonStyle;
  GivenOwnTurn({.foes = sample::Band(sample::Brigand, 25, 2)});
  EXPECT_FALSE(FindShown("BattlePanel/x4Button"));
  Press("BattlePanel/autoButton");
  ASSERT_TRUE(Until([] { return FindShown("BattlePanel/x4Button"); }, 1));
  Frames(1);
  Press("BattlePanel/x4Button");
  EXPECT_EQ(BattleControlPanel::GetCurAutoButtonStyle(), Style::AUTO_X_4);
  // From the fourfold speed the auto button leads straight back to manual.
  Press("BattlePanel/autoButton");
  EXPECT_TRUE(Until([] { return BattleControlPanel::GetCurAutoButtonStyle() == Style::None; }, 2));
}

TEST_F(BattlePanelTest, ATapBesideThePhrasesClosesThemAndStillCounts) {
  GivenStandstill();
  Panel().quickTalk.SetActive(true);
  Panel().quickTalk->OnOpenQuickTalk();
  Frames(1);
  const bool wereBarsShown = Panel().hpBarPanel->IsAllShowOn();
  // Presses the point on the screen and not the button itself, so the open phrases get the tap
  // first. They have to close and still let it through to the switch beneath.
  Press(CenterOf(*FindShown("BattlePanel/hpBarSwitch")));
  EXPECT_FALSE(FindShown("quickTalk/editorButton"));
  EXPECT_NE(Panel().hpBarPanel->IsAllShowOn(), wereBarsShown);
}

TEST_F(BattlePanelTest, OverTheWarChessBoardOnlyADuelHasBars) {
  GivenStandstill();
  const auto look = AssetManager::Instance().LoadAssetImmediately<Template>("restobundle/WCHudBattlePanel");
  BattlePanel& warChess = *Copy(*look, &Panel().node).Get<BattlePanel>();
  warChess.node.SetActive(true);
  warChess.Init();
  // A change of hp outside a duel must not create a bar on this panel.
  warChess.SailorHpChange(&Foe());
  EXPECT_TRUE(warChess.node.GetAllBelow<BattleHpBar>().empty());
  EventManager::TriggerEvent(CommonEvent::ON_WC_SINGLE_PK_BEGIN, std::vector{&Own(), &Foe()});
  // With false the duel's display goes on and the bars stay; with true, further down, it ends and
  // takes them away.
  EventManager::TriggerEvent(CommonEvent::ON_WC_BATTLE_DISPLAY_END, false);
  Advance(2);
  EXPECT_TRUE(warChess.hpBarPanel->GetHpBar(Foe()).IsShow());
  EventManager::TriggerEvent(CommonEvent::ON_WC_BATTLE_DISPLAY_END, true);
  EXPECT_FALSE(warChess.hpBarPanel->GetHpBar(Foe()).IsShow());
}

TEST_F(BattlePanelTest, NobodyStrikesOverTheResultOfASkippedFight) {
  // The weak crab makes the player's side win the skipped fight and the strong one makes it lose,
  // so both kinds of result are covered.
  for (const int crabLevel : {1, 200}) {
    SCOPED_TRACE(crabLevel);
    ASSERT_NO_FATAL_FAILURE(GivenFight(Skirmish(111001, crabLevel)));
    TheBattle().OnAutoButtonClick(1);
    // Waits until somebody is in the middle of a rush, so that the skip cuts off a strike already
    // begun.
    ASSERT_TRUE(Until([] {
      return std::ranges::any_of(TheBattle().GetAllBattleHeros(), [](const BattleHero* hero) {
        return hero->battleHeroCtrl->bhFunctionMgr.rushFunction.IsInMovement();
      });
    }));
    // The server hears of the skip first and then the battle is told, as if a partner had asked
    // for it; no button is pressed.
    Tell(msg::CSFightSkipRequest{});
    TheBattle().OnPartenerRequestSkip();
    ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Result));
    // Watches for 1.5 seconds in steps of a tenth, as a leftover strike might show its skill name
    // late.
    for (int i = 0; i < 15; ++i) {
      Frames(1, 0.1);
      EXPECT_FALSE(Panel().skillNamePanel->node.Active()) << i;
    }
    ASSERT_TRUE(LeaveResult());
  }
}

TEST_F(BattlePanelTest, SkipWaitsForItsRoundAndLeavingAsksFirst) {
  GivenStandstill();
  // Set by hand in the running battle; with the value 3 the button has to answer that skipping is
  // possible from round 3.
  TheBattle().skipType = FightSkipType::CalcByRound;
  TheBattle().skipArgsValue = 3;
  Frames(1);
  Press("BattlePanel/skipButton");
  EXPECT_TRUE(Shows("from round 3"));

  Press("BattlePanel/exitButton");
  Advance(0.5);
  // The exit button alone sends nothing; only the OK of the question does.
  EXPECT_FALSE(server.Last<msg::CSFightPlayerExit>());
  Press("MessageBoxWindow/BtnOK");
  EXPECT_TRUE(Until([&] { return server.Last<msg::CSFightPlayerExit>(); }));
}

TEST_F(BattlePanelTest, AQuestionAboutTheFightGoesWithIt) {
  GivenStandstill();
  Press("BattlePanel/exitButton");
  Frames(2);
  ASSERT_TRUE(FindShown("MessageBoxWindow"));
  // Called directly, since no fight ends in a standstill.
  Panel().Result();
  Frames(2);
  EXPECT_FALSE(FindShown("MessageBoxWindow"));
}

TEST_F(BattlePanelTest, NumbersOfOneFrameFanOutAndGoAfterASecond) {
  GivenStandstill();
  for (const int value : {-1234, -5, 0}) Panel().ShowPopupText({.value = value, .mounter = Own()});
  Panel().ShowPopupText({.value = -7, .mounter = Own(), .curve = PopupTextCurveType::SpecialCurve});
  Panel().ShowPopupText({.t = PopupTextType::TEMPLATE, .mounter = Own()});
  Frames(1);
  // A reference to the live list of children, so the same name can be checked for being empty
  // later on.
  const auto& tips = Panel().popupTextPanel->node.Children();
  ASSERT_EQ(tips.size(), 4u);
  // The first tip is for -1234, and its four digits give four texts.
  EXPECT_EQ(tips[0]->FindDeep("textLabel")->GetAllBelow<Text>().size(), 4u);
  // Measured from the first tip to the third, so the check holds wherever the first one stands.
  // The tip with the special curve is not fanned out and shares the first one's place.
  EXPECT_NEAR(Length(tips[2]->LocalPosition() - tips[0]->LocalPosition() - Vec3{-16, -64, 0}), 0, 0.01f);
  EXPECT_EQ(tips[3]->LocalPosition(), tips[0]->LocalPosition());

  Own().node.SetLocalPosition({-60, 0, 0});
  Advance(1.1);
  EXPECT_TRUE(tips.empty());
  Foe().node.SetLocalPosition({30, 0, 0});
  Panel().SailorMiss(&Foe());
  Frames(1);
  // The foe stands far out to the right, so its text is held 64 short of the panel's edge. On a
  // panel 1280 wide that is x = 576.
  EXPECT_EQ(tips.at(0)->LocalPosition().x, Panel().node.rect->Size().x / 2 - 64);
}

TEST_F(BattlePanelTest, ABarShowsForAWhileOrAlwaysButNeverOverTheFallen) {
  GivenStandstill();
  BattleHpBar& bar = Panel().hpBarPanel->GetHpBar(Foe());
  // Three different values show which maximum counts: 400 of the source's 1000 gives the 0.4
  // expected below, while 400 of 800 would give 0.5.
  Foe().sourceMaxHp = 1000, Foe().maxHp = 800, Foe().hp = 400;
  Panel().SailorHpChange(&Foe());
  Advance(1);
  EXPECT_TRUE(IsOnScreen(bar.node));
  EXPECT_FLOAT_EQ(bar.hpBar->RealTimeProgress(), 0.4f);
  Advance(1);
  EXPECT_FALSE(IsOnScreen(bar.node));

  Press("BattlePanel/hpBarSwitch");
  // Longer than the bar lasted above, so only the switch can be what keeps it on the screen.
  Advance(2);
  EXPECT_TRUE(IsOnScreen(bar.node));
  Foe().isAlive = false;
  Frames(1);
  EXPECT_FALSE(IsOnScreen(bar.node));
}

TEST_F(BattlePanelTest, BarsAreFullFromTheirFirstFrame) {
  // Set before the fight is asked for, so the bars are there from the start and need no change of
  // hp to appear.
  BattleViewCtrl::ToggleHpBarAlwaysShow(true);
  AskForFight(Skirmish());
  // Stops at the first frame in which a bar is found. A bar that only then began to fill from zero
  // would fail the check that follows.
  ASSERT_TRUE(Until([] { return FindShown("hpBarPanel/di"); }, 60));
  EXPECT_GT(FindShown("hpBarPanel/di")->rect->Anchored().x, 70);
}

TEST_F(BattlePanelTest, ChatsFlyAcrossUntilThePlayerSwitchesThemOff) {
  // Sends a team message and tells whether it appears one frame later. The content starts with
  // "Text", which must not be seen: the words are expected right after the name.
  const auto flies = [this](const std::string& words) {
    const msg::ContacterChatInfo said{.friend_ = msg::FriendInfo{.playerId = 42, .playerName = "Nell"},
                                      .content = "Text" + words};
    Push(msg::SCPushChannelChat{said, 42, msg::ChatChannel(ChatType::Chanel_Team), msg::ChatFrom::PLAYER});
    Frames(1);
    return Shows("Nell: " + words);
  };
  GivenStandstill();
  EXPECT_TRUE(flies("Left flank!"));
  Panel().ShowConfigPanel();
  Advance(0.5);
  Press("configPanel/chatsSwitcher");
  Advance(0.5);
  EXPECT_FALSE(flies("Hold on!"));
  // A new battle builds its panel again, and the switch has to stay as the player left it.
  GivenStandstill();  // the next battle
  EXPECT_FALSE(flies("Anybody there?"));
}

TEST_F(BattlePanelTest, AFinalSkillHasTheScreenToItself) {
  GivenStandstill();
  BattleHeroSkill* ultimate = Own().GetSkillContainer(SkillClassType::UltimateSkill, 0)->currentSkill;
  // Tells the panel of a final skill without playing one; the matching end further down must bring
  // the controls and skill buttons back.
  Panel().SailorSubAction(&Own(), ultimate, TheBattle().curSequential);
  Advance(0.5);
  EXPECT_FALSE(IsOnScreen(Panel().controlPanel->node) || IsOnScreen(Panel().skillRunnerPanel->node));
  Panel().SailorSubActionEnd(&Own());
  Advance(0.5);
  EXPECT_TRUE(IsOnScreen(Panel().controlPanel->node) && IsOnScreen(Panel().skillRunnerPanel->node));
}

TEST_F(BattlePanelTest, TheOrderOfTurnsMarksTheRoundsEndAndDropsTheFallen) {
  GivenOwnTurn(Brawl());
  const auto order = TheBattle().curSequential.GetSeqList();
  ASSERT_GE(order.size(), 5u);
  // The first three have still to act and the others are done with this round, so the end of the
  // round belongs between the third and the fourth.
  for (size_t i = 0; i < order.size(); ++i) TheBattle().GetBattleHeroByCampAndGuid(order[i])->isActioned = i >= 3;
  TheBattle().GetBattleHeroByCampAndGuid(order[1])->isAlive = false;
  NewSequentialLine& line = *Panel().sequentialLine;
  line.UpdateSequentialLine(TheBattle().curSequential);

  // The first in the order gets -1 and the fallen second gets -2, which takes it out of the row.
  // The third then starts the row at 0, the fourth and fifth follow at 2 and 3, and slot 1 is left
  // for the end of the round.
  for (int i = 0; const int slot : {-1, -2, 0, 2, 3}) EXPECT_EQ(line.GetSequentialLineItem(order[i++]).Index(), slot);
  EXPECT_EQ(line.GetRoundEndSequentialLineItem().Index(), 1);
}

TEST_F(BattlePanelTest, TheLongOrderOfTurnsMovesUpBehindWhoeverActs) {
  GivenOwnTurn(Brawl());
  const std::string folder = ThePaths().cache + "/loose";
  // Writes a small page with the parts the line asks for and adds its folder to the asset sources,
  // so that FindAsset can load it by name.
  ASSERT_TRUE(WriteFile(folder + "/restobundle/pages/LongOrder.page",
                        "SequentialLine.free size=(550,50)\n  leftPrefab\n  rightPrefab\n  roundEndPrefab\n"
                        "  placeholderPrefab\n"));
  TheAssetSources().AddFolder(folder);
  auto& line = *Copy(*FindAsset<Template>("restobundle/pages/LongOrder"), &Panel().node).Get<SequentialLine>();
  line.Init(TheBattle());
  const auto order = TheBattle().curSequential.GetSeqList();
  ASSERT_GE(order.size(), 5u);
  for (size_t i = 0; i < order.size(); ++i) TheBattle().GetBattleHeroByCampAndGuid(order[i])->isActioned = i >= 3;
  TheBattle().GetBattleHeroByCampAndGuid(order[2])->isAlive = false;
  line.UpdateView(TheBattle().curSequential, false);
  Advance(1);

  // Turns progress back into a place in steps of one eleventh: progress 1 is place 0, and 8/11 is
  // place 3.
  const auto placeOf = [&](int i) { return std::lround((1 - line.GetSequentialItem(order[i])->progress) * 11); };
  EXPECT_EQ(placeOf(1), 0);
  EXPECT_FALSE(line.GetSequentialItem(order[2])->node.Active());
  EXPECT_EQ(placeOf(3), 3) << "behind the gap and the end of the round";
  line.UpdateViewAndDelateTime(TheBattle().curSequential);
  Advance(1);
  EXPECT_EQ(placeOf(1), 0);
}

TEST_F(BattlePanelTest, HitsCountUpStepByStepAndFallAtOnce) {
  GivenStandstill();
  const auto shown = [] { return FindShown("BattlePanel/comboNumberLabel")->Get<Text>()->GetText(); };
  // Starts the counter at 3. The rise to 10 shows 4 after one frame and reaches 10 within a
  // second, whereas the later drop to 1 shows in the very next frame. Zero hides the panel
  // altogether.
  Panel().ForceComboUpdate(3);
  Panel().ComboUpdate(FightCampEnum::Right, 10);
  Frames(1);
  EXPECT_EQ(shown(), "4");
  Advance(1);
  EXPECT_EQ(shown(), "10");
  Panel().SetComboCount(1);
  Frames(1);
  EXPECT_EQ(shown(), "1");
  Panel().SetComboCount(0);
  EXPECT_FALSE(Panel().comboPanel->node.Active());
}

TEST_F(BattlePanelTest, RewordedPhrasesAreKeptOnlyIfTheServerAllowsThem) {
  GivenStandstill();
  Panel().quickTalk.SetActive(true);
  Frames(1);
  // The forbidden case has to come first: once the phrase has been kept, the count of 0 could no
  // longer hold.
  for (const bool isForbidden : {true, false}) {
    // Ten verdicts, all alike, so it does not matter which of the phrases the new words replace.
    server.Answer([=](const msg::CSDirtyFilter&) { return msg::SCDirtyFilter{std::vector<bool>(10, isForbidden)}; });
    for (const char* button : {"quickTalk/talkButton", "quickTalk/editorButton"}) Press(button), Frames(1);
    FindShown("quickTalk/inputText")->Get<InputField>()->SetText("Yo ho ho and a bottle");
    Press("quickTalk/keepButton");
    Advance(3);
    EXPECT_EQ(FindShown("quickTalk/keepButton") != nullptr, isForbidden);
    // Closing and opening again makes the list show what was kept and not what is still in the
    // input field.
    Panel().quickTalk->Close();
    Panel().quickTalk->OnOpenQuickTalk();
    // The list shows the phrase cut to its first 12 characters, so that is the text to count.
    EXPECT_EQ(std::ranges::count(Texts(), "Yo ho ho and"), isForbidden ? 0 : 1);
    Panel().quickTalk->Close();
  }
}

TEST_F(BattlePanelTest, ABossEntersWithItsBannerAndItsDescriptionStopsTheClock) {
  AskForFight({.foes = sample::Beast(sample::SeaWolf, 30)});
  ASSERT_TRUE(Until([] { return FindShown("BattlePanel/bossName"); }, 30));
  // During the entrance the camera hangs below the boss's own node and moves with it; once the
  // entrance is over it must be released again.
  EXPECT_TRUE(MainCamera()->node.IsBelow(Foe().node));
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttackWait, 3));
  EXPECT_FALSE(MainCamera()->node.IsBelow(Foe().node) || FindShown("BattlePanel/bossName"));

  Advance(0.5);
  Press("BattlePanel/bossDetailButton");
  Frames(2);
  EXPECT_TRUE(Shows("Terror of the shallows"));
  // Reading the description stops the battle's time. Building the panel anew has to set the clock
  // going, or the fight would stand still with nothing open to close.
  EXPECT_EQ(TheClock().scale, 0);
  Panel().Init();  // as after a reconnect
  Frames(1);
  EXPECT_EQ(TheClock().scale, 1);
}

TEST_F(BattlePanelTest, AFeatureEffectRunsInRealTimeAndCompletesEvenWithoutARow) {
  GivenStandstill();
  // Only id 1 gets a row, with a duration of 2; id 77 has none.
  GivenRows(tableFeatureEffectDao, {{.Id = 1, .lParticleId = 9015, .duration = 2}});
  Handle<Node> effect;
  int completed = 0;
  // With the clock stopped, only an effect that runs in real time can ever complete.
  TheClock().scale = 0;
  const auto complete = [&](Node*) { ++completed; };
  FeatureEffectManager::Instance().PlayFeatureEffect(1, FightCampEnum::Left, [&](Node* n) { effect = n; }, complete);
  FeatureEffectManager::Instance().PlayFeatureEffect(77, FightCampEnum::Left, {}, complete);
  Advance(1.5);
  EXPECT_TRUE(effect && effect->ActiveInTree());
  // After 1.5 seconds the one completion is that of id 77, which has nothing to play. The effect
  // of id 1 is still on and follows once its 2 seconds are over.
  EXPECT_EQ(completed, 1);
  Advance(1.5);
  EXPECT_EQ(completed, 2);
  // Put back by hand, so that whatever runs after this check does not find the clock stopped.
  TheClock().scale = 1;
}
}
