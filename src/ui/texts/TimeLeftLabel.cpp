#include "ui/texts/TimeLeftLabel.h"

#include "data/common/Times.h"
#include "framework/time/ServerTimerTool.h"

static Class<TimeLeftLabel> timeLeftLabelEntry{"TimeLeftLabel"};

void TimeLeftLabel::CountTo(int64_t serverTime, Wording words, Callback<void()> whenOver) {
  endTime = serverTime;
  wording = std::move(words);
  onOver = std::move(whenOver);
  shownSeconds = -1;
  ShowTimeLeft();
}

// The end is told from a frame, never from within `CountTo`: who hears it often asks the server and counts again.
void TimeLeftLabel::OnFrame() {
  if (!endTime || ShowTimeLeft()) return;
  Stop();
  std::exchange(onOver, nullptr)();
}

bool TimeLeftLabel::ShowTimeLeft() {
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  const int64_t seconds = *endTime <= now ? 0 : std::min<int64_t>((*endTime - now - 1) / 1000 + 1, INT32_MAX);
  if (std::exchange(shownSeconds, seconds) != seconds) {
    label->SetText(wording ? wording(std::chrono::seconds(seconds))
                           : CommonMethod::TimeClockFormat(static_cast<int>(seconds)));
  }
  return seconds > 0;
}

template ClassInfo& ClassInfo::Of<TimeLeftLabel>();
