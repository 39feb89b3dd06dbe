#pragma once
#include <functional>
#include <map>

#include "local_servers/memory/PlayerFile.h"

namespace sample {
// What the player has that lies in no bag. Whoever keeps such things tells which they are:
//   server.Shared<Belongings>().has[Belongings::Outfit] = [&](int fashionId) { return owned.contains(fashionId); };
struct Belongings {
  enum Kind { Title, Outfit, Mask, Medal };
  std::map<Kind, std::function<bool(int id)>> has;

  bool Has(Kind kind, int id) const {
    const auto asked = has.find(kind);
    return asked != has.end() && asked->second(id);
  }
  static constexpr Span span = ForNow;
};
}
