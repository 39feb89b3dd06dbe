/*
 * Plays through the hero page as a player would: it opens the page with a parameter, taps, drags
 * or presses, lets frames pass, and then compares page fields, texts on screen and the messages
 * that reached the server. The formation tests change the role's current formation and mostly
 * announce it by an event, since the page follows events rather than watching the data. The
 * collection tests hand their heroes over in the page's parameter instead. Nearly every check
 * needs frames or time to pass first, because pages open, load and answer over several frames.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "features/collections/pokedex/PokedexHeroPreviewData.h"
#include "features/formations/Events.h"
#include "features/heroes/info/CharactorInfoPage.h"
#include "features/heroes/info/IntroContentLineFill.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/audio/AudioTool.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "protocol/fashion.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TablePokedex.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

constexpr int joran = 111001, mira = 112001;  // the captain, and an ultra-rare hero beside him
constexpr int smith = 113016;                 // of the town

// The base fixture is set up first and the sample player is filled in after it, so each test
// starts from the same heroes and formation and can name them by id.
struct HeroScreen : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // Runs ten frames of 0.1 each before it looks the page up, so callers get a page that is already
  // open. The page belongs to the PageManager; the reference is only borrowed from it.
  UIFormationPage& Open(UIFormationPageParam param = {.style = FormationStyle::SELF}) {
    OpenPage<UIFormationPage>(std::move(param));
    Frames(10, 0.1);
    return *PageManager::Instance().GetPage<UIFormationPage>();
  }
  // Takes a snapshot of the ids in formation order, so that a swap shows up as two exchanged
  // entries. It does not follow later changes and has to be called again after each one.
  static std::vector<int> Fighters() {
    std::vector<int> ids;
    for (const auto& hero : Role().GetCurFormationData()->GetAllBattleHeros()) ids.push_back(hero->heroId);
    return ids;
  }
};

TEST_F(HeroScreen, ShowsTheCrewOnDeck) {
  auto& page = Open();
  // The models load over several frames, and a picture kept before they are complete would not
  // show the whole crew.
  EXPECT_TRUE(Until([&] { return page.uiModelKit->LoadComplete(); }));
  EXPECT_EQ(page.lastSelectHeroId, joran);
  KeepPicture("hero_screen");

  Tap(page.soltArrays[1]);
  EXPECT_EQ(page.lastSelectHeroId, mira);
  EXPECT_EQ(FindShown("HeroIntroduction/m_nameText")->Get<Text>()->GetText(), "Mira Castell");
}

TEST_F(HeroScreen, HasTheTabsThatFitTheHero) {
  using enum FormationType;
  // Surpass is asked for, but an ultra-rare hero has URIntensify in its stead, so the page has to
  // open on that one.
  auto& page = Open({.style = FormationStyle::SELF, .type = Surpass, .lastSelectHeroId = mira});
  EXPECT_EQ(page.CurSubType(), URIntensify);
  EXPECT_FALSE(page.tabButtonCells[std::to_underlying(Surpass)].node.Active());
  Frames(2);
  // Measured while this tab is still shown, because choosing the captain hides it. His Surpass tab
  // must then take exactly this place.
  const Vec2 stars = CenterOf(page.tabButtonCells[std::to_underlying(URIntensify)].node);
  page.ClickDefaultHero(joran);
  Frames(2);
  EXPECT_EQ(CenterOf(page.tabButtonCells[std::to_underlying(Surpass)].node), stars) << "at the same place";
  EXPECT_TRUE(page.tabButtonCells[std::to_underlying(Surpass)].node.Active());
  EXPECT_FALSE(page.tabButtonCells[std::to_underlying(URIntensify)].node.Active());
}

TEST_F(HeroScreen, TwoHeroesChangePlacesWhenOneIsDraggedOntoTheOther) {
  auto& page = Open();
  const auto before = Fighters();
  const Vec2 first = CenterOf(page.soltArrays[0].node), second = CenterOf(page.soltArrays[1].node);
  // Ends 80 above the first place, on no other hero, so no exchange may be sent. This has to come
  // before the real drag, which leaves such a message behind.
  Drag(first, first + Vec2{0, 80});  // nobody is there
  EXPECT_FALSE(server.Last<msg::CSExchangeFormationPos>());
  Drag(first, second);
  Frames(3);
  EXPECT_EQ(server.Last<msg::CSExchangeFormationPos>()->targetPos, 1);
  // Only the first two change: a, b, c, d, e becomes b, a, c, d, e. The selection stays with the
  // dragged hero and not with the place, so the captain remains chosen although Mira now stands in
  // place 0.
  EXPECT_THAT(Fighters(), ElementsAre(before[1], before[0], before[2], before[3], before[4]));
  EXPECT_EQ(page.lastSelectHeroId, joran);
  EXPECT_EQ(page.soltArrays[0].Hero()->heroId, mira);
}

TEST_F(HeroScreen, OnClassicServersFillsEmptyPlacesButNeverWithASecondUltraRareHero) {
  // Set back on the last line. A failed EXPECT lets the test run on to it, whereas an ASSERT in
  // between would return early and leave the flag set.
  Account().isClassicServer = true;
  auto& page = Open();
  const auto formation = Role().GetCurFormationData();
  // Places 0 and 1 stay taken, and Mira is already the one ultra-rare hero allowed. The button
  // therefore has to find three heroes of other qualities to reach five.
  for (const int place : {2, 3, 4}) formation->battleHeros[place]->SetBattleHero(nullptr);
  page.DoRefresh();
  Tap(*page.oneKeyBtn);
  const auto fighters = formation->GetAllBattleHeros();
  EXPECT_EQ(fighters.size(), 5u);
  EXPECT_EQ(std::ranges::count(fighters, msg::HeroQuality::ultrarare, &HeroData::heroQuality), 1);
  EXPECT_EQ(server.Last<msg::CSFormationUpdate>()->formationItems.size(), 5u);
  Account().isClassicServer = false;
}

TEST_F(HeroScreen, ShowsTheAssistantsOnceTheFirstOneIsThere) {
  auto& page = Open();
  const auto formation = Role().GetCurFormationData();
  // Kept aside before the loop empties the slots, as the same hero is put back further down.
  const auto assistant = formation->subBattleHeros[0]->battleHero;
  for (const auto& slot : formation->subBattleHeros) slot->battleHero = nullptr;
  Press("UIFormationPage/subButton");
  Frames(10, 0.1);
  EXPECT_THAT(Texts(), Contains(T("GoToSub_Tips")));
  // Yes only closes the hint here: with no assistant to show, the page stays with the fighters.
  FindAll<MessageBoxWindow>().at(0)->ClickYes();
  Frames(10, 0.1);
  EXPECT_EQ(page.memberType, BattleORSubMember::BattleMem);

  formation->subBattleHeros[0]->battleHero = assistant;  // as the picker does it
  // Setting the slot alone tells nobody. The event makes the page save the formation, turn to the
  // assistants and choose the new one.
  EventManager::TriggerEvent(CommonEvent::On_SubFormationSwitchHeroFinish, formation);
  Frames(10, 0.1);
  EXPECT_EQ(server.Last<msg::CSFormationUpdate>()->assistFormationItems.size(), 1u);
  EXPECT_EQ(page.memberType, BattleORSubMember::SubMember);
  EXPECT_EQ(page.lastSelectHeroId, assistant->heroId);

  PageManager::Instance().MarkHistory();  // a fight
  PageManager::Instance().RestoreHistory();
  Frames(30, 0.1);
  // The restored page must come back to the assistant, not to the first fighter, with whom a fresh
  // page would open.
  EXPECT_EQ(page.CurBattleHero->GetBattleHeroWithDemo()->heroId, assistant->heroId);
}

TEST_F(HeroScreen, ShowsTheFightersOfAnotherFormationInWhichNobodyAssists) {
  constexpr int second = 1;
  auto& page = Open();
  Press("UIFormationPage/subButton");
  Frames(10, 0.1);
  // Without this the check at the end would prove little, as the page might have shown the
  // fighters all along.
  ASSERT_EQ(page.memberType, BattleORSubMember::SubMember);
  // Mira leads the second formation, while the captain is chosen first in the current one. So her
  // id at the end shows that the page has read the new formation.
  Role().GetFormationDataById(second)->battleHeros[0]->SetBattleHero(Role().GetHeroData(mira));
  Press("UIFormationPage/changeArrayBtn");
  Frames(10, 0.1);
  Role().UpdateCurFormation(second);
  ClosePage("FormationSelfOperatePage");
  Frames(10, 0.1);
  const auto& back = *PageManager::Instance().GetPage<UIFormationPage>();
  EXPECT_EQ(back.memberType, BattleORSubMember::BattleMem);
  EXPECT_EQ(back.lastSelectHeroId, mira);
}

TEST_F(HeroScreen, HidesTheNamesInTheWorldOnlyWhileItIsSeen) {
  // The root is hidden while the page is on top, shown when another page covers it, hidden again
  // when that one closes, and shown for good once the page itself is closed.
  const Node& names = SceneUIManager::Instance().UIRoot();
  Open();
  EXPECT_FALSE(names.Active());
  Press("UIFormationPage/changeArrayBtn");
  Frames(10, 0.1);
  EXPECT_TRUE(names.Active());
  ClosePage("FormationSelfOperatePage");
  Frames(10, 0.1);
  EXPECT_FALSE(names.Active());
  ClosePage("UIFormationPage");
  EXPECT_TRUE(names.Active());
}

TEST_F(HeroScreen, AnAssistantIsSavedOnceAlsoWhereThePageBelowCouldDoIt) {
  // Frames pass before counting, so that messages still under way from opening pages are not taken
  // for the save. Comparing with before + 1 catches a missing save as well as a double one.
  const auto expectOneSave = [&] {
    Frames(10, 0.1);
    const int before = Sent<msg::CSFormationUpdate>(server);
    EventManager::TriggerEvent(CommonEvent::On_SubFormationSwitchHeroFinish, Role().GetCurFormationData()->Clone());
    Frames(10, 0.1);
    EXPECT_EQ(Sent<msg::CSFormationUpdate>(server), before + 1);
  };
  Open();
  OpenPage("FormationSelfOperatePage");
  expectOneSave();
  ClosePage("FormationSelfOperatePage");
  ClosePage("UIFormationPage");
  // Now the other way round: the same two pages are open, but the formation page lies on top.
  OpenPage("FormationSelfOperatePage");
  Open();
  expectOneSave();
}

TEST_F(HeroScreen, AGuestWhoTakesTheChosenPlaceIsShown) {
  constexpr int guest = 114001;
  auto& page = Open({.style = FormationStyle::SELF, .lastSelectHeroId = mira});
  const auto hero = Role().GetHeroData(guest);
  // The time is in milliseconds, so the guest may stay for one minute. Advancing by 70 seconds
  // below goes ten past that, and the page has to return to Mira by itself.
  hero->demoEndTime = ServerTimerTool::CurrentUTCJavaTime() + 60'000;
  Role().GetCurFormationData()->GetHeroByHeroId(mira)->SetDemoHero(hero);  // as the server agrees to it
  EventManager::TriggerEvent(CommonEvent::ON_DEMO_HERO_CHANGE);
  EXPECT_EQ(page.lastSelectHeroId, guest);
  EXPECT_FALSE(page.tabButtonCells[std::to_underlying(FormationType::LevelUp)].node.Active());

  Advance(70);  // and then goes home
  EXPECT_EQ(page.lastSelectHeroId, mira);
}

// One after the other: whom the player has, lacks, has, lacks.
TEST_F(HeroScreen, TheCollectionIsSplitIntoThoseWhoAreThereAndThoseWhoAreNot) {
  FormationPokedexHeroInfo::Previews heroes;
  for (const int id : {joran, 114001, mira, 114002}) heroes.push_back(std::make_shared<PokedexHeroPreviewData>(id));
  // An index that goes in and comes out. In the full list 2 is Mira; among the owned, joran and
  // mira, she is at 1, so it is rewritten to 1. The list of missing heroes does not contain her,
  // and there the index stays 2.
  int chosen = 2;
  const auto owned = FormationPokedexHeroInfo::GetAllPokedexHeroInfo(heroes, chosen);
  EXPECT_THAT(Each(owned, &FormationPokedexHeroInfo::heroId), ElementsAre(joran, mira));
  EXPECT_EQ(chosen, 1);
  chosen = 2;  // who is not in the other list
  EXPECT_EQ(FormationPokedexHeroInfo::GetAllPokedexHeroInfoCantHave(heroes, chosen).size(), 2u);
  EXPECT_EQ(chosen, 2);
}

TEST_F(HeroScreen, LeafsThroughTheCollection) {
  AudioTool::Instance().InitAudio();
  // Index 1 is the last of two, which is why the next button is hidden at first. One step back
  // leads to index 0, where the previous button is hidden instead.
  UIFormationPageParam collection{.style = FormationStyle::Pokedex, .heroSelectIndex = 1};
  for (const int hero : {joran, mira})
    collection.pokedexHeroInfos.push_back({.heroId = hero, .isHero = true, .isFullAnim = true});
  auto& page = Open(collection);
  EXPECT_THAT(Texts(), Contains("Mira Castell"));
  EXPECT_FALSE(page.nextBtn->node.Active());
  Tap("fashionEquipBtn");
  EXPECT_TRUE(server.Last<msg::CSOnPlayerFashion>()) << "she is shown in the town in place of the captain";
  Tap(*page.previousBtn);
  EXPECT_THAT(Texts(), Contains("Joran Pike"));
  EXPECT_FALSE(page.previousBtn->node.Active());
  PageManager::Instance().MarkHistory();  // a fight
  PageManager::Instance().RestoreHistory();
  Frames(5);
  // The history has to remember the hero leafed to, not the index 1 with which the page was
  // opened.
  EXPECT_THAT(Texts(), Contains("Joran Pike"));
}

TEST_F(HeroScreen, ATabThatOnlyTheHeroBeforeHadGivesWayToTheFirst) {
  AudioTool::Instance().InitAudio();
  auto& page = Open(
      {.style = FormationStyle::Pokedex, .pokedexHeroInfos = {{.heroId = mira, .isHero = true}, {.heroId = smith}}});
  page.ClickFormationType(FormationType::Skill);
  Tap(*page.nextBtn);
  EXPECT_EQ(page.CurSubType(), FormationType::Info);
}

TEST_F(HeroScreen, OfWhoIsNoHeroThereIsAStoryOnRuledPaper) {
  AudioTool::Instance().InitAudio();
  const std::string story = "He has forged anchors for forty years, and not one of them has ever come back.";
  // The row has to be in the table before the page opens and reads the story from it.
  GivenRows(tablePokedexDao, {{.heroId = smith, .heroIntro = story}});
  Open({.style = FormationStyle::Pokedex, .pokedexHeroInfos = {{.heroId = smith}}});
  KeepPicture("hero_story");
  ASSERT_THAT(Texts(), Contains(story));
  // The story is long enough to wrap, and the filler adds plates below its node for the lines; at
  // least three are expected.
  EXPECT_GE(FindAll<IntroContentLineFill>().front()->node.GetAllBelow<Plate>().size(), 3u);
}

TEST_F(HeroScreen, RemindsOfSkillsThatNobodyUses) {
  auto& page = Open();
  const auto hero = Role().GetHeroData(joran);
  for (const auto& skill : hero->skillInfo) skill->level = 1;
  // One entry for each of the five slots, where 0 means empty. With every skill learned and none
  // equipped, closing brings up the reminder and the page stays open.
  hero->SetSkillEquipInfo("0,0,0,0,0");
  Press("UIFormationPage/closeBtn");
  Frames(10, 0.1);
  EXPECT_THAT(Texts(), Contains(T("SkillEquipTipInfo", hero->GetHeroName())));
  EXPECT_TRUE(page.node.Active());
}

TEST_F(HeroScreen, HealthHasItsNameAmongTheProperties) {
  OpenPage<CharactorInfoPage>({.heroId = mira});
  Frames(3);
  EXPECT_THAT(Texts(), Contains("Health"));
}
}
