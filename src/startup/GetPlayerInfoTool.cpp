#include "startup/GetPlayerInfoTool.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/bag/AutoHpManager.h"
#include "features/guide/GuideManagerBase.h"
#include "features/tasks/TaskData.h"
#include "framework/audio/AudioTool.h"
#include "framework/config/PlayerSDKNeedData.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "platform/PlatformSDK.h"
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
#include "startup/Events.h"

namespace {
using Signal = GetPlayerInfoSingalDef;

constexpr float GetPlayerInfoTimeout = 1;  // seconds between two rounds of requests
constexpr int roundsOfPatience = 15;

// A reply that the login waits for, and the request that brings it where it did not come by itself.
struct WantedReplies {
  Signal::Bit bit;
  int replyId;
  void (*ask)(bool waiting);
};

template <class Request>
constexpr WantedReplies AnswerTo(Signal::Bit bit) {
  return {bit, Request::Reply::Id, [](bool waiting) {
            if (waiting) {
              Ask(Request{});
            } else {
              Tell(Request{});
            }
          }};
}

const WantedReplies wanted[] = {
    AnswerTo<msg::CSPlayerInfo>(Signal::SCPlayerInfo),
    AnswerTo<msg::CSGetCurrency>(Signal::SCGetCurrency),
    AnswerTo<msg::CSKVInfo>(Signal::SCKVInfo),
    AnswerTo<msg::CSLifeInfo>(Signal::SCLifeInfo),
    AnswerTo<msg::CSPlayerPlotHistory>(Signal::SCPlayerPlotHistory),
    AnswerTo<msg::CSTaskChapterInfo>(Signal::SCTaskChapterInfo),
    AnswerTo<msg::CSGetTaskList>(Signal::SCGetTaskList),
    AnswerTo<msg::CSGetMyUnion>(Signal::SCGetMyUnion),
    AnswerTo<msg::CSTitleInfo>(Signal::SCTitleInfo),
    AnswerTo<msg::CSGetStatisticsInfo>(Signal::SCGetStatisticsInfo),
    AnswerTo<msg::CSGetFormationInfo>(Signal::SCGetFormationInfo),
    AnswerTo<msg::CSGetAllShipInfo>(Signal::SCGetAllShipInfo),
    {Signal::SCGetReputationInfo, msg::SCGetReputationInfo::Id, nullptr},  // the login does without it
};

void StoreHealingSettings(const msg::SCSystemSettings& settings) {
  constexpr int chosenPotion = 4;
  auto& healing = AutoHpManager::Instance();
  healing.Initialize();
  healing.autoHpSetting = settings.values;
  for (const auto& entry : settings.values) {
    const int itemId = entry->key == chosenPotion ? text::ParseOr(entry->value, 0) : 0;
    if (itemId != 0) healing.selectedItemId = itemId;
  }
}

void StopLoginMusic() {
  auto& audio = AudioTool::Instance();
  if (audio.GetCurrentBackgroundAudio() != GetPlayerInfoTool::loginMusic) return;
  audio.StopBackgroundMusic();
  audio.UnloadAudio(GetPlayerInfoTool::loginMusic);
}

struct Fetch : Object, Hearing {
  Scope session;
  int getInfoSingal = 0;
  bool isValid = false, isTimeoutCal = false;
  float timeoutValue = 0;
  int rounds = 0;

  Scope& Lasting() { return session; }

  // A reply counts as come even if a part of it could not be stored: it would be no better the next time.
  template <class M, class F>
  void Expect(F store) {
    On([this, store](const M& message) {
      Guarded(M::Class.name, [&] { store(message); });
      Mark(std::ranges::find(wanted, M::Id, &WantedReplies::replyId)->bit);
    });
  }

  void Mark(Signal::Bit bit) {
    const bool isNew = !(std::exchange(getInfoSingal, getInfoSingal | bit) & bit);
    if (isNew && isValid && GetPlayerInfoTool::CheckGetInfoSingal().empty()) Finish();
  }

  static void Announce() {
    EventManager::TriggerEvent(CommonEvent::On_GetPlayerInfoSuccess);
    GetPlayerInfoTool::UnInitialize();
  }

