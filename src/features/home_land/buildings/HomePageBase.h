#pragma once
#include "features/home_land/HomePageBaseParam.h"
#include "ui/pages/QXPage.h"

class Npc;

// One plot of the home, seen from above with nobody about but its NPC. What stands there decides which page it is.
class HomePageBase : public QXPage {
 public:
  // Of a page's parameter; dialogs write it as "12;true".
  static HomePageBaseParam ParamString(const Any& given);

  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  virtual int GetNpcId() const = 0;
  virtual void OnClickClose();
  Npc* GetBuildingNPC() const;
  void SetCamera();
  void HandOver(const char* pageName);  // to another page of the same plot

  int gridId = 0;

 private:
  void ResetNPCHud();

  Ui<Button> closeBtn{this, "closeBtn", &HomePageBase::OnClickClose};
};
