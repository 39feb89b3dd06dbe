#pragma once
#include <random>

#include "tables/RowTable.h"
#include "tables/TableSource.h"

// The client's own tables as a publisher might have filled them: each column has values that no sample row has, some
// cells cannot be read, and each table has rows more. A seed always gives the same set.
class ForeignTables : public TableSource {
 public:
  ForeignTables(std::unique_ptr<TableSource> own, uint32_t seed) : own(std::move(own)), seed(seed) {}
  std::optional<std::string> Text(const std::string& table) override;

 private:
  using Line = std::vector<std::string>;  // a cell each

  void Spoil(const TableShape& shape, std::vector<Line>& lines);
  std::string Foreign(const TableColumn& column, const std::set<std::string>& usual);
  std::string Value(CellKind kind);
  uint32_t Below(uint32_t limit) { return static_cast<uint32_t>(random()) % limit; }

  const std::unique_ptr<TableSource> own;
  const uint32_t seed;
  std::mt19937 random;
};
