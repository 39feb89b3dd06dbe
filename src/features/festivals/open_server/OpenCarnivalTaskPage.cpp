/*
 * Shows the goals of one reward track and lets the player claim those that are reached. DoOpen
 * subscribes to the replies of all three tracks, takes the track from the page parameter and sends
 * that track's request; ReceiveAllInfos fills the list from the reply. A claim leaves through an
 * item's callback and comes back to ReceiveOneInfos, which marks the goal as taken and shows what
 * was received. Pictures, goal text, red point and requests of a track sit in one table, so the
 * handlers are shared by all tracks.
 */
#include "features/festivals/open_server/OpenCarnivalTaskPage.h"

#include "common/TaskJump.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "framework/time/ServerTimerTool.h"

static Class<OpenCarnivalBpTaskItem> openCarnivalTaskItemEntry{"OpenCarnivalBpTaskItem"};
static PageClass<OpenCarnivalTaskPage> openCarnivalTaskEntry{"OpenCanival/OpenCarnivalTaskPage"};

// What sets one track apart. The two requests are plain function pointers, so their lambdas can't
// capture anything and a claim gets its goal as an argument.
struct OpenCarnivalTaskPage::Kind {
  const char *title, *rewardTitle, *goal;
  int redPoint;
  void (*ask)();
  void (*claim)(int64_t goal);
};

const OpenCarnivalTaskPage::Kind& OpenCarnivalTaskPage::Track() const {
  // Indexed by the value of the track, so the rows must keep the order Chapter, Level, Power.
  // Chapter and level goals are narrowed to int for their messages, while a goal of power goes out
  // unchanged.
  static constexpr Kind kinds[] = {
      {"PT_tile", "UI_jianianhua_hangxianmonizhan_wenzi", "NewRouteLegendLable", 1232,
       [] { Tell(msg::CSGetOpenServerChapterRewardInfo{}); },
       [](int64_t goal) { Tell(msg::CSGetOpenServerChapterReward{.chapter = static_cast<int>(goal)}); }},
      {"UI_jianianhua_xianshishengji_biaoti", "UI_jianianhua_xianshishengji_wenzi", "NewRechargeLevelTargetLable", 1231,
       [] { Tell(msg::CSGetOpenServerLevelRewardInfo{}); },
       [](int64_t goal) { Tell(msg::CSGetOpenServerLevelReward{.level = static_cast<int>(goal)}); }},
      {"UI_jianianhua_zhanlitisheng_biaoti", "UI_jianianhua_zhanlitisheng_wenzi", "NewsetSailLable", 1230,
       [] { Tell(msg::CSGetOpenServerPowerRewardInfo{}); },
       [](int64_t goal) { Tell(msg::CSGetOpenServerPowerReward{.power = goal}); }}};
  return kinds[std::to_underlying(track)];
}

// --- a goal

void OpenCarnivalBpTaskItem::RefreshItem(const msg::OpenServerRewardData& entry, const std::string& title,
                                         int64_t progress) {
  // The goal's value doubles as the item's id: a claim sends it, and ReceiveOneInfos finds the
  // item by it.
  id = entry.level;
  taskTitle = title;
  rewards = entry.rewards;
  // Taken goes before progress. For a goal of 30, progress 29 is Locked, 30 or 35 is Ready, and
  // with isGet at 1 it is Taken whatever the progress.
  RefreshState(entry.isGet == 1 ? RewardState::Taken
               : progress >= id ? RewardState::Ready
                                : RewardState::Locked,
               progress);
}

void OpenCarnivalBpTaskItem::RefreshState(RewardState state, int64_t curProgress) {
  taskState = state;
  processTxt = fmt::format("{}/{}", curProgress, id);
  // Only the bar is clamped: 35 of 30 reads "35/30" in the text while the bar is just full.
  process = Clamp01(Ratio(static_cast<double>(curProgress), static_cast<double>(id)));
  marks = state;
  marks.SetActive(state != RewardState::Locked);
  goBtn.SetActive(state == RewardState::Locked);
}

// --- the page

void OpenCarnivalTaskPage::DoOpen() {
  using enum OpenCarnivalTrack;
  QXPage::DoOpen();
  On([this](const msg::SCGetOpenServerChapterRewardInfo& info) {
    ReceiveAllInfos(Chapter, info.osChapterRewardDatas, info.maxChapter, info.startTime, info.endTime);
  });
  On([this](const msg::SCGetOpenServerLevelRewardInfo& info) {
    // Unlike the chapter reply, those for level and power bring no reached value, so it is read
    // from the player's data when the reply arrives.
    ReceiveAllInfos(Level, info.osLevelRewardDatas, Me().level, info.startTime, info.endTime);
  });
  On([this](const msg::SCGetOpenServerPowerRewardInfo& info) {
    ReceiveAllInfos(Power, info.osPowerRewardDatas, Role().GetFightPower(), info.startTime, info.endTime);
  });
  On([this](const msg::SCGetOpenServerChapterReward& got) { ReceiveOneInfos(Chapter, got.chapter, got.resources); });
  On([this](const msg::SCGetOpenServerLevelReward& got) { ReceiveOneInfos(Level, got.level, got.resources); });
  On([this](const msg::SCGetOpenServerPowerReward& got) { ReceiveOneInfos(Power, got.power, got.resources); });

  // Must be set before the request goes out, because both handlers drop replies that belong to
  // another track.
  track = Params().GetOr(Chapter);
  title = Track().title;
  rewardTitle = Track().rewardTitle;
  for (int i = 0; i < bg.Count(); ++i) bg[i].SetActive(i == std::to_underlying(track));
  Track().ask();
}

void OpenCarnivalTaskPage::ReceiveAllInfos(OpenCarnivalTrack of, const Goals& goals, int64_t reached, int64_t startTime,
                                           int64_t endTime) {
  if (of != track) return;
  // Kept because the reply to a claim brings no progress, and the item is then redrawn with this
  // value.
  progress = reached;
  const auto day = [](int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("yyyy/MM/dd"); };
  timeTxt = day(startTime) + " - " + day(endTime);
  obj.Show(goals, [this](OpenCarnivalBpTaskItem& item, const auto& goal) {
    item.RefreshItem(*goal, T(Track().goal, int64_t{goal->level}), progress);
    item.callBack = [this](int64_t id) { Track().claim(id); };
    item.jump = [this] {
      // A track without an entry in jumpIds has nowhere to lead, and the click does nothing.
      if (const int* target = At(*jumpIds, std::to_underlying(track))) GoToTarget(*this, *target);
    };
  });
  CheckTaskRedPoint();
}

void OpenCarnivalTaskPage::ReceiveOneInfos(OpenCarnivalTrack of, int64_t goal, const ItemList& resources) {
  if (of != track) return;
  for (OpenCarnivalBpTaskItem* item : obj.Shown()) {
    // The item changes in place, so the list isn't asked for again after a claim.
    if (item->Id() == goal) item->RefreshState(RewardState::Taken, progress);
  }
  CheckTaskRedPoint();
  ShowReceived(resources);
}

// The server lights it.
void OpenCarnivalTaskPage::CheckTaskRedPoint() const {
  // Here it is only put out: one Ready goal leaves it as it is, and an empty list counts as having
  // none.
  const auto isReady = [](const auto& item) { return item->State() == RewardState::Ready; };
  if (std::ranges::none_of(obj.Shown(), isReady)) ShowRedPoint(Track().redPoint, false);
}
