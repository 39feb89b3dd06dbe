#pragma once
#include "features/recruit/milestones/RecruitMilestoneItem.h"
#include "features/recruit/RecruitManager.h"
#include "features/social_zone/SimpleUrlImage.h"
#include "ui/texts/TimeLeftLabel.h"

class RecruitPage;

// The way through a pool that rewards every few recruits: what there is to gain, and how far the player has come.
class RecruitMilestones : public Component {
 public:
  explicit RecruitMilestones(int recruitType) : recruitType(recruitType) {}
  virtual void InitRecruitData(const RecruitPool& info, RecruitPage* page) = 0;

 protected:
  struct Track {
    std::vector<RecruitMilestone> milestones;
    int doTimes = 0;
    int64_t endTime = 0;
    std::string imageUrl;
    std::vector<int> hasGets;  // the numbers of recruits whose rewards were received
  };
  void Show(const Track& track, RecruitPage* page);
  bool IsHaveRewardToGet() const;

 private:
  void OnClickOneKeyReceiveAll() { RecruitManager::SendGetRecruitAllRewardsItems(recruitType); }
  void Receive(int doTimes) { RecruitManager::SendGetRecruitSingleRewardItems(doTimes, recruitType); }

  Cell<RecruitMilestoneItem> milestoneItem{this, "milestoneItem"};
  Ui<SimpleUrlImage> peopleImage{this, "peopleImage"};
  Ui<Text> curTimeText{this, "curTimeText"};
  Ui<TimeLeftLabel> endTime{this, "endTime"};
  Ui<Node> arrow{this, "arrow"};
  Ui<Button> oneKeyReceiveAllBtn{this, "oneKeyReceiveAllBtn", &RecruitMilestones::OnClickOneKeyReceiveAll};
  const int recruitType;
};
