/*
 * Makes the texts of all row tables: five head lines, then rows of cells parted by tabs.
 * MadeTables takes the shapes from TableDataManager, shuffles them with a fixed seed and gives
 * each a smaller size than the one before. One Maker fills them all from a single random sequence,
 * so another order of calls or draws changes every later text.
 */
#include "MadeTables.h"

#include "tables/TableDataManager.h"

namespace {
constexpr size_t total = 60'000'000;

class Maker {
 public:
  std::string Make(const TableShape& shape, size_t size) {
    std::string text = "about\nnames\nkinds\nkeys\n\n";
    // Size is in bytes. The row that reaches it is still finished, so a text runs over by less
    // than a row.
    for (int id = 1; text.size() < size; ++id) {
      int position = 0;
      for (const TableColumn& column : shape.columns) {
        // Positions without a column become empty cells: columns at 0 and 3 have three tabs
        // between them.
        for (; position < column.position; ++position) text += '\t';
        text += Cell(column, &column == shape.key, id);
      }
      text += '\n';
    }
    return text;
  }

 private:
  int Any(int end) { return static_cast<int>(random() % end); }

  std::string Cell(const TableColumn& column, bool isKey, int id) {
    const bool isText = column.kind == CellKind::Text;
    // Keys come from the row's id and not from chance, so none occurs twice: the first is 100001
    // or Page_Part_1.
    if (isKey) return isText ? fmt::format("Page_Part_{}", id) : fmt::to_string(100000 + id);
    // About a quarter of the cells are a bare 0; this covers lists as well, since only plain text
    // is exempt.
    if (!isText && Any(4) == 0) return "0";
    switch (column.kind) {
      // Half of the numbers lie below 100, the others anywhere below 500,000.
      case CellKind::Int: return fmt::to_string(Any(Any(2) ? 100 : 500000));
      case CellKind::Long: return fmt::to_string(int64_t{Any(100000)} * 86400000);
      case CellKind::Float:
      // From -50.00 to 149.99.
      case CellKind::Double: return fmt::format("{:.2f}", Any(20000) / 100.0 - 50);
      case CellKind::Text: return Text();
      case CellKind::TextList: return Text() + "&&" + Text();
      default: return fmt::format("{}&&{}&&{}", Any(100), Any(100), Any(100));
    }
  }

  std::string Text() {
    static constexpr std::string_view texts[] = {"1001,214011,1;4,0,2000",
                                                 "UI_kuang_lan",
                                                 "maps/04jiemian/000_jiemian_001",
                                                 "对敌方全体造成攻击力120%的伤害，并有30%的几率使其眩晕1回合",
                                                 "3.5,0,-12",
                                                 "贝利"};
    return fmt::format("{}{}", texts[random() % std::size(texts)], Any(1000));
  }

  std::mt19937 random{7};
};
}

// A few tables are large and most are small, as in the game.
const std::vector<MadeTable>& MadeTables() {
  // Made at the first call and kept until the program ends, so references to it stay valid.
  static const auto tables = [] {
    std::vector<MadeTable> made;
    Maker maker;
    for (TableFile* table : TableDataManager::All()) {
      // Tables of another type are left out. The shape still belongs to the game's table and is
      // only pointed to.
      if (const auto* rows = dynamic_cast<RowTable*>(table)) made.push_back({&rows->Shape(), {}});
    }
    double shares = 0;
    // The table at place i weighs 1 / (i + 10): the first 1/10, the eleventh half of that.
    // Dividing by the sum makes all sizes add up to the total.
    for (size_t i = 0; i < made.size(); ++i) shares += 1.0 / (i + 10);
    std::mt19937 order(3);
    std::shuffle(made.begin(), made.end(), order);
    for (size_t i = 0; i < made.size(); ++i) made[i].text = maker.Make(*made[i].shape, total / shares / (i + 10));
    return made;
  }();
  return tables;
}
