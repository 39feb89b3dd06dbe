#include "ui/rewards/RewardMarks.h"

#include "engine/templates/Class.h"
#include "engine/widgets/Button.h"

static Class<RewardMarks> rewardMarksEntry{"RewardMarks"};

void RewardMarks::SetMain(RewardState state) {
  lockObj.SetActive(state == RewardState::Locked);
  canReceiveObj.SetActive(state == RewardState::Ready);
  receivedObj.SetActive(state == RewardState::Taken);
}

void RewardMarks::OnCreate() {
  auto* button = canReceiveObj ? canReceiveObj->Get<Button>() : nullptr;
  if (button) button->onClick.Add([this] { onTake.Fire(); });
}

template ClassInfo& ClassInfo::Of<RewardMarks>();
