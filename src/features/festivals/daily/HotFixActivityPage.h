#pragma once
#include "engine/device/ScriptModule.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/scrolling/EnhanceScrollView.h"

// An activity whose logic arrives with the resources: an object of the script's class "QXHotFixDll.HotFixActivityLogic"
// gets the page, fills its views, and hears what is pressed.
//   function Logic:init(page) self.page = page end
//   function Logic:DoOpen() self.page:View("title"):SetText("Kite day") self.page:ShowCards(3, Fill) end
class HotFixActivityPage : public QXPage {
 public:
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void ClickBtn(const std::string& type);

  // For the script.
  Component* View(std::string_view name) const;            // none of that name
  void ShowCards(int count, ScriptObject fill);            // which is called with each card and its index
  void ShowRewards(const std::string& items);              // "1,0,50;1001,212001,2"
  void ChooseTab(const std::string& type);                 // marks one of the buttons
  void SaveParams(const Any& value) { SetParams(value); }  // for the way back

 private:
  void Call(std::string_view method, std::initializer_list<Any> arguments = {}) const;

  Ui<Text> title{this, "title"}, words{this, "words"};
  Ui<EnhanceScrollView> scrollView{this, "scrollView"};
  Ui<Button> dailyTask{this, "dailyTask"}, remaindTask{this, "remaindTask"};
  Ui<Node> daiSelect{this, "daiSelect"}, remSelect{this, "remSelect"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<Node> nothing{this, "nothing"};  // no such logic has arrived

  ScriptModule module;  // that of this opening, also when another one is loaded meanwhile
  ScriptObject uiLogic;
};
