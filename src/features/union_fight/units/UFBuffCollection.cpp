/*
 * Keeps every buff in one list and, for each group, the one with the lowest priority number in a
 * second. Adding or removing a buff rebuilds its group's entry in the merged list. A buff without
 * a table row has no group, so it appears in the full list only.
 */
#include "features/union_fight/units/UFBuffCollection.h"

#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"

static auto HasGuid(int guid) {
  return [guid](const UFBuffLocal& buff) { return buff.buffInfo->guid == guid; };
}

static auto IsOfGroup(int groupId) {
  return [groupId](const UFBuffLocal& buff) { return buff.tableData && buff.tableData->groupId == groupId; };
}

UFBuffLocal::UFBuffLocal(UFBuffInfo info) : buffInfo(std::move(info)) {
  // The searches by guid follow this reference unchecked, so an empty one must not get into a
  // list.
  if (!buffInfo) throw MissingArgument("buffInfo");
  tableData = TableUnionFightBlo::GetUnionFightBuff(buffInfo->buffId);
}

const UFBuffLocal* UFBuffCollection::Get(int buffGuid) const {
  const auto found = std::ranges::find_if(_allBuffList, HasGuid(buffGuid));
  return found == _allBuffList.end() ? nullptr : &*found;
}

const UFBuffLocal& UFBuffCollection::AddOrUpdate(const UFBuffInfo& info) {
  // Built first: an empty info throws here, before anything is removed.
  const UFBuffLocal added(info);
  while (Remove(info->guid)) continue;
  _allBuffList.push_back(added);
  if (added.tableData) UpdateMergedList(added.tableData->groupId);
  return _allBuffList.back();
}

void UFBuffCollection::AddOrUpdateRange(const std::vector<UFBuffInfo>& infos) {
  for (const auto& info : infos) {
    if (info) AddOrUpdate(info);
  }
}

bool UFBuffCollection::Remove(int buffGuid) {
  const auto found = std::ranges::find_if(_allBuffList, HasGuid(buffGuid));
  if (found == _allBuffList.end()) return false;
  // Read before the erase, which makes the iterator invalid.
  const TableUSFBuff* row = found->tableData;
  _allBuffList.erase(found);
  if (row) UpdateMergedList(row->groupId);
  return true;
}

void UFBuffCollection::RemoveAll() {
  _allBuffList.clear();
  _mergedBuffList.clear();
}

void UFBuffCollection::UpdateMergedList(int groupId) {
  std::erase_if(_mergedBuffList, IsOfGroup(groupId));
  const UFBuffLocal* first = nullptr;
  for (const auto& buff : _allBuffList | std::views::filter(IsOfGroup(groupId))) {
    // The strict comparison keeps the earlier buff on a tie: priorities 2, 1, 1 choose the second.
    if (!first || buff.tableData->priority < first->tableData->priority) first = &buff;
  }
  if (first) _mergedBuffList.push_back(*first);
}
