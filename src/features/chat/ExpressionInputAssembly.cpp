/*
 * Turns what is typed into an input field into text with tags for emojis and links. While typing,
 * the field holds short codes such as "#1,3" and "[name]"; assembling walks through them once and
 * replaces those it knows, leaving the rest as typed. The field carries only a link's name, so its
 * other data waits in the login data. Clear must therefore come after assembling, or the bracketed
 * names stay plain words.
 */
#include "features/chat/ExpressionInputAssembly.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "data/LoginDataOf.h"
#include "tables/TableExpressionAtlas.h"
#include "tables/TableTextBlo.h"

namespace {
struct HeldLinks {
  std::vector<ExpressionInputLink> links;  // one of each kind
};
class WaitingLinks : public LoginDataOf<HeldLinks> {};
const LoginDataEntry<WaitingLinks> waitingLinksEntry;

constexpr std::string_view codeCharacters = "0123456789,";
bool IsDigit(char character) { return character >= '0' && character <= '9'; }
std::string WithPlainQuotes(std::string_view text) { return text::Replace(text, "”", "\""); }

// "1,3"; none if that is no emoji. The first code of a text that names a kind chooses it for all.
std::optional<std::string> EmojiOf(std::string_view code, int& emojiType) {
  const auto parts = text::Split(code, ",");
  if (parts.size() < 2) return {};
  // Nine digits at most stay below the limit of int, so a long run of digits cannot overflow.
  const auto type = text::Parse<int>(parts[0].substr(0, 9)), number = text::Parse<int>(parts[1].substr(0, 9));
  if (!type || !number) return {};
  const int kinds = static_cast<int>(tableExpressionAtlasDao.CacheList().size());
  // Kinds wrap round into 1 to `kinds`: with 4 kinds, 6 becomes 2, while 4 and 0 become 4. An
  // empty table skips the division.
  if (emojiType == -1) emojiType = kinds == 0 ? *type : *type % kinds == 0 ? kinds : *type % kinds;
  const auto* row = tableExpressionAtlasDao.GetById(emojiType);
  if (!row) return {};
  // Numbers count from 1 and wrap as well: of 10 emojis, 3 gives index 2 and 11 gives 0. With 4
  // frames each, index 2 covers frames 8 to 11.
  const int count = row->EmojiNum, index = count > 0 ? (*number - 1 + count) % count : std::max(*number - 1, 0);
  const int first = row->FrameNum * index;
  return T("EmojiAnimateForamt", first, first, first + row->FrameNum - 1, row->FrameNum);
}

std::optional<std::string> LinkOf(std::string_view name) {
  const auto& held = Data<WaitingLinks>().links;
  const auto link = std::ranges::find(held, name, &ExpressionInputLink::_name);
  if (text::IsBlank(name) || link == held.end()) return {};
  return T("LinkItemForamt", fmt::format("{}&{}", std::to_underlying(link->_type), link->_paraments), link->_charsColor,
           link->_name);
}

// Without an `emojiType` codes stay as they are.
std::string Assemble(std::string_view preText, int* emojiType, bool withLinks) {
  // `rest` is a view into this string, which must live until the loop ends.
  const std::string typed = WithPlainQuotes(preText);
  std::string out;
  for (std::string_view rest = typed; !rest.empty();) {
    // At least one byte is taken in each round, so the loop ends; characters of several bytes are
    // copied piece by piece and stay intact.
    size_t taken = 1;
    std::optional<std::string> made;
    if (emojiType && rest.size() > 1 && rest[0] == '#' && IsDigit(rest[1])) {
      taken = std::min(rest.find_first_not_of(codeCharacters, 1), rest.size());
      made = EmojiOf(rest.substr(1, taken - 1), *emojiType);
    } else if (withLinks && rest[0] == '[') {
      const size_t end = rest.find(']');
      // With no closing bracket ahead, no later '[' can have one either, so the search is given up
      // for the rest.
      withLinks = end != std::string_view::npos;
      if (withLinks) {
        taken = end + 1;
        made = LinkOf(rest.substr(1, end - 1));
      }
    }
    out += made ? std::string_view(*made) : rest.substr(0, taken);
    rest.remove_prefix(taken);
  }
  return out;
}
}

std::string ExpressionInputAssembly::AddEmoji(const std::string& preText, int emojiType, int emojiId) {
  return fmt::format("{}#{},{}", preText, emojiType, emojiId);
}

std::string ExpressionInputAssembly::AddLink(const std::string& preText, const ExpressionInputLink& link) {
  if (link._name.empty()) return preText;
  const std::string typed = WithPlainQuotes(preText), shown = "[" + link._name + "]";
  auto& held = Data<WaitingLinks>().links;
  // One link of each kind is held, so a second one takes the place of the first: "buy [Sword]"
  // becomes "buy [Shield]" if both are of one kind.
  const auto old = std::ranges::find(held, link._type, &ExpressionInputLink::_type);
  if (old == held.end()) {
    held.push_back(link);
    return typed + shown;
  }
  const std::string before = "[" + std::exchange(*old, link)._name + "]";
  return typed.contains(before) ? text::Replace(typed, before, shown) : typed + shown;  // it may have been deleted
}

std::string ExpressionInputAssembly::GetAssemblyItemString(std::string_view preText) {
  return Assemble(preText, nullptr, true);
}

std::string ExpressionInputAssembly::GetAssemblyEmojiString(std::string_view preText, int* emojiType) {
  int type = -1;
  std::string shown = Assemble(preText, &type, false);
  if (emojiType) *emojiType = type;
  return shown;
}

std::string ExpressionInputAssembly::GetAssemblyString(std::string_view preText) {
  int type = -1;
  const std::string shown = Assemble(preText, &type, true);
  // The head names the kind chosen for the whole text; -1 means that no emoji code chose one.
  return type == -1 ? shown : T("EmojiTypeHead", type) + shown;
}

void ExpressionInputAssembly::Clear() { Data<WaitingLinks>().links.clear(); }
