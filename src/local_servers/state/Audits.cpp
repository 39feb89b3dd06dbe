/*
 * Holds back the money of sales until they are old enough, judging each by its start time at every
 * reading, and pays out those that are due.
 */
#include "local_servers/state/Audits.h"

#include "tables/TableTradeConfig.h"

namespace sample {
Audits::Audits(GameServer& server) {
  if (PlayerOf(server).isNewcomer) return;
  Enter(faceToFace, 4200, InHours(-5));
  Enter(faceToFace, 1800, InHours(-30));
}

void Audits::Enter(Sales& sales, int money, int64_t time) {
  sales.push_back(msg::FaceToFaceDealing{.price = money, .startTime = time, .isChecking = true});
}

const Audits::Sales& Audits::ByNow(Sales& sales) {
  const int64_t dayAgo = InHours(-TableTradeConfig::FaceToFaceCheckingTime);
  for (const auto& sale : sales) sale->isChecking = sale->startTime > dayAgo;
  return sales;
}

// ByNow has to run first: the sum and the erase both read the flags it has just set, so exactly
// the sales that were paid leave the list.
int Audits::TakeReady(Sales& sales) {
  int money = 0;
  for (const auto& sale : ByNow(sales))
    if (!sale->isChecking) money += sale->price;
  std::erase_if(sales, [](const auto& sale) { return !sale->isChecking; });
  return money;
}
}
