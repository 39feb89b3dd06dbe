#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "framework/core/Singleton_Plano.h"
#include "protocol/Enumerations.h"
#include "protocol/Ref.h"

namespace msg {
struct RedPointInfo;
struct SCRedPoingList;
struct SCRemoveRedPoint;
}
struct TableRedPointRelation;

// Which red points are lit. A feature knows what waits for the player and sets its type, a RedPointType of the
// protocol; TableRedPointRelation makes a tree of the types, and every dot on the screen follows one node of it.
class RedPointTips : public Singleton_Plano<RedPointTips> {
 public:
  using Infos = std::vector<msg::Ref<msg::RedPointInfo>>;
  static constexpr int Changed = 1;  // the data message that dots hear

  void Init();  // with each login: all types of the tree are known, and off
  void UnInit();

  void SetStateByType(int type, bool state);  // the server is told when a point that it keeps goes off
  void InitList(const Infos& points);
  void SendRedPiontMsg() const;

  // As dots show it: a point whose feature is still closed counts as off.
  bool GetStateByType(std::string_view typeName) const;
  bool GetLowerRedState(int redId) const;  // of anything below that node
  static const TableRedPointRelation* GetRedPointDataByName(std::string_view name);

  // As it was set.
  bool IsMsgContainsKey(std::string_view typeName) const;
  bool IsMsgContainsValue(int type) const;
  const std::vector<std::string>* GetRedParams(int type) const;  // none unless the server has named the type

  static std::string NameOf(int type);
  static std::optional<int> TypeOf(std::string_view typeName);

 private:
  void ResetRedDict();
  void SCRedPoingList(const msg::SCRedPoingList& list);
  void SCRemoveRedPoint(const msg::SCRemoveRedPoint& reply);
  bool IsAnyLitBelow(int redId, std::vector<int>& visited) const;

  std::unordered_map<int, int> redPoints, pushToServerList;
  std::unordered_map<int, std::vector<std::string>> redParams;
  int currRemoveType = 0;
};

inline RedPointTips& RedPoints() { return RedPointTips::Instance(); }

// How a feature lights its point: ShowRedPoint(msg::RedPointType::NEW_MAIL, unread > 0);
inline void ShowRedPoint(int type, bool show) { RedPoints().SetStateByType(type, show); }

// Nodes of the tree by their ids. One without a row is a group.
namespace CommonMethod {
bool ReadRedPointState(int redPointId);
std::string_view GetNameByRedId(int id);
inline bool GetLowerRedState(int redId) { return RedPoints().GetLowerRedState(redId); }
}
