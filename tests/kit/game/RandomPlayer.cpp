/*
 * Plays the whole client with seeded random input and notes each step. Play and SetOut take steps
 * through Step, and what it chooses goes through Do, which logs it, acts, lets a few frames pass
 * and collects the page that results. ReturnToTown is the other half: it looks for controls that
 * lead out until the town is reached or its patience ends. The player's choices come from one
 * generator, so a draw added or moved changes the later steps of a seed.
 */
#include "kit/game/RandomPlayer.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "battle/flow/BattleViewCtrl.h"
#include "engine/device/Paths.h"
#include "engine/input/Presses.h"
#include "engine/text/Text.h"
#include "engine/widgets/InputField.h"
#include "kit/game/Interruptions.h"
#include "kit/game/WaysOut.h"
#include "kit/game/Whereabouts.h"
#include "kit/Watchdog.h"
#include "startup/loading/CountDown.h"

namespace {
// Without numbers, so that the rows of a list count as one.
std::string PathOf(const Node& node) {
  // "list/row12" and "list/row3" both become "list/row".
  std::string path = node.Path();
  std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
  return path;
}

// As before the way back from the sea.
bool IsCountingDown() {
  const CountDown* bar = CountDown::Instance();
  return bar && bar->IsRunning();
}
}

void RandomPlayer::SetUp() {
  // Both generators are seeded before InGame::SetUp, so that whatever draws during the start is
  // repeatable too.
  chance.seed(seed);
  ::Random::Seed(seed);
  for (const auto moment : moments) TheEngine().At(moment).Add(settle);
  ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
  observer = Log::AddObserver([this](Log::Kind, const std::string& line) { Note("  " + line.substr(0, 200)); });
}

// tools/list_pages.py reads the notes.
void RandomPlayer::TearDown() {
  NowDoing("");
  Log::RemoveObserver(observer);
  for (const auto moment : moments) TheEngine().At(moment).Remove(settle);
  if (HasFailure()) fmt::print("The last steps of seed {}:\n  {}\n", seed, fmt::join(lastSteps, "\n  "));
  const auto folder = std::filesystem::path(ThePaths().application).parent_path() / "reached_pages";
  // One file per seed, so runs with different seeds leave each other's notes alone.
  std::filesystem::create_directories(folder);
  std::ofstream(folder / std::to_string(seed)) << fmt::format("{}\n", fmt::join(reached, "\n"));
  InGame::TearDown();
}

// A thread sends the line's own heartbeat at moments of its own. That of the frames keeps the line alive too.
void RandomPlayer::AwaitOthers() {
  if (const auto& line = NetworkDriver::Instance().Controller()) line->SetHeartBeatCallback([](SocketTool&) {});
  Settle(game);
}

void RandomPlayer::Note(std::string line) {
  if (std::getenv("RANDOM_PLAYER_SEED")) fmt::print("{:8.2f} {}\n", TheClock().unscaledTime, line);
  // A line that already stands there four times gives up its oldest copy, so long waits cannot
  // push the rarer steps out of the 150 that are kept.
  if (std::ranges::count(lastSteps, line) > 3) lastSteps.erase(std::ranges::find(lastSteps, line));
  lastSteps.push_back(std::move(line));
  if (lastSteps.size() > 150) lastSteps.pop_front();
}

void RandomPlayer::Do(std::string what, const std::function<void()>& action) {
  Note(fmt::format("{}: {}", PageNow(), what));
  // Reads back the line that Note has just pushed, so nothing may be noted in between.
  NowDoing(fmt::format("seed {}, {}", seed, lastSteps.back()));
  action();
  // One time in eight the frames last half a second, as on a device that stutters. Below(4) gives
  // 0 to 3 and the loop counts down through 0, so one to four frames pass. The action has run by
  // then, which lets callers capture their locals by reference.
  const double length = Below(8) == 0 ? 0.5 : 1.0 / 30;
  for (int i = Below(4); i >= 0; --i) {
    Frames(1, length);
    logins.Step();
  }
  if (!PageNow().empty()) reached.insert(PageNow());
}

void RandomPlayer::PressSomething() {
  const auto nodes = TakingPresses();
  std::optional<Pressable> chosen;
  // Up to 100 draws look for a first control that has a point to press. Once there is one, the
  // bound falls to 6 draws in all: a choice at the first draw is compared with five more, one at
  // the tenth is kept as it is.
  for (int i = 0; !nodes.empty() && i < (chosen ? 6 : 100); ++i) {
    Node* node = nodes[Below(nodes.size())];
    // A later draw wins only if its path was pressed less often; a tie keeps the earlier choice.
    if (chosen && presses[PathOf(*node)] >= presses[PathOf(*chosen->node)]) continue;
    if (const auto point = PointToPress(*node, *node, node->rect->Area())) chosen = {node, *point};
  }
  if (!chosen) return Do("waits for something to press", [this] { Advance(1); });
  const std::string path = PathOf(*chosen->node);
  // Counted before the kind of action is known, so typing, dragging and the film's still make a
  // path less likely next time as well.
  ++presses[path];
  // All clients on this machine share the port that films come from, so what a press brings depends on the others.
  if (path.ends_with("/video/play")) return Do("looks at a film's still", [] {});
  if (chosen->node->Get<InputField>()) return TypeSomething(*chosen->node);
  if (Below(10) == 0) {
    const Vec2 end = Anywhere();
    return Do(fmt::format("drags {} to {:.0f}, {:.0f}", path, end.x, end.y), [&] { Drag(chosen->point, end, 4); });
  }
  const Text* text = chosen->node->GetBelow<Text>();
  Do(fmt::format("presses {} \"{:.30}\"", path, text ? text->GetText() : ""), [&] { Press(chosen->point); });
}

