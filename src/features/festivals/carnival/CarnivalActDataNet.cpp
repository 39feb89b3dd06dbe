/*
 * Connects the server's replies about the carnival with the methods of CarnivalActData. The page
 * calls Register when it opens and UnRegister when it closes, so these replies change the data
 * only in between. Whether the carnival is open at all is listened for by CarnivalActData itself.
 */
#include "features/festivals/carnival/CarnivalActDataNet.h"

#include "features/festivals/carnival/CarnivalActData.h"
#include "network/Talk.h"
#include "protocol/open_server.h"

static const LoginDataEntry<CarnivalActDataNet> carnivalActDataNetEntry;

static CarnivalActData& Carnival() { return Data<CarnivalActData>(); }

void CarnivalActDataNet::Register() {
  // Ends earlier handlers first, so registering twice doesn't double them. With two sets, one gift
  // bought would raise buyGiftTimes by 2.
  UnRegister();
  auto& net = Data<CarnivalActDataNet>();
  net.On([](const msg::SCEnterOpenCelebration& reply) { Carnival().SetAllDayEnterData(reply); });
  net.On([](const msg::SCEnterOpenCelebrationDaily& reply) { Carnival().SetEnterSomeday(reply); });
  net.On([](const msg::SCGetDailyLoginReward& reply) { Carnival().GetDailyLoginReward(reply.rewards); });
  net.On([](const msg::SCGetDailyPayReward& reply) { Carnival().GetDailyPayReward(reply.rewards); });
  net.On([](const msg::SCBuyOpenCelebrationGift& reply) { Carnival().GetBuyOCGiftReward(reply.rewards); });
  net.On([](const msg::SCGetOpenCelebrationEndReward& reply) { Carnival().GetUltimatelyReward(reply.rewards); });
  net.On([](const msg::SCGetOpenCelebrationTaskReward& reply) { Carnival().GetCarnivalTaskReward(reply.rewards); });
  net.On([](const msg::SCPushOpenCelebrationPaySuccess& push) { Carnival().RechargeConditionsAgreed(push); });
}

void CarnivalActDataNet::UnRegister() { Data<CarnivalActDataNet>().Lasting().End(); }
