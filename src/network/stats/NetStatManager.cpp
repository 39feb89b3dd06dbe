#include "network/stats/NetStatManager.h"

#include "data/player/PlayerData.h"
#include "engine/device/Device.h"
#include "framework/config/ConfigureTool.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/time/TimerManager.h"
#include "network/NetworkDriver.h"
#include "network/stats/StatWays.h"
#include "network/Talk.h"
#include "network/transport/MD5Util.h"
#include "platform/PlatformSDK.h"
#include "scene/SceneManager.h"

namespace {
constexpr int socketError = 10'000'000, connectError = 10'000'001;
constexpr int second = 1000, minute = 60'000;

// In milliseconds, whatever the server orders.
int Interval(int64_t amount, int64_t unit) {
  return static_cast<int>(std::clamp<int64_t>(amount * unit, unit, std::numeric_limits<int>::max()));
}

int64_t Now() { return ServerTimerTool::CurrentUTCJavaTime(); }

const char* NetworkName() {
  switch (TheDevice().network) {
    case NetworkKind::Local: return "WIFI";
    case NetworkKind::Mobile: return "4G";
    case NetworkKind::None: break;
  }
  return "3G";
}

std::string Sign(int64_t time, const std::string& app, int64_t player) {
  return MD5Util::md5Hex(fmt::format("{}{}{}{}", time, app, player, ConfigureTool::GetData("StatisticsSalt")));
}
}

struct NetStatManager::Measuring {
  explicit Measuring(const msg::SCGetStatisticsInfo& orders) : orders(orders), slow(orders), errors(orders) {
    if (orders.cycleInfo) socket.push_back(std::make_unique<PeriodWay>(orders));
    if (orders.singleInfo) socket.push_back(std::make_unique<OutThresholdTimeWay>(orders));
  }

  nlohmann::ordered_json Report() {
    const int64_t now = Now(), player = Me().playerId;
    const std::string network = NetworkName();
    nlohmann::ordered_json report{{"time", now},
                                  {"app", orders.gameId},
                                  {"playerid", player},
                                  {"serverid", Me().serverId},
                                  {"deviceData", PlatformSDK::KnownDeviceData()},
                                  {"agreeThreshold", orders.singleTimeThreshold},
                                  {"cyclePeriod", orders.cycleCycle},
                                  {"network", network},
                                  {"reportList", nlohmann::ordered_json::array()},
                                  {"sign", Sign(now, orders.gameId, player)}};
    auto& list = report["reportList"];
    const bool isWifi = network == "WIFI";
    for (const auto& way : socket) way->GetStatisticsResult(list, now, isWifi);
    errors.GetStatisticsResult(list, now, isWifi);
    slow.GetStatisticsResult(list, now, isWifi);
    return report;
  }

  const msg::SCGetStatisticsInfo orders;
  std::vector<std::unique_ptr<StatWayBase>> socket;
  SlowNetWorkWay slow;
  ErrorWay errors;
};

NetStatManager::NetStatManager() = default;
NetStatManager::~NetStatManager() = default;

void NetStatManager::RegistHandler() {
  const Handle<NetworkDriver> driver = NetworkDriver::Instance();
  const auto session = driver->Controller();
  if (!session) return;
  On(&NetStatManager::Init);
  const auto hear = [this]<class Owner, class List>(auto owner, List Owner::* list, typename List::Entry entry) {
    ((*owner).*list).Add(entry);
    Lasting().Add([=] {
      if (owner) ((*owner).*list).Remove(entry);
    });
  };
  const Callback<void(int)> sent(this, &NetStatManager::RecordSocketSendMsg);
  session->AddSendMessageHandler(sent);
  Lasting().Add([session, sent] { session->RemoveSendMessageHandler(sent); });
  hear(session, &SocketController::onReceiveMessage, {this, &NetStatManager::RecordSocketReceiveMsg});
  hear(session, &SocketController::errorHandler,
       [this](const msg::ErrorMessage& error) { RecordErrorMsg(error.code); });
  hear(driver, &NetworkDriver::socketErrorHandler, [this] { RecordErrorMsg(socketError); });
  hear(driver, &NetworkDriver::socketConnectErrorHandler, [this] { RecordErrorMsg(connectError); });
  hear(driver, &NetworkDriver::socketRequestTimeoutHandler,
       [this](int id) { SlowNetWorkMsg(id, Now(), NETWORKTYPE::socketOutTime); });
}

void NetStatManager::Init(const msg::SCGetStatisticsInfo& orders) {
  ShutDown();
  auto& timers = TimerManager::Instance();
  if (orders.open) {
    std::lock_guard guard(lock);
    measuring = std::make_unique<Measuring>(orders);
    timerid = timers.CreateAndStart(Interval(orders.submitMinCycle, second), {this, &NetStatManager::SendStatResult},
                                    {.needLoop = true});
  }
  if (orders.refreshInterval != 0)
    serGetTimeid = timers.CreateAndStart(Interval(orders.refreshInterval, minute),
                                         [] { Tell(msg::CSGetStatisticsInfo{}); }, {.needLoop = true});
}

void NetStatManager::ShutDown() {
  for (int* timer : {&timerid, &serGetTimeid})
    if (const int id = std::exchange(*timer, 0)) TimerManager::Instance().Remove(id);
  std::lock_guard guard(lock);
  measuring.reset();
}

bool NetStatManager::IsCanStat() const {
  std::lock_guard guard(lock);
  return measuring != nullptr;
}

void NetStatManager::RecordSocketSendMsg(int id) {
  std::lock_guard guard(lock);
  if (!measuring) return;
  for (const auto& way : measuring->socket) way->RecordSendMsg(id, Now());
}

void NetStatManager::RecordSocketReceiveMsg(int id) {
  std::lock_guard guard(lock);
  if (!measuring) return;
  for (const auto& way : measuring->socket) way->RecordReceiveMsg(id, Now(), SceneManager::CurrentSceneName());
}

void NetStatManager::RecordErrorMsg(int code) {
  std::lock_guard guard(lock);
  if (measuring) measuring->errors.RecordReceiveMsg(code, Now(), SceneManager::CurrentSceneName());
}

void NetStatManager::SlowNetWorkMsg(int id, int64_t sendTime, NETWORKTYPE type) {
  std::lock_guard guard(lock);
  if (measuring) measuring->slow.RecordSlowNetWork(id, sendTime, type, Now(), SceneManager::CurrentSceneName());
}

void NetStatManager::SendStatResult() {
  std::string report;
  {
    std::lock_guard guard(lock);
    if (!measuring) return;
    report = measuring->Report().dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
  }
  onReport(report);
}
