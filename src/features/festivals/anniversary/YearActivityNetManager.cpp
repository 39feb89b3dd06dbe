/*
 * Carries the anniversary's traffic with the server. Requests go out through small static
 * functions; the handlers set up in Listen store the answers in AnniversaryData() and then raise
 * an event or open a page, so whoever reacts finds the new data in place. Actions that change a
 * stage end by asking for the open chapter again, which refreshes what the player sees of it.
 */
#include "features/festivals/anniversary/YearActivityNetManager.h"

#include "battle/FightType.h"
#include "data/items/ItemLooks.h"
#include "features/festivals/Events.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "startup/GameMain.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

using namespace CommonEvent;

static const LoginDataEntry<YearActivityNetManager> yearActivityNetManagerEntry;
static const LoginDataEntry<YearActivityDataCentre> yearActivityDataEntry;

void YearActivityNetManager::Listen() {
  On([](const msg::SCYearGetMainInfo& told) {
    AnniversaryData().mainInfo = told;
    EventManager::TriggerEvent(YEAR_ACTIVITY_MAIN_DATA_REFRESH);
  });
  On([](const msg::SCYearGetChapterInfo& told) {
    AnniversaryData().chapterInfo = told;
    EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_DATA_REFRESH);
  });
  On([](const msg::SCYearNorMalFight& reply) { OnFight(reply.skip, ":"); });
  On([](const msg::SCYearBossFight& reply) { OnFight(reply.skip, ","); });
  On([](const msg::SCYearTaskInfo& told) {
    // Stored before the page opens, because AnniversaryCommPage reads the list while opening.
    AnniversaryData().taskInfos = told.yearTaskInfos;
    OpenPage("AnniversaryCommPage");
  });
  On([](const msg::SCYearGetTaskReward& reply) {
    // The reply brings the whole task list, so it replaces the old one instead of changing a
    // single task.
    AnniversaryData().taskInfos = reply.yearTaskInfos;
    ShowReceived(reply.rewards);
    EventManager::TriggerEvent(YEAT_ACTIVITY_TASK_DATA_REFRESH);
  });
  On([](const msg::SCYearChooseBuff&) {
    ClosePage("AnniversaryProPage");
    AskChapterAgain();
  });
  On([](const msg::SCYearGetBoxReward& reply) {
    ShowReceived(reply.rewards);
    AskChapterAgain();
  });
}

void YearActivityNetManager::AskChapterAgain() { CSYearGetChapterInfo(AnniversaryData().openChapterId); }

// The server may settle an easy stage without a battle.
void YearActivityNetManager::OnFight(bool isSettled, std::string_view separator) {
  // A fight that was not skipped goes to the battle, and nothing below applies to it.
  if (!isSettled) return GameMain::ToBattle(FightType::yearActivity);
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_INFOPART_MODEL_OPEN, false);
  EventManager::TriggerEvent(YEAR_ACTIVITY_CHAPTER_UI_PLAY_SKIP_FX);
  std::string notice = T("caculateGet");
  // The rewards are taken from openStageModel and not from the reply, so it must still hold the
  // stage that was fought.
  for (const auto& item : AnniversaryData().openStageModel.rewards) {
    // The separator precedes every item, the first too: with "," two rewards add ",Goldx5,Gemx2"
    // to the notice.
    notice += fmt::format("{}{}x{}", separator, CommonMethod::GetCommonName(item->id, item->type), int64_t{item->num});
  }
  Tip(notice);
  AskChapterAgain();
}

void YearActivityNetManager::CSYearGetMainInfo() { Ask(msg::CSYearGetMainInfo{}); }
void YearActivityNetManager::CSYearGetChapterInfo(int id) { Ask(msg::CSYearGetChapterInfo{id}); }
void YearActivityNetManager::CSYearTaskInfo() { Tell(msg::CSYearTaskInfo{}); }
void YearActivityNetManager::CSYearGetTaskReward(int taskId) { Tell(msg::CSYearGetTaskReward{taskId}); }
void YearActivityNetManager::CSYearGetBoxReward(int stageId) { Tell(msg::CSYearGetBoxReward{stageId}); }

void YearActivityNetManager::CSYearChooseBuff(int stageId, int buffId) {
  Tell(msg::CSYearChooseBuff{.id = stageId, .buffId = buffId});
}

// Fights are sent with the given stage's id, but the bonus page reads openStageModel. For a BUFF
// stage the caller must therefore pass the stage that is stored there, as AnniversaryRewardPage
// does.
void YearActivityNetManager::StartStage(const msg::StageInfo& stage) {
  switch (stage.type) {
    case msg::YearStageType::NORMAL: return Tell(msg::CSYearNorMalFight{stage.id});
    case msg::YearStageType::BUFF: return OpenPage("AnniversaryProPage");
    case msg::YearStageType::BOSS: return Tell(msg::CSYearBossFight{stage.id});
  }
}
