/*
 * Fills a banner with the next star reward of one difficulty and slides it in and out. When the
 * difficulty changes, the old content slides away first, and the end of that tween calls OpenPanel
 * to fill in the new one and drop it back. What is on the banner and what is asked for are kept
 * apart, so a choice can change during the slide.
 */
#include "features/copies/main_copy/SweepStartPanel.h"

#include "data/player/PlayerRoleData.h"
#include "data/progress/StarRewardInfo.h"
#include "ui/pages/PageManager.h"
#include "ui/tweens/UGUITweens.h"

static Class<SweepStartPanel> sweepStartPanelEntry{"SweepStartPanel"};

static constexpr Vec3 outside{0, 190, 0};

void SweepStartPanel::OpenPanel(Difficulty diff, bool isClickOpen) {
  shown = diff;
  isSliding = false;
  RoleChapters::StarReward next;
  const bool canTake = Role().TryGetReward(next, diff == Difficulty::HARD);
  node.SetActive(true);
  effectObj.SetActive(canTake);
  kit = canTake ? "UI_xingji_lingqu" : "UI_xingji_chakan";
  if (!next) return;
  icon.SetActive(bool(next->reward));
  if (next->reward) icon->Refresh(*next->reward, next->reward->num, false);  // it fills most of the banner
  content = next->GetNeedString();
  if (!isClickOpen) PlayUpToDownTween();
}

void SweepStartPanel::PlayUpToDownTween() {
  Tweener::Begin<UGUITweenPosition>(banner->node, outside, Vec3::zero, 0.55f, 0, EaseMethod::BounceEaseOut,
                                    Tweener::Style::Once);
}

void SweepStartPanel::PlayDownToUpTween(Difficulty diff) {
  wanted = diff;
  // wanted is already set, so a call during the slide still counts: with EASY shown, HARD and then
  // EASY within the 0.3 seconds brings EASY back. The exchange tests and sets the flag in one
  // step, so one slide runs at a time.
  if (!shown || *shown == diff || std::exchange(isSliding, true)) return;
  Tweener::Begin<UGUITweenPosition>(banner->node, Vec3::zero, outside, 0.3f, 0, EaseMethod::Linear,
                                    Tweener::Style::Once)
      .AddOnFinished([this] { OpenPanel(wanted, false); }, true);
}

// While shown is unset the comparison is false, and the page begins with easy.
void SweepStartPanel::OpenPage() { ::OpenPage("SweepRewardPage", shown == Difficulty::HARD); }

template ClassInfo& ClassInfo::Of<SweepStartPanel>();
