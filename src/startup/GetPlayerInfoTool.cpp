#include "startup/GetPlayerInfoTool.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/tasks/TaskData.h"
#include "framework/events/EventManager.h"
#include "framework/log_config/PlayerSDKNeedData.h"
#include "network/Talk.h"
#include "protocol/activity.h"
#include "protocol/common.h"
#include "protocol/crafting.h"
#include "protocol/hero.h"
#include "protocol/login.h"
#include "protocol/player.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/ship.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "protocol/titles.h"
#include "protocol/union.h"

namespace {
constexpr float askAgainAfter = 1;  // seconds

// A reply that the login waits for, and the request that brings it where it did not come by itself.
struct Wanted {
  int replyId;
  void (*ask)(bool waiting);
};

// The first time the player waits for it. Later requests do not, or the wait would never end.
template <class Request>
void Send(bool waiting) {
  if (waiting) {
    Ask(Request{});
  } else {
    Tell(Request{});
  }
}

const Wanted wanted[] = {
    {msg::SCPlayerInfo::Id, Send<msg::CSPlayerInfo>},
    {msg::SCGetCurrency::Id, Send<msg::CSGetCurrency>},
    {msg::SCKVInfo::Id, Send<msg::CSKVInfo>},
    {msg::SCLifeInfo::Id, Send<msg::CSLifeInfo>},
    {msg::SCPlayerPlotHistory::Id, Send<msg::CSPlayerPlotHistory>},
    {msg::SCTaskChapterInfo::Id, Send<msg::CSTaskChapterInfo>},
    {msg::SCGetTaskList::Id, Send<msg::CSGetTaskList>},
    {msg::SCGetMyUnion::Id, Send<msg::CSGetMyUnion>},
    {msg::SCTitleInfo::Id, Send<msg::CSTitleInfo>},
    {msg::SCGetStatisticsInfo::Id, Send<msg::CSGetStatisticsInfo>},
    {msg::SCGetFormationInfo::Id, Send<msg::CSGetFormationInfo>},
    {msg::SCGetAllShipInfo::Id, Send<msg::CSGetAllShipInfo>},
    {msg::SCGetReputationInfo::Id, nullptr},  // the login does without it
};

struct Fetch : Object, Hearing {
  Scope session;
  std::set<int> arrived, asked;
  bool valid = false, timing = false;
  float waited = 0;

  Scope& Lasting() { return session; }
  bool IsComplete() const {
    return std::ranges::all_of(wanted, [&](const Wanted& each) { return arrived.contains(each.replyId); });
  }

  // A reply counts as come even if a part of it could not be stored: it would be no better the next time.
  template <class M, class F>
  void Expect(F store) {
    On([this, store](const M& message) {
      Guarded(M::Class.name, [&] { store(message); });
      Mark(M::Id);
    });
  }

  void Mark(int replyId) {
    arrived.insert(replyId);
    if (valid && IsComplete()) Finish();
  }

  void Finish() {
    timing = false;
    NOT_BUILT("the tutorial begins with the player's data");
    Tell(msg::CSGetSwitchStates{});
    Tell(msg::CSRequestNauticaladventure{});
    Tell(msg::CSGetCommonFormation{.formationType = {10, 11}});
    GetPlayerInfoTool::UnInitialize();
    EventManager::TriggerEvent(CommonEvent::On_GetPlayerInfoSuccess);
  }

  void Listen() {
    Expect<msg::SCPlayerInfo>([](const msg::SCPlayerInfo& info) {
      Root().InitPlayerData(info);
      PlayerSDKNeedData::Instance().role.createRoleTime = info.createTime;
    });
    Expect<msg::SCGetCurrency>([](const msg::SCGetCurrency& info) { Me().UpdateItemBaseData(info.currency); });
    Expect<msg::SCKVInfo>([](const msg::SCKVInfo& info) { Me().HandSCKVInfo(info); });
    Expect<msg::SCLifeInfo>([](const msg::SCLifeInfo& info) { Me().lifeSkillData.InitData(info.lifeSkills); });
    Expect<msg::SCPlayerPlotHistory>([](const auto& info) { Me().SetPlotHistoryData(info.plotIds); });
    Expect<msg::SCTaskChapterInfo>([](const auto& info) { TaskData::Instance().chapterInfo = info; });
    Expect<msg::SCGetTaskList>([](const msg::SCGetTaskList&) {});
    Expect<msg::SCGetMyUnion>([](const auto& info) { Data<UnionData>().InitUnion(info.playerUnion, info.info); });
    Expect<msg::SCTitleInfo>([](const msg::SCTitleInfo& info) {
      Me().playerTitleData.SetCurTitleId(info.curTitleId);
      Me().playerTitleData.SetShow(info.isShow == 1);
    });
    Expect<msg::SCGetStatisticsInfo>([](const msg::SCGetStatisticsInfo&) {});
    Expect<msg::SCGetFormationInfo>([](const msg::SCGetFormationInfo& info) {
      Role().SetPlayerFormation(info.formationInfoList, info.levels, info.currentformationInfoIndex);
    });
    Expect<msg::SCGetAllShipInfo>([](const msg::SCGetAllShipInfo& info) { Role().SetData(info.infos); });
    Expect<msg::SCGetReputationInfo>([](const msg::SCGetReputationInfo&) {});
  }
};
}

void GetPlayerInfoTool::Initialize() {
  Fetch& fetch = The<Fetch>();
  fetch.session.End();  // a new connection knows nothing of what the last one heard
  fetch.valid = true;
  fetch.Listen();
}

void GetPlayerInfoTool::Reset() {
  Fetch& fetch = The<Fetch>();
  fetch.arrived.clear();
  fetch.asked.clear();
  fetch.timing = false;
  fetch.waited = 0;
}

void GetPlayerInfoTool::UnInitialize() {
  The<Fetch>().session.End();
  Reset();
  The<Fetch>().valid = false;
}

bool GetPlayerInfoTool::IsValid() { return The<Fetch>().valid; }
bool GetPlayerInfoTool::IsDataInited() { return !IsValid() || The<Fetch>().IsComplete(); }

void GetPlayerInfoTool::OnSceneEnter() {
  if (!IsDataInited()) The<Fetch>().timing = true;
}

void GetPlayerInfoTool::Tick() {
  Fetch& fetch = The<Fetch>();
  if (!fetch.valid || !fetch.timing) return;
  fetch.waited += TheClock().delta;
  if (fetch.waited >= askAgainAfter) RequestLack();
}

void GetPlayerInfoTool::RequestLack() {
  Fetch& fetch = The<Fetch>();
  fetch.waited = 0;
  for (const Wanted& each : wanted) {
    if (fetch.arrived.contains(each.replyId)) continue;
    if (each.ask) {
      each.ask(fetch.asked.insert(each.replyId).second);
    } else {
      fetch.Mark(each.replyId);
    }
  }
}
