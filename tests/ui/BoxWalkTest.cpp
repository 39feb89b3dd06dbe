/*
 * A random but repeatable walk over the message box manager, with its groups of boxes, masks and
 * tips. Each step creates, closes, hides or clears something, and a frame later the totals are
 * compared: loaded templates against living windows, answers against closes. A press on the page's
 * own button then shows whether the page can be reached. The manager's state is static, so what
 * one step leaves behind is the start of the next.
 */
#include "assets/AssetManager.h"
#include "base/Random.h"
#include "kit/game/Paged.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/QXPage.h"

// Boxes, tips and masks come and go at random above a page, which notices nothing of it.
namespace {
using Boxes = MessageBoxManager;
using Group = Boxes::Group;

struct Below : QXPage {
  Ui<Button> button{this, "button", &Below::Count};
  int clicks = 0;
  void Count() { ++clicks; }
};
PageClass<Below> page{"BelowBoxesPage"};

constexpr std::pair<const char*, Group> windows[] = {
    {"MessageBoxWindow", Group::Boxes}, {"PrisonOutMessage", Group::Boxes}, {"NetTimeOutWindow", Group::FatalBoxes}};
constexpr const char* masks[] = {"NetMask", "SocketConnectMask"};

struct BoxWalk : Paged {
  int answers = 0, closes = 0;

  static const std::vector<Node*>& In(Group group) { return Boxes::ParentOf(group)->Children(); }
  static auto Named(Group group, std::string_view name) { return std::ranges::count(In(group), name, &Node::Name); }

  // About three boxes in ten replace others of their name, and two in ten clear everything from
  // inside their own answer, while the manager is still busy closing them. With two of that name
  // standing, one is left after a replacement and three without it.
  void Create(const char* name, Group group) {
    const bool replaces = Random::Chance(0.3f), clearsAll = Random::Chance(0.2f);
    const auto others = Named(group, name);
    const auto answer = [this, clearsAll](int) {
      ++answers;
      if (clearsAll) Boxes::Clear();
    };
    const Node& box = Boxes::CreateMessageBox({.name = name, .callback = answer, .destorySame = replaces})->node;
    EXPECT_TRUE(In(group).back() == &box && box.LocalScale() == Vec3::one && box.LocalPosition() == Vec3());
    EXPECT_EQ(Named(group, name), replaces ? 1 : others + 1);
  }

  void Step() {
    const auto [name, group] = windows[Random::Int(0, std::size(windows))];
    const char* mask = masks[Random::Int(0, std::size(masks))];
    // This is a copy, not a reference, so it still holds the children from before ClearNormal and
    // can be compared with those after it.
    const auto fatal = In(Group::FatalBoxes);
    // The upper bound is left out, as with the array sizes above, so the numbers run from 0 to 10:
    // three of eleven create a box and two close one.
    switch (Random::Int(0, 11)) {
      case 0:
        Boxes::CreateMask(mask);
        EXPECT_EQ(Named(Group::Masks, mask), 1);
        return;
      case 1:
        Boxes::ClearMask(mask);
        EXPECT_EQ(Named(Group::Masks, mask), 0);
        return;
      case 2:
        Boxes::ClearNormal();
        EXPECT_EQ(In(Group::FatalBoxes), fatal);
        return;
      case 3: return Boxes::Clear();
      case 4: return Tip("Ahoy");
      case 5:  // while a story plays
        return Boxes::Hide(), Boxes::CreateMask(mask), Boxes::ClearMask(mask), Boxes::Show();
      case 6:
      // Counted before the call, as the box is gone after it. One close answers one box even if
      // several share the name, and none if the name is not there.
      case 7: closes += Named(group, name) > 0; return Boxes::CloseMesasgeBox(name);
      default: return Create(name, group);
    }
  }
};
}

TEST_F(BoxWalk, KeepsCountOfTheTemplatesAndThePlayerFromThePage) {
  Random::Seed(5);
  OpenPage("BelowBoxesPage");
  auto& below = *PageManager::Instance().GetPage<Below>();
  // The walk ends at the first failure, since later steps would only repeat it. LONG_TESTS makes
  // it 20,000 steps instead of 400.
  for (int i = 0, steps = std::getenv("LONG_TESTS") ? 20'000 : 400; i < steps && !HasFailure(); ++i) {
    Step();
    Frames(1);
    // Tips are left out of this sum because they let presses through to the page, but they do hold
    // templates and are added to the count below.
    const size_t holding = In(Group::Boxes).size() + In(Group::Masks).size() + In(Group::FatalBoxes).size();
    EXPECT_EQ(Boxes::LoadedCount(), holding + In(Group::Tips).size());
    // Boxes that are cleared or replaced go without an answer; otherwise answers would run ahead
    // of closes.
    EXPECT_EQ(answers, closes);
    below.clicks = 0;
    Press(CenterOf(below.button->node));
    // The comparison turns into a number: exactly one click if nothing stands above the page, none
    // otherwise.
    EXPECT_EQ(below.clicks, holding == 0);
    EXPECT_TRUE(PageManager::Instance().CurrentPage() == &below && PageManager::Instance().History().empty());
  }
  Boxes::CreateServerFullBox({});
  Boxes::Clear();
  // The notice of a full server is the one thing here that outlives Clear.
  EXPECT_EQ(In(Group::ServerFull).size(), 1u);
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset(Boxes::PathOf("MessageBoxWindow")));
}
