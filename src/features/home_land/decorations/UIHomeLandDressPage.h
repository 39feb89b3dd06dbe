#pragma once
#include "features/home_land/decorations/HomeDressGridTabPanel.h"
#include "features/home_land/decorations/UIHomeLandDressIcon.h"
#include "features/home_land/HomeSample.h"
#include "ui/pages/QXPage.h"

class UGUITweener;

struct UIHomeLandDressPageParam {
  int dressGridId = 0, selectDressId = 0;
};

// The player decorates their home: they choose a plot, in the list or in the scene, and then what is to stand there.
// What they do not own they may look at, and buy.
class UIHomeLandDressPage : public QXPage {
 public:
  using Parameter = UIHomeLandDressPageParam;
  static Parameter Sample() {
    sample::ShowHome();
    return {};
  }
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowGrid(int gridId, int chosenId);
  Routine WaitForCamera();
  void ShowDresses(int chosenId);
  void OnChangeDress(int dressId);
  void BackToOverview();
  void OnClickClose();
  void OnClickExplain();

  Ui<HomeDressGridTabPanel> rightPanel{this, "rightPanel"};
  Ui<Node> dressContent{this, "dressContent"};
  Cell<UIHomeLandDressIcon> pref{this, "pref"};
  UiList<Node> lockPref{this, "lockPref", 4};  // they fill the row up
  Maybe<UGUITweener> slide{this, "slide"};     // of that row
  Ui<Button> closeBtn{this, "closeBtn", &UIHomeLandDressPage::OnClickClose};
  Ui<Button> explainBtn{this, "explainBtn", &UIHomeLandDressPage::OnClickExplain};
  Ui<Node> mask{this, "mask"};  // while the camera flies

  int dressGridId = 0;  // 0: none, and all of them can be seen
};
