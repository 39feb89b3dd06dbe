/*
 * Checks that a page which was replaced by another comes back looking as the player left it: the
 * same tab, list position, choice, count, text and tick. The sample pages fill themselves late or
 * depend on state the tests change meanwhile, which is where such restoring can go astray. The
 * fixture leaves the log book on its third tab, scrolled to row 12, with the chart page on top,
 * and GoBack closes the chart. What has become impossible, or belongs to the server, must not be
 * brought back.
 */
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "engine/widgets/Dropdown.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Plate.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "protocol/titles.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"

namespace {
// Stands outside the page, so a test can lock the third tab while the page is away. SetUp resets
// it for the next test.
bool isLocked = false;

struct LogRow : Component {
  Ui<Text> words{this, "words"};
};

// Its tabs ask the server, and the rows come with the reply.
struct LogBookPage : QXPage {
  void OnCreate() override {
    // The tabs share the group on their parent, so switching one on switches the others off.
    for (int i = 0; i < tabs.Count(); ++i) tabs[i].SetGroup(&tabs[i].node.Parent()->GetOrAdd<ToggleGroup>());
  }
  void DoOpen() override {
    QXPage::DoOpen();
    tabs[2].SetInteractable(!isLocked);
    // Without a parameter this is the first tab. Restoring has to win over this choice, though it
    // is made on each opening.
    tabs[Param<int>()].SetOn(true);
  }
  void ShowTab(int tab) { Run(Fetch(tab)); }
  Routine Fetch(int tab) {
    // The rows do not exist until the reply is here, so a place in the list can be restored only
    // after that.
    if (!co_await Ask(msg::CSChangeNameFrameState{})) co_return;
    shown = tab;
    rows.Show(std::views::iota(0, 40), [](LogRow& row, int day) { row.words = fmt::format("Day {}", day); });
  }

  Choices<Toggle> tabs{this, "tabs", 3, &LogBookPage::ShowTab};
  Ui<InfiniteList> rows{this, "rows"};
  int shown = -1;
};
PageClass<LogBookPage> logBook{"LogBookPage"};
PageClass<QXPage> chart{"ChartPage"};

// Another kind begins at one again.
struct OrderPage : QXPage {
  static inline bool hasFood = true, isOpenForAll = false;  // the latter is the server's
  static inline int timesAsked = 0;
  void DoOpen() override {
    QXPage::DoOpen();
    isOpen->SetQuiet(isOpenForAll);
    std::vector<Dropdown::Option> options{{"Gems", nullptr}};
    if (hasFood) options.push_back({"Food", nullptr});
    // The list is built anew on each opening, so a choice kept from before, such as 1 for Food,
    // may no longer exist.
    kind->SetOptions(std::move(options));
    ShowCount(1);
  }
  // Choosing a kind resets the count, so a kept count of 5 survives only if it is put back after
  // the kind.
  void ShowKind(int) { ShowCount(1); }
  void ShowCount(int wanted) { count = wanted; }
  void AskToOpen(bool) {
    // Shows the server's state again at once. A press is merely a request, and only the reply may
    // change the toggle.
    isOpen->SetQuiet(isOpenForAll);
    ++timesAsked;
  }

  Ui<Dropdown> kind{this, "kind", &OrderPage::ShowKind};
  Ui<InputField> greeting{this, "greeting"};
  Ui<Toggle> isGift{this, "isGift"}, isOpen{this, "isOpen", &OrderPage::AskToOpen};
  KeptCount<int> count{this, &OrderPage::ShowCount};
};
PageClass<OrderPage> order{"OrderPage"};

// The first reply shows it as it usually opens.
struct StagesPage : QXPage {
  static inline auto rim = theme::Paint::Chosen;
  void DoOpen() override {
    QXPage::DoOpen();
    Run(Fetch());
  }
  Routine Fetch() {
    co_await Seconds(0.3f);
    // Comes 0.3 seconds after the opening and would overwrite a choice that was restored earlier.
    Choose(0);
  }
  void Choose(int which) {
    chosen = which;
    // The rim is the one visible sign of the choice, as the buttons themselves hold no state.
    for (int i = 0; i < cards.Count(); ++i) rims[i]->SetActive(i == which);
  }
  void OnCreate() override {
    for (int i = 0; i < cards.Count(); ++i) {
      rims.push_back(&MakeNode("rim", &cards[i].node));
      rims.back()->Add<Plate>().SetPaint(rim);
    }
  }
  Choices<Button> cards{this, "cards", 3, &StagesPage::Choose};
  std::vector<Node*> rims;
  int chosen = -1;
};
PageClass<StagesPage> stages{"StagesPage"};

struct PageViews : Paged {
  // Looks the page up on each call, since a page that comes back may be a new object and an old
  // reference would dangle.
  static LogBookPage& Book() { return *PageManager::Instance().GetPage<LogBookPage>(); }

