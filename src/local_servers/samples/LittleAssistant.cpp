/*
 * Keeps a player's list of chores and carries out the ticked ones in one go, paying a reward for
 * each that can still be done. The map made by AtFirst is kept by the server and shared by the
 * handlers. All sends it, adding rows of the table that it lacks, and the one-key request runs
 * chosen chores through Told, which judges them, and Do, which settles them. A new day sets each
 * state back to 1.
 */
#include "base/Parse.h"
#include "local_servers/state/Union.h"
#include "protocol/challenges.h"
#include "tables/ItemStrings.h"
#include "tables/TableEastCollapseTask.h"
#include "tables/TableUnionStoreroomDonate.h"

namespace sample::littleAssistant {
using Chore = msg::EastCollapseTaskState;
using Chores = std::map<int, Chore>;
constexpr int unionTasks = 1, donation = 2, watch = 4, errands = 5, arena = 6;

static Chores AtFirst() {
  Chores chores;
  for (const auto& [id, choice] : {std::pair{donation, "1"}, {watch, "2001"}, {errands, "1001"}})
    chores[id] = {.id = id, .state = 1, .isCheck = 1, .customMsg = choice};
  return chores;
}

// Nobody does for the player what they could not do themselves.
static Chore Told(GameServer& server, Chore chore) {
  // Told works on a copy, so a missing union blocks the chore in this answer while the kept one
  // stays open for when the player joins.
  const bool isForUnion = chore.id == unionTasks || chore.id == donation;
  if (isForUnion && server.Shared<Union>().info.unionId <= 0) {
    chore.state = chore.isCheck = 0;
    chore.errorcode = "You are in no union";
  }
  return chore;
}

static msg::SCEnterEastCollapse All(GameServer& server, Chores& chores) {
  msg::SCEnterEastCollapse told;
  // A row seen for the first time is stored with state 1, while one already kept retains its
  // state, tick and choice.
  for (const auto* row : tableEastCollapseTaskDao)
    told.tasks.push_back(Told(server, chores.try_emplace(row->id, Chore{.id = row->id, .state = 1}).first->second));
  return told;
}

static msg::EastCollapseRewards Do(Player& me, Chore& chore, const std::string& choice) {
  chore.state = 0;
  chore.errorcode = "That is done for today";
  // An empty choice leaves the one from last time in force.
  if (!choice.empty()) chore.customMsg = choice;
  if (chore.id == donation) {
    const auto* gift = tableUnionStoreroomDonateDao.GetById(text::ParseOr(*chore.customMsg, 1));
    me.Take(CommonMethod::ParseItemBase(FieldOr(gift, &TableUnionStoreroomDonate::donateCost, "")));
  }
  return {.itemid = chore.id,
          .rewards = me.Give(Rewards(chore.id, 4)),
          .customMsg = chore.id == errands ? "3"
                       : chore.id == arena ? "5,4"
                                           : ""};
}

static SampleReplies entry{[](GameServer& server) {
  auto& chores = server.Keep("little assistant", AtFirst());
  server.EachDay([&] {
    for (auto& [id, chore] : chores) chore.state = 1;
  });
  server.Answer([&](const msg::CSEnterEastCollapse&) { return All(server, chores); });
  server.Answer([&](const msg::CSEastCollapseOneKey& asked) {
    if (asked.msgs.empty()) throw Refusal{"Tick something first."};
    msg::SCEastCollapseOneKey done;
    // The ticks end up as exactly the known chores of this request.
    for (auto& [id, chore] : chores) chore.isCheck = 0;
    for (const auto& start : asked.msgs) {
      const auto found = chores.find(start->id);
      if (found == chores.end()) continue;
      Chore& chore = found->second;
      // Judged anew per entry: an id sent twice is paid once, as Do has set its state to 0 by the
      // second.
      const Chore told = Told(server, chore);
      chore.isCheck = 1;
      done.eastcollapserewards.push_back(
          told.state == 1 ? Do(PlayerOf(server), chore, *start->customMsg)
                          : msg::EastCollapseRewards{.itemid = chore.id, .errorcode = told.errorcode});
    }
    server.PushAfterReply(All(server, chores));
    return done;
  });
}};
}
