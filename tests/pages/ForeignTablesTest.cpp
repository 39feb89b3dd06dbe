#include "kit/game/ForeignTables.h"
#include "pages/PageVisit.h"

namespace {
using Tables = std::unique_ptr<TableSource>;

// Whoever makes them doesn't know the keys that only this client asks for.
struct ForeignTexts : TableSource {
  explicit ForeignTexts(Tables own) : own(std::move(own)) {}
  std::optional<std::string> Text(const std::string& table) override {
    return table == "TableText" ? "" : own->Text(table);
  }
  const Tables own;
};

uint32_t Seed() { return std::getenv("FOREIGN_SEED") ? std::atoi(std::getenv("FOREIGN_SEED")) : 1; }
}

// Tables come from others, and differ from our samples in every column.
class ForeignTablesTest : public InGame {
 protected:
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    TheEngine().At(Step::HandOver).Add(exchange);
  }
  void TearDown() override {
    TheEngine().At(Step::HandOver).Remove(exchange);
    TableSource::open = own;
    InGame::TearDown();
  }

  void VisitPages(Tables (*others)(Tables own), void (PageVisit::*visit)()) {
    makeForeign = others;
    EXPECT_TRUE(LogInAgain());
    const std::string_view wanted = std::getenv("PAGES") ? std::getenv("PAGES") : "";
    for (const EnteredPage& page : EnteredPages()) {
      if (!page.Feature().empty() && (wanted.empty() || wanted == page.Feature() || wanted == PageClassName(page.name)))
        (PageVisit(*this, page).*visit)();
    }
  }

 private:
  using Open = Tables (*)(const std::string&);
  static Tables OpenForeign(const std::string& bundle) {
    auto tables = own(bundle);
    return tables ? makeForeign(std::move(tables)) : nullptr;
  }

  static inline std::function<Tables(const std::string&)> own;
  static inline Tables (*makeForeign)(Tables);
  Callback<void()> exchange = [] {  // each start opens the bundle's again
    const auto* now = TableSource::open.target<Open>();
    if (!now || *now != &OpenForeign) own = std::exchange(TableSource::open, &OpenForeign);
  };
};

// With a made-up set of them the player gets into the town, and no page ends the program, hangs or locks the player in.
// FOREIGN_SEED=N takes another set.
TEST_F(ForeignTablesTest, EveryPageBearsThem) {
  AllowErrors();
  VisitPages([](Tables own) -> Tables { return std::make_unique<ForeignTables>(std::move(own), Seed()); },
             &PageVisit::PlayForeignTables);
}

TEST_F(ForeignTablesTest, EveryPageHasItsWords) {
  VisitPages([](Tables own) -> Tables { return std::make_unique<ForeignTexts>(std::move(own)); },
             &PageVisit::LookForWords);
}
