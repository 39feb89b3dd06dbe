/*
 * Opens one page in the running game, lets it settle and gathers what is wrong with it, until the
 * destructor turns the list into one test failure. Begin goes before each step: it names the step
 * and makes this visit the one that listens to the log. Show brings the player home by Arrive,
 * opens the page and ends in Wait, and Open also tells whether it is in front. What is found goes
 * through Blame, which drops what is intended or already said. Look belongs before the other
 * checks, as it fills asking, offered and needsWayOut for them.
 */
#include "pages/PageVisit.h"

#include "assets/AssetManager.h"
#include "base/BackgroundJobs.h"
#include "data/settings/GameSettingData.h"
#include "engine/device/Paths.h"
#include "engine/device/Screen.h"
#include "engine/drawing/Display.h"
#include "features/social_zone/pictures/UrlTextureLoader.h"
#include "framework/events/EventManager.h"
#include "kit/Watchdog.h"
#include "local_servers/state/World.h"
#include "protocol/Replies.h"
#include "scene/navigation/PathUtil.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/kit/Glyphs.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
// One above Error, so that as the lowest kind it keeps even errors from being printed, while the
// observers go on hearing them.
constexpr Log::Kind printsNothing{std::to_underlying(Log::Kind::Error) + 1};

int SceneNow() {
  const auto& scene = SceneManager::Instance().currentScene;
  return scene ? scene->SceneID : 0;
}

// A missing text is reported by another thread.
void HearLateLines() {
  // The job does nothing but mark its place in the queue: when it has run, those added before it
  // have had their turn. It refers to a local promise, so the wait may not be left out.
  std::promise<void> done;
  The<BackgroundJobs>().Add([&] { done.set_value(); });
  done.get_future().wait();
  Log::Deliver();
}

std::map<std::string, int64_t> Held() {
  std::map<std::string, int64_t> held{{"nodes", Node::Count()}, {"listeners to events", EventManager::ListenerCount()}};
  // The counts of assets are to be had only as log lines, so an observer listens just while they
  // are written. A line with " asset:ui/a.png 3" becomes "uses of ui/a.png" with 3; the 7 is the
  // length of " asset:".
  const int observer = Log::AddObserver([&](Log::Kind, const std::string& report) {
    for (const auto line : text::Lines(report)) {
      if (!line.contains(" asset:")) continue;
      const auto words = text::Split(line.substr(line.find(" asset:") + 7), " ");  // its path, its count
      held[fmt::format("uses of {}", words[0])] = text::ParseOr(words[1], 0);
    }
  });
  AssetManager::Instance().LogAllBundlesInfos();
  Log::RemoveObserver(observer);
  return held;
}
}

// The scene in which the player stands now becomes home: IsAway compares with it and Arrive
// returns to it.
PageVisit::PageVisit(InGame& test, EnteredPage page)
    : test(test),
      page(std::move(page)),
      observer(Log::AddObserver([this](Log::Kind kind, const std::string& line) { Hear(kind, line); })),
      homeScene(SceneNow()) {
  test.AllowErrors();
}

// The order matters: closing can still raise complaints, the late ones must arrive while the
// observer is there, and the report comes when nothing more can be added.
PageVisit::~PageVisit() {
  Begin("as it closes");
  CloseAll();
  HearLateLines();
  Log::RemoveObserver(observer);
  Log::SetLowest(Log::Kind::Error);
  NowDoing("");
  Report();
}

void PageVisit::Begin(std::string what) {
  // Lines still on their way belong to the step before, so they are heard before the name of the
  // step changes.
  HearLateLines();
  // Each living visit has an observer that gets every line; only the one that began last takes it
  // as its own.
  speaking = this;
  Log::SetLowest(printsNothing);  // the report has the lines that matter
  step = std::move(what);
  NowDoing(fmt::format("{}, {}", page.name, step));
}

void PageVisit::Blame(PageFault fault) {
  // This is what an author writes to excuse the fault, and also what keeps it from being told
  // twice. Rule "picture" with name "x" gives "picture:x", rule "mask" alone gives "mask", and
  // without a rule the words themselves serve.
  const std::string excuse = fault.name.empty() ? fault.rule : fault.rule + ":" + fault.name;
  if (fault.IsAmong(page.intended) || !blamed.insert(excuse.empty() ? fault.words : excuse).second) return;
  faults.push_back(fmt::format("{}: {}{}", step, fault.words, excuse.empty() ? "" : "  [" + excuse + "]"));
}

void PageVisit::Hear(Log::Kind kind, const std::string& line) {
  const bool isThrown = line.contains('\n');  // the calls that led there follow
  // A step that may not complain counts every line. One that may counts none while mayThrow is
  // set, and only the thrown ones otherwise.
  if (speaking != this || (mayComplain && (mayThrow || !isThrown))) return;
  if (line.starts_with(glyphs::VagueName))
    Blame({"picture", line.substr(std::max(line.rfind('/') + 1, glyphs::VagueName.size())), line});
  if (kind != Log::Kind::Error) return;
  const std::string first = line.substr(0, line.find('\n'));
  const bool isText = first.starts_with("[Text]");
  Blame({"", "", isText ? "no row of TableText has the " + first.substr(first.find("Id:")) : "error line: " + first});
}

