/*
 * Answers the messages about wishes for fragments and about the manor's battery. One Wishes value,
 * kept by the server, is shared by both groups of wish handlers: entering the page fills up its
 * list, a wish of the player is appended, and a gift changes a wish and adds a record. When a day
 * passes, the player's own wish is sent by letter before the list is emptied. The battery has a
 * kept state of its own and touches none of this.
 */
#include "base/Find.h"
#include "local_servers/state/Mails.h"
#include "local_servers/state/Union.h"
#include "protocol/union.h"
#include "protocol/union_buildings.h"
#include "queries/TableUnionInfoBlo.h"

// Wishes for fragments, and the battery of the manor.
namespace sample::union_manor_pages {
using Prayer = msg::Ref<msg::UnionPrayItem>;

// The amounts hang on the type of the fragment, so this takes two lookups: fragment to row, then
// row to amounts. If either finds nothing, the wish asks for 1.
static Prayer Wish(const msg::PlayerDisplayInformation& player, int fragment, int got) {
  const auto* row = TableUnionInfoBlo::GetUnionPrayFragByFragId(fragment);
  const auto* amounts = row ? TableUnionInfoBlo::GetUnionPrayFragNumById(row->fragType) : nullptr;
  return msg::UnionPrayItem{.prayPlayerId = player.playerId,
                            .name = player.nickName,
                            .needNum = amounts ? amounts->canPrayNum : 1,
                            .getNum = got,
                            .prayFragId = fragment,
                            .prayPlayerIcon = player.icon};
}

// The counters and the open wishes belong to one day, while the gifts are carried from day to day.
// The defaults here are also what a new day starts with, so a change to them changes the daily
// allowance.
struct Wishes {
  std::vector<Prayer> open{};
  std::vector<msg::Ref<msg::UnionPrayRecordItem>> gifts{};
  int prayersLeft = 1, giftsLeft = 3;

