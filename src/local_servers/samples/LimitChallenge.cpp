/*
 * Runs a ladder of eight levels that are won one after the other, by fighting or by sweeping
 * levels whose conditions were met before. Both ways go through Climb(), which adds points, moves
 * the player up and pays. The points open rewards that can be claimed once each. A reset sends the
 * player back to the first level but keeps points, met conditions and claims, and that is what
 * makes sweeping possible. One Ladder, kept for seven days, is shared by the handlers.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "protocol/activity.h"
#include "queries/TableLimitChallengeBlo.h"
#include "tables/ItemStrings.h"

namespace sample::limit_challenge {
enum RewardState { NotReached = 1, CanGet, Claimed };

struct Ladder {
  // now counts levels from 1 and is -1 after the last one is won. resets counts the paid resets of
  // the day, not the free one.
  int now = 1, points = 0, freeResets = 1, resets = 0;
  std::vector<msg::Ref<msg::LimitChallengeLevel>> levels = Levels(0);
  std::set<int> claimed{};

  static std::vector<msg::Ref<msg::LimitChallengeLevel>> Levels(int won) {
    std::vector<msg::Ref<msg::LimitChallengeLevel>> levels;
    // The last level won lacks its second flag: Levels(4) gives levels 1 to 3 three true flags,
    // level 4 true, false, true, and levels 5 to 8 none.
    for (int level = 1; level <= 8; ++level)
      levels.push_back(msg::LimitChallengeLevel{level, level <= won, level < won, level <= won});
    return levels;
  }
};

static std::vector<msg::Ref<msg::LimitChallengeRewardState>> RewardStates(const Ladder& ladder) {
  std::vector<msg::Ref<msg::LimitChallengeRewardState>> states;
  for (const auto* row : TableLimitChallengeBlo::GetAllRewards()) {
    // Claimed must be tested first, because the points still suffice after claiming.
    const int state = ladder.claimed.contains(row->id)     ? Claimed
                      : ladder.points >= row->needIntegral ? CanGet
                                                           : NotReached;
    states.push_back(msg::LimitChallengeRewardState{row->id, state});
  }
  return states;
}

// Up one level, or to the end of the ladder.
static Things Climb(GameServer& server, Ladder& ladder, std::string_view reward) {
  ladder.points += 60;
  ladder.now = ladder.now < std::ssize(ladder.levels) ? ladder.now + 1 : -1;
  return PlayerOf(server).Give(CommonMethod::ParseItemBase(reward));
}

static msg::LimitChallengeLevel& CurrentLevel(Ladder& ladder) {
  // Guards the index below, which would be -2 at the end of the ladder.
  if (ladder.now == -1) throw Refusal{"You have won them all."};
  return *ladder.levels[ladder.now - 1];
}

static void Sweep(GameServer& server, Ladder& ladder) {
  // The level is noted before the loop climbs, so the result names the one where the sweep began.
  msg::SCLimitChallengeLevelReward result{.level = ladder.now};
  // The test for -1 comes first, since CurrentLevel() throws there. The sweep halts at the first
  // level with an unmet condition, and each level swept costs its own item and pays the first
  // reward alone.
  while (ladder.now != -1 && CurrentLevel(ladder).condition2 && CurrentLevel(ladder).condition3) {
    const auto* row = &Needed(TableLimitChallengeBlo::GetLevelById(ladder.now));
    PlayerOf(server).Take(CommonMethod::ParseItemBaseOne(row->sweepItem));
    std::ranges::copy(Climb(server, ladder, row->conditionReward1), std::back_inserter(result.items));
  }
  server.PushAfterReply(result);
}

// Each condition pays once, and the victory always.
static std::string EarnedBy(const Referee& fight, const TableLimitChallengeLevel& row,
                            msg::LimitChallengeLevel& level) {
  // The rewards are joined with semicolons into one list, which Climb() parses as a whole.
  std::string reward(row.conditionReward1);
  level.condition1 = true;
  if (!level.condition2 && Stars(fight, row.condition2)[0]) {
    level.condition2 = true;
    reward += fmt::format(";{}", row.conditionReward2);
  }
  if (!level.condition3 && Stars(fight, row.condition3)[0]) {
    level.condition3 = true;
    reward += fmt::format(";{}", row.conditionReward3);
  }
  return reward;
}

static void Fight(GameServer& server, Ladder& ladder, const msg::CSLimitChallengeFight& asked) {
  // Called for its refusal alone, before a row is looked up for level -1.
  CurrentLevel(ladder);
  const auto& stage = Needed(TableLimitChallengeBlo::GetLevelById(ladder.now));
  const auto ended = [&server, &ladder, &stage](const Referee& fight) {
    msg::SCLimitChallengeLevelReward result{.level = ladder.now};
    if (fight.Winner() == 0) {
      // EarnedBy() marks the level just won, as its arguments are worked out before Climb() moves
      // now. After a defeat the result goes out without items.
      result.items = Climb(server, ladder, EarnedBy(fight, stage, CurrentLevel(ladder)));
    }
    server.Push(result);
  };
  // The foes grow by three levels per step: an asked level of 2 gives 10 + 2 * 3 = 16.
  StartFight(server, {.foes = Band(FoeNamed(stage.bossPicture), 10 + asked.level * 3),
                      .ended = ended,
                      .own = SideOf(server, asked.formationItems),
                      .roomType = msg::RoomType::TheRoadOfTheStrong});
}

static SampleReplies entry{[](GameServer& server) {
  auto& ladder = server.Keep(
      Past(server, Ladder{.now = 2, .points = 240, .levels = Ladder::Levels(4), .claimed = {1}}),  // begun anew
      ForHours(7 * 24));
  server.EachDay([&] { ladder.freeResets = 1, ladder.resets = 0; });
  server.Show([&](const msg::CSLimitChallengeInfo&) {
    return msg::SCLimitChallengeInfo{.freeResetNumber = ladder.freeResets,
                                     .todayResetNumber = ladder.resets,
                                     .nowLevel = ladder.now,
                                     .levels = ladder.levels,
                                     .integral = ladder.points,
                                     .rewardStates = RewardStates(ladder)};
  });
  server.Answer([&](const msg::CSLimitChallengeFight& asked) {
    if (asked.isSweep) {
      Sweep(server, ladder);
    } else {
      Fight(server, ladder, asked);
    }
    return msg::SCLimitChallengeFight{asked.isSweep};
  });
  server.Answer([&](const msg::CSResetLimitChallenge&) {
    if (ladder.freeResets > 0) {
      --ladder.freeResets;
    } else {
      // The row is chosen by the paid resets made before this one, so the first looks up 0 and the
      // second 1.
      const auto* row = &Needed(TableLimitChallengeBlo::GetResetByTime(ladder.resets++));
      PlayerOf(server).Take(CommonMethod::ParseItemBaseOne(row->needItem));
    }
    ladder.now = 1;
    return msg::SCResetLimitChallenge{ladder.freeResets, ladder.resets};
  });
  server.Answer([&](const msg::CSGetTimelimitReward& asked) {
    const auto* row = TableLimitChallengeBlo::GetRewardById(asked.id);
    // insert() stands last, so a claim is noted only if the reward exists and the points suffice.
    // It yields false for a second claim.
    if (!row || ladder.points < row->needIntegral || !ladder.claimed.insert(asked.id).second)
      throw Refusal{"That is not for you yet."};
    PlayerOf(server).Give(CommonMethod::ParseItemBase(row->reward));
    return msg::SCGetTimelimitReward{ladder.points, RewardStates(ladder)};
  });
}};
}
