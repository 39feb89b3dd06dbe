/*
 * Checks who the hero picker offers and what a choice does to a formation, starting from a sample
 * player's current one. Some tests go through the page: open it with a SwitchHeroPageParam, read
 * its candidates, press a cell, then look at the formation, the event or the message that follows.
 * Others take the PickerMode of a SwitchType and call its candidates, offer and choose directly,
 * so no page is needed. The role data, the remembered order, the table values and the formation
 * singletons are shared with the code under test, so a test has to set them before it asks for
 * candidates.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "features/formations/Events.h"
#include "features/formations/holders/NormalFormationData.h"
#include "features/formations/picker/HeroOrder.h"
#include "features/formations/picker/SwitchHeroCell.h"
#include "features/formations/picker/UISwitchHeroPage.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "tables/TableConfig.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using Formation = std::shared_ptr<FormationData>;

struct HeroPicker : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    formation = Role().GetCurFormationData();
  }
  UISwitchHeroPage& Open(SwitchHeroPageParam param) {
    OpenPage<UISwitchHeroPage>(std::move(param));
    // The page is looked up and dereferenced on the next line, so it needs these frames to be
    // there first.
    Frames(3);
    return *PageManager::Instance().GetPage<UISwitchHeroPage>();
  }
  static std::vector<int> Ids(const Heroes& heroes) { return Each(heroes, &HeroData::heroId); }
  static std::vector<int> Offered() { return Ids(PageManager::Instance().GetPage<UISwitchHeroPage>()->Candidates()); }
  static bool IsOpen() {
    const auto* page = PageManager::Instance().GetPage<UISwitchHeroPage>();
    return page && page->IsOpen();
  }
  // The place counts active cells in the order of the walk. It equals an index into Offered() only
  // while the list stands at its top, and at() throws if there is no such cell.
  void Choose(int place) {  // in the first rows, which are in view
    auto cells = std::vector<Node*>();
    FindShown("scroll")->Walk([&](Node& node) {
      if (node.Active() && node.Get<SwitchHeroCell>()) cells.push_back(&node);
      return node.Active();
    });
    Press(*cells.at(place)->FindDeep("switchBtn"));
    Frames(5);
  }
  // An event's formation, as its page would get it.
  Formation Heard(GameEvent<Formation> event, const std::function<void()>& act) {
    Formation heard;
    // The same callback object is needed twice, to add the listener and to remove it. A listener
    // left behind would write to a local variable that is gone.
    const Callback<void(const Formation&)> listener = [&](const Formation& value) { heard = value; };
    EventManager::AddEventListener(event, listener);
    // Only events raised before act returns are heard, so an act that needs frames must run them
    // itself. The result is null if nothing was raised, and the last value if there were several.
    act();
    EventManager::RemoveEventListener(event, listener);
    return heard;
  }
  Formation formation;
};

TEST_F(HeroPicker, ReplacesAFighterOfTheOwnFormation) {
  const auto slot = formation->GetHeroBySoltIndex(2);
  Open({.curType = SwitchType::NewFormation,
        .curFormationId = formation->formationId,
        .curArrayId = formation->curArrayId,
        .heroData = slot});
  KeepPicture("hero_picker");
  for (const int fighter : Ids(formation->GetAllBattleHeros())) EXPECT_THAT(Offered(), Not(Contains(fighter)));
  const int assistant = formation->GetAllSubBattleHeros().front()->heroId;
  EXPECT_THAT(Offered(), Contains(assistant));  // who is told of, but can't fight at the same time

  // Taken before the choice, because afterwards the old hero must be found nowhere in the
  // formation, while the slot's position must hold the new one.
  const int before = slot->GetHeroId();
  // A hero who assists is listed but can't be chosen as a fighter, so if he heads the list the
  // second row is pressed instead.
  const size_t place = Offered().front() == assistant ? 1 : 0;
  const int chosen = Offered()[place];
  Choose(static_cast<int>(place));
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(formation->GetHeroByBattlePos(slot->battlePos)->GetHeroId(), chosen);
  EXPECT_FALSE(formation->GetHeroByHeroId(before));
}

TEST_F(HeroPicker, RefusesWhoAssistsAlready) {
  const auto assistant = formation->GetAllSubBattleHeros().front();
  const SwitchHeroPageParam param{.curType = SwitchType::NewFormation,
                                  .curFormationId = formation->formationId,
                                  .curArrayId = formation->curArrayId,
                                  .heroData = formation->GetHeroBySoltIndex(0)};
  EXPECT_FALSE(PickerMode::Of(SwitchType::NewFormation)->choose(param, assistant));
  const std::string reason = T("heroIsSubBattleHero");  // tips wait for each other
  EXPECT_TRUE(Until([&] { return std::ranges::count(Texts(), reason) > 0; }));
}

TEST_F(HeroPicker, RemembersTheOrderAndTheCampOfEachPlayer) {
  const SwitchHeroPageParam param{.curType = SwitchType::NewFormation, .heroData = formation->GetHeroBySoltIndex(0)};
  const auto candidates = PickerMode::Of(SwitchType::NewFormation)->candidates;
  // The rule is set first because candidates reads the remembered choice. The list is worked out
  // at each call, so a later SetChoice shows in the next one.
  HeroOrder::SetChoice(HeroOrder::ruleKey, static_cast<int>(RuleEnum::powerRule));
  const Heroes byPower = candidates(param);
  EXPECT_TRUE(std::ranges::is_sorted(byPower, std::greater(), [](const auto& hero) { return hero->GetFightPower(); }));

  // Puts the strongest hero into camp 3, so the filter is sure to find somebody. The smaller size
  // below then proves that others were left out.
  byPower.front()->arrayHeroType = 3;
  HeroOrder::SetChoice(HeroOrder::campKey, 3);
  EXPECT_THAT(Ids(candidates(param)), Contains(byPower.front()->heroId));
  EXPECT_LT(candidates(param).size(), byPower.size());
  // Back to 0, or the camp would still narrow the list and could hide the hero recommended next.
  HeroOrder::SetChoice(HeroOrder::campKey, 0);

  SwitchHeroPageParam recommending = param;
  // The weakest hero is last by power, so finding him in front can only come from the
  // recommendation.
  recommending.recHeroId = byPower.back()->heroId;
  EXPECT_EQ(candidates(recommending).front(), byPower.back());
}

TEST_F(HeroPicker, FillsTheFirstFreePlaceWhicheverWasPressed) {
  const auto edited = formation->Clone();
  edited->battleHeros[4]->CleanHero();
  edited->battleHeros[3]->CleanHero();
  // std::minmax returns references here, so both values follow the slots of the edited formation.
  // They keep their meaning because the choice changes a copy and not these slots.
  const auto free = std::minmax(edited->battleHeros[3]->battlePos, edited->battleHeros[4]->battlePos);
  // The higher of the two free places is the one pressed, yet the hero is expected at the lower
  // one.
  const SwitchHeroPageParam param{.heroData = edited->GetHeroByBattlePos(free.second), .curFormation = edited};
  const auto hero = Role().GetSwitchBattleHeros(*edited, true).back();
  NormalFormationData::Instance().CommonFormationType = msg::CommonFormationType::CURRENT_FORMATION;
  const auto changed = Heard(CommonEvent::NORMAL_ON_FORMATION_CHANGE,
                             [&] { EXPECT_TRUE(PickerMode::Of(SwitchType::Common_Normal)->choose(param, hero)); });
  ASSERT_TRUE(changed);
  EXPECT_EQ(changed->GetHeroByHeroId(hero->heroId)->battlePos, free.first);
  // The index in the list and the place on the field are separate: the hero takes entry 3, the
  // earlier of the two emptied, whatever its battlePos is.
  EXPECT_EQ(changed->battleHeros[3]->battleHero, hero);  // the last of those who fight
  EXPECT_EQ(changed->battleHeros[3]->soltIndex, 3);
  EXPECT_FALSE(edited->GetHeroByHeroId(hero->heroId));  // a copy was changed
}

TEST_F(HeroPicker, TellsWhatAnAssistantAddsAndTakesTheLowestFreePlace) {
  const auto edited = formation->Clone();
  SubBattleSlot empty;
  for (const auto& slot : edited->subBattleHeros) {
    // There is no break, so the last free slot is passed on. The hero must still land at position
    // 2, the lowest free one.
    if (!slot->battleHero) empty = slot;
  }
  Open({.curType = SwitchType::SubFormation, .subHeroData = empty, .curFormation = edited, .pos = -1});
  const int chosen = Offered().front();
  Choose(0);
  // Pressing a cell doesn't finish the choice of an assistant: the details come first, and only
  // their confirm button raises the event and closes the picker.
  EXPECT_TRUE(IsOpen());
  KeepPicture("hero_picker_assistant");
  const auto changed = Heard(CommonEvent::On_SubFormationSwitchHeroFinish, [&] {
    Press("subHeroDetailPage/confirmBtn");
    Frames(5);
  });
  ASSERT_TRUE(changed);
  EXPECT_FALSE(IsOpen());
  EXPECT_EQ(changed->GetSubHeroByPos(2)->battleHero->heroId, chosen);
}

TEST_F(HeroPicker, LetsAnAssistantLeave) {
  const auto slot = formation->GetSubHeroByPos(0);
  // With downHero set, the assistant in the slot is offered first and choosing him takes him out
  // instead of putting him in.
  const SwitchHeroPageParam param{.subHeroData = slot, .curFormation = formation, .downHero = true};
  const auto* mode = PickerMode::Of(SwitchType::SubFormation);
  EXPECT_EQ(mode->candidates(param).front(), slot->battleHero);
  EXPECT_STREQ(mode->offer(param, *slot->battleHero).button, "Remove_Sub");
  const auto changed =
      Heard(CommonEvent::On_SubFormationSwitchHeroFinish, [&] { EXPECT_TRUE(mode->choose(param, slot->battleHero)); });
  // The counts can differ only if the event carries a changed copy; with one shared object both
  // sides would be equal.
  EXPECT_EQ(changed->GetSubBattleHeroCount(), formation->GetSubBattleHeroCount() - 1);
}

TEST_F(HeroPicker, LimitsUltraRareHeroesButLetsOneReplaceAnother) {
  // An empty formation is passed so that nobody is held back for fighting already.
  const auto heroes = Role().GetSwitchBattleHeros(FormationData(), false);
  const auto rare = All(heroes, &HeroData::heroQuality, msg::HeroQuality::ultrarare);
  ASSERT_GE(rare.size(), 2u);
  Given(TableConfig::ULTIMATE_GAME_UR_LIMIT, 1);
  const auto edited = std::make_shared<FormationData>(1, 1);
  edited->battleHeros[0]->SetBattleHero(rare[0]);
  const auto* mode = PickerMode::Of(SwitchType::SecretPlaceFight);
  // With a limit of 1 and rare[0] in slot 0, putting rare[1] into slot 1 would make two and is
  // refused. Aimed at slot 0 it replaces rare[0], so the count stays at one.
  SwitchHeroPageParam param{.heroData = edited->battleHeros[1], .curFormation = edited};
  EXPECT_FALSE(mode->choose(param, rare[1]));
  param.heroData = edited->battleHeros[0];
  EXPECT_TRUE(mode->choose(param, rare[1]));
}

TEST_F(HeroPicker, OffersNobodyWhoSailsWithTheOtherCrew) {
  auto& union_ = UFFormationData::Instance();
  const auto other = Role().GetAllHaveHerosDatas();
  const int sailing = First(other)->heroId;
  union_.SetListCommonFormation(msg::CommonFormationData{
      .formationType = msg::CommonFormationType::SEA_FIGHT_TYPE_2,
      .playerFormation = msg::PlayerFormation{.formationItems = {msg::FormationItem{.heroId = sailing}}}});
  const auto* mode = PickerMode::Of(SwitchType::SeaFight);
  EXPECT_THAT(Ids(mode->candidates({})), Not(Contains(sailing)));
  // Once the second crew is the one being edited, its own member is no longer taken by another
  // crew and is offered again.
  union_.currentType = msg::CommonFormationType::SEA_FIGHT_TYPE_2;
  EXPECT_THAT(Ids(mode->candidates({})), Contains(sailing));
}

TEST_F(HeroPicker, LendsAGuestForTheSlot) {
  const auto slot = formation->GetHeroBySoltIndex(1);
  // In milliseconds, like the Java time it is added to: 30 * 60 * 1000.
  constexpr int64_t halfAnHour = 1'800'000;
  Role().SyncDemoHero(
      {msg::DemoHero{.heroId = 114001, .expireTime = ServerTimerTool::CurrentUTCJavaTime() + halfAnHour}});
  Open({.curType = SwitchType::DemoHero, .curFormationId = formation->formationId, .heroData = slot});
  EXPECT_THAT(Offered(), ElementsAre(114001));
  KeepPicture("hero_picker_guest");
  Choose(0);
  const auto* sent = server.Last<msg::CSSetDemoHeroFormation>();
  ASSERT_TRUE(sent);
  ASSERT_EQ(sent->formationPos.size(), 1u);
  EXPECT_EQ(sent->formationPos[0]->pos, slot->battlePos);
  EXPECT_FALSE(IsOpen());
}

TEST_F(HeroPicker, StaysUsableWithoutAnythingToPickFor) {
  // Relies on the types being numbered without gaps up to Tuskraiders; one added behind it would
  // not be reached. Each page gets no slot, hero or formation, and the test passes if none of them
  // breaks on that.
  for (int type = 0; type <= static_cast<int>(SwitchType::Tuskraiders); ++type) {
    auto& page = Open({.curType = static_cast<SwitchType>(type)});
    // Choose throws when there is no cell, so it is tried only with a candidate and a button in
    // view. The choice may have closed the page, hence the check before Close.
    if (!page.Candidates().empty() && FindShown("switchBtn")) Choose(0);
    if (IsOpen()) page.Close();
    Frames(2);
  }
}
}
