#include "data/common/ChatMarkup.h"

#include "protocol/chat.h"
#include "protocol/contacts.h"

namespace {
constexpr std::string_view harmless = "‹";  // what a "<" becomes that could begin a tag

bool MayBeginTag(std::string_view text) {
  const char next = text.size() > 1 ? text[1] : '/';  // whatever is shown behind it might go on
  return next == '/' || next == '#' || (next >= 'a' && next <= 'z') || (next >= 'A' && next <= 'Z');
}

// Takes a text off piece by piece, as long as it is what was expected.
struct Expecting {
  std::string_view rest;
  bool isRight = true;

  Expecting& Word(std::string_view word) {
    isRight = isRight && rest.starts_with(word);
    if (isRight) rest.remove_prefix(word.size());
    return *this;
  }
  Expecting& Some(std::string_view characters) {
    const size_t end = std::min(rest.find_first_not_of(characters), rest.size());
    isRight = isRight && end > 0;
    if (isRight) rest.remove_prefix(end);
    return *this;
  }
  Expecting& UpTo(std::string_view ends) {
    rest.remove_prefix(std::min(rest.find_first_of(ends), rest.size()));
    return *this;
  }
};

constexpr std::string_view digits = "0123456789", hexDigits = "0123456789abcdefABCDEF";

// How long the link or emoji is that the text begins with; 0 where there is none.
size_t KnownTag(std::string_view text) {
  Expecting emoji{text};
  if (emoji.Word("<sprite=").Some(digits).Word(">").isRight) return text.size() - emoji.rest.size();

  Expecting link{text};
  link.Word("<link=\"").Some(digits).Word("&").UpTo("\"<>").Word("\">");
  const bool isColored = link.rest.starts_with("<color=");
  if (isColored) link.Word("<color=#").Some(hexDigits).Word(">");
  link.UpTo("<");
  if (isColored) link.Word("</color>");
  return link.Word("</link>").isRight ? text.size() - link.rest.size() : 0;
}
}

std::string ChatMarkup::OfName(std::string_view name) {
  std::string out;
  for (; !name.empty(); name.remove_prefix(1)) {
    if (name[0] == '<' && MayBeginTag(name)) {
      out += harmless;
    } else {
      out += static_cast<unsigned char>(name[0]) < ' ' ? ' ' : name[0];
    }
  }
  return out;
}

std::string ChatMarkup::OfMessage(std::string_view content) {
  std::string out;
  while (!content.empty()) {
    const size_t plain = std::min(content.find('<'), content.size());
    out += content.substr(0, plain);
    content.remove_prefix(plain);
    if (content.empty()) break;
    const size_t known = KnownTag(content);
    if (known == 0 && MayBeginTag(content)) {
      out += harmless;
    } else {
      out += content.substr(0, std::max<size_t>(known, 1));
    }
    content.remove_prefix(std::max<size_t>(known, 1));
  }
  return out;
}

msg::Ref<msg::ContacterChatInfo> ChatMarkup::Cleaned(const msg::Ref<msg::ContacterChatInfo>& info) {
  if (!info) return nullptr;
  msg::ContacterChatInfo clean = *info;
  clean.content = OfMessage(clean.content);
  if (clean.friend_) {
    msg::FriendInfo sender = *clean.friend_;
    sender.playerName = OfName(sender.playerName);
    clean.friend_ = sender;
  }
  return clean;
}
