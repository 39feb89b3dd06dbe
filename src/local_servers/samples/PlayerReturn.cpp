#include <set>

#include "local_servers/SampleReplies.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Deeds.h"
#include "protocol/daily.h"
#include "protocol/player_return.h"

// For whoever has been away for long. It lasts a week.
namespace sample::player_return {
constexpr int days = 7;

struct Comeback {
  std::set<int> logins{}, payments{};  // that were rewarded
};

static void ServeLogins(GameServer& server, Comeback& comeback) {
  server.Show([&](const msg::CSEnterPlayerReturnLogin&) {
    msg::SCEnterPlayerReturnLogin reply{.curDay = server.DayOf(comeback)};
    for (int day = 1; day <= days; ++day)
      reply.infos.push_back(
          msg::PlayerReturnLoginData{.day = day, .isGet = comeback.logins.contains(day), .rewards = Rewards(day, 1)});
    return reply;
  });
  server.Answer([&](const msg::CSPlayerReturnLoginReward& asked) {
    Things all;
    for (const int day : asked.day) {
      if (day < 1 || day > server.DayOf(comeback)) throw Refusal{"That day is still to come."};
      if (comeback.logins.insert(day).second) std::ranges::copy(Rewards(day, 1), std::back_inserter(all));
    }
    return msg::SCPlayerReturnLoginReward{.day = asked.day, .rewards = PlayerOf(server).Give(all)};
  });
}

static void ServePayments(GameServer& server, Comeback& comeback) {
  constexpr int step = 60;
  const auto paid = [&, before = Past(server, 130)] {
    return before + server.Shared<Deeds>().Count(Deeds::PayMoney, Deeds::Today() + 1 - server.DayOf(comeback));
  };
  server.Show([&, paid](const msg::CSEnterPlayerReturnPay&) {
    msg::SCEnterPlayerReturnPay reply{.curDay = server.DayOf(comeback), .maxDay = days};
    for (int id = 1; id <= 4; ++id) {
      reply.recharges.push_back(msg::PlayerReturnRechargeData{.rechargeId = id,
                                                              .isGet = comeback.payments.contains(id),
                                                              .totalPay = id * step,
                                                              .curPay = paid(),
                                                              .rewards = Rewards(id, 2)});
    }
    return reply;
  });
  server.Answer([&, paid](const msg::CSPlayerReturnPayReward& asked) {
    if (asked.rechargeId * step > paid() || !comeback.payments.insert(asked.rechargeId).second)
      throw Refusal{"There is nothing to claim."};
    return msg::SCPlayerReturnPayReward{PlayerOf(server).Give(Rewards(asked.rechargeId, 2))};
  });
}

static void ServeExperience(GameServer& server, const Comeback& comeback) {
  server.Answer([&](const msg::CSGetPlayerReturnExpBuffInfo&) {
    return msg::SCGetPlayerReturnExpBuffInfo{
        .isOpen = true, .rate = 50, .endTime = server.EndOf(comeback), .infos = AttemptsOfToday(server).itemList};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& comeback = server.Keep(Past(server, Comeback{.logins = {1}, .payments = {1}}), ForDays(days, Past(server, 2)));
  ServeLogins(server, comeback);
  ServePayments(server, comeback);
  ServeExperience(server, comeback);
}};
}
