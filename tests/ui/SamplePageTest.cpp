/*
 * Shows how a page is written and used from end to end: it binds its parts by name, fills them as
 * it opens, and is then worked through presses, typing and a drag. The page and the rows of its
 * list are registered under names, and the test opens the page by its name. The test steps the
 * frames itself and reads what is on the screen as texts.
 */
#include <gmock/gmock.h>
#include "engine/drawing/Display.h"
#include "engine/lists/InfiniteList.h"
#include "engine/text/RichText.h"
#include "engine/widgets/InputField.h"
#include "engine/widgets/Toggle.h"
#include "kit/game/Paged.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/QXPage.h"

namespace {
struct CrewRow : InfinityBaseItem {
  Ui<Text> name{this, "name"}, level{this, "level"};
};
Class<CrewRow> crewRow{"CrewRow"};

struct CrewPage : QXPage {
  Ui<Text> title{this, "title"};
  UiList<Toggle> tabs{this, "tabs", 3};
  Ui<InfiniteList> crew{this, "crew"};
  Ui<InputField> search{this, "search"};
  Ui<Slider> speed{this, "speed"};
  Ui<Text> story{this, "story"};
  Ui<Button> leave{this, "leaveBtn"};

  void DoOpen() override {
    QXPage::DoOpen();
    title = "My crew";
    story = "<b>Set sail!</b> The <color=#ffd060>golden island</color> lies three days to the east.";
    const std::vector<std::string> names{"Captain",   "Cook",     "Navigator",     "Doctor",    "Gunner",
                                         "Carpenter", "Musician", "Archaeologist", "Cabin boy", "Parrot"};
    // Fills one row for one name. The level falls by 3 a row: 50 for the Captain at index 0, 23
    // for the Parrot at index 9.
    crew.Show(names, [](CrewRow& row, const std::string& name, int index) {
      row.name = name;
      row.level = fmt::format("Level {}", 50 - 3 * index);
    });
  }
};
PageClass<CrewPage> entry{"CrewPage"};
}

struct SamplePage : Paged {};

TEST_F(SamplePage, IsUsedLikeAnyPage) {
  OpenPage("CrewPage");
  Frames(3);
  auto& page = *PageManager::Instance().GetPage<CrewPage>();
  if (const char* file = getenv("PICTURE")) EXPECT_TRUE(SavePicture(file));  // for people to look at
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"My crew", "Captain", "Level 50"}));

  Press(page.tabs[1]);
  EXPECT_TRUE(page.tabs[1].On());
  // The press lands in the middle of the slider, hence a value near 0.5.
  Press(*page.speed);
  EXPECT_NEAR(page.speed->Value(), 0.5f, 0.05f);
  Press(*page.search);
  Type("parrot");
  EXPECT_EQ(page.search->GetText(), "parrot");
  const Vec2 middle = CenterOf(page.crew->node);
  // The drag has to carry the first row out of view, after which its name no longer counts among
  // the texts.
  Drag(middle, middle + Vec2{0, 150});
  Advance(1);
  EXPECT_THAT(Texts(), testing::Not(testing::Contains("Captain")));

  // Starts at a value other than the expected 1, so a callback that did not run would be noticed.
  int answer = -2;
  MessageBoxManager::CreateMessageBox({.title = "Leave the harbour?",
                                       .content = "The crew is still ashore. Do you want to sail without them?",
                                       .callback = [&](int choice) { answer = choice; },
                                       .boxType = BoxType::TwoButtom});
  Frames(2);
  Press("Btns/BtnOK");
  Frames(2);
  EXPECT_EQ(answer, 1);
  // Nobody answers this box, so the teardown has to cope with one that is still open.
  MessageBoxManager::CreateMessageBox({.title = "Still open when the client ends"});
}