void RandomPlayer::TypeSomething(const Node& field) {
  // Awkward input for whatever reads the field: nothing, a negative, a number too large for 64
  // bits, the start of a tag, a format placeholder, letters of several bytes, quotes and 300
  // letters.
  static const std::string words[] = {"",   "1",   "0",    "-3",      "999999999999999999999", "Ilo", "a b", "/",
                                      "<b", "{0}", "船长", "\"'; --", std::string(300, 'w'),   "3.5", "100"};
  const std::string& text = words[Below(std::size(words))];
  Do(fmt::format("types \"{:.30}\" into {}", text, field.Path()), [&] {
    Press(CenterOf(field));
    // A frame passes so that the press is handled before the letters come.
    Frames(1);
    Type(text);
    Frames(1);
    if (Below(2) == 0) Press(Key::Enter);
  });
}

void RandomPlayer::Step() {
  if (isInterrupted && Below(12) == 0) {
    const Interruption& next = Interruptions()[Below(Interruptions().size())];
    return Do(fmt::format("is interrupted by {}", next.name), [&] { next.come(game); });
  }
  // Shares of a thousand: 2 break the line, 10 press Back, 18 wait, 30 press a blind point and the
  // other 940 press a control. While game.instead is set, the first 2 go to Back.
  const int kind = Below(1000);
  if (kind < 2 && !game.instead) return Do("the line breaks", [this] { game.Reset(); });
  if (kind < 12) return Do("the key Back", [this] { Press(Key::Back); });
  if (kind < 30) return Do("waits", [this] { Advance(1 + Below(10)); });
  if (kind < 60) {
    const Vec2 point = Anywhere();
    return Do(fmt::format("presses {:.0f}, {:.0f}", point.x, point.y), [&] { Press(point); });
  }
  PressSomething();
}

void RandomPlayer::ReturnToTown() {
  constexpr int patience = 1500;
  std::map<std::string, int> tried;
  const auto timesTried = [&](const Pressable& wayOut) { return tried[PathOf(*wayOut.node)]; };
  for (int i = 0; i < patience && !IsInTown(); ++i) {
    if (!IsPlaying()) {
      Do("waits for the game", [this] { Advance(1); });
      // Every twentieth turn outside the game logs in again; the turns between only give the
      // client time.
      if (i % 20 == 19)
        Do("logs in", [this] {
          // What answers in the server's stead is set aside for the login and put back afterwards,
          // since one that refuses requests could keep the player out for good.
          const auto mood = std::exchange(game.instead, nullptr);
          EXPECT_TRUE(LogInAgain());
          game.instead = mood;
        });
      continue;
    }
    // There is no continue here: after the wait the same turn still tries a way out.
    if (CurrentBattle() && i % 2 == 0) Do("waits for the end of the fight", [this] { Advance(3); });
    // One turn in eight acts all the same, so a countdown that stays cannot use up all the
    // patience.
    if (IsCountingDown() && Below(8) != 0) {
      Do("waits for what it has begun", [this] { Advance(2); });
      continue;
    }
    std::vector<Pressable> waysOut;
    for (Node* node : TakingPresses()) {
      const std::string& name = node->Name();
      if (!LeadsOut(*node) && name != "BtnOK" && name != "settingBtn") continue;  // the sea is left by its settings
      if (const auto point = PointToPress(*node, *node, node->rect->Area())) waysOut.emplace_back(node, *point);
    }
    // min_element takes the first of equals, so shuffling makes the choice among equally tried
    // ways random.
    std::ranges::shuffle(waysOut, chance);
    // The least tried way is taken, but a random step replaces it one time in four, and more often
    // as its tries grow. Up to 2 tries Below gives at most 2 and never rejects it; after 3 tries
    // it does so one time in four, after 9 seven times in ten. The test for an empty list must
    // come first, as the last one reads *rarest.
    const auto rarest = std::ranges::min_element(waysOut, {}, timesTried);
    // What has not led home a few times may never do so, like the way back to a sea's first port.
    if (rarest == waysOut.end() || Below(4) == 0 || Below(1 + timesTried(*rarest)) > 2) {
      Step();
    } else {
      const Pressable wayOut = *rarest;
      ++tried[PathOf(*wayOut.node)];
      Do("leaves by " + PathOf(*wayOut.node), [&] { Press(wayOut.point); });
    }
  }
  EXPECT_TRUE(IsInTown()) << "there is no way back from " << PageNow();
}

void RandomPlayer::Play(int steps) {
  constexpr int trip = 60;
  for (int i = 1; i <= steps && !HasFailure(); ++i) {
    if (IsPlaying()) {
      Step();
    } else {
      ReturnToTown();
    }
    // With 150 steps the way home is tested after 60, 120 and 150, unless a failure ends the loop
    // sooner.
    if (i % trip == 0 || i == steps) ReturnToTown();
  }
}

void RandomPlayer::SetOut(std::string_view road, const std::function<void()>& begin, int steps) {
  Do(fmt::format("sets out: {}", road), begin);
  // A line that breaks ends the steps early; ReturnToTown then logs in again.
  for (int i = 0; i < steps && IsPlaying(); ++i) Step();
  ReturnToTown();
}
