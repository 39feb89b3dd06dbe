/*
 * Declares a page that lists the goals of one of three tracks, and the item that shows a single
 * goal. The page holds the track and the progress on it, while an item holds its goal's value and
 * state, which the page reads back through Id and State. An item doesn't know its track; it
 * reports clicks through the two callbacks the page gives it.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "protocol/open_server.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/rewards/RewardMarks.h"

// The values are used as places in the table of kinds, in jumpIds and in bg, so all of these must
// keep this order.
enum class OpenCarnivalTrack { Chapter, Level, Power };

// A goal of a track. Goals of power need 64 bits.
class OpenCarnivalBpTaskItem : public Component {
 public:
  void RefreshItem(const msg::OpenServerRewardData& entry, const std::string& title, int64_t progress);
  void RefreshState(RewardState state, int64_t curProgress);
  RewardState State() const { return taskState; }
  int64_t Id() const { return id; }
  // Receives the goal's value, from which the page builds the claim.
  Callback<void(int64_t)> callBack;
  Callback<void()> jump;

 private:
  void OnClickReveive() { callBack(id); }
  void OnClicJump() { jump(); }

  Ui<Text> taskTitle{this, "taskTitle"}, processTxt{this, "processTxt"};
  Ui<Slider> process{this, "process"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<RewardMarks> marks{this, "marks", &OpenCarnivalBpTaskItem::OnClickReveive};
  Ui<Button> goBtn{this, "goBtn", &OpenCarnivalBpTaskItem::OnClicJump};
  // Also the divisor of the progress bar.
  int64_t id = 0;
  RewardState taskState{};
};

// Rewards for reaching levels, chapters or power on a young server: one page for the three tracks.
class OpenCarnivalTaskPage : public QXPage {
 public:
  using Parameter = OpenCarnivalTrack;
  static Parameter Sample() { return OpenCarnivalTrack::Chapter; }
  void DoOpen() override;

 private:
  using Goals = std::vector<msg::Ref<msg::OpenServerRewardData>>;
  // Complete only in the source file, so its fields can be used only there.
  struct Kind;
  const Kind& Track() const;

  void ReceiveAllInfos(OpenCarnivalTrack of, const Goals& goals, int64_t reached, int64_t startTime, int64_t endTime);
  void ReceiveOneInfos(OpenCarnivalTrack of, int64_t goal, const std::vector<msg::Ref<msg::ItemBase>>& resources);
  void CheckTaskRedPoint() const;

  Setting<std::vector<int>> jumpIds{this, "jumpIds"};  // where each track leads
  UiList<Node> bg{this, "bg", 3};                      // of each
  Ui<GroupSpriteKit> title{this, "title"}, rewardTitle{this, "rewardTitle"};
  Ui<Text> timeTxt{this, "timeTxt"};
  Cell<OpenCarnivalBpTaskItem> obj{this, "obj"};

  OpenCarnivalTrack track{};
  // As of the last full reply for this track.
  int64_t progress = 0;
};
