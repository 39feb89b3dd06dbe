#pragma once
#include "data/LoginDataOf.h"
#include "protocol/partner.h"
#include "tables/TablePartnerTask.h"

enum class PartnerTaskItemState { UnFinish = 1, UnGet, Got, Lock };  // `UnGet`: done, and not claimed yet

// A task that partners do together.
struct PartnerTaskItemData {
  const TablePartnerTask* row = nullptr;  // always there
  PartnerTaskItemState state = PartnerTaskItemState::Lock;
  int type = 0;                          // a msg::PartnerTaskType
  std::string processPerson, processMy;  // how many have done their part, and this player's: "2/3"

  std::string Description() const;
};

struct PartnerTaskState {
  std::vector<PartnerTaskItemData> taskListData;  // what can be claimed comes first
  int taticLevel = -1;                            // how well the partners know each other; -1: not told yet
};

// The tasks of the player's partners, as the server tells them.
class PartnerTaskNetwork : public LoginDataOf<PartnerTaskState> {
 public:
  static PartnerTaskNetwork& Instance() { return Data<PartnerTaskNetwork>(); }
  void Listen() override;

 private:
  void Add(const msg::PartnerTaskInfo& info);
  void Refresh(const msg::PartnerTaskInfo& info);
  void Got(const msg::SCGetPartnerTaskReward& reply);
  void Sort();
};
