#include "startup/updates/CheckVersionUILogic.h"

#include "assets/AssetManager.h"
#include "base/Format.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "framework/language/LanguageTool.h"
#include "framework/storage/FileUtils.h"

static Class<CheckVersionUILogic> checkVersionUILogicEntry{"CheckVersionUILogic"};

namespace {
std::string Label(int key) { return LanguageTool::GetTextNoUpdate(key); }

template <class... Sizes>
std::string WithSizes(int key, Sizes... sizes) {
  return text::Format(Label(key), FileUtils::GetSizeString(sizes)...);
}

Callback<void(int)> OnConfirm(Callback<void(bool)> answer) {
  return [=](int button) { answer(button == 1); };
}

// Just when the resources are damaged the player must be asked: then the box is made of the client's own parts.
MessageBoxWindow* Show(const MessageBox& box, std::shared_ptr<Template> look, Node* parent) {
  if (!look) look = BlankTemplate("MessageBoxWindow");
  auto* window = Copy(*look, parent).Get<MessageBoxWindow>();
  if (!window) return nullptr;
  window->Init(box);
  window->SetConfirmButtonText(Label(1));
  window->SetCancelButtonText(Label(1042));  // most of these questions leave no other way
  return window;
}

void ShowWithoutResources(const MessageBox& box) { Show(box, nullptr, Find("/GameMain/MessageBoxCanvas")); }
}

void CheckVersionUILogic::CheckVersion() {
  ShowProgress(false);
  SetCheckText(Label(1030));
}

void CheckVersionUILogic::SetCheckText(const std::string& text) { checkString = text; }

void CheckVersionUILogic::UpdateProgress(float progress, const std::string& text) {
  ShowProgress(true);
  loadingSlider = progress;
  loadingString = text;
}

void CheckVersionUILogic::ShowProgress(bool shown) {
  checkString->node.SetActive(!shown);
  loadingSlider->node.SetActive(shown);
  loadingString->node.SetActive(shown);
}

MessageBoxWindow* CheckVersionUILogic::CreateMessageBox(const MessageBox& box) {
  constexpr const char* path = "restobundle/UI/MessageBox/MessageBoxWindow";
  if (!messageBoxObj) messageBoxObj = AssetManager::Instance().LoadAssetImmediately<Template>(path);
  return Show(box, messageBoxObj, messageBoxAnthor);
}

void CheckVersionUILogic::ChooseUpdateAppBox(Callback<void(bool)> answer) {
  const auto unlessClosed = [=](int button) {
    if (button == 0 || button == 1) answer(button == 1);
  };
  auto* window = CreateMessageBox(
      {.title = Label(1007), .content = Label(1010), .callback = unlessClosed, .boxType = BoxType::TwoButtom});
  if (window) window->SetCancelButtonText(Label(2));
}

void CheckVersionUILogic::ForceUpdateAppBox(Callback<void(bool)> answer) {
  CreateMessageBox({.title = Label(1007), .content = Label(1009), .callback = [=] { answer(true); }});
}

void CheckVersionUILogic::ForceUpdateResBox(int64_t size, Callback<void(bool)> answer) {
  CreateMessageBox({.title = Label(1008),
                    .content = WithSizes(1011, size),
                    .callback = OnConfirm(answer),
                    .boxType = BoxType::TwoButtom});
}

void CheckVersionUILogic::ChooseDownloadModeBox(int64_t fullSize, int64_t fastSize, Callback<void(bool)> answer) {
  AskForMode(1077, WithSizes(1078, fullSize, fastSize), answer);
}

void CheckVersionUILogic::FinishDownloadBox(int64_t remainSize, Callback<void(bool)> answer) {
  AskForMode(1081, WithSizes(1082, remainSize), answer);
}

void CheckVersionUILogic::AskForMode(int title, const std::string& content, Callback<void(bool)> answer) {
  auto* window = CreateMessageBox(
      {.title = Label(title), .content = content, .callback = OnConfirm(answer), .boxType = BoxType::TwoButtom});
  if (!window) return;
  window->SetConfirmButtonText(Label(1079));
  window->SetCancelButtonText(Label(1080));
}

void CheckVersionUILogic::VersionUnknownBox(Callback<void(int)> answer) {
  CreateMessageBox({.title = Label(1001), .content = Label(1246), .callback = answer, .boxType = BoxType::TwoButtom});
}

void CheckVersionUILogic::UpdateFailedBox(Callback<void(int)> answer) {
  CreateMessageBox({.title = Label(1033), .content = Label(1034), .callback = answer, .boxType = BoxType::TwoButtom});
}

void CheckVersionUILogic::AssetInitFailedBox(Callback<void(int)> answer) {
  ShowWithoutResources(
      {.title = Label(1049), .content = Label(1050), .callback = answer, .boxType = BoxType::TwoButtom});
}

void CheckVersionUILogic::DamagedDownloadBox(Callback<void(bool)> answer) {
  ShowWithoutResources(
      {.title = Label(1049), .content = Label(1243), .callback = OnConfirm(answer), .boxType = BoxType::TwoButtom});
}

void CheckVersionUILogic::DamagedPackageBox(Callback<void()> answer) {
  ShowWithoutResources({.title = Label(1049), .content = Label(1244), .callback = [=] { answer(); }});
}

template ClassInfo& ClassInfo::Of<CheckVersionUILogic>();
