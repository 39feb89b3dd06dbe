#include "startup/login/views/LoginQueue.h"

#include "base/Clock.h"
#include "data/settings/GameUserData.h"
#include "tables/TableLoginQueueWaitTime.h"
#include "tables/TableTextBlo.h"

static Class<LoginQueue> loginQueueEntry{"LoginQueue"};

void LoginQueue::Show(int pRanking, Callback<void()> pOnClickLeaveQueue) {
  node.SetActive(true);
  leaveQueueButton->onClick.RemoveAll();
  leaveQueueButton->onClick.Add(std::move(pOnClickLeaveQueue));
  const auto chosen = Account().choosedServerInfo();
  server = T("ServerName", chosen->did, chosen->name);
  mCurrentRanking = std::numeric_limits<int>::max();
  RefreshRanking(pRanking);
  waitTime = queueTime;
}

void LoginQueue::RefreshRanking(int pRanking) {
  mCurrentRanking = std::min(mCurrentRanking, pRanking);
  queueCount = T("PlayerListNum", mCurrentRanking);
  queueTime = T("WaitTime", GetWaitTimeByRanking(pRanking));
}

std::string LoginQueue::GetWaitTimeByRanking(int pRanking) {
  for (const TableLoginQueueWaitTime* row : tableLoginQueueWaitTimeDao) {
    if (row->rangeStart <= pRanking && pRanking <= row->rangeEnd) return std::string(row->waitTimeText);
  }
  return "";
}

void LoginQueue::OnFrame() {
  if (cacheTime <= 1) {
    cacheTime += TheClock().delta;
    return;
  }
  cacheTime = 0;
  if (queueTime.empty()) return;
  waitTime = queueTime + std::string(dotCount, '.');
  dotCount = (dotCount + 1) % 4;
}

template ClassInfo& ClassInfo::Of<LoginQueue>();
