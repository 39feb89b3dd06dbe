/*
 * Drives the daily activity page and a page run by a downloaded script, both opened as a player
 * would open them. A test first fixes the activity list the server will answer with, then opens
 * the page, presses tabs and cards by their paths and reads back the card in the middle. What was
 * chosen is kept outside the page, in the choices of the root, so it outlives a closed page and
 * has to be reset where a test counts on a fresh start. The scripted page shows a plain text until
 * a script has been loaded, and follows the script from its next opening on.
 */
#include <gmock/gmock.h>

#include "data/activities/FestivalDropData.h"
#include "data/player/StaticData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "features/festivals/Activity3DUIPageParam.h"
#include "features/festivals/daily/MyUGUIEnhanceItem.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "protocol/daily.h"
#include "startup/patches/Publisher.h"
#include "startup/scripts/ILRTInstance.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/EnhanceScrollView.h"

namespace {
using testing::Contains;
using Module = msg::DailyActivityModuleType;

struct DailyPages : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // The title doubles as the name by which a test presses the card. The reward string holds four
  // entries, parted by semicolons, one more than a card shows.
  static msg::DailyActivityInfo Activity(int module, int tab, int sort) {
    return {.moduleIndex = module,
            .moduleTitle = fmt::format("Module {}", module),
            .activityType = tab,
            .reward = "1001,214011,1;1001,212001,2;4,0,5;3,0,9",
            .isSysOpen = 1,
            .isOpen = 1,
            .sort = sort};
  }
  void GivenActivities(std::vector<msg::Ref<msg::DailyActivityInfo>> list) {
    server.Answer([=](const msg::CSGetDailyActivityList&) { return msg::SCGetDailyActivityList{list}; });
  }
  void Open(const Any& param = {}) {
    OpenPage("NewActivityPage", param);
    Advance(1);
  }
  // Gives 0 when the item in the middle is no activity card. The page must be open, since the
  // scroll view is used without a check.
  static int Chosen() {
    const auto* cards = FindShown("NewActivityPage/scrollView")->Get<EnhanceScrollView>();
    const auto* card = dynamic_cast<MyUGUIEnhanceItem*>(cards->GetCurEnhanceItem());
    return card ? card->GetModuleType() : 0;
  }
  static size_t Icons() { return FindShown("NewActivityPage")->GetAllBelow<CommonIcon>(false).size(); }
};

TEST_F(DailyPages, EachTabComesBackWithTheCardThatWasChosen) {
  // By sort alone MAZE_TYPE, with 0, would come first. SAIL_LOG_TYPE, with 1, is expected instead,
  // so the maze has to be left out. ARENA_TYPE has the highest number and can only be reached by a
  // press.
  GivenActivities({Activity(Module::ARENA_TYPE, 1, 3), Activity(Module::SAIL_LOG_TYPE, 1, 1),
                   Activity(Module::MAZE_TYPE, 1, 0), Activity(Module::SOLO_SWEEP_TYPE, 1, 2),
                   Activity(Module::BLOOD_BATTLE_TYPE, 2, 1), Activity(Module::INTEGRAL_TYPE, 2, 2)});
  // An index left over from an earlier visit would decide which card is in the middle.
  Root().choices.dailyActivityIndex = 0;
  Open();
  EXPECT_EQ(Chosen(), Module::SAIL_LOG_TYPE) << "sorted, without what is entered elsewhere";
  EXPECT_EQ(Icons(), 3) << "of four";

  Press("NewActivityPage/scrollView/Module 5");
  Advance(1);
  EXPECT_EQ(Chosen(), Module::ARENA_TYPE);
  EXPECT_EQ(Icons(), 3) << "the rewards of the card before have gone";
  Press("NewActivityPage/tabs/1");
  Advance(1);
  EXPECT_EQ(Chosen(), Module::BLOOD_BATTLE_TYPE);
  ClosePage("NewActivityPage");
  Advance(0.5);

  // Reopened with the remembered tab, the page shows the card of the second tab again. The first
  // tab must still know ARENA_TYPE, which was chosen before the page was closed.
  Open(Activity3DUIPageParam{.type = static_cast<Activity3DType>(Root().choices.curDailySelectType)});
  EXPECT_EQ(Chosen(), Module::BLOOD_BATTLE_TYPE);
  Press("NewActivityPage/tabs/0");
  Advance(1);
  EXPECT_EQ(Chosen(), Module::ARENA_TYPE);
}

