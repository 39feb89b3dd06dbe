/*
 * Shows a piece's damage, rounds alive and stars, and lets its bar grow. Init sets the target
 * share and start time, and OnFrame moves the bar there.
 */
#include "features/auto_chess/pages/results/ChessResultItem.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "protocol/auto_chess.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableHero.h"

static Class<ChessResultItem> chessResultItemEntry{"ChessResultItem"};

void ChessResultItem::Init(const msg::AutoChessFightHeroInfo& hero, double maxDamage) {
  const auto* chess = AutoChessBlo::GetChessTable(hero.chessId);
  const auto* row = chess ? tableHeroDao.GetById(chess->heroId) : nullptr;
  icon = FieldOr(row, &TableHero::heroPaint, "");
  heroName = std::string(FieldOr(row, &TableHero::heroName, ""));
  demage = ToInt<int64_t>(hero.demage);
  aliveRound = +hero.aliveRoundNum;
  slider = 0.f;
  share = std::min(Ratio(hero.demage, maxDamage), 1.f);
  startTime = TheClock().time;
  // A piece missing from the table gets no stars; others get three at most.
  starObj.Show(std::views::iota(0, std::clamp(FieldOr(chess, &TableAutoChessHeroChess::star, 0), 0, 3)),
               [](Text&, int) {});
}

void ChessResultItem::OnFrame() {
  // Damage of 288 against a best of 655 gives a share of about 0.44, so the bar stands at 0.22
  // when the clock has moved on by 0.5, and is full at 1.
  if (slider->Value() < share) slider = share * Clamp01(static_cast<float>(TheClock().time - startTime));
}
