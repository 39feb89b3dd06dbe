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

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  ServeNames(server);
  using Entry = msg::KeyValueEntry;
  auto& flag = server.Keep("flag", 4);
  server.AtLogin(
      [&] { server.Push(msg::SCKVInfo{{Entry{.key = msg::KeyValueEnum::FLAG, .value = std::to_string(flag)}}}); });
  server.Reply(msg::SCKVInfo{{Entry{.key = msg::KeyValueEnum::NotifyUrl}}});
  server.Answer([&](const msg::CSChangeFlag& asked) { return msg::SCChangeFlag{flag = asked.flagId}; });
  server.Reply(msg::SCGetVipLevel{me.info.vipLevel});

  const auto needed = [&] {
    const int exp = FieldOr(tablePlayerLevelExpDao.GetById(me.info.level), &TablePlayerLevelExp::upGradeExp, -1);
    return exp < 0 ? throw Refusal{"There is no higher level."} : exp;
  };
  const auto* level = tablePlayerLevelExpDao.GetById(me.info.level);
  if (IsNew(server))  // to be broken
    me.info.exp = FieldOr(level, &TablePlayerLevelExp::upGradeExp, 0) + Past(server, 400);
  server.Answer([&, needed](const msg::CSBreachPlayerLevel&) {
    if (me.info.exp < needed()) throw Refusal{"You need more experience first."};
    me.info.exp -= needed();
    ++me.info.level;
    me.Sync();
    return msg::SCBreachPlayerLevel{};
  });

  auto& isOpened = server.Keep("gift code", false);
  server.Answer([&](const msg::CSRewardCode& asked) {
    if (!text::SameIgnoringCase(asked.code, "AHOY")) throw Refusal{"This code is not valid. Try \"AHOY\"."};
    if (std::exchange(isOpened, true)) throw Refusal{"You have used this code."};
    return msg::SCRewardCode{me.Give(Rewards(5, 4))};
  });
}};
}