  // Each of the first members has one, and takes it along when they leave.
  void Gather(const Union& own) {
    // A member's position picks the fragment: the first gets 310011, the second 310013. Taking no
    // more members than there are fragments keeps the index inside the array.
    constexpr int fragments[] = {310011, 310013, 310012, 310015};
    std::erase_if(open, [&](const Prayer& wish) { return !own.Has(wish->prayPlayerId); });
    for (int i = 0; const auto& mate : own.Mates() | std::views::take(std::size(fragments))) {
      // The index moves on even if the member has a wish already, so the pairing of position and
      // fragment does not shift.
      const int fragment = fragments[i++];
      // The page can be entered many times a day, and this check keeps it from adding a second
      // wish for the same member.
      if (!Find(open, &msg::UnionPrayItem::prayPlayerId, int64_t{mate.playerId}))
        open.push_back(Wish(mate, fragment, 0));
    }
  }
};

// The gifts agree with the wishes above them: Mate(1) gave 2 to Mate(0), whose wish has got 2. In
// a record the giver comes first and the receiver second, as in ServeGifts.
static Wishes AtFirst() {
  return {
      .open = {Wish(Mate(0), 310011, 2), Wish(Mate(1), 310013, 10), Wish(Mate(2), 310012, 1), Wish(Mate(3), 310015, 4)},
      .gifts = {msg::UnionPrayRecordItem{Mate(1).nickName, Mate(0).nickName, 2, "Fragment of Sefa"},
                msg::UnionPrayRecordItem{Mate(4).nickName, Mate(1).nickName, 4, "Fragment of Tilda"}}};
}

// By letter, from whoever has some left.
static void FulfilOwn(GameServer& server, const Wishes& wishes) {
  const auto wish = Find(wishes.open, &msg::UnionPrayItem::prayPlayerId, PlayerOf(server).info.playerId);
  const auto mates = server.Shared<Union>().Mates();
  // The letter is signed by the first member, so an empty union must stop here before front() is
  // called.
  if (!wish || mates.empty()) return;
  server.Shared<Post>().deliver({.title = "For your shelf",
                                 .content = "You wished for these, and we had some left.",
                                 .sender = mates.front().nickName,
                                 .itemBases = {Item(wish->prayFragId, wish->needNum)}});
}

static void ServeWishes(GameServer& server, Wishes& wishes) {
  server.EachDay([&] {
    // The letter must go out first, because the next line throws the open wishes away.
    FulfilOwn(server, wishes);
    // Naming just the gifts puts the rest back to its defaults: no open wishes, 1 prayer, 3 gifts.
    // The members' wishes return when the page is next entered.
    wishes = {.gifts = std::move(wishes.gifts)};
  });
  server.Answer([&](const msg::CSEnterUnionPray&) {
    wishes.Gather(server.Shared<Union>());
    return msg::SCEnterUnionPray{wishes.open, wishes.giftsLeft, wishes.prayersLeft};
  });
  server.Answer([&](const msg::CSUnionPray& asked) {
    // The refusal comes before the counter changes, so a refused wish costs nothing.
    if (wishes.prayersLeft == 0) throw Refusal{"One wish a day is enough"};
    --wishes.prayersLeft;
    wishes.open.push_back(Wish(PlayerOf(server).Display(), asked.prayFragId, 0));
    return msg::SCUnionPray{wishes.open};
  });
  server.Show([&](const msg::CSGetUnionPrayRecord&) { return msg::SCGetUnionPrayRecord{wishes.gifts}; });
}

static void ServeGifts(GameServer& server, Wishes& wishes) {
  server.Answer([&](const msg::CSUnionPrayGive& asked) {
    const auto wish = Find(wishes.open, &msg::UnionPrayItem::prayPlayerId, asked.givePlayerId);
    const auto* row = wish ? TableUnionInfoBlo::GetUnionPrayFragByFragId(wish->prayFragId) : nullptr;
    const auto* amounts = row ? TableUnionInfoBlo::GetUnionPrayFragNumById(row->fragType) : nullptr;
    // A missing wish or row leaves amounts null as well, so testing amounts first makes it
    // possible to read the wish after it. A wish that was given to already is refused even if it
    // still lacks something.
    if (!amounts || wish->isGive || wish->getNum >= wish->needNum) throw Refusal{"They need nothing more"};
    if (wishes.giftsLeft == 0) throw Refusal{"You have given enough for today"};
    --wishes.giftsLeft;
    // With canGiveNum 4 and a wish that has 7 of 10, the gift is 3. The check above ensures that
    // the difference is above zero.
    const int count = std::min(amounts->canGiveNum, int{wish->needNum} - int{wish->getNum});
    PlayerOf(server).Take(Item(row->fragId, count));
    wish->getNum = wish->getNum + count;
    wish->isGive = 1;
    // New records go in front, so the list runs from the newest to the oldest.
    wishes.gifts.insert(wishes.gifts.begin(),
                        msg::UnionPrayRecordItem{PlayerOf(server).Display().nickName, std::string(wish->name), count,
                                                 std::string(row->fragName)});
    const auto thanks = PlayerOf(server).Give(Money(msg::ItemBaseType::COIN2, amounts->getReward * 100));
    return msg::SCUnionPrayGive{wishes.open, thanks.front()};
  });
}

static void ServeBattery(GameServer& server) {
  // The state is kept in the form of the reply itself, so showing the page needs no conversion.
  auto& battery = server.Keep(msg::SCEnterUnionBattery{
      .batteryLevel = 3,
      .batteryId = 1,
      .unlockSkill = {msg::UnionBatterySkill{101, 1}, msg::UnionBatterySkill{102, 0}, msg::UnionBatterySkill{103, 0}},
      .currBatteryExp = 320,
      .currBuildNum = 2});
  // Sets the state of a known skill, or appends the skill if the battery does not have it yet.
  // Either way the entry goes back to the caller, which puts it into the reply.
  const auto switchSkill = [&](int id, int state) {
    const auto skill = Find(battery.unlockSkill, &msg::UnionBatterySkill::batterySkillId, id);
    if (skill) {
      skill->activeState = state;
      return skill;
    }
    return battery.unlockSkill.emplace_back(msg::UnionBatterySkill{id, state});
  };
  server.Show([&](const msg::CSEnterUnionBattery&) { return battery; });
  // The handler outlives this function, so it takes a copy of switchSkill. The copy still refers
  // to the one kept battery.
  server.Answer([=](const msg::CSActiveBatterySkill& asked) {
    return msg::SCActiveBatterySkill{switchSkill(asked.batterySkillId, 1)};
  });
  server.Answer([=](const msg::CSInactiveBatterySkill& asked) {
    return msg::SCInactiveBatterySkill{switchSkill(asked.batterySkillId, 0)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& wishes = server.Keep(Past(server, AtFirst()));
  ServeWishes(server, wishes);
  ServeGifts(server, wishes);
  ServeBattery(server);
}};
}