// tools/list_pages.py reads the notes.
void PageVisit::Report() const {
  // An empty note is also worth writing: controls were found, and none opens another page. Without
  // either list an older note stays as it is.
  if (!known.empty() || !opens.empty()) {
    const auto folder = std::filesystem::path(ThePaths().application).parent_path() / "page_notes";
    std::filesystem::create_directories(folder);
    std::ofstream file(folder / PageClassName(page.name));
    for (const std::string& other : opens) file << other << '\n';
  }
  if (faults.empty()) return;
  const std::string source(page.source);
  ADD_FAILURE_AT(source.c_str(), 1) << fmt::format(
      "{0} is to be mended:\n  {1}\nSee it: ./test --look {2}. Check it alone: ./test {2}. What is meant to be so goes "
      "into its class: static constexpr auto Intended = \"rule:name rule:name\";",
      page.name, fmt::join(faults, "\n  "), PageClassName(page.name));
}

void PageVisit::CloseAll() {
  if (PageManager::Exists()) PageManager::Instance().ClearCache();
  MessageBoxManager::Clear();
  test.Frames(1);
}

bool PageVisit::IsAway() const {
  // A lost connection or a hidden interface counts as away too, since Arrive mends both by a new
  // login.
  return SceneNow() != homeScene || PathUtil::Instance().Name().empty() || GameMain::IsClientInBattle() ||
         !NetworkDriver::Instance().SocketIsConnected() || !PageManager::Instance().IsShowUI();
}

void PageVisit::Arrive() {
  CloseAll();
  if (IsAway()) {
    auto& world = sample::WorldOf(test.game);  // where the player would wake up
    world.sceneId = homeScene;
    world.position.reset();
    EXPECT_TRUE(test.LogInAgain()) << page.name << ", " << step;
    // The login may have brought up pages of its own.
    CloseAll();
  }
  GameSettings().powerSaveMode = false;  // a press may have chosen it, and the screen would go dark after some minutes
  // Last, so that what the server has received afterwards comes from the page and not from the
  // login. Look and CheckRequests rely on this.
  test.game.Forget();
}

void PageVisit::Show(const std::function<Any()>& parameter) {
  Arrive();
  // The parameter is made only now, after a possible login, so that it fits the present state of
  // the player.
  Guarded("opening", [&] { OpenPage(page.name, parameter()); });
  Wait();
}

bool PageVisit::Open() {
  Show([this] { return page.Sample(); });
  return Shown();
}

static bool IsCurtainDown() { return LoadingPanel::Instance() && LoadingPanel::Instance()->IsSweepMarkShow(); }

static bool AwaitsNetwork() {
  auto& driver = NetworkDriver::Instance();
  const auto* pictures = UrlTextureLoader::IfThere();
  const auto* line = driver.Controller() ? driver.Controller()->Tool() : nullptr;
  return driver.IsSendingJsonHttp() || (pictures && pictures->IsLoading()) ||
         (line && line->State() == SocketState::CONNECTING);
}

// For a page's own stage, for chains of requests, and then for tweens, models and the rest of a tab bar.
void PageVisit::Wait() {
  test.Frames(1);
  if (breaks != Break::None) Talk();
  for (int round = 0; round < 40 && IsCurtainDown(); ++round) test.Frames(2, 0.1);
  // The game's time stands still while real transfers go on, so nothing on the page runs out
  // meanwhile. The bound keeps a dead connection from hanging the test.
  for (int round = 0; round < 2000 && AwaitsNetwork(); ++round) test.Frames(1, 0);
  size_t requests = 0;
  // Goes on while replies lead to new requests, at least two and at most ten frames. With 3, 4 and
  // 4 requests received it stops after the second.
  for (int round = 0; round < 10 && (round < 2 || requests != test.game.Received().size()); ++round) {
    requests = test.game.Received().size();
    test.Frames(1);
  }
  test.Frames(5, 0.15);
}

// To be asked again after any frames, for the page may have closed or been made anew. It goes by
// front, which can also name a window that the page has opened.
Node* PageVisit::Shown() const {
  Page* current = PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr;
  return current && current->Name() == front && current->node.ActiveInTree() ? &current->node : nullptr;
}

std::multiset<std::string> PageVisit::Read() {
  Begin("as it is read");
  mayComplain = true;
  std::multiset<std::string> words;
  if (!Open()) return words;
  for (const Sight& sight : SightsOf(*Shown()))
    if (const Text* text = sight.node->Get<Text>()) words.insert(text->GetText());
  return words;
}

