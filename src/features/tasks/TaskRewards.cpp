/*
 * Shows the player what tasks have earned. ShowTaskRewardList puts one line of words per reward
 * into the NORMAL effect queue, while ShowRewardNotice turns the server's notice about daily tasks
 * into a page. Depending on how the task was done, the notice first waits, either for a fixed time
 * or for that same queue to empty. Then it is put aside if a battle is on, and otherwise the task
 * type and the sweep flag choose the page. The helpers in between merge the several reward lists
 * of a notice.
 */
#include "battle/BattleViewManager.h"
#include "common/ItemCommonMethod.h"
#include "data/common/Levels.h"
#include "data/items/ItemLooks.h"
#include "engine/text/Text.h"
#include "features/rewards/GetPageParam.h"
#include "features/tasks/DispatchPageParams.h"
#include "features/tasks/TaskLogic.h"
#include "protocol/common.h"
#include "protocol/task.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"

// One after the other, each as wide as its words.
void TaskLogic::ShowTaskRewardList(const ItemList& rewards) {
  constexpr float seconds = 0.5f;
  for (const auto& reward : rewards) {
    const std::string name = CommonMethod::GetCommonName(reward->id, reward->type);
    if (name.empty()) {
      Log::Error("未添加的奖励类型type:{},id:{}", reward->type, reward->id);
      // A reward without a name is logged and left out; the rest are still shown.
      continue;
    }
    // The words are made now and captured by value, since the effect may play long after this loop
    // and its reward are gone.
    const auto show = [words = T("task_finished_reward", name, reward->num)](Node& effect) {
      effect.SetIndex(0);
      Text* label = effect.GetBelow<Text>(true);
      if (!label) return;
      label->SetText(words);
      // Measured after SetText, because the preferred size follows from the words.
      label->node.GetOrAdd<Rect>().SetSizeDelta({label->PreferredWidth(), label->PreferredHeight()});
    };
    UIEffectManager::PlayEffectQueue(UIEffectResId::EffectId_TaskRewardWord, nullptr, show, UIEffectQueueId::NORMAL,
                                     seconds);
  }
}

namespace {
// Appends copies in the order given and merges nothing: the same item in two lists stays two
// entries.
ItemList Joined(std::initializer_list<ItemList> lists) {
  ItemList all;
  for (const auto& list : lists) all.insert(all.end(), list.begin(), list.end());
  return all;
}

ItemList RewardsOfSteps(const msg::SCPushDailyTaskRewardNotice& notice) {
  ItemList all;
  for (const auto& step : notice.rewardShow) all.insert(all.end(), step->rewards.begin(), step->rewards.end());
  return all;
}

void ShowDispatched(const msg::SCPushDailyTaskRewardNotice& notice, const CommonMethod::SplitExp& gained,
                    const ItemList& shown) {
  OpenPage("DisPatchSuccessPage", DisPatchSuccessPageParam{.playerAddExp = gained.playerExp,
                                                           .heroAddExp = gained.heroExp,
                                                           .rewardList = shown,
                                                           .taskType = TaskType(int{notice.taskType}),
                                                           .taskCount = notice.doneNum});
}

void ShowTeamReward(const msg::SCPushDailyTaskRewardNotice& notice) {
  if (PageManager::Instance().IsOpen("GetPage")) ClosePage("GetPage");
  // A notice with loop rewards changes the kind of page, and these follow the task's own in one
  // list. The leader's rewards stay in a list of their own.
  OpenPage("GetPage", GetPageParam{.type = notice.loopReward.empty() ? GetPageType::GetItems : GetPageType::LoopReward,
                                   .rewardList = Joined({notice.taskReward, notice.loopReward}),
                                   .leaderRewardList = notice.leaderReward,
                                   .combineItems = false});
}
}

// "Task finished" and its rewards, which would lie over a page.
static bool AreWordsShown() {
  // Looks at the whole NORMAL queue, playing and waiting, so other effects queued there hold back
  // the page as well.
  const auto& effects = UIEffectManager::GetEffectQueueManager(UIEffectQueueId::NORMAL);
  return effects.curEffect || !effects.uiEffectQueue.empty() || !effects.uiEffectList.empty();
}

// What the crew did on its own comes with a page of its own.
Routine TaskLogic::ShowRewardNotice(msg::Ref<msg::SCPushDailyTaskRewardNotice> notice) {
  constexpr float untilFightEnds = 1.5f, longestWords = 5, untilCrewIsBack = 5.5f;
  const bool isSweep = notice->isSweep == 1;
  if (!isSweep) {
    co_await Seconds(untilFightEnds);
    // The deadline is taken once, after the first wait has passed. A notice that was fought for is
    // thus held for at least 1.5 seconds, and for about 1.5 + 5 = 6.5 if the words do not end.
    co_await Until([latest = TheClock().time + longestWords] { return !AreWordsShown() || TheClock().time >= latest; });
  } else if (notice->taskType == TaskType::TEAMONE) {
    // Only this kind of sweep waits; a LOOPONE sweep goes straight on.
    co_await RealSeconds(untilCrewIsBack);
  }
  // Has to come after the waits, as a battle may begin during them. The notice goes into a single
  // field, so one stored later replaces it.
  if (BattleViewManager::enabled()) {  // the next one has begun
    Instance().UnhandledDailyTaskRewardNoticeMsg = notice;
    co_return;
  }

  // Types other than LOOPONE and TEAMONE match no branch and open nothing.
  if (notice->taskType == TaskType::LOOPONE && isSweep) {
    // The experience is taken from the loop and the steps together, while the list handed to the
    // page holds the loop's rewards alone.
    const auto gained = CommonMethod::ExtractExpFromItemList(Joined({notice->loopReward, RewardsOfSteps(*notice)}));
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_paiqianwancheng);
    ShowDispatched(*notice, gained, notice->loopReward);
  } else if (notice->taskType == TaskType::LOOPONE) {
    DailyTaskRewardPageV2Param param{.loopRewardList = notice->loopReward, .steps = notice->rewardShow};
    // Fills param.taskRewardList, so it has to run before the page is opened with param. The steps
    // also go along one by one in param.steps.
    ItemCommonMethod::ItemCombine(RewardsOfSteps(*notice), param.taskRewardList, true);
    OpenPage("DailyTaskRewardPageV2", param);
  } else if (notice->taskType == TaskType::TEAMONE && isSweep) {
    // Unlike the LOOPONE sweep, the page lists the items of this split, drawn from all three
    // reward lists.
    const auto gained =
        CommonMethod::ExtractExpFromItemList(Joined({notice->taskReward, notice->loopReward, notice->leaderReward}));
    ShowDispatched(*notice, gained, gained.items);
  } else if (notice->taskType == TaskType::TEAMONE) {
    ShowTeamReward(*notice);
  }
}
