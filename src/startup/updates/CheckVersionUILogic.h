#pragma once
#include "engine/widgets/Slider.h"
#include "ui/boxes/MessageBoxWindow.h"

class Template;

// The part of the login view that shows how the update goes, and asks what the player must decide.
class CheckVersionUILogic : public Component {
 public:
  void CheckVersion();
  void SetCheckText(const std::string& text);
  void UpdateProgress(float progress, const std::string& text);

  MessageBoxWindow* CreateMessageBox(const MessageBox& box);

  void ChooseUpdateAppBox(Callback<void(bool chooseUpdate)> answer);
  void ForceUpdateAppBox(Callback<void(bool)> answer);
  void ForceUpdateResBox(int64_t size, Callback<void(bool chooseUpdate)> answer);
  void ChooseDownloadModeBox(int64_t fullSize, int64_t fastSize, Callback<void(bool chooseFull)> answer);
  void FinishDownloadBox(int64_t remainSize, Callback<void(bool chooseFull)> answer);
  void VersionUnknownBox(Callback<void(int)> answer);  // the server did not tell which one is current
  void UpdateFailedBox(Callback<void(int)> answer);
  static void AssetInitFailedBox(Callback<void(int)> answer);  // the login view has gone by then
  static void DamagedDownloadBox(Callback<void(bool fetchAgain)> answer);
  static void DamagedPackageBox(Callback<void()> answer);

 private:
  void ShowProgress(bool shown);  // in place of the status line
  void AskForMode(int title, const std::string& content, Callback<void(bool)> answer);

  Ui<Text> checkString{this, "checkString"}, loadingString{this, "loadingString"};
  Ui<Slider> loadingSlider{this, "loadingSlider"};
  Ui<Node> messageBoxAnthor{this, "messageBoxAnthor"};
  std::shared_ptr<Template> messageBoxObj;
};
extern template ClassInfo& ClassInfo::Of<CheckVersionUILogic>();