TEST_F(DailyPages, ACardIsPointedAt) {
  GivenActivities({Activity(Module::ARENA_TYPE, 1, 1), Activity(Module::INTEGRAL_TYPE, 2, 1),
                   Activity(Module::BLOOD_BATTLE_TYPE, 2, 2)});
  // BLOOD_BATTLE_TYPE comes second by sort in its tab, so it is in the middle only if the text
  // parameter was followed.
  Open(std::string("2, 11"));
  EXPECT_EQ(Chosen(), Module::BLOOD_BATTLE_TYPE);
  ClosePage("NewActivityPage");
  Advance(0.5);
  // The last visit ended on the other card, so this parameter has to win over what was remembered.
  Open(Activity3DUIPageParam{
      .type = Activity3DType::RemaindTask, .moduleType = Module::INTEGRAL_TYPE, .showNoticeEffect = true});
  EXPECT_EQ(Chosen(), Module::INTEGRAL_TYPE);
}

TEST_F(DailyPages, ATabWithoutActivitiesStaysClosed) {
  GivenActivities({Activity(Module::ARENA_TYPE, 1, 1)});
  Open();
  // The tabs count from 0 and the activity types from 1, so this is the tab of type 2, for which
  // the list has nothing.
  Press("NewActivityPage/tabs/1");
  Advance(0.3);
  EXPECT_THAT(Texts(), Contains(T("notopenyield")));
  EXPECT_EQ(Chosen(), Module::ARENA_TYPE);
}

struct ScriptedActivity : DailyPages, Publisher {};

TEST_F(ScriptedActivity, IsRunByWhatArrivesWithTheResources) {
  OpenPage("HotFixActivityPage");
  Advance(0.3);
  // With no script loaded the page has to open all the same.
  EXPECT_THAT(Texts(), Contains("No news today"));
  ClosePage("HotFixActivityPage");

  const std::filesystem::path folder = ThePaths().persistent + "/loose";
  // DoOpen writes its count right after ShowCards returns, so "cards: 3" appears only if the
  // callback has run for each card by then. ClickBtn shows the kind it was given, which makes a
  // press visible as text.
  ASSERT_TRUE(WriteFile(folder / "DLLRes/DLLData.bytes", Signed(R"(
QXHotFixDll = {HotFixActivityLogic = {}}
local Logic = QXHotFixDll.HotFixActivityLogic
function Logic:init(page) self.page, self.pressed = page, 0 end
function Logic:DoOpen()
  self.page:View("title"):SetText("Kite day")
  self.cards = 0
  self.page:ShowCards(3, function(card, index) self.cards = self.cards + 1 end)
  self.page:View("words"):SetText("cards: " .. self.cards)
end
function Logic:ClickBtn(kind) self.page:View("words"):SetText(kind) end
function Logic:DoClose(immediately) end
)")));
  // The folder must be known as a source before the load starts, or the file just written would
  // not be found.
  TheAssetSources().AddFolder(folder);
  const Running loading = CoroutineManager::Instance().Run(ILRTInstance::Instance().LoadHotFixAssembly());
  ASSERT_TRUE(Until([&] { return loading.Done(); }));
  OpenPage("HotFixActivityPage");
  Advance(0.3);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Kite day", "cards: 3"}));
  // The name of the button has to reach the script as its kind.
  Press("HotFixActivityPage/remaindTask");
  EXPECT_THAT(Texts(), Contains("remaindTask"));
}
}
