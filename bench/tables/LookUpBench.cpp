/*
 * Times four ways to find rows in a table: by number, by text, by group, and by group and
 * subgroup. Asked builds a table of the wanted shape in which only these columns are filled.
 * LookUp then goes round its shuffled ids and passes each to the given function, with the building
 * left out of the time.
 */
#include <benchmark/benchmark.h>

#include "MadeTables.h"
#include "tables/TableHeroStarGrowth.h"
#include "tables/TableItem.h"
#include "tables/TableText.h"

namespace {
// A table of 2,000 rows, and keys of it in no order.
struct Asked {
  explicit Asked(const TableShape& shape) : table(shape) {
    std::string text = "1\n2\n3\n4\n5\n";
    for (int id = 0; id < 2000; ++id) {
      texts.push_back(fmt::format("Page_Part_{}", id));
      for (const TableColumn& column : shape.columns) {
        // Columns are written side by side, and those without a role stay empty.
        if (&column != shape.columns.data()) text += '\t';
        if (&column == shape.key) text += column.kind == CellKind::Text ? texts.back() : fmt::to_string(id);
        // Ten rows share a group: id 1234 has group 123 and subgroup 4.
        if (&column == shape.group) text += fmt::to_string(id / 10);
        if (&column == shape.subgroup) text += fmt::to_string(id % 10);
      }
      text += '\n';
      ids.push_back(id);
    }
    (void)table.Load(text);
    // Shuffled so that neighbouring questions don't hit neighbouring rows; the fixed seed keeps
    // the order the same from run to run.
    std::shuffle(ids.begin(), ids.end(), std::mt19937(5));
  }

  LoadedTable table;
  std::vector<int> ids;
  // Not shuffled: texts[id] is the key of row id.
  std::vector<std::string> texts;
};

template <class Ask>
void LookUp(benchmark::State& state, const TableShape& shape, Ask ask) {
  Asked asked(shape);
  size_t i = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(ask(asked, asked.ids[i]));
    i = (i + 1) % asked.ids.size();
  }
}

void ById(benchmark::State& state) {
  LookUp(state, tableItemDao.Shape(), [](const Asked& asked, int id) { return asked.table.Find(id); });
}
void ByText(benchmark::State& state) {
  LookUp(state, tableTextDao.Shape(), [](const Asked& asked, int id) { return asked.table.Find(asked.texts[id]); });
}
void ByOneIndex(benchmark::State& state) {
  LookUp(state, tableItemDao.Shape(), [](const Asked& asked, int id) { return asked.table.Group(id / 10).size; });
}
void ByTwoIndex(benchmark::State& state) {
  LookUp(state, tableHeroStarGrowthDao.Shape(),
         [](const Asked& asked, int id) { return asked.table.Group(id / 10, id % 10).size; });
}
BENCHMARK(ById);
BENCHMARK(ByText);
BENCHMARK(ByOneIndex);
BENCHMARK(ByTwoIndex);
}
