/*
 * Tests a hero's skills from the tree on screen down to the messages and the hero's data. Most
 * tests open the skill tab, tap a node to bring up its detail panel, press a button there and wait
 * until the server's reply has changed the hero. Others skip the page and work on messages or on
 * the simulated plan directly. The hero held by the fixture is the one the role owns, so a reply
 * shows in it without a new lookup.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/Events.h"
#include "features/heroes/skills/SkillTreeSimulateData.h"
#include "features/heroes/skills/SkillTreeSimulatePage.h"
#include "features/heroes/skills/SkillTreeTab.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/audio/AudioTool.h"
#include "framework/storage/DataSave.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "network/Talk.h"
#include "tables/TableSkill.h"
#include "ui/boxes/MessageBoxWindow.h"

namespace {
constexpr int joran = 111001;
// The ids build on each other: strike is joran * 10 + 1 and storm joran * 10 + 2, while haymaker
// and song are strike * 10 + 1 and + 4.
constexpr int strike = 1110011, storm = 1110012, haymaker = 11100111, song = 11100114;

struct HeroSkills : Paged {
  void SetUp() override {
    Paged::SetUp();
    AudioTool::Instance().InitAudio();
    GivenSamples();
    // Looked up last, as the sample data has to be in the role before the hero can be found there.
    hero = Role().GetHeroData(joran);
  }
  // The page is opened directly at Skill for the captain, which is what makes its current tab a
  // SkillTreeTab and the cast hold.
  SkillTreeTab& OpenTab() {
    OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .type = FormationType::Skill, .lastSelectHeroId = joran});
    Frames(10, 0.1);
    return *dynamic_cast<SkillTreeTab*>(PageManager::Instance().GetPage<UIFormationPage>()->CurPageTab());
  }
  SkillTreeView& Tree() { return *FindShown("tree")->GetAbove<SkillTreeView>(); }
  // Skips items that are not active in the tree, so a hidden node with the same skill is never
  // tapped. If none is left it throws, and the test stops there instead of tapping somewhere else.
  const Node& NodeOf(int skillId) {
    for (auto* item : FindAll<SkillTreeNodeItem>())
      if (item->node.ActiveInTree() && item->GetCurSkill()->skillId == skillId) return item->node;
    throw KeyNotFound("the tree does not show this skill");
  }
  // Waits for a box to appear, says yes to each one found, and gives the result time to arrive.
  // With no box open the loop does nothing, so it can also be called where a question may not
  // come.
  void Answer() {
    Advance(0.3);
    for (auto* box : FindAll<MessageBoxWindow>()) box->ClickYes();
    Advance(0.5);
  }
  int LevelOf(int skillId) const { return hero->GetSkillById(skillId)->level; }

  std::shared_ptr<HeroData> hero;
};

TEST_F(HeroSkills, AreRaisedAndLearned) {
  OpenTab();
  KeepPicture("hero_skills");
  const int points = hero->skillPoint;
  Tap(NodeOf(strike));
  KeepPicture("hero_skill");
  EXPECT_EQ(TextOf("detailPanel/costSoulLabel"), "Action points: 0");
  // The panel already proposes the next level, 2, so one step more makes it 3. Going from level 1
  // to 3 costs two points.
  FindShown("levelUpSliderCtrl")->Get<SelectNumSliderCtrl>()->Add(1);
  Press("detailPanel/levelUpButton");
  EXPECT_TRUE(Until([&] { return LevelOf(strike) == 3; }));
  EXPECT_EQ(hero->skillPoint, points - 2);
  EXPECT_EQ(TextOf("skillPointText"), std::to_string(points - 2));

  Tap(NodeOf(haymaker));  // it needs the third level of the strike
  Press("detailPanel/unlockButton");
  EXPECT_TRUE(Until([&] { return LevelOf(haymaker) == 1; }));
  Frames(3);
  EXPECT_TRUE(IsShown("detailPanel/levelUpButton"));
  Advance(2.5);

  Tap(NodeOf(song));  // that one has to wait
  EXPECT_TRUE(IsShown("detailPanel/conditionObj"));
  // Clears what was sent while learning the haymaker; otherwise that message could be mistaken for
  // one about the song.
  server.Forget();
  Press("detailPanel/unlockButton");
  Advance(1);
  EXPECT_FALSE(server.Last<msg::CSActivateSkill>());
}

TEST_F(HeroSkills, CanStillBeSwitchedOffAtTheirBest) {
  const auto skill = hero->GetSkillById(strike);
  // Makes the skill one that can be switched and keeps the old value, which is put back at the end
  // because dictData is not the test's own.
  const int before = std::exchange(skill->dictData->needSwitch, 1);
  // At the highest level there is nothing left to raise, yet the switch must still be there and
  // reach the server.
  skill->SetLevel(skill->maxLevel);
  skill->SetSwitch(true);
  OpenTab();
  Tap(NodeOf(strike));
  server.Forget();
  Press("detailPanel/switcher");
  EXPECT_TRUE(Until([&] { return server.Last<msg::CSChangeSkillSwitch>() != nullptr; }));
  skill->dictData->needSwitch = before;
}

TEST_F(HeroSkills, ARefusedSwitchStaysAsItWas) {
  const auto skill = hero->GetSkillById(strike);
  const int before = std::exchange(skill->dictData->needSwitch, 1);
  skill->SetSwitch(true);
  OpenTab();
  Tap(NodeOf(strike));
  // Has to be in place before the press. The switcher turns off at once without waiting for the
  // server, and the refusal that arrives later must turn it on again.
  server.Answer([](const msg::CSChangeSkillSwitch&) -> msg::SCChangeSkillSwitch { throw Refusal{"Not now"}; });
  const auto& switcher = *FindShown("detailPanel/switcher")->Get<UGUISwitcher>();
  Press("detailPanel/switcher");
  EXPECT_FALSE(switcher.IsOn());
  Advance(2);
  EXPECT_TRUE(switcher.IsOn());
  skill->dictData->needSwitch = before;
}

// The server tells of the hero's new properties while the tree is still being celebrated.
TEST_F(HeroSkills, TheTreeMayChangeWhileItIsCelebrated) {
  OpenTab();
  for (const auto& skill : hero->skillInfo) skill->SetLevel(1);
  // There are no expectations here: the test passes if nothing throws or crashes. The properties
  // arrive 0.3 into the effect, another hero is chosen 0.5 later, and the last 5 let whatever is
  // still running come to its end.
  Tree().PlaySkillTreeScrollEffect();
  Advance(0.3);
  EventManager::TriggerEvent(CommonEvent::OnSyncHeroBaseProp);
  Advance(0.5);
  PageManager::Instance().GetPage<UIFormationPage>()->ClickDefaultHero(112001);
  Advance(5);
}

TEST_F(HeroSkills, OfAHeroInTheCollectionAreOnlyLookedAt) {
  constexpr int sable = 114001;
  OpenPage<UIFormationPage>({.style = FormationStyle::Pokedex,
                             .type = FormationType::Skill,
                             .pokedexHeroInfos = {{.heroId = sable, .isHero = true, .isFullAnim = true}},
                             .IsPokedexDontHaveHero = true});
  Frames(10, 0.1);
  PageManager::Instance().GetPage<UIFormationPage>()->ClickFormationType(FormationType::Skill);
  Frames(10, 0.1);
  // The skill id follows the same pattern as the captain's, here 1140011. Its details open, but
  // the buttons that would change anything are missing.
  Tap(NodeOf(sable * 10 + 1));
  EXPECT_TRUE(IsShown("detailPanel"));
  EXPECT_FALSE(IsShown("detailPanel/unlockButton"));
  EXPECT_FALSE(IsShown("SkillTreeTab/resetBtn"));
}

TEST_F(HeroSkills, AreDraggedIntoTheirSlots) {
  auto& tab = OpenTab();
  auto& slots = FindShown("dragPanel")->Get<SkillDragPanel>()->solts;
  // Asks for the centre anew at each call, so a drag starts from where the slot is at that moment.
  const auto slot = [&](size_t i) { return CenterOf(slots[i].node); };
  // Gives back the equipment as the hero holds it after five frames, so each drag can be compared
  // with the full row of slots.
  const auto drag = [&](Vec2 from, Vec2 to) {
    Drag(from, to);
    Frames(5);
    return hero->ParseSkillEquipInfo();
  };
  // Five entries, one for each slot, with 0 for an empty one: strike lies in slot 0 and storm in
  // slot 3.
  EXPECT_EQ(hero->ParseSkillEquipInfo(), fmt::format("{},0,0,{},0", strike, storm));
  EXPECT_EQ(drag(slot(0), slot(1)), fmt::format("0,{},0,{},0", strike, storm));
  // Dragged from the tree although it already lies in slot 1: it moves to slot 2 and slot 1
  // becomes 0.
  EXPECT_EQ(drag(CenterOf(NodeOf(strike)), slot(2)), fmt::format("0,0,{},{},0", strike, storm));  // never twice
  server.Forget();
  drag(CenterOf(NodeOf(strike)), slot(3));  // an ultimate one's
  drag(CenterOf(NodeOf(song)), slot(3));    // not learned
  EXPECT_FALSE(server.Last<msg::CSHeroSkillPutOnOrOff>());
  // Letting go 300 above the slot, outside of all of them, takes the skill off and leaves a 0 in
  // its place.
  EXPECT_EQ(drag(slot(3), slot(3) + Vec2{0, 300}), fmt::format("0,0,{},0,0", strike));
  tab.CloseTab();
}

TEST_F(HeroSkills, AreUnlearnedForAFreshStart) {
  OpenTab();
  Press("SkillTreeTab/resetBtn");
  Answer();
  EXPECT_EQ(server.Last<msg::CSHeroSkillReset>(), nullptr);  // there is nothing to unlearn

  Tap(NodeOf(strike));
  Press("detailPanel/levelUpButton");
  EXPECT_TRUE(Until([&] { return LevelOf(strike) == 2; }));
  // Read after the raise to level 2 has been paid for, so the reset to level 1 must give back
  // exactly one point.
  const int points = hero->skillPoint;
  Press("SkillTreeTab/resetBtn");
  Answer();
  EXPECT_TRUE(Until([&] { return LevelOf(strike) == 1; }));
  EXPECT_EQ(hero->skillPoint, points + 1);
}

TEST_F(HeroSkills, TakePointsOfBooksLastAndGiveThemBack) {
  const int own = hero->skillPoint, ofBooks = 5;
  // Both counters have to be right at the same moment, since points of the hero's own and points
  // of books are kept apart.
  const auto has = [&](int points, int more) {
    return Until([&] { return hero->skillPoint == points && hero->addSkillPoint == more; });
  };
  Tell(msg::CSUseSkillBook{.heroGuid = hero->heroGuid, .itemId = 250001, .num = ofBooks});
  Tell(msg::CSHeroSkillBatchLevelUp{.heroGuid = hero->heroGuid,
                                    .levelUps = {msg::SkillLevelUp{.skillId = strike, .level = 10}}});
  // The raise costs 14. The hero's own points go first, down to 0, and the books pay the rest:
  // with 12 of his own, 2 would be taken from the 5 and 3 be left. The reset then returns each
  // part to its own counter.
  EXPECT_TRUE(has(0, own + ofBooks - 14));
  Tell(msg::CSHeroSkillReset{.heroGuid = hero->heroGuid});
  EXPECT_TRUE(has(own, ofBooks));
}

TEST_F(HeroSkills, ArePlannedAndThenLearnedAtOnce) {
  OpenTab();
  Press("SkillTreeTab/simulationBtn");
  Advance(0.5);
  Tap(NodeOf(strike));
  // In the plan the slider starts at the current level and not one above it, so two steps lead
  // from 1 to 3, the level haymaker needs.
  FindShown("levelUpSliderCtrl")->Get<SelectNumSliderCtrl>()->Add(2);
  Press("detailPanel/levelChangeButton");
  Advance(1);
  Tap(NodeOf(haymaker));
  Press("detailPanel/levelChangeButton");
  Advance(2.5);
  KeepPicture("hero_plan");
  EXPECT_EQ(LevelOf(haymaker), 0);  // only planned

  PageManager::Instance().MarkHistory();  // the plan outlasts a fight
  PageManager::Instance().RestoreHistory();
  Frames(5, 0.1);
  Press("SkillTreeSimulatePage/closeBtn");
  Answer();  // it is kept
  EXPECT_TRUE(Until([&] { return !IsShown("SkillTreeSimulatePage"); }));
  // Player id and hero id form the key, so each hero of each player has a plan of his own.
  const std::string key = fmt::format("SkillTreeSimulate{}{}", Me().playerId, joran);
  EXPECT_NE(DataSave::Instance().GetValue(key, ""), "");

  // Opened afresh, the page has to find the kept plan again; applying it then raises strike and
  // learns haymaker together.
  OpenPage("SkillTreeSimulatePage", joran);
  Frames(5, 0.1);
  Press("SkillTreeSimulatePage/applyBtn");
  Answer();
  EXPECT_TRUE(Until([&] { return LevelOf(haymaker) == 1; }));
  EXPECT_EQ(LevelOf(strike), 3);
  EXPECT_TRUE(Until([&] { return !IsShown("SkillTreeSimulatePage"); }));
  EXPECT_EQ(DataSave::Instance().GetValue(key, ""), "");
  Advance(8);  // the old tree burns
}

TEST_F(HeroSkills, APlanKeepsToTheRulesOfTheTree) {
  SkillTreeSimulateData plan(hero);
  const int points = plan.skillPoint;
  // The plan spends from one sum, in which the hero's own points and those of books are added up.
  EXPECT_EQ(points, hero->skillPoint + hero->addSkillPoint);
  plan.SetLocalSkill(strike, 2, true);
  EXPECT_FALSE(plan.SkillCanSetThisLevel(haymaker, 1));  // what it is built on is too low
  plan.SetLocalSkill(strike, 3, true);
  EXPECT_TRUE(plan.SkillCanSetThisLevel(haymaker, 1));
  EXPECT_FALSE(plan.SkillCanSetThisLevel(strike, 11));
  plan.SetLocalSkill(haymaker, 1, true);
  EXPECT_FALSE(plan.SkillCanSetThisLevel(strike, 2));  // something is built on it
  // Two points for strike from 1 to 3 and one for haymaker.
  EXPECT_EQ(plan.skillPoint, points - 3);
  EXPECT_FALSE(plan.JudgeSkillTreeNotDifferent());
  EXPECT_FALSE(plan.JudgeChangeNeedItem());
  plan.ResetSimulateSkill();
  EXPECT_EQ(plan.skillPoint, points);
  EXPECT_EQ(plan.GetSimulateSkillById(haymaker)->level, 0);
  EXPECT_EQ(plan.GetSimulateSkillById(strike)->level, 1);  // the first level of the first skills is free
  hero->addSkillPoint += 5;                                // books were read
  // Called twice on purpose: the five new points may be added only once.
  plan.TakeUpGains();
  plan.TakeUpGains();
  EXPECT_EQ(plan.skillPoint, points + 5);
}

TEST_F(HeroSkills, AKeptPlanIsReadWithCare) {
  const std::string key = fmt::format("SkillTreeSimulate{}{}", Me().playerId, joran);
  // Entries are parted by semicolons and hold a skill id, a level and a flag. Only the first is
  // whole: haymaker's lacks the flag, song's level is no number, and the rest are empty or a mere
  // word. It must be saved before the plan is built, because the constructor reads it.
  DataSave::Instance().SetValue(key, fmt::format("{},3,true;{},1;{},x,True;;wild", strike, haymaker, song));
  const SkillTreeSimulateData plan(hero);
  EXPECT_EQ(plan.GetSimulateSkillById(strike)->level, 3);
  EXPECT_EQ(plan.GetSimulateSkillById(haymaker)->level, 0);
  EXPECT_EQ(plan.GetSimulateSkillById(song)->level, 0);
  EXPECT_TRUE(plan.JudgeSkillChangeDifference());
}

TEST_F(HeroSkills, RepliesAboutUnknownHeroesAndSkillsChangeNothing) {
  HeardEvents heard;
  heard.Hear(CommonEvent::ON_SKILL_LEVEL_CHANGE);
  // No hero has the guid 7, so neither this reply nor the next may touch the captain's strike,
  // although it names that skill.
  server.Push(msg::SCActivateSkill{.heroGuid = 7, .skill = {msg::Skill{.id = strike, .level = 9}}});
  server.Push(msg::SCHeroSkillLevelUp{.heroGuid = 7});
  server.Push(msg::SCHeroSkillReset{.heroGuid = hero->heroGuid, .result = 1});
  // The hero is known but the skill 5 is not. No level changes, yet this is the one reply of the
  // four that raises the event.
  server.Push(msg::SCActivateSkill{.heroGuid = hero->heroGuid, .skill = {msg::Skill{.id = 5, .level = 9}}});
  Frames(5);
  EXPECT_EQ(LevelOf(strike), 1);
  EXPECT_EQ(heard.Take().size(), 1u);  // the last one is told all the same
}
}
