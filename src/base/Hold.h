#pragma once
#include <functional>
#include <list>
#include <memory>
#include <vector>

#include "base/Log.h"

// Keeps something that several share as its owner needs it: off, unseen, down. It ends with its owner, who has it in a
// field or in a routine, or by `hold = {}`.
using Hold = std::shared_ptr<void>;

inline Hold Together(std::vector<Hold> holds) { return std::make_shared<std::vector<Hold>>(std::move(holds)); }

// The holds on one thing, and what each asks for. Nobody can undo another's; `changed` hears of each that comes or
// goes.
template <class Wish>
class Holders {
 public:
  explicit Holders(std::function<void()> changed) : changed(std::move(changed)) {}

  [[nodiscard]] Hold Take(Wish wish) {
    const auto mine = wishes->insert(wishes->end(), std::move(wish));
    Hold hold(&*mine, [kept = std::weak_ptr(wishes), changed = changed, mine](void*) {
      const auto wishes = kept.lock();
      if (!wishes) return;
      wishes->erase(mine);
      Guarded("the end of a hold", changed);
    });
    changed();
    return hold;
  }
  const std::list<Wish>& Wishes() const { return *wishes; }

  // Whoever still has a hold has it in vain.
  void Forget() {
    wishes = std::make_shared<std::list<Wish>>();
    changed();
  }

 private:
  std::function<void()> changed;
  std::shared_ptr<std::list<Wish>> wishes = std::make_shared<std::list<Wish>>();
};
