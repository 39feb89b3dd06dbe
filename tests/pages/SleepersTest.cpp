/*
 * Finds pages whose texts stay out of date after they have slept under another page. `Compare`
 * takes four quick readings: the page opened poor, woken rich, opened rich and woken poor. Where a
 * woken page differs from a freshly opened one, `Check` repeats that case with a new login before
 * each opening and reports what chance and the clock don't explain. `Be` switches the player
 * between two states built from what `Keep` has recorded, so `Keep` must run first. `wealth` tells
 * which state holds; once it is emptied, the next `Be` writes the whole state again.
 */
#include <regex>

#include "kit/Watchdog.h"
#include "local_servers/state/Player.h"
#include "pages/PageVisit.h"
#include "protocol/bag.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

// While a page sleeps, all things and money go and come back, and the crew falls and rises. The page wakes with what it
// would say if it had been opened only now, also where something on it was pressed before.
namespace {
constexpr int shares = 8, mostPresses = 6;

class SleepersTest : public InGame, public testing::WithParamInterface<int> {
 protected:
  using Words = std::multiset<std::string>;  // each with its place
  // Names a control across openings, as the page is built anew and its nodes with it. Equality
  // takes in the caption, so a button whose words differ between poor and rich isn't found again,
  // and that press is dropped.
  struct Target {
    std::string path, caption{};
    int twin = 0;  // among those with that path
    bool operator==(const Target&) const = default;
  };

  void SetUp() override {
    if (Share().empty()) GTEST_SKIP() << "it takes minutes";
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    AllowErrors();  // other tests look for them
    Keep();
  }
  void TearDown() override {
    // A skipped test never ran the base set-up, so there is nothing to tear down.
    if (!IsSkipped()) InGame::TearDown();
  }

  static std::vector<EnteredPage> Share() {
    const std::string_view wanted = std::getenv("PAGES") ? std::getenv("PAGES") : "";
    std::vector<EnteredPage> share;
    // PAGES does without LONG_TESTS, but ONLY_LOOK empties the share in either case, and an empty
    // share skips the test.
    if (std::getenv("ONLY_LOOK") || (wanted.empty() && !std::getenv("LONG_TESTS"))) return share;
    for (int i = 0; const EnteredPage& page : EnteredPages()) {
      const bool isWanted = wanted.empty() || wanted == page.Feature() || wanted == PageClassName(page.name);
      // `i` goes up only for pages that pass the conditions before it, as && stops early. With 8
      // shares, parameter 2 gets the eligible pages 2, 10, 18 and so on, and no page falls to two
      // shares.
      if (isWanted && page.settings.sleeps && !page.Feature().empty() && i++ % shares == GetParam())
        share.push_back(page);
    }
    return share;
  }

  // ---- What the player has

  void Keep() {
    const auto& me = sample::PlayerOf(game);
    // The bags are sorted before they are copied below, with three frames for the server to do it.
    for (const int bag : me.bags | std::views::keys) Ask(msg::CSSortItemContainer{.bagType = bag});
    Frames(3);
    money = me.money;
    bags.clear();
    for (const auto& [bag, cells] : me.bags)
      for (const auto& cell : cells) bags[bag].emplace_back(cell, cell ? int{cell->itemNumber} : 0);
    levels.clear();
    for (const auto& hero : me.heroes) levels[hero->guid] = hero->level;
    wealth = {};
  }

  void Be(bool isRich) {
    // An empty `wealth` equals neither true nor false, so after `Keep` or a costly press the state
    // is written in any case.
    if (std::exchange(wealth, isRich) == isRich) return;
    auto& me = sample::PlayerOf(game);
    me.money = money;
    for (auto& amount : me.money | std::views::values)
      if (!isRich) amount = 3;
    for (const auto& [bag, cells] : bags) {
      me.bags[bag].clear();
      for (const auto& [cell, count] : cells) {
        // The count is put back even when the item is about to be taken away, for a press may have
        // used some. A poor bag keeps its number of cells, all of them empty.
        if (cell) cell->itemNumber = count;
        me.bags[bag].push_back(isRich ? cell : nullptr);
      }
      me.SyncBag(bag);
    }
    for (const auto& hero : me.heroes) {
      hero->level = levels[hero->guid] + (isRich ? 3 : 0);
      me.Sync(*hero);
    }
    me.Sync();
    Frames(3, 0.1);
  }

  int64_t Worth() {
    const auto& me = sample::PlayerOf(game);
    int64_t worth = 0;
    for (const auto& coin : me.Currencies()) worth += coin->num;
    for (const auto& cells : me.bags | std::views::values)
      for (const auto& cell : cells) worth += cell ? int{cell->itemNumber} : 0;
    // Coins and item counts in one sum. `Open` compares it before and after a press to see whether
    // something was spent or won.
    return worth;
  }

