/*
 * Closes or confirms the introduction through handlers its opener sets, and shows a short tip that
 * hides itself.
 */
#include "features/idle_sailing/page/SeaHangExplainPage.h"

static const Class<SeaHangExplainPage> seaHangExplainPageEntry{"SeaHangExplainPage"};
static const Class<NumTip> numTipEntry{"NumTip"};

void SeaHangExplainPage::Close() {
  closeHandler();
  Destroy(&node);
}

void SeaHangExplainPage::Confirm() {
  Close();
  confirmHandler();
}

void NumTip::Show(const std::string& text) {
  node.SetActive(true);
  title = text;
  for (auto* tween : node.GetAllBelow<UGUITweener>()) {
    tween->ResetToBeginning();
    tween->PlayForward();
  }
  // Otherwise the countdown of an earlier tip would hide this one too soon.
  showing.Stop();
  showing = Run(ShowForAWhile());
}

Routine NumTip::ShowForAWhile() {
  co_await RealSeconds(2);
  node.SetActive(false);
}
