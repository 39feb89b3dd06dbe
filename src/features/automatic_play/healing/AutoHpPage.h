#pragma once
#include "features/automatic_play/healing/NewAutoHp.h"
#include "ui/pages/QXPage.h"

// The settings of automatic healing on a page of their own.
class AutoHpPage : public QXPage {
 public:
  void OnCreate() override { settings->OnSetOff = {this, &AutoHpPage::Close}; }
  void DoOpen() override;
  void DoClose(bool) override { settings->DoClose(); }

 private:
  Ui<NewAutoHp> settings{this, "settings"};
};
