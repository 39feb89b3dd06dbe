#include "ui/boxes/PromptWindows.h"

#include "ui/texts/TextKit.h"

static Class<MessageBoxWindowNewModule> newModule{"MessageBoxWindowNewModule"};
static Class<MessageShopConvertWindow> shopConvert{"MessageShopConvertWindow"}, convertCoin{"ConvertCoinTipWindow"};
static Class<MessageTogglePromptWindow> togglePrompt{"MessageTogglePromptWindow"};

void MessageBoxWindowNewModule::Init(const std::string& titleText, const std::string& callText, const std::string& text,
                                     Callback<void()> onClick) {
  title = titleText;
  call = callText;
  content = text;
  onButtonClick = std::move(onClick);
}

void MessageBoxWindowNewModule::OnButtonClick() {
  onButtonClick();
  Destroy(&node);
}

void MessageShopConvertWindow::Init(const std::string& titleText, const std::string& text, Callback<void(int)> onClick,
                                    Callback<void(bool)> onClickToggle) {
  title = titleText;
  content = text;
  onButtonClick = std::move(onClick);
  onToggleClick = std::move(onClickToggle);
}

void MessageShopConvertWindow::OnToggleChanged(bool isOn) { Log::Info("OnToggleChanged :{}", isOn); }

void MessageShopConvertWindow::OnButtonClick(int type) {
  Log::Info("OnButtonClick :{}", type);
  const bool markedNotShow = toggle->On();  // who hears the button may clear all boxes away
  onButtonClick(type);
  if (type == 1) onToggleClick(markedNotShow);
  Destroy(&node);
}

void MessageTogglePromptWindow::Init(const std::string& titleText, const std::string& text, const std::string& tickText,
                                     bool toggleOn, Result result) {
  title = titleText;
  content = text;
  if (!toggleText) toggleText = toggle->node.GetBelow<Text>();
  if (toggleText && !tickText.empty()) {
    if (auto* kit = toggleText->node.Get<TextKit>()) kit->SetEnabled(false);
    toggleText->SetText(tickText);
  }
  toggle->SetOn(toggleOn);
  resultCallback = std::move(result);
}

void MessageTogglePromptWindow::HandleButtonClick(MessageBoxButtonType type) {
  resultCallback(type, toggle->On());
  Destroy(&node);
}

template ClassInfo& ClassInfo::Of<MessageBoxWindowNewModule>();
template ClassInfo& ClassInfo::Of<MessageShopConvertWindow>();
template ClassInfo& ClassInfo::Of<MessageTogglePromptWindow>();
