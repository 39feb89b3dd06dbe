#include "base/Parse.h"
#include "base/Text.h"
#include "local_servers/SampleReplies.h"
#include "protocol/system.h"

namespace sample::console {
// Of all that the developers' console sends, this server understands "additem 214011 3" and "addmoney 1 500".
static msg::Ref<msg::ItemBase> Wanted(std::string_view command) {
  const auto words = text::Split(command, " ", text::Empty::Drop);
  if (words.size() != 3) return {};
  const int id = text::ParseOr(words[1], 0), count = text::ParseOr(words[2], 0);
  if (id <= 0 || count <= 0) return {};
  if (words[0] == "additem") return Item(id, count);
  if (words[0] == "addmoney") return Money(id, count);
  return {};
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGm& asked) {
    for (const auto command : text::Split(std::string_view(asked.text), "#")) {
      if (const auto thing = Wanted(command)) me.Give(*thing);
    }
  });
}};
}
