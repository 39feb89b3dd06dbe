/*
 * Lists the places where an item is found and leads the player to the one pressed. The item's row
 * holds two texts split at semicolons, one with the jump targets and one with the words for them,
 * and they are matched by position.
 */
#include "features/heroes/info/DetailSourceScroll.h"

#include "base/Find.h"
#include "base/Text.h"
#include "features/bag/JumpToResource.h"
#include "queries/TableItemBlo.h"
#include "ui/boxes/Confirm.h"

static Class<DetailSourceScrollCell> detailSourceScrollCellEntry{"DetailSourceScrollCell"};
static Class<DetailSourceScroll> detailSourceScrollEntry{"DetailSourceScroll"};

void DetailSourceScrollCell::Init(std::string_view id, std::string_view des, std::string_view title) {
  jump = id;
  titleText = std::string(title);
  desText = std::string(des);
}

void DetailSourceScrollCell::OnGotoButtonClick() {
  // The prefix decides just the message; the jump below follows for other targets too.
  if (jump.starts_with("copy")) Tip("Going to the dungeon......");
  if (jump.starts_with("shop")) Tip("Going to the shop......");
  CommonMethod::JumpToResource(jump);
}

void DetailSourceScroll::InitScrollView(int itemId) {
  const auto* item = TableItemBlo::GetTableItem(itemId);
  if (!item || item->resource.empty()) return;
  const auto words = text::Split(item->resourceDes, ";");
  source.Show(text::Split(item->resource, ";", text::Empty::Drop),
              [&](DetailSourceScrollCell& cell, std::string_view jump, int index) {
                // A place without words of its own still gets a cell, with blank texts. Init takes
                // the description before the title, hence parts[1] ahead of parts[0].
                const auto* entry = At(words, index);  // "title|description"
                const auto parts = text::Split(entry ? *entry : "", "|");
                cell.Init(jump, parts.size() > 1 ? parts[1] : "", parts[0]);
              });
}
