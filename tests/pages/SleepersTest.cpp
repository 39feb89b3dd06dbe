#include "local_servers/state/Player.h"
#include "pages/PageVisit.h"
#include "pages/Sights.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

// While a page sleeps money is spent and things are found. It wakes with the numbers that it would have if it had been
// opened only now.
namespace {
std::vector<std::string> Without(const auto& words, const auto& others) {
  std::vector<std::string> rest;
  std::ranges::set_difference(words, others, std::back_inserter(rest));
  return rest;
}

struct SleepersTest : InGame {
  using Words = std::multiset<std::string>;

  Words NumbersNow(const std::string& name) {
    Frames(12, 0.25);
    Words numbers;
    const Page* page = PageManager::Instance().FindPage(name);
    EXPECT_TRUE(page) << name << " isn't open";
    for (const Sight& sight : page ? SightsOf(page->node) : std::vector<Sight>()) {
      const std::string words = sight.node->Get<Text>() ? sight.node->Get<Text>()->GetText() : "";
      const bool isTime = words.contains(" min");  // it counts by itself, but seldom
      if (!isTime && words.find_first_of("0123456789") != std::string::npos) numbers.insert(words);
    }
    return numbers;
  }

  std::vector<std::string> NumbersOn(const std::string& name) {  // but those that count by themselves
    const Words before = NumbersNow(name), now = NumbersNow(name);
    std::vector<std::string> steady;
    std::ranges::set_intersection(before, now, std::back_inserter(steady));
    return steady;
  }

  void Open(const EnteredPage& page) {
    PageManager::Instance().ClearCache();
    MessageBoxManager::Clear();
    Frames(2);
    OpenPage(page.name, page.Sample());
    Frames(4);
  }

  void SpendAndFind() {
    auto& me = sample::PlayerOf(game);
    sample::Things price;
    for (const auto& [type, amount] : me.money)
      price.emplace_back(sample::Money(static_cast<msg::ItemBaseType>(type), static_cast<int>(amount / 2)));
    me.Take(price);
    for (auto& [bag, cells] : me.bags) {
      for (const auto& cell : cells)
        if (cell && cell->itemNumber > 1) cell->itemNumber += 7;
      me.SyncBag(bag);
    }
    Frames(3);
  }
};
}

TEST_F(SleepersTest, WakeWithTheNumbersOfNow) {
  const std::string_view wanted = std::getenv("PAGES") ? std::getenv("PAGES") : "";
  if (wanted.empty() && !std::getenv("LONG_TESTS")) GTEST_SKIP() << "it takes a minute";
  AllowErrors();  // other tests look for them
  for (const EnteredPage& page : EnteredPages()) {
    if (!page.settings.sleeps || page.Feature().empty()) continue;
    if (!wanted.empty() && wanted != page.Feature() && wanted != PageClassName(page.name)) continue;
    Open(page);
    NumbersNow(page.name);
    OpenPage(PageVisit::above);
    SpendAndFind();
    ClosePage(PageVisit::above);
    const auto woken = NumbersOn(page.name);
    Open(page);
    const auto anew = NumbersOn(page.name);
    Open(page);
    const auto again = NumbersOn(page.name);
    const auto old = Without(Without(woken, anew), again),
               missing = Without(Without(anew, Without(anew, again)), woken);
    EXPECT_TRUE(old.empty() && missing.empty())
        << page.name << " still says " << testing::PrintToString(old) << " and not " << testing::PrintToString(missing);
  }
}
