#pragma once
#include "engine/text/Text.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableCelebrationPersonOpen;
namespace msg {
struct SCEnterCelebrationPerson;
}

// An activity of the season with its days.
class PersonCarnivalEnterTimeItem : public Component {
 public:
  void Init(int type, int64_t startTime, int64_t endTime);

 private:
  Ui<Text> nameText{this, "nameText"}, timeText{this, "timeText"};
  Ui<Node> isOpen{this, "isOpen"};
};

// When each activity of a hero's season takes place.
class PersonCarnivalActivityPage : public QXPage {
 public:
  using Parameter = const TableCelebrationPersonOpen*;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void Show(const msg::SCEnterCelebrationPerson& season);

  Ui<GroupSpriteKit> seasonTitle{this, "seasonTitle"};
  Cell<PersonCarnivalEnterTimeItem> enters{this, "enters"};
};
