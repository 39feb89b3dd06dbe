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
  // the first is seen. What goes on for long without a word from the server is an animation.
  static bool GoesOnFor(const Node& pressed) {
    constexpr double patience = 2;
    const auto errand = last.lock();
    return errand && errand->pressed == &pressed && TheClock().unscaledTime - errand->lastSign < patience;
  }
  static std::shared_ptr<Errand> Begin(Node& pressed) {
    const auto errand = std::make_shared<Errand>(pressed);
    last = errand;
    return errand;
  }

  const Handle<Node> pressed;
  double lastSign = TheClock().unscaledTime;  // of the press, or of its last reply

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
  static inline std::shared_ptr<Errand> current;
  static inline std::weak_ptr<Errand> last;
};
