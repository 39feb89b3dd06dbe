/*
 * Shows the time left until a moment of the server's clock, in milliseconds. Each frame compares
 * endTime with that clock, so the animation makes the time run faster just by moving endTime back
 * in steps. Init has to come first, as it sets both the end and the callback that closes a run.
 */
#include "features/expeditions/lists/ExpeditionTimmer.h"

#include "data/common/Times.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<ExpeditionTimmer> expeditionTimmerEntry{"ExpeditionTimmer"};

void ExpeditionTimmer::Init(int64_t serverTime, Callback<void()> onFinish) {
  anim.Stop();
  // A run that was stopped halfway may have left the node enlarged.
  node.GetOrAdd<UGUITweenScale>().StopAt(Vec3::one);
  additionTxt.SetActive(false);
  timmer.SetActive(false);
  endTime = serverTime;
  onAnimFinish = std::move(onFinish);
  // No real count is negative, so the text is surely written anew.
  shownSeconds = -1;
  ShowTime();
}

void ExpeditionTimmer::ShowTime() {
  const int64_t left = std::max<int64_t>(endTime - ServerTimerTool::CurrentUTCJavaTime(), 0);
  // The text changes only with the whole second: 1999 and 1000 milliseconds left both count as 1.
  if (std::exchange(shownSeconds, left / 1000) != left / 1000)
    timeTxt = CommonMethod::JavaTimeSpanToString(left, false, "{0:00}:{1:00}:{2:00}");
}

void ExpeditionTimmer::PlayDescAnim(int64_t milliseconds) {
  if (!anim.Done()) {
    anim.Stop();
    onAnimFinish();  // each run has its end
  }
  anim = Run(AnimQueue(milliseconds));
}

Routine ExpeditionTimmer::AnimQueue(int64_t reduction) {
  co_await UGUITweenScale::Begin(node, 0.2f, Vec3::one * 1.2f).Ended();

  additionTxt = "-" + T("Minute", reduction / 60'000);
  additionTxt.SetActive(true);
  UGUITweenAlpha::Begin(additionTxt->node, 0, 0);
  co_await UGUITweenAlpha::Begin(additionTxt->node, 0.3f, 1).Ended();
  co_await UGUITweenAlpha::Begin(additionTxt->node, 0.3f, 0).Ended();
  additionTxt.SetActive(false);

  timmer.SetActive(true);
  // Ten minutes are 600,000 milliseconds and go in 20 steps of 30,000, about a second in all. The
  // least step of 1 keeps very small amounts moving.
  const int64_t step = std::max<int64_t>(reduction / 20, 1);
  while (reduction > 0 && endTime > ServerTimerTool::CurrentUTCJavaTime()) {
    const int64_t cut = std::min(step, reduction);
    endTime -= cut;
    reduction -= cut;
    co_await Seconds(0.05f);
  }
  timmer.SetActive(false);

  co_await UGUITweenScale::Begin(node, 0.2f, Vec3::one).Ended();
  co_await Seconds(0.5f);
  onAnimFinish();
}
