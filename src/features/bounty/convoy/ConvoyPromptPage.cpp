#include "features/bounty/convoy/ConvoyPromptPage.h"

#include "protocol/bounty_and_prison.h"

static PageClass<ConvoyPromptPage> convoyPromptPageEntry{"ConvoyPromptPage", PopUp};

void ConvoyPromptPage::DoOpen() {
  QXPage::DoOpen();
  if (!Params().Is<ConvoyPromptPageArgs>()) return Close();
  canSendMessage = true;
  auto asked = Param<ConvoyPromptPageArgs>();
  if (asked.endTime == 0) asked.endTime = TheClock().unscaledTime + asked.time / 1000.0;
  endTime = asked.endTime;
  SetParams(std::move(asked));
  timer.Reset();
  ShowTimeLeft();
}

void ConvoyPromptPage::DoClose(bool immediately) {
  canSendMessage = false;
  QXPage::DoClose(immediately);
}

int ConvoyPromptPage::GetRemainingTimeMillis() const {
  return static_cast<int>(std::max(std::round((endTime - TheClock().unscaledTime) * 1000), 0.0));
}

void ConvoyPromptPage::ShowTimeLeft() { escortStartCountdownText = GetRemainingTimeMillis() / 1000; }

void ConvoyPromptPage::OnFrame() {
  if (!IsOpen() || timer.Update(TheClock().unscaledDelta) == 0) return;
  if (GetRemainingTimeMillis() < 1) {
    OnConvoyButtonClick();
  } else {
    ShowTimeLeft();
  }
}

void ConvoyPromptPage::Answer(int state) {
  if (std::exchange(canSendMessage, false)) Tell(msg::CSConfirmArrest{state});
  Close();
}
void ConvoyPromptPage::OnConvoyButtonClick() { Answer(1); }
void ConvoyPromptPage::OnCancelButtonClick() { Answer(0); }
