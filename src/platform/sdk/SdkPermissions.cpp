/*
 * Asks for permissions one at a time and tells those who wait. Ask answers at once from a saved
 * "true"; otherwise it joins a question that waits already or queues a new one. Hear matches each
 * answer to the front question and then starts the next check.
 */
#include "framework/storage/DataSave.h"
#include "platform/sdk/PlatformSDKCallBack.h"
#include "ui/boxes/Confirm.h"

void SdkPermissions::Ask(const std::string& permission, PlatformSDK::PermissionAction action) {
  if (DataSave::Instance().GetValue(permission, "false") == "true") return action(true, permission);
  if (auto* question = Find(waiting, &Question::permission, permission)) {
    question->actions.push_back(std::move(action));
    return;
  }
  waiting.push_back({permission, {std::move(action)}});
  if (waiting.size() == 1) PlatformSDK::CheckPhonePermission(permission);
}

// The answer does not say which permission it means.
void SdkPermissions::Hear(const std::string& answer) {
  if (waiting.empty()) return;
  auto texts = ReadTexts(answer);
  const Question question = std::move(waiting.front());
  waiting.pop_front();
  const bool granted = texts["code"] == "0";
  // Any other code counts as not granted, but is not saved.
  if (granted || texts["code"] == "-1") DataSave::Instance().SetValue(question.permission, granted ? "true" : "false");
  if (texts["code"] == "-1" && !texts["message"].empty()) Tip(texts["message"]);
  // The next check starts before the actions run, as an action may call Ask itself.
  if (!waiting.empty()) PlatformSDK::CheckPhonePermission(waiting.front().permission);
  for (const auto& action : question.actions) {
    Guarded("a permission", [&] { action(granted, question.permission); });
  }
}
