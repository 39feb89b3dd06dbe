/*
 * Times the reading of all made tables, by LoadedTable on one or more threads and by a common CSV
 * reader as the yardstick. Both take the texts of MadeTables, which Prepare has made before the
 * clock starts. Copying the texts for LoadedTable and freeing the results happen while the timer
 * is paused. Real time is measured, since the work may lie on other threads.
 */
#include <benchmark/benchmark.h>
#include <libfccp/csv.h>
#include <malloc.h>

#include "base/BackgroundJobs.h"
#include "MadeTables.h"

namespace {
// What a table costs the widespread way: its lines cut and converted by a fast CSV reader, into rows that own their
// texts.
struct ReferenceRow {
  std::vector<int64_t> numbers;
  std::vector<double> reals;
  std::vector<std::string> texts;
};

template <class T>
T Parsed(const char* cell) {
  T value = 0;
  // A number too large for T throws instead of wrapping round.
  io::detail::parse<io::throw_on_overflow>(const_cast<char*>(cell), value);
  return value;
}

std::vector<ReferenceRow> ReadByReference(const MadeTable& table) {
  io::LineReader lines("made", table.text.data(), table.text.data() + table.text.size());
  // Skips the five head lines that every made table begins with.
  for (int i = 0; i < 5; ++i) lines.next_line();
  std::vector<ReferenceRow> rows;
  while (char* line = lines.next_line()) {
    ReferenceRow& row = rows.emplace_back();
    int position = 0;
    for (const TableColumn& column : table.shape->columns) {
      char *begin = nullptr, *end = nullptr;
      // Cuts cells until the column's own is reached. With columns at 0 and 2, the second one
      // takes two cuts and the cell between is dropped. This needs columns in rising order of
      // position.
      for (; position <= column.position; ++position) {
        io::detail::chop_next_column<io::no_quote_escape<'\t'>>(line, begin, end);
      }
      switch (column.kind) {
        case CellKind::Int:
        case CellKind::Long: row.numbers.push_back(Parsed<int64_t>(begin)); break;
        case CellKind::Float:
        case CellKind::Double: row.reals.push_back(Parsed<double>(begin)); break;
        // Lists land here too and are kept as one uncut text.
        default: row.texts.emplace_back(begin);
      }
    }
  }
  return rows;
}

// From the second round on no memory is new, which costs more on some machines than all the reading.
void Prepare() {
  // Large blocks come from the heap instead of mappings of their own, and the heap is not trimmed,
  // so what one round frees serves the next.
  mallopt(M_MMAP_MAX, 0);
  mallopt(M_TRIM_THRESHOLD, std::numeric_limits<int>::max());
  MadeTables();
}

void TablesByReference(benchmark::State& state) {
  Prepare();
  for (auto _ : state) {
    std::vector<std::vector<ReferenceRow>> loaded;
    for (const auto& table : MadeTables()) loaded.push_back(ReadByReference(table));
    state.PauseTiming();
    loaded.clear();
    state.ResumeTiming();
  }
}
BENCHMARK(TablesByReference)->Unit(benchmark::kMillisecond)->UseRealTime();

void Tables(benchmark::State& state) {
  Prepare();
  const int threads = static_cast<int>(state.range(0));
  for (auto _ : state) {
    state.PauseTiming();
    // A deque leaves its tables in place while it grows.
    std::deque<LoadedTable> loaded;
    std::vector<std::string> texts;
    for (const auto& table : MadeTables()) {
      loaded.emplace_back(*table.shape);
      // Load consumes its text, so each round needs a fresh copy.
      texts.push_back(table.text);
    }
    state.ResumeTiming();
    if (threads == 1) {
      for (size_t i = 0; i < texts.size(); ++i) {
        if (!loaded[i].Load(std::move(texts[i]))) state.SkipWithError("a made table was refused");
      }
    } else {
      // The jobs refer to loaded and texts, so they have to be done when this scope ends, before
      // the tables are cleared. Each job touches only the table and the text of its own index.
      BackgroundJobs jobs(threads);
      for (size_t i = 0; i < texts.size(); ++i) {
        jobs.Add([&, i] { (void)loaded[i].Load(std::move(texts[i])); });
      }
    }
    state.PauseTiming();
    loaded.clear();
    state.ResumeTiming();
  }
}
BENCHMARK(Tables)->Arg(1)->Arg(6)->Unit(benchmark::kMillisecond)->UseRealTime();
}
