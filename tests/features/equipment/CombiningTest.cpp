/*
 * Tests turning things into others: materials, items and gems combined into better ones, and
 * equipment broken down. The tests prepare the sample server, work the page, and then look at the
 * request that went out. A request stays available through Last, so Forget is called where an
 * earlier one would hide that nothing new was sent.
 */
#include "data/items/BagData.h"
#include "data/player/StaticData.h"
#include "engine/widgets/Dropdown.h"
#include "features/bag/page/BagpageParam.h"
#include "features/equipment/crafting/combining/QuickCombineArgs.h"
#include "features/equipment/crafting/decomposing/EquipDecomposePage.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"
#include "local_servers/state/Player.h"
#include "protocol/equipment.h"

namespace {
using msg::ItemBaseType::ITEM;
using testing::ElementsAre;
using testing::IsEmpty;

struct Combining : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
  }
  static int64_t CountOf(int id) { return Root().GetItemCountById(id, ITEM); }
  static void Choose(std::string_view dropdown, int option) { FindShown(dropdown)->Get<Dropdown>()->SetValue(option); }
};

TEST_F(Combining, MaterialsSayHowOftenAndHowManyWillBeBound) {
  constexpr int blunt = 219102, wooden = 219101;
  auto& me = sample::PlayerOf(server);
  const auto stack =
      Find(me.bags[msg::BagType::CUSTOM_ITEM_BAG], [](const msg::Item& item) { return item.itemId == wooden; });
  ASSERT_TRUE(stack);
  // Seven at three apiece allow two combinations and leave one over, so the three taps on addBtn
  // still end at 2.
  stack->itemNumber = 7;
  stack->bind = true;
  me.SyncBag(msg::BagType::CUSTOM_ITEM_BAG);
  Frames(3);
  const int64_t before = CountOf(blunt);
  Open("UIItemCombine", blunt);
  for (int i = 0; i < 3; ++i) Tap("addBtn");
  EXPECT_THAT(TextOf("bindCount"), testing::HasSubstr("(2 bound)"));
  Tap("okBtn");
  ASSERT_TRUE(server.Last<msg::CSItemCombine>());
  EXPECT_EQ(server.Last<msg::CSItemCombine>()->num, 2);
  EXPECT_EQ(CountOf(blunt), before + 2);
  server.Forget();
  Tap("okBtn");
  EXPECT_FALSE(server.Last<msg::CSItemCombine>()) << "one is left, and three are needed";
}

TEST_F(Combining, OneRequestCombinesAllOfTheChosenKindUpToALevel) {
  Open("QuickCombinePage", QuickCombineArgs{.types = {1, 2, 3}});
  const auto levels = FindShown("levelDropdown")->Get<Dropdown>()->Options();
  ASSERT_EQ(levels.size(), 3u);
  EXPECT_EQ(levels.front().text, "Lv. 4");
  // Option 2 stands for type 2, so one entry comes before the given types.
  Choose("typeDropdown", 2);
  // Levels are listed from the highest down: option 0 is Lv. 4, option 1 is level 3.
  Choose("levelDropdown", 1);
  Tap("combineBtn");
  const auto* asked = server.Last<msg::CSItemQuickCombine>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->maxCombineLevel, 3);
  EXPECT_THAT(asked->combineTypes, ElementsAre(2));
  Frames(30);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GemCombineGetPage"));
}

