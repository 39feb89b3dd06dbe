#pragma once
#include "engine/text/Text.h"
#include "features/festivals/holiday/FestivalSubContent.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/tabs/UITab.h"
#include "ui/texts/TimeLeftLabel.h"

namespace msg {
struct SCEnterHoliday;
}

// The festival that is on, with a tab for each thing to do. It closes with the festival.
class FestivalActivityPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:itemClone";  // it opens at the tab that was seen last
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void NotifyCoverPageOpen(const std::string& coverPageName) override;
  void NotifyCoverPageRemove() override;

 private:
  void ReciveSCEnterHoliday(const msg::SCEnterHoliday& reply);
  void OnActivity_Holiday_Close();
  void OnTabSelect(int index);
  void SwitchSubContent(int key);
  FestivalSubContent* GetSubContent(int key);

  Ui<GroupSpriteKit> titleKit{this, "titleKit"};
  Ui<Node> titleParticleTrans{this, "titleParticleTrans"}, subPageRoot{this, "subPageRoot"};
  Ui<UITab> tab{this, "tab"};
  Ui<TimeLeftLabel> closeTime{this, "closeTime"};

  std::vector<int> keys;  // of the tabs, from above
  std::map<int, Handle<Node>> cacheSubPage;
  Handle<FestivalSubContent> curContent;
};
