#include "tables/ConstantTable.h"

#include "base/Log.h"
#include "tables/CellReader.h"

struct ConstantTable::Content {
  const std::string text;
  const std::unique_ptr<Content> former;  // somebody may still hold a text or a list of an earlier load
  std::pmr::monotonic_buffer_resource lists;
};

ConstantTable::~ConstantTable() { delete content; }

Result<> ConstantTable::Load(std::string text) {
  content = new Content(std::move(text), std::unique_ptr<Content>(content));
  CellReader cells(content->text);
  for (int i = 0; i < CellReader::HeaderLines; ++i) cells.NextLine();
  bool warned = false;
  for (size_t i = 0; i < constants.size(); ++i, cells.NextLine()) {
    const auto& [name, kind, field] = constants[i];
    const auto line = CellReader::HeaderLines + 1 + i;
    if (cells.AtEnd()) return Failure("line {}: the file ends before \"{}\"", line, name);
    const auto label = cells.Text();
    if (!warned && BelongsBeside(i, label)) {
      Log::Warning("{}, line {}: \"{}\" stands where \"{}\" belongs, and so may all that follows", Name(), line, label,
                   name);
      warned = true;
    }
    if (!cells.HasCell()) return Failure("line {}, column 2: the line ends before the value of \"{}\"", line, name);
    const auto value = cells.Text();
    if (!StoreCell(kind, value, field, content->lists)) {
      return Failure("line {}, column 2: \"{}\" cannot be the {} \"{}\"", line, value, KindName(kind), name);
    }
  }
  return {};
}

// One line too many or too few gives all values after it to the wrong constants.
bool ConstantTable::BelongsBeside(size_t place, std::string_view label) const {
  return (place > 0 && label == constants[place - 1].name) ||
         (place + 1 < constants.size() && label == constants[place + 1].name);
}
