#pragma once
#include "engine/widgets/Slider.h"
#include "ui/pages/QXPage.h"

// How far the resources have come that are downloaded during play.
class ResDownloadPage : public QXPage {
 public:
  void UpdateProgress();

 private:
  using Action = void (ResDownloadPage::*)();

  void OnFrame() override;
  void Offer(const char* tipKey, const char* buttonKey, Action action);
  void ClickPauseStart();
  void PauseDownload();
  void OnResume();
  void OnRestart();
  void ShowFigures(bool isShown);

  Ui<Text> netTypeText{this, "netTypeText"}, tipText{this, "tipText"}, speed{this, "speed"}, size{this, "size"};
  Ui<Slider> slider{this, "slider"};
  Ui<Button> pauseStart{this, "pauseStart", &ResDownloadPage::ClickPauseStart};
  Ui<Button> close{this, "close", &ResDownloadPage::Close};
  Action offered = nullptr;
};
