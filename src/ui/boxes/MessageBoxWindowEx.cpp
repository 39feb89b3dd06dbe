#include "ui/boxes/MessageBoxWindowEx.h"

static Class<MessageBoxWindowEx> messageBoxWindowExEntry{"MessageBoxWindowEx"};

static void SetIfGiven(Text* label, const std::string& text) {
  if (label && !text.empty()) label->SetText(text);
}

void MessageBoxWindowEx::Init(const InputBox& box) {
  SetIfGiven(titleTxt, box.title);
  SetIfGiven(contentTxt, box.content);
  SetIfGiven(tipTxt, box.tip);
  callbackHandler = box.callback;
  boxSubType = box.subType;
  cancle->node.SetActive(box.boxType == BoxType::TwoButtom);
  close->node.SetActive(box.isOpenClose);
  inputTxt->node.SetActive(boxSubType == BoxSubType::Input);
  if (boxSubType == BoxSubType::Input) inputTxt->SetText(box.tip);
  auto* limit = node.GetBelow<TextCharacterLimit>(true);
  if (limit && box.charsNumberLimit >= 1) limit->SetCharacterLimit(box.charsNumberLimit);
}

void MessageBoxWindowEx::OnFrame() {
  const auto* limit = node.GetBelow<TextCharacterLimit>();
  if (!limit || !wordCount || limit->Length() == wordCurrCount) return;
  wordCurrCount = limit->Length();
  const int most = limit->GetCharacterLimit();
  wordCount->SetText(most < 1 ? "" : fmt::format("{}/{}", wordCurrCount, most));
}

void MessageBoxWindowEx::End(int choice) {
  if (std::exchange(isAnswered, true)) return;
  callbackHandler(choice, boxSubType == BoxSubType::Input ? Any(inputTxt->GetText()) : Any(0));
  Destroy(&node);
}

template ClassInfo& ClassInfo::Of<MessageBoxWindowEx>();
