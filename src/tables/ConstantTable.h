#pragma once
#include <span>

#include "tables/Cell.h"
#include "tables/TableFile.h"

struct Constant {
  const char* name;
  CellKind kind;
  void* field;
};

// A table that gives one value a line to static fields, such as `TableConfig::heroMaxLevel`. Lines and fields are
// matched by their order alone; the second cell is the value.
class ConstantTable final : public TableFile {
 public:
  constexpr ConstantTable(const char* name, std::span<const Constant> constants)
      : TableFile(name), constants(constants) {}
  ~ConstantTable();

  // What cannot be read keeps the value that it had.
  Result<> Load(std::string text) override;

 private:
  struct Content;

  bool BelongsBeside(size_t place, std::string_view label) const;

  std::span<const Constant> constants;
  Content* content = nullptr;
};
