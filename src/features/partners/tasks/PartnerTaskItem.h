#pragma once
#include "engine/widgets/Button.h"
#include "features/partners/tasks/PartnerTaskNetwork.h"
#include "ui/icons/CommonIcon.h"

class CommonEffect;

// The letter of the best things at that level: "C" to begin with.
std::string_view PartnerRank(int level);

// A task of the partners on a card.
class PartnerTaskItem : public Component {
 public:
  void SetData(const PartnerTaskItemData& task);
  Callback<void(int taskId)> onDetail;

 private:
  void ShowGlow(bool isOn);
  void OnClickDetail() { onDetail(taskId); }
  void OnClickGetAward();

  Ui<Text> taskRank{this, "taskRank"}, title{this, "title"};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Button> detail{this, "detail", &PartnerTaskItem::OnClickDetail};
  Ui<Button> getAward{this, "getAward", &PartnerTaskItem::OnClickGetAward};
  Ui<Node> got{this, "got"}, locked{this, "locked"};
  Cell<CommonIcon> awardDemo{this, "awardDemo"};

  int taskId = 0;
  std::shared_ptr<CommonEffect> effectUnGot;
};

// All about one task, in a window of its own.
class PartnerTaskDetail : public Component {
 public:
  void RefreshUI(const PartnerTaskItemData& task);
  int taskid = 0;

 private:
  void OnClickGoTo() { node.SetActive(false); }

  Ui<Text> taskRank{this, "taskRank"}, title{this, "title"}, description{this, "description"};
  Ui<Text> processPersonCount{this, "processPersonCount"}, processMyCount{this, "processMyCount"};
  Ui<Button> goTo{this, "goTo", &PartnerTaskDetail::OnClickGoTo};
  Cell<CommonIcon> awardDemo{this, "awardDemo"};
};
