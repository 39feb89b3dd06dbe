/*
 * Converts between item texts and item records. Both parsers split at commas and share Item, which
 * gives a record only if all three numbers can be read.
 */
#include "tables/ItemStrings.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "protocol/common.h"
#include "tables/CellFaults.h"

namespace {
// None where a part is no number.
std::optional<msg::ItemBase> Item(const std::vector<std::string_view>& parts) {
  // Reads three parts without looking at the count, so callers check the size first.
  const auto type = text::Parse<int>(parts[0]), id = text::Parse<int>(parts[1]), num = text::Parse<int>(parts[2]);
  if (!type || !id || !num) return std::nullopt;
  return msg::ItemBase{.id = *id, .type = *type, .num = *num};
}
}

ItemList CommonMethod::ParseItemBase(std::string_view text) {
  ItemList items;
  for (const auto entry : text::Split(text, ";")) {
    const auto parts = text::Split(entry, ",");
    if (parts.size() != 3) continue;
    const auto item = Item(parts);
    if (!item) {
      // Blames the whole text, not the entry, and drops the items read so far.
      BlameCell(text, "is no list of items");
      return {};
    }
    items.emplace_back(*item);
  }
  return items;
}

msg::ItemBase CommonMethod::ParseItemBaseOne(std::string_view text) {
  const auto parts = text::Split(text, ",");
  // A wrong number of parts gives an empty item silently; only a wrong number is logged.
  if (parts.size() != 3) return {};
  const auto item = Item(parts);
  if (!item) BlameCell(text, "is no item");
  return item.value_or(msg::ItemBase());
}

std::string CommonMethod::ItemBaseToString(const ItemList& items) {
  std::string text;
  // Writes the type before the id, as the parser reads them. The separator is left out while the
  // text is still empty: "1,2,3;4,5,6".
  for (const auto& item : items)
    text += fmt::format("{}{},{},{}", text.empty() ? "" : ";", item->type, item->id, item->num);
  return text;
}

std::vector<int> CommonMethod::DictConfigValueToArrayInt(std::string_view text) {
  std::vector<int> numbers;
  for (const auto part : text::Split(text, ",")) numbers.push_back(text::ParseOr(part, 0));
  return numbers;
}
