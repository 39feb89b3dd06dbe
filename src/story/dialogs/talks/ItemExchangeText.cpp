/*
 * Makes the line that a cell shows. For a dynamic exchange the event arguments are parsed into
 * items by key, and the cost and the gain are worked into the content. Any other cell, or one that
 * lacks either of the two, keeps its content as it is.
 */
#include "story/dialogs/talks/ItemExchangeText.h"

#include "base/Find.h"
#include "base/Format.h"
#include "base/Text.h"
#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "protocol/common.h"

std::vector<DialogItemValue> DialogParseTool::ParseDialogItem(std::string_view value) {
  std::vector<DialogItemValue> items;
  for (const auto piece : text::Split(value, "|")) {
    const auto parts = text::Split(piece, ":");
    // A piece without ":" still gives an entry: its whole text is the key, and the item is parsed
    // from an empty string.
    const auto item = CommonMethod::ParseItemBaseOne(parts.size() > 1 ? parts[1] : "");
    items.push_back({std::string(parts[0]), std::make_shared<msg::ItemBase>(item)});
  }
  return items;
}

std::string WordsOfCell(const ComplexDialogCellData& cell) {
  if (cell.openEvent != DialogOpenEvent::ExchangeItemDynamic || cell.openEventArgs.empty()) return cell.content;
  const auto items = DialogParseTool::ParseDialogItem(cell.openEventArgs);
  // Searched from the back, so that the last entry counts where a key is repeated.
  const auto fromLast = std::views::reverse(items);
  const auto* cost = Find(fromLast, &DialogItemValue::key, DialogOpenEvent::CostItem);
  const auto* gain = Find(fromLast, &DialogItemValue::key, DialogOpenEvent::GetItem);
  if (!cost || !gain) return cell.content;
  const auto &paid = *cost->itemBase, &got = *gain->itemBase;
  const int64_t owned = CommonMethod::GetItemNumByItemBase(paid);
  const std::string has = fmt::format("{}", owned);
  // With 3 owned and 5 needed the 3 is written in red, with 5 owned it stays plain.
  return text::Format(cell.content, owned < paid.num ? "<color=red>" + has + "</color>" : has, paid.num,
                      CommonMethod::GetCommonName(paid.id, paid.type),
                      fmt::format("<color=orange>{}</color>", CommonMethod::GetCommonName(got.id, got.type)));
}
