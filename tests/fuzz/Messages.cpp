#include "fuzz/FuzzedReader.h"
#include "network/transport/BigEndian.h"
#include "protocol/Codec.h"
#include "protocol/Families.h"
#include "protocol/MessageText.h"
#include "protocol/scene.h"

// Every class of messages, chosen by the first two bytes. What is read can be written, and read again as the same.
static std::span<const MessageClass* const> AllClasses() {
  static const auto all = [] {
    std::vector<const MessageClass*> classes;
    for (const auto family : messageFamilies) classes.insert(classes.end(), family.begin(), family.end());
    return classes;
  }();
  return all;
}

static FuzzedReader messages([](std::string_view bytes) {
  if (bytes.size() < 2) return;
  const MessageClass& type = *AllClasses()[ReadBig<uint16_t>(bytes) % AllClasses().size()];
  const auto read = Codec::Read(type, bytes.substr(2));
  if (!read) return;
  std::string written;
  try {
    written = Codec::Write(type, read->Object());
  } catch (const BadArgument&) {  // an enumeration without this member
    return;
  }
  const auto again = Codec::Read(type, written);
  if (!again || MessageText::Show(*again) != MessageText::Show(*read)) std::abort();
});
