#include "local_servers/SampleReplies.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/integral_arena.h"
#include "protocol/login.h"
#include "protocol/recharge.h"
#include "tables/TableConfig.h"
#include "tables/TablePlayerLevelExp.h"

namespace sample::player {
static void ServeNames(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSPlayerRename& asked) {
    me.Take(Item(TableConfig::renameCardItemId));
    me.info.nickName = asked.name;
    me.Sync();
    return msg::SCPlayerRename{asked.name};
  });
  auto& next = server.KeepForNow(size_t{0});
  server.Show([&](const msg::CSGetRandomName&) {
    static constexpr const char* names[] = {"Tidewalker", "Saltbeard", "Gullfeather", "Stormeye"};
    return msg::SCGetRandomName{names[next++ % std::size(names)]};
  });
}

static void ServeLevels(GameServer& server) {
  auto& me = PlayerOf(server);
  if (IsNew(server))  // to be broken
    me.info.exp =
        FieldOr(tablePlayerLevelExpDao.GetById(me.info.level), &TablePlayerLevelExp::upGradeExp, 0) + Past(server, 400);
  server.Answer([&](const msg::CSBreachPlayerLevel&) {
    const auto* row = tablePlayerLevelExpDao.GetById(me.info.level);
    if (!row || row->upGradeExp < 0) throw Refusal{"There is no higher level."};
    if (me.info.exp < row->upGradeExp) throw Refusal{"You need more experience first."};
    const auto isHigh = [=](const auto& hero) { return hero->level >= row->needHeroLevel; };
    if (std::ranges::count_if(me.heroes, isHigh) < row->needHeroNum) throw Refusal{"Your heroes have to rise first."};
    me.info.exp -= row->upGradeExp;
    ++me.info.level;
    me.Sync();
    return msg::SCBreachPlayerLevel{};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  ServeNames(server);
  ServeLevels(server);
  using Entry = msg::KeyValueEntry;
  auto& flag = server.Keep("flag", 4);
  server.AtLogin(
      [&] { server.Push(msg::SCKVInfo{{Entry{.key = msg::KeyValueEnum::FLAG, .value = std::to_string(flag)}}}); });
  server.Reply(msg::SCKVInfo{{Entry{.key = msg::KeyValueEnum::NotifyUrl}}});
  server.Answer([&](const msg::CSChangeFlag& asked) { return msg::SCChangeFlag{flag = asked.flagId}; });
  server.Reply(msg::SCGetVipLevel{me.info.vipLevel});

  auto& isOpened = server.Keep("gift code", false);
  server.Answer([&](const msg::CSRewardCode& asked) {
    if (!text::SameIgnoringCase(asked.code, "AHOY")) throw Refusal{"This code is not valid. Try \"AHOY\"."};
    if (std::exchange(isOpened, true)) throw Refusal{"You have used this code."};
    return msg::SCRewardCode{me.Give(Rewards(5, 4))};
  });
}};
}
