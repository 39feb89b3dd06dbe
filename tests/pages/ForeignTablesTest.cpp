#include "kit/game/ForeignTables.h"
#include "pages/PageVisit.h"

// Tables come from others, and differ from our samples in every column. With a made-up set of them the player gets into
// the town, and no page ends the program, hangs or locks the player in. FOREIGN_SEED=N takes another set.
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

  static uint32_t Seed() { return std::getenv("FOREIGN_SEED") ? std::atoi(std::getenv("FOREIGN_SEED")) : 1; }

 private:
  using Open = std::unique_ptr<TableSource> (*)(const std::string&);
  static std::unique_ptr<TableSource> OpenForeign(const std::string& bundle) {
    auto tables = own(bundle);
    return tables ? std::make_unique<ForeignTables>(std::move(tables), Seed()) : nullptr;
  }

  static inline std::function<std::unique_ptr<TableSource>(const std::string&)> own;
  Callback<void()> exchange = [] {  // each start opens the bundle's again
    const auto* now = TableSource::open.target<Open>();
    if (!now || *now != &OpenForeign) own = std::exchange(TableSource::open, &OpenForeign);
  };
};

TEST_F(ForeignTablesTest, EveryPageBearsThem) {
  AllowErrors();
  EXPECT_TRUE(LogInAgain());
  const std::string_view wanted = std::getenv("PAGES") ? std::getenv("PAGES") : "";
  for (const EnteredPage& page : EnteredPages())
    if (!page.Feature().empty() && (wanted.empty() || wanted == page.Feature() || wanted == PageClassName(page.name)))
      PageVisit(*this, page).PlayForeignTables();
}
