#include "network/stats/StatWays.h"

#include "base/EnumText.h"
#include "base/Parse.h"

using Json = nlohmann::ordered_json;

namespace {
constexpr int64_t wayMinute = 60'000;
constexpr int64_t defaultLoadingTime = 650;

void AddScene(Json& record, const std::string& scene) {
  if (!scene.empty()) record["scene"] = scene;
}
}

void StatWayBase::Save(Json record) {
  if (saveQueues.size() >= maxSaveCount) saveQueues.pop_front();
  saveQueues.push_back(std::move(record));
}

void StatWayBase::GetStatisticsResult(Json& list, int64_t, bool isWifi) {
  for (size_t count = isWifi ? saveQueues.size() : submitCount; count > 0 && !saveQueues.empty(); --count) {
    list.push_back(std::move(saveQueues.front()));
    saveQueues.pop_front();
  }
}

StatCodes CreatNewCodes(const std::vector<msg::Ref<msg::OpcodeInfo>>& infos) {
  StatCodes codes;
  for (const auto& info : infos) {
    const int request = text::ParseOr(info->cs, 0);
    if (request != 0) codes.emplace(request, text::ParseOr(info->sc, 0));
  }
  return codes;
}

PeriodWay::PeriodWay(const msg::SCGetStatisticsInfo& orders)
    : StatWayBase(orders), codes(CreatNewCodes(orders.cycleInfo->infos)), period(orders.cycleCycle * wayMinute) {}

void PeriodWay::RecordSendMsg(int id, int64_t now) {
  const auto code = codes.find(id);
  if (code == codes.end()) return;
  auto cycle = std::ranges::find(open, id, &CycleModel::csOpcode);
  if (cycle != open.end() && IsOver(*cycle, now)) {
    Close(cycle);
    cycle = open.end();
  }
  if (cycle == open.end()) cycle = open.insert(open.end(), {id, code->second, now});
  if (code->second == 0) {
    ++cycle->opcodeCount;
  } else {
    cycle->sent.push_back(now);
  }
}

void PeriodWay::RecordReceiveMsg(int id, int64_t now, const std::string&) {
  const auto cycle = std::ranges::find(open, id, &CycleModel::scOpcode);
  if (cycle == open.end()) return;
  if (IsOver(*cycle, now)) {
    Close(cycle);
    return;
  }
  ++cycle->opcodeCount;
  if (cycle->sent.empty()) return;
  cycle->totleTime += now - cycle->sent.front();
  cycle->sent.pop_front();
}

PeriodWay::Cycle PeriodWay::Close(Cycle cycle) {
  if (cycle->opcodeCount != 0) {
    Save({{"type", "cycleAgree"},
          {"opCode", cycle->csOpcode},
          {"costAvg", cycle->totleTime / cycle->opcodeCount},
          {"opTimes", cycle->opcodeCount}});
  }
  return open.erase(cycle);
}

void PeriodWay::GetStatisticsResult(Json& list, int64_t now, bool isWifi) {
  for (auto cycle = open.begin(); cycle != open.end();)
    cycle = now - cycle->startTime >= period ? Close(cycle) : cycle + 1;
  StatWayBase::GetStatisticsResult(list, now, isWifi);
}

OutThresholdTimeWay::OutThresholdTimeWay(const msg::SCGetStatisticsInfo& orders)
    : StatWayBase(orders), codes(CreatNewCodes(orders.singleInfo->infos)), threshold(orders.singleTimeThreshold) {}

void OutThresholdTimeWay::RecordSendMsg(int id, int64_t now) {
  const auto code = codes.find(id);
  if (code != codes.end() && code->second != 0) pending[code->second].push_back({id, now});
}

void OutThresholdTimeWay::RecordReceiveMsg(int id, int64_t now, const std::string& scene) {
  const auto requests = pending.find(id);
  if (requests == pending.end()) return;
  const Request request = requests->second.front();
  requests->second.pop_front();
  if (requests->second.empty()) pending.erase(requests);
  if (now - request.requestTime < threshold) return;
  Json record{
      {"type", "agree"}, {"opCode", request.csOpcode}, {"requestTime", request.requestTime}, {"responseTime", now}};
  AddScene(record, scene);
  record["scopCode"] = id;
  Save(std::move(record));
}

void ErrorWay::RecordReceiveMsg(int code, int64_t now, const std::string& scene) {
  Json record{{"type", "errorCode"}, {"errorCode", code}, {"responseTime", now}};
  AddScene(record, scene);
  Save(std::move(record));
}

SlowNetWorkWay::SlowNetWorkWay(const msg::SCGetStatisticsInfo& orders)
    : StatWayBase(orders), loadingThreshold(orders.loadingTime ? orders.loadingTime : defaultLoadingTime) {}

void SlowNetWorkWay::RecordSlowNetWork(int id, int64_t sendTime, NETWORKTYPE type, int64_t now,
                                       const std::string& scene) {
  if (type == NETWORKTYPE::loading && now - sendTime < loadingThreshold) return;
  Json record{{"type", "netWork"},
              {"opCode", id},
              {"requestTime", now},
              {"sendTime", sendTime},
              {"netWorkType", text::NameOf(type)}};
  AddScene(record, scene);
  Save(std::move(record));
}
