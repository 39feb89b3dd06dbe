#pragma once
#include "base/Clock.h"
#include "engine/nodes/Node.h"

// All that follows from one press: the routines and delayed calls of the page and the parts that the pressed thing
// stands in, what they ask, and what the replies set off. Each of these holds it, so it ends with the last of them.
// What was pressed rests meanwhile (Input.cpp).
class Errand {
 public:
  explicit Errand(Node& pressed) : pressed(pressed) {}

  static const std::shared_ptr<Errand>& Current() { return current; }  // none where no press has led to
  // The same for what begins on that node. What pictures, models and other pages do meanwhile is their own matter.
  static std::shared_ptr<Errand> CurrentOf(const Node& node) {
    return current && current->pressed && current->pressed->IsBelow(node) ? current : nullptr;
  }

  // So an impatient finger asks, pays and opens a box once: what was pressed takes no second press before the result of
  // the first is seen. What has asked nothing rests for the time of a double click, as what goes on is an animation;
  // and so is what goes on for long without a word from the server.
  static bool GoesOnFor(const Node& pressed) {
    return std::ranges::any_of(underWay, [&](const auto& each) {
      const auto errand = each.lock();
      return errand && errand->pressed == &pressed && errand->Rests();
    });
  }
  static std::shared_ptr<Errand> Begin(Node& pressed) {
    std::erase_if(underWay, [](const auto& errand) { return errand.expired(); });
    const auto errand = std::make_shared<Errand>(pressed);
    underWay.push_back(errand);
    return errand;
  }

  // Whoever asks a server holds the errand until the reply.
  static std::shared_ptr<Errand> Ask() {
    if (current) current->HearsOf();
    return current;
  }
  void HearsOf() {
    hasAsked = true;
    lastSign = TheClock().unscaledTime;
  }

  const Handle<Node> pressed;

  // What begins within its life belongs to that errand, or to none.
  class Part {
   public:
    explicit Part(std::shared_ptr<Errand> errand) : before(std::exchange(current, std::move(errand))) {}
    ~Part() { current = std::move(before); }
    Part(const Part&) = delete;

   private:
    std::shared_ptr<Errand> before;
  };

 private:
  bool Rests() const {
    constexpr double doubleClick = 0.35, patience = 2;
    return TheClock().unscaledTime - lastSign < (hasAsked ? patience : doubleClick);
  }

  bool hasAsked = false;
  double lastSign = TheClock().unscaledTime;  // of the press, of what it has asked last, or of the last reply

  static inline std::shared_ptr<Errand> current;
  static inline std::vector<std::weak_ptr<Errand>> underWay;
};
