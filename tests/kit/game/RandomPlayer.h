#pragma once
#include <random>

#include "engine/device/Screen.h"
#include "kit/game/InGame.h"

// Somebody who knows nothing presses, drags and types whatever the screen offers, while the line breaks now and then.
// No error line may come of it, and from wherever that leads, presses lead back to the town.
class RandomPlayer : public InGame {
 protected:
  int seed = 1;                // the same one always plays the same way
  bool isInterrupted = false;  // by others, at any moment

  void Play(int steps);
  void SetOut(std::string_view road, const std::function<void()>& begin, int steps);  // and comes back
  void SetUp() override;
  void TearDown() override;

 private:
  int Below(size_t limit) { return static_cast<int>(chance() % std::max<size_t>(limit, 1)); }
  float Share() { return static_cast<float>(Below(1001)) / 1000; }
  Vec2 Anywhere() {
    return {Share() * static_cast<float>(TheScreen().width), Share() * static_cast<float>(TheScreen().height)};
  }

  void AwaitOthers();
  void Note(std::string line);
  void Do(std::string what, const std::function<void()>& action);
  void Step();
  void PressSomething();
  void TypeSomething(const Node& field);
  void ReturnToTown();

  static constexpr ::Step moments[] = {::Step::HandOver, ::Step::Free};  // the second before the clock moves on
  Callback<void()> settle = [this] { AwaitOthers(); };
  std::mt19937 chance;
  int observer = 0;
  std::map<std::string, int> presses;  // what was pressed less is chosen sooner
  std::deque<std::string> lastSteps;
  std::set<std::string> reached;
};
