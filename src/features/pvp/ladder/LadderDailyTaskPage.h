#pragma once
#include "features/pvp/ladder/LadderDailyTaskItem.h"
#include "tables/ItemStrings.h"
#include "ui/pages/QXPage.h"

namespace msg {
struct IntegralTask;
}

// What the ladder asks for today. Other modes with such tasks hear their own messages, and have their own rows.
class LadderDailyTaskPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  using Tasks = std::vector<msg::Ref<msg::IntegralTask>>;

  virtual void Register();
  virtual void RequrestTaskInfo();
  virtual LadderDailyTaskItem& CreateItem() { return taskItem.Copy(); }
  virtual int RedPointType() const;  // the server lights it

  void InitContent(const Tasks& tasks);
  void OnReceived(const msg::IntegralTask& task, const ItemList& rewards);

 private:
  void CheckRedPoint() const;

  Cell<LadderDailyTaskItem> taskItem{this, "taskItem"};
  std::vector<Handle<LadderDailyTaskItem>> taskItemsList;
  bool haveComeIn = false;
};