  void Finish() {
    isTimeoutCal = false;
    GuideManagerBase::Initialize(&Announce);
    Tell(msg::CSGetSwitchStates{});
    Tell(msg::CSRequestNauticaladventure{});
    Tell(msg::CSGetCommonFormation{.formationType = {10, 11}});
    StopLoginMusic();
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
    Expect<msg::SCTaskChapterInfo>([](const auto& info) { TaskData::Instance().UpdateTaskChapterInfo(info); });
    Expect<msg::SCGetTaskList>([](const msg::SCGetTaskList&) {});
    Expect<msg::SCGetMyUnion>([](const auto& info) { Data<UnionData>().InitUnion(info.playerUnion, info.info); });
    Expect<msg::SCTitleInfo>([](const msg::SCTitleInfo& info) {
      Me().playerTitleData.SetCurTitleId(info.curTitleId);
      Me().playerTitleData.SetShow(info.isShow == 1);
    });
    Expect<msg::SCGetStatisticsInfo>([](const msg::SCGetStatisticsInfo&) {});
    Expect<msg::SCGetFormationInfo>([](const msg::SCGetFormationInfo& info) {
      Role().SetPlayerFormation(info.formationInfoList, info.levels, info.currentformationInfoIndex);
      PlatformSDK::SDKSubmitData(SubmitDataType::ACTION_LOGIN);
    });
    Expect<msg::SCGetAllShipInfo>([](const msg::SCGetAllShipInfo& info) { Role().SetData(info.infos); });
    Expect<msg::SCGetReputationInfo>([](const msg::SCGetReputationInfo&) {});
    On([](const msg::SCSystemSettings& settings) { StoreHealingSettings(settings); });
  }
};
}

void GetPlayerInfoTool::Initialize() {
  Fetch& fetch = The<Fetch>();
  fetch.session.End();  // a new connection knows nothing of what the last one heard
  fetch.isValid = true;
  fetch.Listen();
}

void GetPlayerInfoTool::Reset() {
  Fetch& fetch = The<Fetch>();
  fetch.getInfoSingal = fetch.rounds = 0;
  fetch.isTimeoutCal = false;
  fetch.timeoutValue = 0;
}

void GetPlayerInfoTool::UnInitialize() {
  The<Fetch>().session.End();
  Reset();
  The<Fetch>().isValid = false;
}

bool GetPlayerInfoTool::IsValid() { return The<Fetch>().isValid; }
bool GetPlayerInfoTool::IsDataInited() { return !IsValid() || CheckGetInfoSingal().empty(); }

std::vector<Signal::Bit> GetPlayerInfoTool::CheckGetInfoSingal() {
  std::vector<Signal::Bit> missing;
  for (const WantedReplies& each : wanted) {
    if (!(The<Fetch>().getInfoSingal & each.bit)) missing.push_back(each.bit);
  }
  return missing;
}

void GetPlayerInfoTool::OnSceneEnter() {
  if (!IsDataInited()) The<Fetch>().isTimeoutCal = true;
}

void GetPlayerInfoTool::Tick() {
  Fetch& fetch = The<Fetch>();
  // Requests to a line that is down would only follow the next login.
  if (!fetch.isValid || !fetch.isTimeoutCal || !NetworkDriver::Instance().SocketIsConnected()) return;
  fetch.timeoutValue += TheClock().delta;
  if (fetch.timeoutValue >= GetPlayerInfoTimeout) RequestLack();
}

// The player waits for the first round only, or the wait would never end; and hears of it when nothing helps.
void GetPlayerInfoTool::RequestLack() {
  Fetch& fetch = The<Fetch>();
  fetch.timeoutValue = 0;
  const int round = fetch.rounds++;
  if (round == roundsOfPatience) NetworkDriver::Instance().Ui().ShowNetTimeoutBoxTcp("");
  for (const WantedReplies& each : wanted) {
    if (fetch.getInfoSingal & each.bit) continue;
    if (each.ask) {
      each.ask(round == 0);
    } else {
      fetch.Mark(each.bit);
    }
  }
}
