#pragma once
#include <utility>

// Lets anything with a `Scope& Lasting()` hear things in one line, for as long as that scope lasts:
//   On(CommonEvent::ON_PlayerLevelUp, &TownPage::ShowLevel);  // an event
//   On(&TownPage::ShowMail);                                  // a message, named by the operation's argument
// Each kind of thing brings its own overload of `Hear(owner, ...)`.
class Hearing {
 public:
  template <class Self, class... What>
  void On(this Self& self, What&&... what) {
    Hear(self, std::forward<What>(what)...);
  }
};
