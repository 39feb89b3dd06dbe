#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "kit/game/Paged.h"
#include "protocol/titles.h"
#include "ui/pages/QXPage.h"

namespace {
bool isLocked = false;

struct LogRow : Component {
  Ui<Text> words{this, "words"};
};

// Its tabs ask the server, and the rows come with the reply.
struct LogBookPage : QXPage {
  void OnCreate() override {
    for (int i = 0; i < tabs.Count(); ++i) tabs[i].SetGroup(&tabs[i].node.Parent()->GetOrAdd<ToggleGroup>());
  }
  void DoOpen() override {
    QXPage::DoOpen();
    tabs[2].SetInteractable(!isLocked);
    tabs[Param<int>()].SetOn(true);
  }
  void ShowTab(int tab) { Run(Fetch(tab)); }
  Routine Fetch(int tab) {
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

struct PageViews : Paged {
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
    Frames(6);
  }
};
}

TEST_F(PageViews, ComeBackWithTheirTabAndTheirPlaceInTheList) {
  GoBack();
  EXPECT_TRUE(Book().tabs[2].On());
  EXPECT_EQ(Book().shown, 2);
  EXPECT_TRUE(Book().rows->CellOf(12));
  EXPECT_FALSE(Book().rows->CellOf(0));
  Press(Book().tabs[1]);
  Advance(4);
  EXPECT_EQ(Book().shown, 1) << "the player chooses from then on";
}

TEST_F(PageViews, AreForgottenWhereThePageIsAskedForAnew) {
  OpenPage("LogBookPage", 1);
  Frames(6);
  EXPECT_EQ(Book().shown, 1);
  EXPECT_TRUE(Book().rows->CellOf(0));
}

TEST_F(PageViews, LeaveOutATabThatIsLockedByNow) {
  isLocked = true;
  GoBack();
  EXPECT_EQ(Book().shown, 0);
}
