#pragma once
#include <deque>
#include <nlohmann/json.hpp>

#include "protocol/system.h"

// The ways in which the line's quality is measured. Each keeps its newest records until a report takes them.
class StatWayBase {
 public:
  explicit StatWayBase(const msg::SCGetStatisticsInfo& orders)
      : maxSaveCount(std::max(orders.saveMaximum, 1)), submitCount(std::max(orders.submitNumLimit, 0)) {}
  virtual ~StatWayBase() = default;

  virtual void RecordSendMsg(int /*id*/, int64_t /*now*/) {}
  virtual void RecordReceiveMsg(int /*id*/, int64_t /*now*/, const std::string& /*scene*/) {}
  virtual void GetStatisticsResult(nlohmann::ordered_json& list, int64_t now, bool isWifi);

 protected:
  void Save(nlohmann::ordered_json record);

 private:
  size_t maxSaveCount, submitCount;
  std::deque<nlohmann::ordered_json> saveQueues;
};

// The reply of each request, as the server ordered; 0 for requests that are only counted.
using StatCodes = std::unordered_map<int, int>;
StatCodes CreatNewCodes(const std::vector<msg::Ref<msg::OpcodeInfo>>& infos);

// Counts requests, or averages the time to their replies, over a period.
class PeriodWay : public StatWayBase {
 public:
  explicit PeriodWay(const msg::SCGetStatisticsInfo& orders);
  void RecordSendMsg(int id, int64_t now) override;
  void RecordReceiveMsg(int id, int64_t now, const std::string& scene) override;
  void GetStatisticsResult(nlohmann::ordered_json& list, int64_t now, bool isWifi) override;

 private:
  struct CycleModel {
    int csOpcode, scOpcode;
    int64_t startTime;
    int64_t opcodeCount = 0, totleTime = 0;
    std::deque<int64_t> sent{};
  };
  bool IsOver(const CycleModel& cycle, int64_t now) const { return now - cycle.startTime > period; }
  using Cycle = std::vector<CycleModel>::iterator;
  Cycle Close(Cycle cycle);  // answers the next one

  StatCodes codes;
  int64_t period;
  std::vector<CycleModel> open;
};

// Notes each reply that took too long.
class OutThresholdTimeWay : public StatWayBase {
 public:
  explicit OutThresholdTimeWay(const msg::SCGetStatisticsInfo& orders);
  void RecordSendMsg(int id, int64_t now) override;
  void RecordReceiveMsg(int id, int64_t now, const std::string& scene) override;

 private:
  struct Request {
    int csOpcode;
    int64_t requestTime;
  };
  StatCodes codes;
  int64_t threshold;
  std::unordered_map<int, std::deque<Request>> pending;  // by reply
};

class ErrorWay : public StatWayBase {
 public:
  using StatWayBase::StatWayBase;
  void RecordReceiveMsg(int code, int64_t now, const std::string& scene) override;
};

enum class NETWORKTYPE { httpOutTime, socketOutTime, loading };

// Notes requests that nobody answered, and slow loads.
class SlowNetWorkWay : public StatWayBase {
 public:
  explicit SlowNetWorkWay(const msg::SCGetStatisticsInfo& orders);
  void RecordSlowNetWork(int id, int64_t sendTime, NETWORKTYPE type, int64_t now, const std::string& scene);

 private:
  int64_t loadingThreshold;
};
