/*
 * Puts the dialog manager through its queue: waiting behind modal dialogs, failing to open,
 * refusing to close, sleeping with the UI. Dialogs are asked for by name through Request, whose
 * callbacks write into notes. After some frames Taken hands the notes over and empties them, so a
 * comparison covers only what has happened since the last one.
 */
#include "story/dialogs/DialogManager.h"

#include "engine/lists/ScrollView.h"
#include "engine/templates/Class.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/Paged.h"
#include "story/dialogs/DialogHelper.h"
#include "story/Events.h"

namespace {
// The tests name a dialog and never make one themselves, so they reach it through static fields.
// These outlive a test, which is why SetUp resets them.
struct ProbeDialog : DialogBase {
  static inline std::vector<std::string> heard;
  static inline bool refusesToClose = false;

  DialogData CreateResultArgs() override { return std::make_shared<SimpleDialogResultArgs>(); }
  void DoOpen() override { heard.push_back("open"); }
  void DoSuspend() override { heard.push_back("suspend"); }
  void DoResume() override { heard.push_back("resume"); }
  void DoClose() override {
    if (refusesToClose) CancelClose();
  }
};
struct BrokenDialog : DialogBase {
  void DoOpen() override { throw std::runtime_error("no words"); }
};
Class<ProbeDialog> probeDialogEntry{"ProbeDialog"};
Class<BrokenDialog> brokenDialogEntry{"BrokenDialog"};

class DialogManagerTest : public Paged {
 protected:
  void SetUp() override {
    Paged::SetUp();
    ProbeDialog::heard.clear();
    ProbeDialog::refusesToClose = false;
  }

  static DialogManager& Manager() { return DialogManager::Instance(); }
  // Notes its opening and its result under a name.
  void Request(const std::string& name, bool modal, const std::string& dialog = "ProbeDialog") {
    // The callbacks copy name, a reference parameter, as they may run frames after Request has
    // returned. A null dialog means that it could not be opened.
    Manager().OpenDialog(
        {.dialogName = dialog,
         .modal = modal,
         .fullScreenMask = modal,
         .onOpenedCallback = [=, this](DialogBase* opened) { notes.push_back(opened ? name : name + " failed"); },
         .onResultCallback = [=, this] { notes.push_back(name + " closed"); }});
  }
  std::vector<std::string> Taken() { return std::exchange(notes, {}); }
  std::vector<std::string> notes;
};
using Notes = std::vector<std::string>;

TEST_F(DialogManagerTest, RequestsWaitForTheModalDialog) {
  Request("first", true);
  for (const char* name : {"a", "b"}) Request(name, false);
  Request("second", true);
  Request("c", false);
  EXPECT_EQ(Taken(), Notes{"first"});

  Manager().CurrentModalDialog()->Close();
  Frames(8);
  // a and b are not modal, so both open and let second through. c was asked for after second and
  // waits behind it, the one request still pending.
  EXPECT_EQ(Taken(), (Notes{"first closed", "a", "b", "second"}));
  EXPECT_EQ(Manager().PendingDialogs(), 1u);
  Manager().CurrentModalDialog()->Close();
  Frames(4);
  EXPECT_EQ(Taken(), (Notes{"second closed", "c"}));
}

TEST_F(DialogManagerTest, AModalDialogThatCannotOpenMakesRoom) {
  Request("first", true);
  Request("missing", true, "NoSuchDialog");
  Request("last", true);
  ExpectError("could not load dialog at path 'Dialogs/NoSuchDialog'");
  Manager().CurrentModalDialog()->Close();
  Frames(8);
  // A dialog that could not be loaded answers its opened callback with null and has no result,
  // hence no "missing closed".
  EXPECT_EQ(Taken(), (Notes{"first", "first closed", "missing failed", "last"}));
}

TEST_F(DialogManagerTest, OneThatFailsToOpenAnswersAndLeavesTheScreen) {
  ExpectError("no words");
  Request("broken", true, "BrokenDialog");
  Frames(2);
  // DoOpen throws when the dialog already exists, so the opened callback gets it and notes no
  // failure; the result callback still follows.
  EXPECT_EQ(Taken(), (Notes{"broken", "broken closed"}));
  EXPECT_FALSE(Manager().IsOpeningModalDialog());
  EXPECT_FALSE(Manager().node.Find("fullScreenMask")->Active());
}

TEST_F(DialogManagerTest, ADialogMayRefuseToClose) {
  Request("one", true);
  ProbeDialog::refusesToClose = true;
  Manager().CurrentModalDialog()->Close();
  EXPECT_EQ(Manager().CurrentModalDialog()->State(), DialogState::Opened);
  EXPECT_EQ(Taken(), Notes{"one"});
  Manager().ClearAllDialogs(true);  // nobody asks it here
  Frames(1);
  EXPECT_FALSE(Manager().CurrentModalDialog());
  // The forced clearing goes past the refusal and calls no result callback, so not even "one
  // closed" is noted.
  EXPECT_EQ(Taken(), Notes{});
}

TEST_F(DialogManagerTest, PartsSleepAndWakeWithTheirDialog) {
  Request("whole", true);
  Manager().CurrentModalDialog()->OpenSubDialog("ProbeDialog", "part", nullptr, nullptr);  // waits, as all do
  EXPECT_EQ(Manager().PendingDialogs(), 1u);
  Manager().HideUI();
  Manager().ShowUI();
  // The part is still pending, so what is heard comes from the whole alone.
  EXPECT_EQ(ProbeDialog::heard, (Notes{"open", "suspend", "resume"}));
}

TEST_F(DialogManagerTest, StoriesSpeakInBubbles) {
  EventManager::TriggerEvent(CommonEvent::On_Story_Cell_PlayUI_Bubble, std::string("Marta$Fish! Fresh fish!"));
  Frames(1);
  Draw("story_bubble");
  EXPECT_TRUE(FindShown("StorySimpleDialog/title"));
  EventManager::TriggerEvent(CommonEvent::On_Story_Cell_PlayUIEnd_Bubble);
  Frames(1);
  EXPECT_FALSE(FindShown("StorySimpleDialog"));
}
}
