#pragma once
#include "features/adverts/IAdsInforWrapper.h"
#include "features/social_zone/GENDisplayImg.h"
#include "ui/pages/QXPage.h"

struct GameTenterNoticePageParam {
  AdsList infos;
};

// Shows the day's adverts one after another. The manager of the notices knows how far the player has come.
class GameEnterNoticePage : public QXPage {
 public:
  using Parameter = GameTenterNoticePageParam;
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnCreate() override;
  IAdsInforWrapper* Current() const;
  void ProcessNextInfo();
  void OnClickGoto();
  void OnClickClose();
  void OnShowSwitchChange(bool notShow);

  Ui<GENDisplayImg> img{this, "img"};
  Ui<Text> txt{this, "txt"};
  Ui<Toggle> showNoticeToggle{this, "showNoticeToggle", &GameEnterNoticePage::OnShowSwitchChange};
  UiList<Button> gotoBtns{this, "gotoBtns", 1}, closeBtns{this, "closeBtns", 1};
  AdsList infos;
};
