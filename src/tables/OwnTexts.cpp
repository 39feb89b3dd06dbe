#include "tables/OwnTexts.h"

#include "base/Log.h"
#include "tables/TableSource.h"
#include "tables/TableText.h"

static DaoBase<TableText> ownTextDao{tableTextDao.Shape()};

void OwnTexts::StandBehind(const std::string& table) {
  std::string own = TableSource::ownTexts();
  if (own == table) own.clear();  // it has them all
  if (const auto loaded = ownTextDao.Load(std::move(own)); !loaded)
    Log::Error("Read data error in the client's own texts: {}", loaded.error());
}

// An empty text is the publisher's word, too. A line that ends before it is none.
const TableText* OwnTexts::Find(std::string_view key) {
  const TableText* row = tableTextDao.GetById(key);
  return row && row->text.data() ? row : ownTextDao.GetById(key);
}
