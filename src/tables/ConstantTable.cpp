/*
 * Fills static fields from a table with one value a line. Load keeps the file's text in a new
 * Content, skips the header lines, and walks constants and lines side by side, gathering faults
 * rather than stopping at the first bad value. Text fields and lists point into that Content,
 * which therefore stays until the table ends.
 */
#include "tables/ConstantTable.h"

#include "base/Find.h"
#include "base/Log.h"
#include "tables/CellReader.h"
#include "tables/LoadedCells.h"
#include "tables/TableFaults.h"

// Owns what the fields of one load point to, and through `former` all earlier loads, so each
// further load adds to the memory held.
struct ConstantTable::Content final : LoadedCells {
  Content(const ConstantTable& table, std::string&& text, Content* former)
      : table(table), text(std::move(text)), former(former) {
    Enter();
  }

  std::string Place(const void* address) const override;

  const ConstantTable& table;
  const std::string text;
  const std::unique_ptr<Content> former;  // somebody may still hold a text or a list of an earlier load
  std::pmr::monotonic_buffer_resource lists;
};

std::string ConstantTable::Content::Place(const void* address) const {
  const auto* found = ::Find(table.constants, [address](const Constant& constant) {
    // Numbers and lists are known by the address of their field, texts by any address within their
    // bytes. The end is included, so that an empty remainder of a text is found as well; the
    // separator after a cell keeps this from touching the next.
    if (constant.kind != CellKind::Text) return constant.field == address;
    const auto& value = *static_cast<const std::string_view*>(constant.field);
    return std::less_equal<>()(value.data(), address) && std::less_equal<>()(address, value.data() + value.size());
  });
  return found ? fmt::format("{}, \"{}\"", table.Name(), found->name) : std::string();
}

ConstantTable::~ConstantTable() { delete content; }

Result<> ConstantTable::Load(std::string text) {
  // The old content goes in as `former` before the pointer is replaced. The reader must run over
  // the stored text, not the parameter, as the fields will keep views of it.
  content = new Content(*this, std::move(text), content);
  CellReader cells(content->text);
  for (int i = 0; i < CellReader::HeaderLines; ++i) cells.NextLine();
  TableFaults faults;
  bool warned = false;
  for (size_t i = 0; i < constants.size(); ++i, cells.NextLine()) {
    const auto& [name, kind, field] = constants[i];
    const auto line = CellReader::HeaderLines + 1 + i;
    if (cells.AtEnd()) {
      faults.Add(fmt::format("line {}: the file ends before \"{}\"", line, name));
      // All later constants would lack a line too; one fault is enough.
      break;
    }
    const auto label = cells.Text();
    if (!warned && BelongsBeside(i, label)) {
      Log::Warning("{}, line {}: \"{}\" stands where \"{}\" belongs, and so may all that follows", Name(), line, label,
                   name);
      warned = true;
    }
    if (!cells.HasCell()) {
      faults.Add(fmt::format("line {}, column 2: the line ends before the value of \"{}\"", line, name));
    } else if (const auto value = cells.Text(); !StoreCell(kind, value, field, content->lists)) {
      faults.Add(fmt::format("line {}, column 2: \"{}\" cannot be the {} \"{}\"", line, value, KindName(kind), name));
    }
  }
  return faults.Told();
}

// One line too many or too few gives all values after it to the wrong constants.
bool ConstantTable::BelongsBeside(size_t place, std::string_view label) const {
  // Only the names directly before and after are compared, so an unknown label passes without a
  // warning. The bounds are tested first, as the first and last constant have one neighbour less.
  return (place > 0 && label == constants[place - 1].name) ||
         (place + 1 < constants.size() && label == constants[place + 1].name);
}
