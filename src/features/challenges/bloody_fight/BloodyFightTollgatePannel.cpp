/*
 * Runs the stage view of a raid: it fills the column, scrolls to the current stage, plays what the
 * last fight has changed and then selects the stage to fight next. Show starts this as one
 * routine, Refresh, and stops the one before it. Sliding the parts in and out is separate:
 * OnEnable starts it, and the notices about the formation page reverse it. The flags in the shared
 * run data carry news between pages, and those that trigger an effect are cleared as they are
 * taken.
 */
#include "features/challenges/bloody_fight/BloodyFightTollgatePannel.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/input/Input.h"
#include "features/challenges/bloody_fight/BFMethod.h"
#include "features/challenges/bloody_fight/BloodyFightData.h"
#include "features/challenges/Events.h"
#include "framework/events/EventManager.h"
#include "ui/scrolling/ShowArrows.h"

static Class<BloodyFightTollgatePannel> bloodyFightTollgatePannelEntry{"BloodyFightTollgatePannel"};

void BloodyFightTollgatePannel::OnEnable() {
  On(CommonEvent::ON_BF_SELECT_TOLLGATE_CHANGE, &BloodyFightTollgatePannel::OnTollgateChanged);
  Run(ComeIn());
}

void BloodyFightTollgatePannel::Show(const TextureKit& background) {
  bg = background;
  // Two refreshes at once would fight over the mask, the scrolling and the selection.
  refreshing.Stop();
  refreshing = Run(Refresh());
}

// ---- What is shown

Routine BloodyFightTollgatePannel::Refresh() {
  // A refresh stopped halfway may have left the mask on and an effect showing, so each one starts
  // by clearing them.
  controlMask.SetActive(false);
  finishEffect->Hide();
  openSweepEffect->Hide();
  Fill();
  const int shown = selected;
  // ScrollToCurrent measures the strip, which needs a frame to take in the stages just filled.
  co_await NextFrame{};
  ScrollToCurrent();
  co_await Seconds(1);
  co_await ShowNews();
  co_await Seconds(BFEffectTimeControl::AutoSelect);
  // If the selection has changed during the waits, the player has picked a stage and keeps it.
  if (selected == shown) OnSelectTollgate(BloodyFight().GetCurTollgateId(false));
  controlMask.SetActive(false);
}

// A stage that was just passed is looked at before the next one.
void BloodyFightTollgatePannel::Fill() {
  reselectText = fmt::format("X{}", BloodyFight().reselect == 1 ? 1 : 0);

  // May be null when there is no current stage. If several stages were newly passed, the last of
  // them wins.
  const BFTollgateData* chosen = BloodyFight().GetCurTollgateData();
  tollgate.Show(BloodyFight().tollgates, [&](UIBFTollgate& widget, const BFTollgateData& stage) {
    widget.onSelected = {this, &BloodyFightTollgatePannel::OnSelectTollgate};
    widget.SetData(stage, BloodyFight().GetChangedTollgate(stage.tollgateId));
    if (widget.IsNewlyPassed()) chosen = &stage;
    if (widget.IsNewlyPassed() || widget.IsNewlyOpen()) controlMask.SetActive(true);
  });
  if (chosen) Select(*chosen, BloodyFight().GetChangedTollgate(chosen->tollgateId));
  // Only now, since the widgets and Select still read the old records. Once cleared, the next Show
  // finds no news and plays nothing twice.
  BloodyFight().ClearChangedTollgateData();
}

void BloodyFightTollgatePannel::ScrollToCurrent() {
  Rect &strip = content->Content(), &view = content->Viewport();
  const float hidden = strip.Size().y - view.Size().y;
  if (hidden <= 0) return;
  for (const auto& stage : tollgate.Shown()) {
    if (stage->TollgateId() != BloodyFight().GetCurTollgateId(false)) continue;
    const float fromTop = strip.Area().Max().y - strip.FromWorld(stage->node.Position()).y;
    // Puts the stage in the middle of the view, where 1 is the top. With a strip of 1000, a view
    // of 400 and a stage 500 from the top, this is 1 - (500 - 200) / 600 = 0.5. Stages near an end
    // are clamped to it.
    content->SetPosition(Axis::Vertical, 1 - Clamp01((fromTop - view.Size().y / 2) / hidden));
  }
}

void BloodyFightTollgatePannel::ScrollArowSet(Vec2) { ShowArrows(*content, Axis::Vertical, *downArrow, *upArrow); }

void BloodyFightTollgatePannel::OnSelectTollgate(int tollgateId) {
  // Passing no old record shows the stage as it is now, without anything marked as new.
  if (const auto* stage = BloodyFight().GetTollgate(tollgateId)) Select(*stage, nullptr);
}

void BloodyFightTollgatePannel::Select(const BFTollgateData& stage, const BFChangedTollgateRecord* old) {
  selected = stage.tollgateId;
  for (const auto& widget : tollgate.Shown()) widget->SetTollgateActive(widget->TollgateId() == selected);
  tollgateInfo->SetData(stage, old);
}

