#include "base/Clock.h"
#include "engine/device/Paths.h"
#include "features/guide/GuideManagerBase.h"
#include "pages/PageVisit.h"

// Somebody comes back after days, with the files that their client has kept, and looks at all pages: a newcomer, and
// the sample player. Once their clock was set back past a midnight. In the end they stay up until after one.
namespace {
constexpr int64_t day = 86'400'000, firstEvening = 1'800'000'000'000 / day * day + 20 * day / 24;
constexpr int evenings[] = {1, 0, 5, 14, 31, 100}, shares = 6;

class DaysPassTest : public InGame, public testing::WithParamInterface<std::tuple<bool, int>> {
 protected:
  const bool isNewcomer = std::get<0>(GetParam());

  void SetUp() override {
    if (!std::getenv("LONG_TESTS")) GTEST_SKIP() << "they take minutes";
    logins.leadsNewcomers = isNewcomer;
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    game.file.folder = ThePaths().persistent + "/players";
  }
  void TearDown() override {
    if (!IsSkipped()) InGame::TearDown();
  }
  static std::vector<EnteredPage> Share() {
    std::vector<EnteredPage> share;
    for (int i = 0; const EnteredPage& page : EnteredPages())
      if (!page.Feature().empty() && i++ % shares == std::get<1>(GetParam())) share.push_back(page);
    return share;
  }
};

TEST_P(DaysPassTest, AndAllPagesAreInOrder) {
  std::list<PageVisit> visits;
  for (const EnteredPage& page : Share()) visits.emplace_back(*this, page);
  for (const int evening : evenings) {
    ASSERT_TRUE(LogInAgain(firstEvening + (evening - 1) * day));
    if (auto* guides = GuideManagerBase::Instance()) guides->SkipAllGuides();
    for (PageVisit& visit : visits) visit.ComeBy(fmt::format("on day {}", evening), evening == 1);
  }
  for (int i = isNewcomer; PageVisit & visit : visits)  // either of them has half of the pages open then
    if (i++ % 2 == 0) visit.StayPastMidnight();
}

INSTANTIATE_TEST_SUITE_P(Players, DaysPassTest, testing::Combine(testing::Bool(), testing::Range(0, shares)));
}
