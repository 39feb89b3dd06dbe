/*
 * Lets the player get back the rewards of plays that were left undone yesterday, either whole for
 * the full price or half for a smaller one. The list is worked out anew from the counted deeds for
 * each request, and only what was taken back today is stored. A request to take something back is
 * checked against that same list.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "protocol/welfare.h"

// What a day allows, and the player didn't do yesterday.
namespace sample::find_back {
using enum msg::ItemBaseType;
using Taken = std::map<int, bool>;  // today, by play: all of it, or a part

struct Play {
  int id;
  const char* name;
  int way, aDay;
  std::pair<int, int> all, part{};  // what they cost
};
constexpr Play plays[] = {{1, "Arena", Deeds::FightInArena, 5, {COIN3, 20}},
                          {2, "Errands of your own", Deeds::DoErrand, 10, {COIN3, 30}},
                          {3, "Old logs", Deeds::ReadOldLog, 10, {DIAMOND, 60}, {COIN1, 20}},
                          {4, "Outings", Deeds::GoOnOuting, 3, {DIAMOND, 40}},
                          {5, "Expedition", Deeds::SendExpedition, 2, {COIN3, 50}, {COIN3, 10}}};

static Things Price(const std::pair<int, int>& price) {
  // A price of zero becomes an empty list, as for the plays that name no price for a part.
  return price.second > 0 ? Things{Money(price.first, price.second)} : Things();
}

static msg::SCGetResourceBackList Missed(GameServer& server, const Taken& taken) {
  const auto& deeds = server.Shared<Deeds>();
  const int today = Deeds::Today();
  msg::SCGetResourceBackList missed;
  // If all days aboard are no more than those from today on, the player wasn't here before today
  // and has missed nothing.
  if (!Past(server, true) && deeds.Days(Deeds::ComeAboard) == deeds.Days(Deeds::ComeAboard, today)) return missed;
  for (const Play& play : plays) {
    // Both counts run up to now, so their difference is what was done yesterday. With 5 allowed, 7
    // done since yesterday and 4 of them today, 3 fall on yesterday and 2 are left.
    const int times = play.aDay - deeds.Count(play.way, today - 1) + deeds.Count(play.way, today);
    if (times < 1) continue;
    const auto back = taken.find(play.id);
    missed.details.push_back(msg::SinglePlayDetail{.playId = play.id,
                                                   .canGetBackTimes = times,
                                                   .rewards = Rewards(play.id, 4),
                                                   .allBackCost = Price(play.all),
                                                   .partBackCost = Price(play.part),
                                                   .partPercent = 50,
                                                   .moduleName = play.name,
                                                   .isBacked = back != taken.end(),
                                                   .isAllBack = back != taken.end() && back->second});
  }
  return missed;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& taken = server.Keep("taken back today", Past(server, Taken{{1, true}}), ForToday);
  server.Show([&](const msg::CSGetResourceBackList&) { return Missed(server, taken); });
  server.Answer([&](const msg::CSGetResourceBack& asked) {
    const auto play = Find(Missed(server, taken).details, &msg::SinglePlayDetail::playId, asked.playId);
    // A part that was taken back closes the play as well, so the other half can't be fetched
    // later.
    if (!play || play->isBacked) throw Refusal{"That is yours already."};
    me.Take(asked.isAllBack ? play->allBackCost : play->partBackCost);
    taken[asked.playId] = asked.isAllBack;
    Things back;
    for (const auto& reward : play->rewards) {
      // Copied, so that halving the number doesn't alter the reward in the list.
      back.push_back(msg::ItemBase(*reward));
      // Halves are rounded up, so a reward of 5 gives 3 and a single thing still gives 1.
      if (!asked.isAllBack) back.back()->num = (reward->num + 1) / 2;
    }
    return msg::SCGetResourceBack{.rewards = me.Give(back), .playId = asked.playId};
  });
}};
}
