/*
 * Loads fuzzed bytes as the hero table, then walks its rows and looks one up by id, so that
 * whatever was loaded is read too.
 */
#include "engine/device/Files.h"
#include "fuzz/FuzzedReader.h"
#include "tables/ConstantTable.h"
#include "tables/RowTable.h"
#include "tables/TableHero.h"

static FuzzedReader tables(
    [](std::string_view bytes) {
      (void)tableHeroDao.Load(std::string(bytes));
      for (const TableHero* row : tableHeroDao) (void)row->heroName.size();
      (void)tableHeroDao.GetById(112001);
    },
    [] { return Samples{ReadFile("build/dev/content/tables/TableHero.csv").value_or("")}; });
