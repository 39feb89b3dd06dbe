#include "ui/boxes/FallenWindow.h"

#include "base/Clock.h"
#include "tables/TableTextBlo.h"

static Class<MessageBoxEscortWnd> fallenWindowEntry{"MessageBoxEscortWnd"};

void FallenWindow::Begin(float second, const std::string& text) {
  content = text;
  cdContent = TableTextBlo::GetText("Revive_Time");
  counter.Redefine(second + 0.5f);
}

void FallenWindow::OnFrame() {
  if (counter.IsExceed()) return;
  cdText = text::Format(cdContent, static_cast<int>(counter.Remain()));
  if (counter.Increase(TheClock().delta)) ClickNo();
}

void MessageBoxEscortWnd::Init(float second, const std::string& text, Callback<void()> callback) {
  callbackHandler = std::move(callback);
  Begin(second, text);
}

void MessageBoxEscortWnd::ClickNo() {
  const Handle<Node> window = node;
  callbackHandler();
  DestroyNow(window);
}

template ClassInfo& ClassInfo::Of<MessageBoxEscortWnd>();