bool PageVisit::Look() {
  Begin("as it opens");
  if (!Open()) {
    // Before the blame below, as a missing sample reply may be why the page did not stay.
    CheckRequests();
    Blame({"closes", "", "it does not stay open and in front: give its class a public `static Parameter Sample()`"});
    return false;
  }
  if (!test.game.Received().empty()) asking.emplace_back();
  SeeWhetherItNeedsWayOut();
  CheckRequests();
  LookAgain(true);
  KeepOffered();
  Draw();

  // A copy, from which the height is put back at the end. A width of 1920 gives heights of 1440
  // and 864.
  const Screen screen = TheScreen();
  Begin("on a screen of 4:3");
  TheScreen().height = screen.width * 3 / 4;
  test.Frames(2);
  LookAgain();
  Draw("-4x3");
  Begin("on a screen of 20:9");
  TheScreen().height = screen.width * 9 / 20;
  test.Frames(2);
  LookAgain();
  Draw("-20x9");
  TheScreen().height = screen.height;
  test.Frames(3, 0.3);  // for what flies in
  // Adds to the first list what has come up since. Controls seen both times are in it twice.
  KeepOffered();
  return true;
}

void PageVisit::KeepOffered() {
  for (const auto& control : ControlsShown()) offered.push_back(control.first);
}

void PageVisit::SeeWhetherItNeedsWayOut() {
  // A page on which nothing can be seen or pressed is not asked for a close button.
  const bool isShell = SightsOf(*Shown()).empty();
  needsWayOut = !isShell && page.settings.layer == PageLayer::UI_Normal && !IsBarePage(*Shown());
}

// Only what lasts is a fault: pictures may be on their way, and parts may still be sliding in.
void PageVisit::LookAgain(bool isFirst) {
  PageFaults found;
  for (int round = 0; round < 4 && Shown(); ++round) {
    const Node& shown = *Shown();
    // Replaces the faults of the round before, so only those of the last look are blamed, after up
    // to four waits of 3 frames of 0.3 seconds. What is intended or known is taken out first, as
    // it is not worth waiting for.
    found = FaultsInLook(shown);
    if (isFirst) std::ranges::copy(EmptyLists(shown), std::back_inserter(found));
    if (isFirst && needsWayOut && std::ranges::none_of(SightsOf(shown), IsWayOut))
      found.push_back({"close", "", "it has no close button: mark one by `.close`"});
    std::erase_if(found, [this](const PageFault& fault) {
      return fault.IsAmong(page.intended) || blamed.contains(fault.rule + ":" + fault.name);
    });
    if (found.empty()) return;
    test.Frames(3, 0.3);
  }
  for (PageFault& fault : found) Blame(std::move(fault));
}

void PageVisit::Draw(std::string_view form) const {
  const char* folder = std::getenv("PICTURES");
  if (!folder) return;
  test.Frames(12, 0.1);  // for what flies in
  EXPECT_TRUE(SavePicture(fmt::format("{}/{}{}.png", folder, PageClassName(page.name), form)));
}

void PageVisit::CheckRequests() {
  for (const Message& request : test.game.Received()) {
    const MessageClass* reply = MessageClass::Find(ReplyId(request.Id()));
    // A request needs no sample if it has no reply, if the reply has no fields, or if the game
    // knows the request itself.
    if (!reply || reply->fields.empty() || test.game.Knows(request.Id())) continue;
    Blame({"sample", std::string(request.Name()),
           fmt::format("no file of src/local_servers/samples/ answers {} with an {}", request.Name(), reply->name)});
  }
}

// The first time also makes what stays, and the town lives meanwhile. So only that counts which grows with each
// opening, and not without one.
void PageVisit::CountLeftovers() {
  Begin("after it has closed");
  CloseAll();
  // Waits until the number of nodes is the same before and after four frames, at most 30 times.
  // The exchange keeps the new count and compares the old: 900, 950, 950 ends after two waits.
  for (int64_t round = 0, nodes = 0; round < 30 && std::exchange(nodes, Node::Count()) != Node::Count(); ++round)
    test.Frames(4);  // a login goes on loading for a while
  auto suspects = Held();
  for (const bool opens : {true, true, false, true, false, true}) {
    if (suspects.empty()) return;
    if (opens) {
      Open();
    } else {
      Wait();
    }
    CloseAll();
    test.Frames(2);
    auto now = Held();
    // Stays suspect only if it grew in a round with an opening, or did not grow in one without.
    // Each round compares with the one before: 100, 104, 108, 108, 112, 112, 116 is a leak, while
    // a count that also rises in the idle rounds is dropped.
    std::erase_if(now, [&](const auto& each) {
      return !suspects.contains(each.first) || (each.second > suspects.at(each.first)) != opens;
    });
    suspects = std::move(now);
  }
  for (const auto& what : suspects | std::views::keys) Blame({"leaves", "", "each opening leaves more " + what});
}