TEST_F(Combining, GemsOfTheBagFlashBeforeTheyAreCombined) {
  server.Reply(msg::SCGemQuickCombine{});
  server.Answer([](const msg::CSGemQuickCombine&) { return msg::SCGemQuickCombine{}; });
  Open("BagPage", BagpageParam{.tabtype = BagTabButtomType::BagGem});
  Tap("oneKeyCombine");
  Tap("combineBtn");
  // While the gems flash, the content is hidden and nothing is sent; the request follows within
  // 1.7 s.
  EXPECT_FALSE(FindShown("GemQuickCombinePage/content"));
  EXPECT_FALSE(server.Last<msg::CSGemQuickCombine>());
  Advance(1.7);
  const auto* asked = server.Last<msg::CSGemQuickCombine>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->maxCombineLevel, 5);
  EXPECT_THAT(asked->gemTypes, IsEmpty());
  EXPECT_TRUE(FindShown("GemQuickCombinePage/content")) << "there was nothing to combine";

  server.Answer([](const msg::CSGemQuickCombine&) -> msg::SCGemQuickCombine { throw Refusal{"not now"}; });
  Tap("combineBtn");
  Advance(1.7);
  EXPECT_TRUE(FindShown("GemQuickCombinePage/content"));
  // After a refusal the content must return and the blocker go, or the page would stay unusable.
  EXPECT_FALSE(FindShown("GemQuickCombinePage/blocker"));
}

struct BreakingUp : Combining {
  // The answer has to be in place before the page opens and asks how many pieces may still be
  // broken down. The returned reference holds while the page is open.
  EquipDecomposePage& OpenPageFor(int left) {
    server.Answer(
        [left](const msg::CSExtractEquipDecomposeInfo&) { return msg::SCExtractEquipDecomposeInfo{left, 20}; });
    Open("ResolvePage", false);
    return *PageManager::Instance().GetPage<EquipDecomposePage>();
  }
};

TEST_F(BreakingUp, WholeClassesAreChosenAndBecomeTitanium) {
  OpenPageFor(20);
  Tap("quickBtn");
  Press(*FindShown("selectBtns")->Children()[0]);
  Frames(2);
  Tap("QuickResolvePage/decomposeBtn");
  const auto* asked = server.Last<msg::CSExtractEquipDecompose>();
  ASSERT_TRUE(asked);
  EXPECT_EQ(asked->guids.size(), 3u);  // of the four plain pieces one is unknown
  Advance(1.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  // The chosen pieces are gone, so the expected yield is back at zero.
  EXPECT_EQ(TextOf("decomposeGetNum"), "x0");
}

TEST_F(BreakingUp, NothingCanBeDoneWithAPieceThatIsJustBreaking) {
  OpenPageFor(20);
  const Node& first = FindShown("scrollRect")->GetBelow<EquipDecomposeItem>()->node;
  Press(first);
  Frames(3);
  EXPECT_TRUE(FindShown("ResolvePage/equipPage"));
  Press("decomposeBtn");
  // The short limit keeps the second press within the time the piece is breaking.
  ASSERT_TRUE(Until([] { return !FindShown("ResolvePage/equipPage"); }, 0.5));
  Press(first);
  Frames(3);
  EXPECT_FALSE(FindShown("ResolvePage/equipPage"));
}

TEST_F(BreakingUp, NotMoreThanADayAllowsAndNothingRefinedUnasked) {
  // Three plain pieces get chosen but two are left for today, so the request is held back.
  auto& page = OpenPageFor(2);
  page.SelectNormalEquips(true);
  page.Decompose();
  EXPECT_FALSE(server.Last<msg::CSExtractEquipDecompose>());
  page.SelectNormalEquips(false);

  auto& me = sample::PlayerOf(server);
  for (const auto& piece : me.bags[msg::BagType::CUSTOM_EQUIP_BAG])
    if (piece && piece->equip) piece->equip->refineLevel = 2;
  me.SyncBag(msg::BagType::CUSTOM_EQUIP_BAG);
  PageManager::Instance().ClosePage("ResolvePage");
  Frames(3);
  // Opened anew to fetch the new limit; 3 leaves room for the single piece, so just its refinement
  // can hold the request back.
  OpenPageFor(3);
  Press(*FindShown("scrollRect")->GetBelow<EquipDecomposeItem>());
  Frames(3);
  Tap("decomposeBtn");
  EXPECT_FALSE(server.Last<msg::CSExtractEquipDecompose>());
  Tap("BtnOK");
  EXPECT_TRUE(server.Last<msg::CSExtractEquipDecompose>());
}
}
