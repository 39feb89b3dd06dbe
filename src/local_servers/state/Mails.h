#pragma once
#include <functional>

#include "local_servers/memory/PlayerFile.h"
#include "protocol/mail.h"

namespace sample {
// Brings the player a letter, with presents or without:
//   server.Shared<Post>().deliver({.title = "Well fought!", .content = "...", .sender = "...", .itemBases = prize});
struct Post {
  static constexpr Span span = ForNow;
  std::function<void(msg::CommonMailInfo)> deliver;
};
}
