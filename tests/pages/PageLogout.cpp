/*
 * Plays a short, hasty run of presses on a page, jumps back to the login in the middle of it, and
 * blames pages, boxes and masks that are left over it. The run is drawn from a seeded generator,
 * so it can be repeated, and it ends by closing everything and logging in again for whatever
 * follows.
 */
#include <random>

#include "kit/game/WaysOut.h"
#include "pages/PageVisit.h"
#include "startup/GameMain.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

void PageVisit::LogOutInAHurry() {
  for (int road = 0; road < 2; ++road) LogOutOn(road);
}

// Somebody presses a few things in a hurry, and logs out in the middle of what that has begun.
void PageVisit::LogOutOn(int road) {
  // The page's name, the seed of the test run and the road feed the generator: the same seed
  // repeats the run, and the two roads differ.
  std::vector<int> luck(page.name.begin(), page.name.end());
  luck.insert(luck.end(), {GTEST_FLAG_GET(random_seed), road});
  std::seed_seq seeds(luck.begin(), luck.end());
  std::mt19937 chance(seeds);
  const auto below = [&](int limit) { return static_cast<int>(chance() % limit); };
  std::string way = "after a logout";
  Begin(way);
  mayComplain = true;
  Arrive();
  Guarded("opening", [&] { OpenPage(page.name, page.Sample()); });
  test.Frames(1 + below(4), 0.1);
  // Zero to five presses, so the logout may also come right after the opening.
  for (int presses = below(6); presses > 0; --presses) {
    auto likely = PressablesShown();
    std::erase_if(likely, [](const Pressable& each) {
      const Page* owner = each.node->GetAbove<Page>();
      return LeadsOut(*each.node) || (owner && owner->Name() == "TownPage");
    });
    if (likely.empty()) break;
    const Pressable next = likely[below(static_cast<int>(likely.size()))];
    way += (way.ends_with("logout") ? " in the middle of a press on " : ", ") + next.node->Name();
    Begin(way);
    mayComplain = true;
    test.Press(next.point);
    // below(4) is 0 about once in four times, and then the frames last 0.03 instead of 0.2.
    test.Frames(1 + below(3), below(4) ? 0.2 : 0.03);
  }
  GameMain::BackToLogin();
  test.Frames(10, 0.3);
  std::vector<Page*> open;
  if (PageManager::Exists()) PageManager::Instance().GetActivePages(open);
  for (const Page* over : open) Blame({"login", over->Name(), over->Name() + " lies over the login"});
  for (const auto group : {MessageBoxManager::Group::Boxes, MessageBoxManager::Group::Masks}) {
    const Node* parent = MessageBoxManager::ParentOf(group);
    if (parent && !parent->Children().empty())
      Blame({"login", parent->Children()[0]->Name(), parent->Children()[0]->Name() + " lies over the login"});
  }
  CloseAll();
  EXPECT_TRUE(test.LogInAgain());
}