  // ---- A page

  static std::string PlaceOf(const Node& page, const Node& node) {
    std::string path = PathWithin(page, node);
    // Without digits, entries of a list share one place: "list/item12/name" and "list/item3/name"
    // both become "list/item/name". That is why `Words` is a multiset and `Target` has a twin
    // number.
    std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
    return path;
  }

  bool IsAway() const {
    const auto& scene = SceneManager::Instance().currentScene;
    return GameMain::IsClientInBattle() || !NetworkDriver::Instance().SocketIsConnected() ||
           !PageManager::Instance().IsShowUI() || !scene || scene->SceneID != homeScene;
  }

  void Begin() {
    EXPECT_TRUE(LogInAgain());
    Keep();
  }

  std::vector<std::pair<Target, Vec2>> Controls(const Node& page) {
    std::vector<std::pair<Target, Vec2>> controls;
    std::map<std::string, int> twins;
    for (const Sight& sight : SightsOf(page)) {
      if (sight.kind != Sight::Control) continue;
      Target press{PlaceOf(page, *sight.node)};
      for (const Text* text : sight.node->GetAllBelow<Text>()) press.caption += text->GetText();
      std::erase_if(press.caption, [](char letter) { return letter >= '0' && letter <= '9'; });
      // Counted before it is known whether a press can reach the control. Of three twins with the
      // middle one out of reach, the last is still number 2.
      press.twin = twins[press.path]++;
      if (const auto point = PointToPress(page, sight)) controls.emplace_back(std::move(press), *point);
    }
    return controls;
  }

  // False if it isn't there afterwards, or the press has cost or brought something.
  bool Open(const EnteredPage& page, const Target* press, bool isRich) {
    // Without the cached page, the one opened below has to be built from what the player has now.
    PageManager::Instance().ClearCache();
    MessageBoxManager::Clear();
    Frames(1);
    if (IsAway()) Begin();
    Be(isRich);
    Guarded("opening", [&] { OpenPage(page.name, page.Sample()); });
    Frames(5, 0.2);
    const Page* open = PageManager::Instance().CurrentPage();
    // Without a press, the answer is just whether the page is open.
    if (!press || !open || open->Name() != page.name) return open && open->Name() == page.name;
    const int64_t worth = Worth();
    const auto controls = Controls(open->node);
    const auto control = std::ranges::find(controls, *press, &std::pair<Target, Vec2>::first);
    if (control == controls.end()) return false;
    // Drops the requests made by opening the page, so that `asked` holds what came after the
    // press.
    game.Forget();
    Press(control->second);
    Frames(4, 0.2);
    asked.clear();
    for (const Message& request : game.Received()) asked.insert(request.Name());
    open = PageManager::Instance().CurrentPage();
    if (Worth() != worth) wealth = {};
    // `wealth` counts here as "has a value", not as its value: a poor player, with false in it,
    // passes.
    return !IsAway() && open && open->Name() == page.name && wealth;
  }

  Words Read(const std::string& name) {
    Frames(8, 0.25);
    static const std::regex clock("[0-9]:[0-9]| min");
    Words words;
    const Page* page = PageManager::Instance().FindPage(name);
    if (!page) return words;
    for (const Text* text : page->node.GetAllBelow<Text>()) {
      const std::string said = text->GetText();
      const std::string place = PlaceOf(page->node, text->node);
      // Texts with a clock in them, such as "12:34" or "5 min", change between two readings
      // whatever the player has.
      const bool goesOn = std::regex_search(said, clock) || place.contains("/bubble/");  // by itself
      if (text->node.ActiveInTree() && !said.empty() && !goesOn) words.insert(place + " = " + said);
    }
    return words;
  }

  // Nothing if it closes itself, and none if the press leads elsewhere.
  std::optional<Words> ReadAnew(const EnteredPage& page, const Target* press, bool isRich) {
    if (Open(page, press, isRich)) return Read(page.name);
    return press ? std::nullopt : std::optional(Words());
  }

  // The page above puts this one to sleep, and the change has to fall between its opening and
  // closing. The player must be in the other state before the call, else `Be` does nothing and the
  // reading proves nothing.
  Words ReadWoken(const std::string& name, bool isRich) {
    Guarded("above", [&] { OpenPage(PageVisit::above); });
    Frames(2, 0.1);
    Be(isRich);
    Guarded("above", [&] { ClosePage(PageVisit::above); });
    return Read(name);
  }

