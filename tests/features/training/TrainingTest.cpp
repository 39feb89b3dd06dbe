/*
 * Trains heroes against the test server, mostly through the page's buttons and in places through
 * server messages or calls to the manager. The fixture fills in sample data before each test and
 * holds on to one hero, whose progress is read straight from the data to confirm what the page
 * did. Frames are run after a tap or a loss so that page and server can catch up, and checks
 * belong after them.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "data/settings/GameUserData.h"
#include "features/formations/Events.h"
#include "features/training/overview/TrainList.h"
#include "features/training/RoleTrainingPage.h"
#include "features/training/RoleTrainingResultPage.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "tables/TableConfig.h"

namespace {
using enum NewHeroTrainType;
using testing::Contains;
using testing::HasSubstr;

constexpr int joran = 111001, sword = 230001;

struct Training : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    // The hero exists only once the samples are in place, so this has to follow GivenSamples.
    hero = Role().GetHeroData(joran);
  }
  RoleTrainingPage& Open(RoleTrainingPageParam param = {.heroID = joran}) {
    // Closing first lets a test open the page twice with different parameters and start from a new
    // page each time.
    PageManager::Instance().ClosePage("RoleTrainingPage");
    OpenPage("RoleTrainingPage", param);
    Frames(10, 0.1);
    return *PageManager::Instance().GetPage<RoleTrainingPage>();
  }
  void TapLevel(int level) {
    // Levels count from 1 and cells from 0, so level 3 is the cell at index 2. A level without a
    // cell makes at() throw.
    Press(*FindShown("_RoleTrainInfo")->GetAllBelow<TrainLevelItem>().at(level - 1)->toggle);
    Frames(3);
  }
  void Lose(int itemId) {
    auto& me = sample::PlayerOf(server);
    // Takes away exactly as many as the player owns, so none is left whatever amount the samples
    // gave.
    me.Take(sample::Item(itemId, static_cast<int>(me.Count(sample::Item(itemId)))));
    Frames(2);
  }
  int Progress(int level) const { return hero->GetStrengthenDataByType(Attack)->at(level - 1); }

  std::shared_ptr<HeroData> hero;
};

TEST_F(Training, ALevelFillsWithEachExercise) {
  OpenPage("RoleTrainingPage");
  Frames(10, 0.1);
  KeepPicture("training_deck");
  EXPECT_FALSE(IsShown("_RoleTrainInfo"));  // nobody has been chosen
  Tap("heroCell/toggle");
  EXPECT_TRUE(IsShown("_RoleTrainInfo"));

  Open();
  // Open shows level 1, which the samples have already filled. Level 3 is refused for another
  // reason, because level 2 must be completed first, and neither tap may send a request.
  Tap("_RoleTrainInfo/button");
  EXPECT_THAT(Texts(), Contains(T("NewHeroTrain_FullProgress")));
  TapLevel(3);
  Tap("_RoleTrainInfo/button");
  EXPECT_THAT(Texts(), Contains(T("NewHeroTrain_UpgradeNeedLevel", 2)));
  EXPECT_FALSE(server.Last<msg::CSNewHeroTrain>());

  TapLevel(2);
  KeepPicture("training_levels");
  const int before = Progress(2);
  Tap("_RoleTrainInfo/button");
  EXPECT_EQ(Progress(2), before + 1);
  // One exercise is already done, so the loop taps just as often as is needed to fill the level.
  // Another tap would fall into the celebration, while the button is locked.
  for (int i = Progress(2); i < TableConfig::hero_train_strength_max_progress; ++i) Tap("_RoleTrainInfo/button");
  EXPECT_FALSE(FindShown("_RoleTrainInfo/button")->Get<Button>()->Interactable());  // while it is celebrated
  Advance(1.2);
  EXPECT_TRUE(FindShown("_RoleTrainInfo/button")->Get<Button>()->Interactable());
}

TEST_F(Training, EachTrackBeginsWithTheKindThatWasAskedFor) {
  Open({.heroID = joran, .trainType = HP});
  const auto tap = [&](std::string_view row, int place) {
    Press(*FindShown(row)->Children().at(place));
    Frames(3);
  };
  const auto title = [] { return TextOf("_RoleTrainInfo/levelItem/toggle/titleTxt"); };
  EXPECT_EQ(title(), T("NewHeroTrain_HPLV", 1));
  tap("_RoleTrainInfo/TypeToggles", 2);
  EXPECT_EQ(title(), T("NewHeroTrain_DefenceLV", 1));
  // Changing the track goes back to HP, which the page was opened with, and not to Defence, which
  // was chosen a moment ago.
  tap("_RoleTrainInfo/Tab", 1);
  EXPECT_EQ(title(), T("NewHeroTrain_HPLV", 1));
}

TEST_F(Training, TellsWhatIsMissing) {
  Open();
  TapLevel(2);
  // The level is chosen before the sword is lost, so the shortage is found when the button is
  // tapped.
  Lose(sword);
  Tap("_RoleTrainInfo/button");
  EXPECT_THAT(Texts(), Contains(T("HeroTrain_PropsShortage", "Wooden sword")));
  EXPECT_FALSE(server.Last<msg::CSNewHeroTrain>());
}

TEST_F(Training, MoneyTakesThePlaceOfGoldIfThePlayerAgrees) {
  Open();
  TapLevel(2);
  auto& me = sample::PlayerOf(server);
  // With this much gone EnoughToTrain says no, and the button asks about the exchange before
  // anything is sent.
  me.Take(sample::Money(msg::ItemBaseType::COIN3, 12'000));
  Frames(2);
  EXPECT_FALSE(RoleTrainingPage::EnoughToTrain(*hero, Attack, NewHeroTrainPageType::Strengthen));
  Tap("_RoleTrainInfo/button");
  EXPECT_THAT(Texts(), Contains(T("CointReplaceGold")));
  EXPECT_FALSE(server.Last<msg::CSNewHeroTrain>());
  // The mark skips the question, so the same training now goes to the server at once. It is put
  // back to false at the end so that the choice is not left behind.
  Root().choices.isMarkedDontShowConvertGoldTip = true;
  RoleTrainDataManager::Instance().CheckCostItemsAndTrain(1, 2);
  Frames(3);
  EXPECT_TRUE(server.Last<msg::CSNewHeroTrain>());
  Root().choices.isMarkedDontShowConvertGoldTip = false;
}

TEST_F(Training, AllKindsAtOnceAndWhatCameOfIt) {
  Open();
  server.Answer([&](const msg::CSNewHeroTrainOneKey&) {
    return msg::SCNewHeroTrainOneKey{
        .heroGuid = hero->heroGuid,
        .results = {msg::NewHeroTrainOneKeyResult{
                        .trainType = 1, .oldLevel = 2, .oldProgress = 1, .newLevel = 4, .newProgress = 3, .state = 3},
                    msg::NewHeroTrainOneKeyResult{.trainType = 2, .newLevel = 5, .newProgress = 5, .state = 2},
                    msg::NewHeroTrainOneKeyResult{
                        .trainType = 3, .oldLevel = 3, .oldProgress = 4, .newLevel = 4, .newProgress = 0, .state = 3}}};
  });
  Tap("_RoleTrainInfo/oneKeyBtn");
  Advance(0.5);
  KeepPicture("training_results");
  // Going from level 2 with 1 exercise to level 4 with 3 fills the levels below 4 to 5 each, puts
  // 3 into the fourth and leaves the fifth at 0.
  EXPECT_EQ(*hero->GetStrengthenDataByType(Attack), (std::vector{5, 5, 5, 3, 0}));
  // The result with state 2 names level 5 and progress 5, but these numbers must not reach the
  // hero.
  EXPECT_EQ(hero->GetStrengthenDataByType(HP)->at(4), 0);  // it was not trained
  const auto rows = FindShown("RoleTrainingResultPage")->GetAllBelow<TrainResultRow>();
  ASSERT_EQ(rows.size(), 3u);
  const auto text = [&](int row, const char* part) { return rows[row]->node.FindDeep(part)->Get<Text>()->GetText(); };
  EXPECT_EQ(text(1, "reason"), T("NewHeroTrain_Lack"));
  // New level 4 with progress 0 means that level 3 was completed, so the row shows 3 at 100%
  // instead of 4 at 0%.
  EXPECT_EQ(text(2, "rightLevel") + text(2, "rightProgress"), "Level 3100%");  // just filled
}

TEST_F(Training, RepliesAboutOthersChangeNothing) {
  Open();
  TapLevel(2);
  const int before = Progress(2);
  // An expected error is announced before the push that causes it. The first reply has a foreign
  // hero and the right type, the second the right hero and a wrong type, so each check is proven
  // by itself.
  ExpectError("服务器返回的GUID不是当前所选角色");
  Push(msg::SCNewHeroTrain{.heroGuid = 1, .trainType = 1, .trainLevel = 2, .progress = 4});
  ExpectError("服务器返回的训练类型不是当前所选类型");
  Push(msg::SCNewHeroTrain{.heroGuid = hero->heroGuid, .trainType = 2, .trainLevel = 2, .progress = 4});
  EXPECT_EQ(Progress(2), before);
}

TEST_F(Training, ARedPointTellsWhoCanTrain) {
  Open({});
  EXPECT_TRUE(RedPoints().IsMsgContainsValue(msg::RedPointType::HERO_TRAIN));
  EXPECT_TRUE(IsShown("heroCell/redPoint"));
  for (const int item : {230001, 230002}) Lose(item);
  // Opening the page again fills the cells from what the player has left.
  Open({});
  EXPECT_FALSE(IsShown("heroCell/redPoint"));
}

TEST_F(Training, OneHeroTeachesAnother) {
  Open({});
  Press("RoleTrainingPage/inheritBoard");
  EXPECT_TRUE(Until([] { return IsShown("inheritBtn"); }));
  Tap("inheritLevel/inheritBtn");
  EXPECT_THAT(Texts(), Contains("Please chosen Hero"));
  const auto pick = [&](int side, int heroId) {
    Press(*FindShown("inheritLevel")->GetAllBelow<InheritHeroModel>().at(side)->node.FindDeep("pickBtn"));
    // The press on pickBtn settles which side is being filled. The event then stands in for the
    // choice on the hero page, which is closed by hand because nothing was tapped there.
    EventManager::TriggerEvent(CommonEvent::ON_Train_Hero_Select, Role().GetHeroData(heroId));
    PageManager::Instance().ClosePage("UISwitchHeroPage");
    Frames(3);
  };
  pick(0, joran);
  pick(1, joran);
  Tap("inheritLevel/inheritBtn");
  EXPECT_THAT(Texts(), Contains("Two roles can not be the same!"));
  // Only the second side is picked again, so the first must have kept its hero through the
  // refusal. The second side is the one that receives, as the target in the request shows.
  pick(1, 112001);
  Advance(1);
  KeepPicture("training_inherit");
  Tap("inheritLevel/inheritBtn");
  EXPECT_EQ(server.Last<msg::CSHeroTrainInherit>()->targetHeroGuid, Role().GetHeroData(112001)->heroGuid);
}

TEST_F(Training, TheOverviewCountsWhatWasGained) {
  // Level 1 is full and level 2 has 3 exercises, which gives the 3 * 24 = 72 read below from the
  // cell at index 1.
  hero->trainInfo.StrengthenInfos[Attack].data = {5, 3, 0, 0, 0};
  OpenPage<TrainList>({});
  Frames(10);
  KeepPicture("training_overview");
  EXPECT_EQ(FindShown("TrainList")->GetAllBelow<RoleTrainingHeroCell>().size(), 12u);
  for (auto* cell : FindShown("TrainList")->GetAllBelow<RoleTrainingHeroCell>())
    if (cell->GetHero() == hero) cell->chosen(hero);
  const auto& level = *FindShown("_TrianPart")->GetAllBelow<TrainLevelItem>().at(1);
  EXPECT_EQ(level.node.FindDeep("addPropTxt")->Get<Text>()->GetText(), "+72");  // 24 for each exercise

  PageManager::Instance().ClosePage("TrainList");
  OpenPage<TrainList>({.isMaster = true});
  Frames(10);
  KeepPicture("training_mastery");
  const auto& first = *FindShown("_MasterPart")->GetAllBelow<TrainMasterItem>().at(0);
  EXPECT_TRUE(first.node.FindDeep("_LevelActivated")->ActiveInTree());
}

TEST_F(Training, EachStepOfAPerfectTrainingIncludesTheOnesBefore) {
  Open({});
  Tap("RoleTrainingPage/_PerfectTrainingBtn");
  KeepPicture("training_perfect");
  auto& panel = *FindShown("perfectTrainPanel")->Get<PerfectTrainingSetting>();
  const auto hasMark = [](int option) { return IsShown(fmt::format("options/{}/mark", option).c_str()); };
  // Each step starts from the state the last one left, so the order matters. Pressing 2 again
  // steps down to 1, pressing 3 again falls to 0, and pressing 0 when it is the level gives -1,
  // where nothing is marked. At level 3 the mark of option 0 is hidden.
  for (const auto& [option, level] : {std::pair{2, 2}, {2, 1}, {3, 3}, {3, 0}, {0, -1}}) {
    panel.OnPerfectToggleIsOn(option);
    EXPECT_EQ(panel.PerfectLevel(), level);
    EXPECT_EQ(hasMark(0), level >= 0 && level < 3);
    EXPECT_EQ(hasMark(3), level == 3);
  }
  Tap("perfectTrainPanel/confirmBtn");
  EXPECT_TRUE(IsShown("perfectTrainPanel"));
}

TEST_F(Training, CardsAreDealtForEachTrainingOfASeries) {
  auto& page = Open({});
  const auto& heroes = RoleTrainDataManager::Instance().OnFormationHeros;
  // Takes a hero of the formation other than ours, whichever place ours has.
  const auto& other = heroes[0] == hero ? heroes[1] : heroes[0];
  page.TrainingResultEffect(
      {msg::HeroTrainResult{hero->heroGuid, {2, 3, 5}}, msg::HeroTrainResult{other->heroGuid, {5}}});
  Advance(1);
  KeepPicture("training_cards");
  const auto cards = FindShown("heroTrainResult")->GetAllBelow<RoleCard>();
  EXPECT_EQ(cards.size(), 5u);
  Advance(2);  // the second round
  EXPECT_THAT(Texts(), testing::Contains(T("Train_Completed"))) << "of who trained only once";
  Tap("heroTrainResult/skip");
  Advance(1);
  EXPECT_FALSE(IsShown("heroTrainResult/skip"));
  const auto isComplete = [](const RoleCard* card) { return card->node.FindDeep("complete")->ActiveInTree(); };
  // Five cards were dealt, but just the two heroes named in the results are complete.
  EXPECT_EQ(std::ranges::count_if(cards, isComplete), 2);  // also who trained only once
  Tap("heroTrainResult/closeTrainResult");
  EXPECT_FALSE(IsShown("heroTrainResult"));
}
}
