#pragma once
#include "base/Callbacks.h"
#include "framework/core/Singleton_Plano.h"
#include "protocol/system.h"

enum class NETWORKTYPE;

// Measures the traffic with the game server as that server orders, and reports from time to time. The sending thread
// records too.
class NetStatManager : public Singleton_Plano<NetStatManager> {
 public:
  NetStatManager();
  ~NetStatManager() override;

  void RegistHandler();  // with the present session
  void UnRegistHandler() { Lasting().End(); }

  void Init(const msg::SCGetStatisticsInfo& orders);  // forgets what was measured before
  void ShutDown();
  bool IsCanStat() const;

  void RecordSocketSendMsg(int id);
  void RecordSocketReceiveMsg(int id);
  void RecordErrorMsg(int code);
  void SlowNetWorkMsg(int id, int64_t sendTime, NETWORKTYPE type);

  Callbacks<const std::string&> onReport;  // signed JSON; whoever can deliver it listens

 private:
  void SendStatResult();

  mutable std::mutex lock;
  struct Measuring;
  std::unique_ptr<Measuring> measuring;
  int timerid = 0, serGetTimeid = 0;
};