void BloodyFightTollgatePannel::OnTollgateChanged(int tollgateId) {
  const auto* stage = BloodyFight().GetTollgate(tollgateId);
  if (!stage) return Log::Error("找不到关卡数据 ID:{}", tollgateId);
  for (const auto& widget : tollgate.Shown()) {
    // Only the chest is updated; a full SetData would stop the effects that the stage is playing.
    if (widget->TollgateId() == tollgateId) widget->OpenChest(*stage);
  }
}

void BloodyFightTollgatePannel::OnClickReselectRaid() { BloodyFight().CSBloodyFightReelect(); }

// ---- What the last fight has changed

Routine BloodyFightTollgatePannel::ShowNews() {
  // Not awaited, so the details play beside the stages' own effects.
  tollgateInfo->Run(tollgateInfo->PlayEffect());
  // Handles are copied because the list may be refilled while the effects are awaited.
  const std::vector<Handle<UIBFTollgate>> stages(tollgate.Shown().begin(), tollgate.Shown().end());
  for (const auto& stage : stages) {
    if (!stage->IsNewlyPassed()) continue;
    co_await stage->ShowPassed();
    // Passing the last stage in the column completes the raid. Newly opened stages are unveiled
    // only after all this.
    if (stage == stages.back()) co_await CelebrateRaid();
  }
  for (const auto& stage : stages) {
    if (stage->IsNewlyOpen()) co_await stage->Unveil();
  }
}

// Not behind a run of sweeps. The player need not wait for its end.
Routine BloodyFightTollgatePannel::CelebrateRaid() {
  controlMask.SetActive(false);
  co_await Until([] { return !BloodyFight().SkipFightPageIsOpen; });
  co_await Seconds(BFEffectTimeControl::FinnalClear);
  if (std::exchange(BloodyFight().OpenSweep, false)) {
    co_await tollgateInfo->SweepEffect();
    openSweepEffect->SwitchEffect(BFMethod::GetCanSweepEffRes, true);
    openSweepEffect->Show();
    co_await Seconds(2.5f);
    openSweepEffect->Hide();
  }
  const int raid = BloodyFight().selectedRaidId, celebration = BFMethod::GetAllFinishEffectId(raid);
  // An id of 0 means the raid has no effect of its own by id, and it is then looked up as a
  // resource.
  if (celebration) {
    finishEffect->SwitchEffect(celebration, true);
  } else {
    finishEffect->SwitchEffect(BFMethod::GetAllFinishEffectRes(raid), true);
  }
  finishEffect->Show();
  const double latest = TheClock().time + 5;
  // Five seconds at most, so the routine goes on without a tap.
  co_await Until([latest] { return The<Input>().Held() || TheClock().time >= latest; });  // a tap ends it
  finishEffect->Hide();
}

// ---- Moving in and out

void BloodyFightTollgatePannel::MoveParts(bool isIn) {
  column->Play(isIn);
  details->Play(isIn);
}

// The stages wait for their background, but not for long.
Routine BloodyFightTollgatePannel::ComeIn() {
  for (UGUITweenPosition* part : {column.Get(), details.Get()}) {
    part->SetEnabled(false);
    // Parked at the start of their tweens, so the parts don't flash at their final place before
    // they slide in.
    part->SetTweenFactor(0);
    part->SetCurrentValueToStart();
  }
  const double latest = TheClock().time + 1;
  // The background arrives through Show, which may come after OnEnable, so bg can still be null
  // here. After a second the parts come in without it.
  co_await Until(
      [this, latest] { return (bg && bg->Picture() && bg->Picture()->Texture()) || TheClock().time >= latest; });
  // Under the formation page they stay outside, and ComeBack brings them in when it goes.
  if (!BloodyFight().FormationPageIsOpen) MoveParts(true);
}

void BloodyFightTollgatePannel::NotifyCoverPageOpen(const std::string& coverPageName) {
  if (coverPageName != "BloodyFightFormationPage") return;
  MoveParts(false);
  BloodyFight().FormationPageIsOpen = true;
}

void BloodyFightTollgatePannel::NotifyCoverPageRemove() {
  const bool wasAway = std::exchange(BloodyFight().FormationPageIsOpen, false);
  // EnterSkipFight is only looked at here; ComeBack clears it once it has moved the parts in. The
  // removal of any other page changes nothing.
  if (wasAway || BloodyFight().EnterSkipFight) Run(ComeBack());
}

// A run of sweeps may have been prepared meanwhile.
Routine BloodyFightTollgatePannel::ComeBack() {
  co_await Frames(2);
  MoveParts(true);
  if (std::exchange(BloodyFight().EnterSkipFight, false)) BloodyFight().OpenSkipFightPage();
}

template ClassInfo& ClassInfo::Of<BloodyFightTollgatePannel>();
