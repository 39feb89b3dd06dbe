#pragma once
#include "features/assistant/TinkrelLittleAssistantItem.h"
#include "ui/pages/QXPage.h"

// The chores of a page, in the order in which they stand there.
class TinkrelLittleAssistantItemList : public Component {
 public:
  void Init(const std::vector<TinkrelTaskState>& states);
  const std::vector<TinkrelLittleAssistantItem*>& All() const { return taskList; }
  TinkrelLittleAssistantItem* GetTaskById(int id) const;

 private:
  std::vector<TinkrelLittleAssistantItem*> taskList;  // they live as long as the page
};

// Daily chores that the player ticks once and the server does in one go.
class TinkrelLittleAssistant : public QXPage {
 public:
  void DoOpen() override;
  void OnClickStartButton();

 private:
  void ShowTasks(const msg::SCEnterEastCollapse& reply);
  void ShowResults(const msg::SCEastCollapseOneKey& reply);

  Ui<TinkrelLittleAssistantItemList> content{this, "content"};
  Ui<Button> startBtn{this, "startBtn", &TinkrelLittleAssistant::OnClickStartButton};
};
