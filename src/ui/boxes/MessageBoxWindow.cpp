#include "ui/boxes/MessageBoxWindow.h"

#include "framework/language/LanguageKit.h"
#include "framework/time/ServerTimerTool.h"
#include "ui/kit/OutlineMarks.h"

static Class<MessageBoxWindow> messageBoxWindowEntry{"MessageBoxWindow"};

void MessageBoxWindow::Init(const MessageBox& box) {
  titleTxt = box.title;
  contentTxt = box.content;
  callbackHandler = box.callback;
  cancle->node.SetActive(box.boxType == BoxType::TwoButtom);
  close->node.SetActive(box.isOpenClose);
  if (box.boxType == BoxType::OneButtom && !box.callback) confirm->node.GetOrAdd<CloseMark>();  // it only tells
  SetContentTextStyle(box.timerType == BtnTimerType::LeftAndRight);
  StartCounter(box);
}

void MessageBoxWindow::SetContentTextStyle(bool normal) {
  contentTxt->SetAlignment(normal ? Alignment::UpperLeft : Alignment::MiddleCenter);
  if (normal && timerDisplayTxt) timerDisplayTxt->node.Parent()->Parent()->SetActive(true);
}

// Before its translation would overwrite what is written here.
static void Translate(Text& label) {
  if (auto* kit = label.node.Get<LanguageKit>(); kit && kit->Enabled()) {
    kit->OnStart();
    kit->SetEnabled(false);
  }
}

void MessageBoxWindow::StartCounter(const MessageBox& box) {
  timerType = box.timerType;
  txtContent = box.display;
  counterTime = box.timeSecond + 0.5;
  startTime = ServerTimerTool::CurrentUTCJavaTime();
  if (!node.ActiveInTree()) hiddenSince = startTime;
  if (timerType == BtnTimerType::None || timerType == BtnTimerType::LeftAndRight) return;
  timerDisplayTxt = (timerType == BtnTimerType::LeftBtn ? cancle : confirm)->Label();
  if (!timerDisplayTxt) return;
  Translate(*timerDisplayTxt);
  if (txtContent.empty()) txtContent = timerDisplayTxt->GetText();
  txtContent += " ({0})";
}

void MessageBoxWindow::OnDisable() { hiddenSince = ServerTimerTool::CurrentUTCJavaTime(); }

// Behind a plot nobody can answer.
void MessageBoxWindow::OnEnable() {
  if (const auto since = std::exchange(hiddenSince, std::nullopt))
    startTime += ServerTimerTool::CurrentUTCJavaTime() - *since;
}

void MessageBoxWindow::OnFrame() {
  if (timerType == BtnTimerType::None || !timerDisplayTxt || counterTime <= 1 || isAnswered) return;
  const double left = counterTime - static_cast<double>(ServerTimerTool::CurrentUTCJavaTime() - startTime) / 1000;
  if (left >= 0) {
    timerDisplayTxt->SetText(text::Format(txtContent, static_cast<int>(left)));
  } else {
    if (timerType == BtnTimerType::LeftBtn) {
      ClickNo();
    } else {
      ClickYes();
    }
  }
}

void MessageBoxWindow::End(int choice) {
  if (std::exchange(isAnswered, true)) return;  // a second press in the same frame
  Destroy(&node);
  callbackHandler(choice);
}

void MessageBoxWindow::SetCaption(const Button& button, const std::string& text) {
  Text* label = button.Label();
  if (!label) return;
  Translate(*label);
  label->SetText(text);
}

template ClassInfo& ClassInfo::Of<MessageBoxWindow>();