  static Words Without(const Words& words, const Words& others) {
    Words rest;
    // Counts matter: two equal words without one of them leave one.
    std::ranges::set_difference(words, others, std::inserter(rest, rest.end()));
    return rest;
  }

  // Two of them are needed, for what chance or the clock has written. All begin alike, for a press may use something
  // up.
  void Check(const EnteredPage& page, const Target* press, bool isRich) {
    Begin();
    if (!Open(page, press, !isRich)) return;
    const Words woken = ReadWoken(page.name, isRich);
    Begin();
    const auto anew = ReadAnew(page, press, isRich);
    const Words later = Read(page.name);
    Begin();
    const auto again = ReadAnew(page, press, isRich);
    if (!anew || !again) return;
    // `old` is what the woken page says and no fresh reading does; `missing` is what all three
    // fresh readings say and the woken page doesn't. With woken {a, b}, anew {b, c, d}, again {b,
    // c} and later {b, c, d}, `old` is {a} and `missing` is {c}; d is left out as chance.
    Words old = Without(Without(Without(woken, *anew), *again), later);
    Words missing = Without(Without(Without(*anew, Without(*anew, *again)), Without(*anew, later)), woken);
    const auto isIntended = [&](const std::string& words) {
      const std::string place = words.substr(0, words.find(" = "));
      // "list/item/name = 5" gives "name". Without a slash, rfind returns npos, and npos + 1 is 0,
      // so the whole place is the name. Digits are gone from it already.
      return PageFault{"wakes", place.substr(place.rfind('/') + 1), ""}.IsAmong(page.intended);
    };
    std::erase_if(old, isIntended);
    std::erase_if(missing, isIntended);
    if (old.empty() && missing.empty()) return;
    const std::string source(page.source);
    ADD_FAILURE_AT(source.c_str(), 1) << fmt::format(
        "{} still says, after a press on \"{}\" and as everything has {} while it slept:\n  {}\nand not:\n  {}\n"
        "What is meant to be so goes into its class: static constexpr auto Intended = \"wakes:NAME\";",
        page.name, press ? press->path : "", isRich ? "come" : "gone", fmt::join(old, "\n  "),
        fmt::join(missing, "\n  "));
  }

  void Compare(const EnteredPage& page, const Target* press) {
    NowDoing(fmt::format("{} after {}", page.name, press ? press->path : ""));
    const auto poor = ReadAnew(page, press, false);
    if (!poor) return;
    const auto askedByPoor = asked;
    const Words risen = ReadWoken(page.name, true);
    const auto rich = ReadAnew(page, press, true);
    // Where the poor and the rich press ask the server for different things, the press did
    // different things, and the readings can't be compared.
    if (!rich || (press && asked != askedByPoor)) return;
    const Words fallen = ReadWoken(page.name, false);
    // Later calls with a press compare against this, so the call without one must come first for
    // each page.
    if (!press) untouched = *poor;
    const bool wasRefused = press && poor == untouched;  // there was nothing to do anything with
    if (risen != rich && !poor->empty() && !wasRefused) Check(page, press, true);
    if (fallen != poor && !rich->empty()) Check(page, press, false);
  }

  static constexpr int homeScene = 1001;
  std::map<int, int64_t> money;
  // The count stands beside the item because the item is shared with the player, where its number
  // can change. An empty cell is kept with 0.
  std::map<int, std::vector<std::pair<msg::Ref<msg::Item>, int>>> bags;
  std::map<int64_t, int> levels;
  std::optional<bool> wealth;        // none where a press has changed it
  std::set<std::string_view> asked;  // by the last press
  Words untouched;                   // what the page says before any press, to whoever has nothing
};
}

TEST_P(SleepersTest, WakeWithWhatThereIs) {
  for (const EnteredPage& page : Share()) {
    Compare(page, nullptr);
    if (!Open(page, nullptr, true)) continue;
    std::vector<Target> presses;
    for (const auto& press : Controls(PageManager::Instance().CurrentPage()->node) | std::views::keys)
      if (!press.path.starts_with(".bar/")) presses.push_back(press);
    // The second of several twins comes first, then the first, then the third: A0, A1, A2, B0
    // become A1, A0, B0, A2. The sort is stable, so equals stay in the order of the page, and
    // `mostPresses` cuts off the end.
    std::ranges::stable_sort(presses, {}, [](const Target& press) { return press.twin == 0 ? 1.5 : press.twin; });
    for (const Target& press : presses | std::views::take(mostPresses)) Compare(page, &press);
  }
  NowDoing("");
}

// Gives the parameters 0 to 7, one for each remainder that `Share` can meet.
INSTANTIATE_TEST_SUITE_P(Shares, SleepersTest, testing::Range(0, shares));
