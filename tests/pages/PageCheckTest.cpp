/*
 * Turns the page checks on themselves: outlines and a page with planted faults must bring out the
 * expected complaints, and sound outlines must bring out none. The first test hands small outlines
 * straight to FaultsInLook. The second leads a PageVisit through its steps on CarelessPage,
 * catches the failures with a fake reporter and searches the one message for traces of what the
 * page does wrong. The page, its outline and the expected words depend on each other, so a change
 * to one calls for a look at the others.
 */
#include <gtest/gtest-spi.h>

#include "data/red_points/RedPointTips.h"
#include "pages/PageVisit.h"
#include "protocol/scene.h"
#include "protocol/titles.h"
#include "ui/OnCanvas.h"
#include "ui/pages/QXPage.h"

using testing::HasSubstr;

namespace {
struct PageCheckOfLooks : OnCanvas {};

// Its claim puts a shield over the page, which only a good reply takes away. Who closes it is there again. After a talk
// it has no chat, and a fight makes it forget its cards.
struct CarelessPage : QXPage {
  // The claim button is 30 by 30 and so under the least size of 40. This excuses it, and the last
  // check of the test relies on that.
  static constexpr auto Intended = "small:claim";
  Ui<Button> claim{this, "claim", &CarelessPage::Claim}, close{this, "close", &CarelessPage::ComeAgain};
  Ui<Button> chat{this, "chat", &CarelessPage::Chat}, card{this, "card", &CarelessPage::TakeCard};
  int cards = 0;
  Ui<Text> taken{this, "taken"};
  Ui<Image> shield{this, "shield"};

  static void Blank(Node& node) {
    for (Node* part : MakeNodes(form::Read("claim size=(30,30) +Image +Button\n"
                                           "close size=(50,50) pos=(200,0,0) +Image +Button\n"
                                           "chat size=(50,50) pos=(0,200,0) +Image +Button\n"
                                           "card size=(90,90) pos=(-200,0,0) +Image +Button\n"
                                           "  idle size=(50,50) +Image +Button\n"
                                           "taken size=(90,30) pos=(-200,90,0) +Text text=\"0\"\n"
                                           "shield size=(100,100) pos=(200,0,0) +Image")
                                    .value(),
                                "test"))
      part->SetParent(&node, Keep::Local);
  }
  // The shield has to go first, as it lies over the close button. Each opening then makes another
  // "litter" that nothing here destroys.
  void DoOpen() override {
    shield->node.SetActive(false);
    MakeNode("litter");
    ShowRedPoint(msg::RedPointType::FORMATION, false);
    T("NoSuchKey");
  }
  // Nothing in the class shows the chat button again, so the same page comes back without it once
  // it has been disabled.
  void OnDisable() override { chat->node.SetActive(false); }
  void ComeAgain() {
    Close();
    OpenPage("CarelessPage");
  }
  // The count lives in the page object alone. After three presses the label says 3, but a new
  // object starts from the outline's 0, and its next press writes 1.
  void TakeCard() { taken = ++cards; }
  void Chat() { Tell(msg::CSFront{}); }
  void Claim() { Run(ClaimBehindShield()); }
  // The shield goes up before the request leaves. A refused reply ends the routine with the shield
  // still there, and then no press gets to the close button.
  Routine ClaimBehindShield() {
    shield->node.SetActive(true);
    if (co_await Ask(msg::CSChangeNameFrameState{})) shield->node.SetActive(false);
  }
};
PageClass<CarelessPage> entry{"CarelessPage", PopUp};

struct PageCheckOfPlay : InGame {};
}

TEST_F(PageCheckOfLooks, FindsEachFaultAndLetsLayersPass) {
  const std::string label = "size=(200,40) +Text text=\"Ahoy there\"", button = "size=(200,60) +Image +Button";
  // Lines of an outline, and the faults joined as "rule:name" without a separator, so a surplus
  // fault fails the case too. Of two things that overlap, the upper one is named: buttons 200 wide
  // and 100 apart give "overlap:b".
  const std::pair<std::string, std::string> cases[] = {
      {"a " + button + "\n    b " + label, ""},
      {"a " + label + "\n  b " + label, "overlap:b"},
      {"a " + button + "\n  b pos=(100,0,0) " + button, "overlap:b"},
      {"a " + button + "\n  b size=(50,50) +Image", "swallowed:a"},
      {"a " + label + "\n  ground rect=stretch +Image\n  b " + label, ""},
      {"a pos=(600,0,0) " + button, "outside:a"},
      {"list size=(300,300) +Mask\n    a pos=(0,-400,0) " + button, ""},
      {"a size=(200,30) +Image +Button", "small:a"},
      {"a size=(200,40) +Text text=\"{0} left\"", "gap:a"},
      {"a size=(60,40) +Text text=\"Ahoy there\" wrap=false bestFit=true", "cut:a"},
      {"a size=(70,40) +Text text=\"Ahoy there\"", "cut:a"},
      {"a size=(60,60) +RawImage +TextureKit", "picture:a"},
      {"a size=(60,60) +UGUIEventTriggerListener", "deaf:a"},
      {"a size=(60,60) +UGUIEventTriggerListener\n    b size=(50,50) +Image", ""},
  };
  for (const auto& [lines, expected] : cases) {
    // The first line gets its indent of two here, and later lines bring their own: "\n  b" is a
    // sibling of a, "\n    b" its child.
    Node& page = Make("page rect=stretch\n  " + lines);
    std::string found;
    for (const PageFault& fault : FaultsInLook(page)) found += fault.rule + ":" + fault.name;
    EXPECT_EQ(found, expected) << lines;
    DestroyNow(&page);
  }
}

TEST_F(PageCheckOfPlay, TellsWhatToMend) {
  testing::TestPartResultArray failures;
  {
    // While this lives, failures of this thread land in the array. The visit is declared later and
    // so destroyed earlier, which means that what it reports at its end is still caught. The block
    // closes before the assertions, or their own failures would vanish into the array as well.
    const testing::ScopedFakeTestPartResultReporter reporter(&failures);
    const auto pages = EnteredPages();
    PageVisit visit(*this, *Find(pages, &EnteredPage::name, "CarelessPage"));
    visit.Look();
    visit.LookOnly();
    visit.GoHome();
    visit.CountLeftovers();
    visit.PressEverything();
    visit.PressUndisturbed();
    visit.PressBetweenTalks();
    for (const bool isInterrupted : {true, false, true}) visit.ReturnAfterPresses(isInterrupted);
    visit.BlameReturns();
    visit.PlayUnanswered();
  }
  ASSERT_EQ(failures.size(), 1);
  const std::string report = failures.GetTestPartResult(0).message();
  for (const char* part : {"NoSuchKey", "leaves more nodes", "[swallowed:idle]", "[looks:FORMATION]", "[back]",
                           "[sample:CSChangeNameFrameState]", "[twice:chat]", "[talk]", "[fight:card]",
                           "with refused replies after a press on claim: no press reaches its close button"})
    EXPECT_THAT(report, HasSubstr(part));
  EXPECT_THAT(report, testing::Not(HasSubstr("[small")));
}
