/*
 * Shows a raid as a score above the list of its fights. The attacker is put on the left, so the
 * names swap with the kind of raid, while the counts need no swap: a win of 1 belongs to the left
 * in either case.
 */
#include "features/home_land/plunder/HomeBattlePlayback.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "local_servers/state/Raids.h"

static PageClass<HomeBattlePlayback> homeBattlePlaybackEntry{"HomeBattlePlayback", PopUp};

HomeBattlePlayback::Parameter HomeBattlePlayback::Sample() {
  return {.enermyName = "Captain Brine", .results = sample::RaidFights()};
}

// There are pictures of 0 to 3, bright ones for the side that has won.
static std::string ScorePicture(int64_t fights, bool isWinner) {
  constexpr int64_t most = 3;
  // A winner with 2 fights gets JY_ui_zhandoujilu_2, a loser with 5 gets JY_ui_zhandoujilu_hui_3.
  return fmt::format("JY_ui_zhandoujilu_{}{}", isWinner ? "" : "hui_", std::min(fights, most));
}

void HomeBattlePlayback::DoOpen() {
  QXPage::DoOpen();
  const auto args = Param<Parameter>();
  const std::string own = Me().playerName, other = ChatMarkup::OfName(args.enermyName);
  // Every type but AttackRob is treated as a defence, which puts the player on the right.
  const bool isAttack = args.fightType == msg::HomeLogType::AttackRob;
  leftName = isAttack ? own : other;
  rightName = isAttack ? other : own;

  const auto wins = std::ranges::count_if(args.results, [](const auto& fight) { return fight->win == 1; });
  const auto losses = std::ssize(args.results) - wins;
  leftCount = wins;
  rightCount = losses;
  leftNumText = ScorePicture(wins, losses < wins);
  // A draw goes to the right, the defenders: at 2 to 2 only this picture is bright, and the same
  // holds at 0 to 0.
  rightNumText = ScorePicture(losses, losses >= wins);
  cell.Show(args.results, [](HomeABattleCell& shown, const auto& fight) { shown.SetHomeABattleCell(fight); });
}
