#include "ui/rewards/TrackLevelCell.h"

#include "queries/TableTitleBlo.h"
#include "ui/MessageBoxManager.h"

static Class<TrackLevelCell> trackLevelCellEntry{"TrackLevelCell"};

int TrackLevel::ReadyLane() const {
  const auto found = std::ranges::find_if(lanes, &TrackLane::IsReady);
  return found == lanes.end() ? -1 : static_cast<int>(found - lanes.begin());
}

bool TrackLevel::CanClaim() const {
  return std::ranges::any_of(lanes, [](const TrackLane& lane) { return lane.IsReady() && !lane.isShut; });
}

// Titles are no things, so no card tells of them.
static void TellOfTitle(const msg::ItemBase& reward) {
  const auto* title = TableTitleBlo::GetTitleItem(reward.id);
  if (!title) return;
  MessageBoxManager::CreateMessageBox(
      {.title = std::string(title->titleName), .content = std::string(title->titleDes), .destorySame = true});
}

void TrackLaneView::Show(const TrackLane& lane) {
  icons = lane.items;
  for (size_t i = 0; i < lane.items.size(); ++i) {
    const bool isTitle = lane.items[i]->type == msg::ItemBaseType::TITLE;
    icons->Icons()[i]->ClickFunc = isTitle ? &TellOfTitle : Callback<void(const msg::ItemBase&)>();
  }
  marks = lane.isShut && lane.state == RewardState::Ready ? RewardState::Locked : lane.state;
  marks.SetActive(!lane.items.empty());
}

void TrackLevelCell::Show(const TrackLevel& shown) {
  level = shown.level;
  lane = shown.ReadyLane();
  levelText = shown.title.empty() ? std::to_string(level) : shown.title;
  levelText.SetActive(lane < 0);
  receiveBtn.SetActive(shown.CanClaim());
  unlockBtn.SetActive(lane >= 0 && !shown.CanClaim());
  lanes.Show(shown.lanes, [](TrackLaneView& view, const TrackLane& each) { view.Show(each); });
  if (way) way->SetValue(shown.reached);
}
