#pragma once
#include "engine/text/Text.h"
#include "ui/icons/CommonIcon.h"

struct TableCarnivalTask;

// Tells what the carnival's experience is for.
class CarnivalSpecialItemTips : public Component {
 public:
  void Init(int id);
  void Close() { node.SetActive(false); }

 private:
  Ui<Text> titleText{this, "titleText"}, Context{this, "Context"};
  Ui<Button> closeTips{this, "closeTips", &CarnivalSpecialItemTips::Close};
};

// A reward of the carnival's tasks: a thing, or experience of the carnival itself.
class CarnivalSpecialItem : public Component {
 public:
  void SetData(int id, int type, int64_t count);
  void SetSpecialData(int taskId);
  void SetSpecialData(const TableCarnivalTask& task);

 private:
  void Tell();

  Ui<CommonIcon> ComIcon{this, "ComIcon"};
  Ui<Button> btn{this, "btn", &CarnivalSpecialItem::Tell};
  Ui<Text> num{this, "num"};
  Maybe<CarnivalSpecialItemTips> ItemTips{this, "ItemTips"};
};