  void SetUp() override {
    Paged::SetUp();
    isLocked = false;
    OpenPage("LogBookPage");
    Frames(3);
    Press(Book().tabs[2]);
    Frames(3);
    ASSERT_EQ(Book().shown, 2);
    Book().rows.ScrollTo(12);
    OpenPage("ChartPage");
    Frames(1);
  }
  void GoBack() {
    ClosePage("ChartPage");
    // Leaves time for the reply and for the rows that come with it.
    Frames(6);
  }
};
}

TEST_F(PageViews, ComeBackWithTheirTabAndTheirPlaceInTheList) {
  GoBack();
  EXPECT_TRUE(Book().tabs[2].On());
  EXPECT_EQ(Book().shown, 2);
  EXPECT_TRUE(Book().rows->CellOf(12));
  // The list has cells just for the rows in view, so a missing first row shows that it is still
  // scrolled down.
  EXPECT_FALSE(Book().rows->CellOf(0));
  Press(Book().tabs[1]);
  Advance(4);
  EXPECT_EQ(Book().shown, 1) << "the player chooses from then on";
}

TEST_F(PageViews, AreForgottenWhereThePageIsAskedForAnew) {
  // Opened by request and not by going back, the page follows its parameter and starts at the top
  // of the list.
  OpenPage("LogBookPage", 1);
  Frames(6);
  EXPECT_EQ(Book().shown, 1);
  EXPECT_TRUE(Book().rows->CellOf(0));
}

TEST_F(PageViews, LeaveOutATabThatIsLockedByNow) {
  isLocked = true;
  GoBack();
  // The kept tab can't be pressed any more, so the first tab stays, as on a plain opening.
  EXPECT_EQ(Book().shown, 0);
}

TEST_F(PageViews, KeepWhatWasChosenCountedTypedAndTicked) {
  const auto page = []() -> OrderPage& { return *PageManager::Instance().GetPage<OrderPage>(); };
  GoBack();
  // In the second round Food is gone when the page returns. The kind falls back to 0 and the count
  // to 1, and the text and the tick are dropped as well.
  for (const bool staysOnSale : {true, false}) {
    OrderPage::hasFood = true;
    OpenPage("OrderPage");
    Frames(2);
    EXPECT_EQ(page().count, 1);
    page().kind->SetValue(1);
    page().ShowCount(5);
    page().greeting->Type("Ahoy");
    page().isGift->OnSubmit(*std::make_unique<PointerEvent>());
    OpenPage("ChartPage");
    Frames(1);
    OrderPage::hasFood = staysOnSale;
    GoBack();
    EXPECT_EQ(page().kind->Value(), staysOnSale);
    EXPECT_EQ(page().count, staysOnSale ? 5 : 1) << "a count belongs to what is chosen";
    EXPECT_EQ(page().greeting->GetText(), staysOnSale ? "Ahoy" : "");
    EXPECT_EQ(page().isGift->On(), staysOnSale);
    ClosePage("OrderPage");
    Frames(2);
  }
}

TEST_F(PageViews, LeaveASettingAsTheServerHasItByNow) {
  const auto page = []() -> OrderPage& { return *PageManager::Instance().GetPage<OrderPage>(); };
  OrderPage::timesAsked = 0;
  GoBack();
  OpenPage("OrderPage");
  Frames(2);
  page().isOpen->OnSubmit(*std::make_unique<PointerEvent>());
  // The toggle is on when the page is left, yet isOpenForAll remains false, so the page must
  // return with it off.
  page().isOpen->SetQuiet(true);  // as the reply says
  OpenPage("ChartPage");
  Frames(1);
  GoBack();  // somebody else has closed it meanwhile
  EXPECT_FALSE(page().isOpen->On());
  // The one request is the player's own press. Restoring the toggle by pressing it would have sent
  // a second one.
  EXPECT_EQ(OrderPage::timesAsked, 1);
}

TEST_F(PageViews, GiveBackACardWithARimAlsoAfterTheFirstReply) {
  const auto page = []() -> StagesPage& { return *PageManager::Instance().GetPage<StagesPage>(); };
  GoBack();
  OpenPage("StagesPage");
  Advance(1);
  Press(page().cards[2]);
  OpenPage("ChartPage");
  Frames(1);
  GoBack();
  // Runs well past the 0.3 seconds of the first reply, which chooses card 0, so the kept card 2
  // has to hold against it.
  Advance(2);
  EXPECT_EQ(page().chosen, 2);
  Press(page().cards[1]);
  Advance(2);
  EXPECT_EQ(page().chosen, 1) << "the player chooses from then on";
}

TEST_F(PageViews, PressNothingThatOnlyShinesForWhatIsCurrent) {
  const auto page = []() -> StagesPage& { return *PageManager::Instance().GetPage<StagesPage>(); };
  // Set before the page is opened, because the rims are painted once, on creation. With this paint
  // a rim is not taken as the sign of a choice, so card 0 from the reply stays.
  Given(StagesPage::rim, theme::Paint::Lit);
  GoBack();
  OpenPage("StagesPage");
  Advance(1);
  Press(page().cards[2]);
  OpenPage("ChartPage");
  Frames(1);
  GoBack();
  Advance(2);
  EXPECT_EQ(page().chosen, 0);
}
