#pragma once
#include <vector>

#include "base/Object.h"
#include "protocol/Ref.h"

struct TableUSFBuff;

namespace msg {
struct USFClientBuffInfo;
}

using UFBuffInfo = msg::Ref<msg::USFClientBuffInfo>;

struct UFBuffLocal {
  explicit UFBuffLocal(UFBuffInfo info);

  UFBuffInfo buffInfo;
  const TableUSFBuff* tableData;  // none for a kind that the table lacks
};

// The buffs on one unit, or those that a fortress gives. Only the server ends them.
class UFBuffCollection : public Object {
 public:
  const std::vector<UFBuffLocal>& AllBuffList() const { return _allBuffList; }        // the latest news last
  const std::vector<UFBuffLocal>& MergedBuffList() const { return _mergedBuffList; }  // the most urgent of each group

  const UFBuffLocal* Get(int buffGuid) const;
  const UFBuffLocal& AddOrUpdate(const UFBuffInfo& info);
  void AddOrUpdateRange(const std::vector<UFBuffInfo>& infos);
  bool Remove(int buffGuid);
  void RemoveAll();

 private:
  void UpdateMergedList(int groupId);

  std::vector<UFBuffLocal> _allBuffList, _mergedBuffList;
};
