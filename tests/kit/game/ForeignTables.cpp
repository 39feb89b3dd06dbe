/*
 * Takes the text of a table from another source and changes cells before anyone parses it. Text
 * cuts it into lines and cells, keeps the header lines as they are, lets Spoil add rows and
 * replace cells column by column, and joins all again. Spoil asks Foreign for a value that the
 * column did not have, and Foreign draws it from the lists in Value. All draws come from one
 * generator, so their order is part of the result.
 */
#include "kit/game/ForeignTables.h"

#include "base/Text.h"
#include "tables/CellReader.h"
#include "tables/TableDataManager.h"

namespace {
// Null for an unknown name and for a table that is no RowTable; Text then passes the table on
// unchanged.
const TableShape* ShapeOf(std::string_view name) {
  for (const TableFile* table : TableDataManager::All()) {
    const auto* rows = dynamic_cast<const RowTable*>(table);
    if (rows && name == rows->Name()) return &rows->Shape();
  }
  return nullptr;
}

bool IsLookedUpBy(const TableShape& shape, const TableColumn& column) {
  // Compares addresses, so the column has to be the one in the shape and not a copy.
  return &column == shape.key || &column == shape.group || &column == shape.subgroup;
}
}

std::optional<std::string> ForeignTables::Text(const std::string& table) {
  auto text = own->Text(table);
  const TableShape* shape = ShapeOf(table);
  if (!text || !shape) return text;
  // Seeded anew for each table from the seed and the name, so the result does not depend on which
  // tables were asked for before. Seed 1 and "ab" give 1 * 31 + 97 = 128, then 128 * 31 + 98 =
  // 4066.
  random.seed(std::accumulate(table.begin(), table.end(), seed, [](uint32_t sum, char c) { return sum * 31 + c; }));
  std::vector<Line> lines;
  std::string spoilt;
  for (const auto line : text::Split(*text, "\n")) {
    // Empty lines count within the header but are no rows after it, such as the one behind the
    // last line break.
    if (std::ssize(lines) >= CellReader::HeaderLines && line.empty()) continue;
    Line& cells = lines.emplace_back();
    for (const auto cell : text::Split(line, "\t")) cells.emplace_back(cell);
  }
  // A text shorter than the header is filled up, or the erase below would run past the end.
  lines.resize(std::max<size_t>(lines.size(), CellReader::HeaderLines));
  for (auto& line : lines | std::views::take(CellReader::HeaderLines)) spoilt += text::Join(line, "\t") + "\n";
  lines.erase(lines.begin(), lines.begin() + CellReader::HeaderLines);
  Spoil(*shape, lines);
  for (const Line& line : lines) spoilt += text::Join(line, "\t") + "\n";
  return spoilt;
}

void ForeignTables::Spoil(const TableShape& shape, std::vector<Line>& lines) {
  const size_t usual = lines.size();
  // The three new rows are copies of random sample rows, or empty ones if the table had none. Thus
  // there are always lines to draw from below.
  for (int more = 0; more < 3; ++more) lines.push_back(usual ? lines[Below(usual)] : Line());
  for (const TableColumn& column : shape.columns) {
    std::set<std::string> seen;
    for (Line& line : lines) {
      // Short rows are widened before any cell is touched: a column at position 4 needs five
      // cells.
      line.resize(std::max<size_t>(line.size(), column.position + 1));
      seen.insert(line[column.position]);
    }
    if (column.name == std::string_view("sceneResName")) continue;  // a publisher's resources have the scenes
    const size_t always = Below(lines.size());                      // in one row at least
    for (size_t i = 0; i < lines.size(); ++i) {
      std::string& cell = lines[i][column.position];
      if (IsLookedUpBy(shape, column)) {
        // Sample rows keep their keys, so that lookups still find them. With 10 sample rows the
        // new ones, 10 to 12, get the keys 1, 2 and 3, which may repeat a key.
        if (i >= usual) cell = std::to_string(i - usual + 1);
      } else if (i == always || i >= usual || Below(8) == 0) {
        cell = Foreign(column, seen);
      }
    }
  }
}

std::string ForeignTables::Foreign(const TableColumn& column, const std::set<std::string>& usual) {
  if (Below(300) == 0) return "n/a";  // which is no number
  std::string value;
  // Draws up to five times for a value that the samples lack. If all five were known, the last is
  // used anyway.
  for (int attempt = 0; attempt < 5 && (attempt == 0 || usual.contains(value)); ++attempt) value = Value(column.kind);
  return value;
}

std::string ForeignTables::Value(CellKind kind) {
  static constexpr const char* whole[] = {"-1", "0",  "1",   "2",    "3",      "5",
                                          "8",  "13", "100", "1001", "112001", "2147483647"};
  static constexpr const char* real[] = {"-1", "0", "0.001", "0.5", "3", "1000", "1e9"};
  static constexpr const char* words[] = {"",
                                          "7",
                                          "x",
                                          "0,0",
                                          "1,2,3",
                                          "1001,214011,1",
                                          "1001,99,5;4,0,7",
                                          "1;2;3",
                                          "1-5,9",
                                          "a|b;c",
                                          ",",
                                          ";",
                                          "{0} of {7}",
                                          "<color=#",
                                          "Ein Wort, das so lang ist, dass es nirgends in eine Zeile passt",
                                          "船长",
                                          "1.5,0,-3",
                                          "2147483647,1,1"};
  const auto any = [this](const auto& list) { return std::string(list[Below(std::size(list))]); };
  const auto several = [this](const auto& one) {
    std::string list = one();
    // Below(4) gives 0 to 3 further parts, so a list has one to four.
    for (uint32_t more = Below(4); more > 0; --more) list += "&&" + one();
    return list;
  };
  switch (kind) {
    case CellKind::Int:
    case CellKind::Long: return any(whole);
    case CellKind::Float:
    case CellKind::Double: return any(real);
    case CellKind::Text: return any(words);
    case CellKind::IntList: return several([&] { return any(whole); });
    case CellKind::FloatList:
    case CellKind::DoubleList: return several([&] { return any(real); });
    case CellKind::TextList: return several([&] { return any(words); });
  }
  return {};
}
