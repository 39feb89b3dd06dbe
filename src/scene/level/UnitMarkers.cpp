/*
 * Converts between level records and the markers that stand for them on nodes. Init takes a
 * record's values into a marker; GetObjectData builds a new record from the marker and its node.
 * Where a Share function exists, it pairs each marker field with its record field once, and
 * TakeOver or HandOut sets the direction, so that both ways stay in step. Path nodes are names in
 * a record and handles in a marker. A cave's record carries the records of its doors and points
 * inside it.
 */
#include "scene/level/UnitMarkers.h"

#include "engine/space/Collider.h"
#include "engine/templates/Class.h"

namespace {
Class<UnitObj> unitObjEntry{"UnitObj"};
Class<BoxObj> boxObjEntry{"BoxObj"};
Class<StaticObj> staticObjEntry{"StaticObj"};
Class<ResourcesObj> resourcesObjEntry{"ResourcesObj"};
Class<SpawnPointObj> spawnPointObjEntry{"SpawnPointObj"};
Class<SpawnPointExObj> spawnPointExObjEntry{"SpawnPointExObj"};
Class<MonsterCaveObj> monsterCaveObjEntry{"MonsterCaveObj"};
Class<MonsterCaveExObj> monsterCaveExObjEntry{"MonsterCaveExObj"};

// Names that match no node are left out, so the result can be shorter than the list: "a", "b", "c"
// with no "b" gives two handles. The nodes must exist before this is called.
std::vector<Handle<Node>> PathNodesOf(const MonsterAIInfo& info) {
  std::vector<Handle<Node>> nodes;
  for (const std::string& name : info.pathNode) {
    if (Node* found = Find(name)) nodes.emplace_back(found);
  }
  return nodes;
}

// Names are read from the nodes anew, so a renamed node is exported under its new name and one
// that is gone is skipped. Working on a copy leaves the marker's own info as it was.
MonsterAIInfo WithPath(MonsterAIInfo info, const std::vector<Handle<Node>>& nodes) {
  info.pathNode.clear();
  for (const auto& node : nodes) {
    if (node) info.pathNode.push_back(node->Name());
  }
  return info;
}

// No markers at all gives an absent list, but markers whose handles are all dead give a present,
// empty one. The cast is unchecked: Data must be the class that Marker's GetObjectData makes.
template <class Data, class Marker>
DataList<Data> ExportAll(const std::vector<Handle<Marker>>& markers) {
  if (markers.empty()) return std::nullopt;
  std::vector<std::shared_ptr<Data>> records;
  for (const auto& marker : markers) {
    if (!marker) continue;
    marker->node.SetActive(false);
    records.push_back(std::static_pointer_cast<Data>(marker->GetObjectData()));
  }
  return records;
}

// Stores the box's size and the four corners of its cross-section at the height of its centre. For
// size (4, 3, 2) centred on the node, they are (-2, 0, -1), (-2, 0, 1), (2, 0, 1) and (2, 0, -1)
// before ToWorld. The size is kept as the box has it, without that conversion.
void SetOutline(DoorData& door, const BoxCollider& box) {
  const Vec3 size = box.Size();
  const auto corner = [&](float right, float ahead, float& x, float& y, float& z) {
    const Vec3 place = box.node.ToWorld(box.Center() + Vec3{right * size.x, 0, ahead * size.z} / 2);
    std::tie(x, y, z) = std::tie(place.x, place.y, place.z);
  };
  std::tie(door.sizeX, door.sizey, door.sizez) = std::tie(size.x, size.y, size.z);
  corner(-1, -1, door.x1, door.y1, door.z1);
  corner(-1, 1, door.x2, door.y2, door.z2);
  corner(1, 1, door.x3, door.y3, door.z3);
  corner(1, -1, door.x4, door.y4, door.z4);
}

// copy gets the marker's field first and the record's second. Both parameters are auto& because
// the record is const when taking over and the marker is const when handing out.
void ShareBox(auto& marker, auto& record, auto copy) {
  copy(marker.objVisible, record.visible);
  copy(marker.boxServerId, record.serverId);
  copy(marker.boxModelId, record.modelId);
  copy(marker.isOpen, record.isOpen);
}

// prefabName and visible are left to the callers: Init receives them separately, and the export of
// the name depends on the type.
void ShareStatic(auto& marker, auto& record, auto copy) {
  copy(marker.staticUnitType, record.staticObjType);
  copy(marker.isDoor, record.isDoor);
  copy(marker.useDefultOffset, record.useDefultOffset);
}

// unitExtrInfo is not in the list, since its path has to be turned from names into handles and
// back.
void ShareSpawnPoint(auto& marker, auto& record, auto copy) {
  copy(marker.diffLevel, record.diffLevel);
  copy(marker.poolIndex, record.poolIndex);
  copy(marker.cellId, record.cellId);
  copy(marker.startAction, record.startAction);
}

void ShareSpawnPointEx(auto& marker, auto& record, auto copy) {
  copy(marker.delay, record.delay);
  copy(marker.loopTime, record.loopTime);
  copy(marker.totalSpawn, record.totalSpawn);
  copy(marker.cellId, record.cellId);
}

void ShareCave(auto& marker, auto& record, auto copy) {
  copy(marker.monsterCaveType, record.monsterCaveType);
  copy(marker.waveCount, record.waveCount);
  copy(marker.waveCheck, record.waveCheck);
}

void ShareCaveEx(auto& marker, auto& record, auto copy) {
  copy(marker.monsterFlushMode, record.monsterFlushMode);
  copy(marker.isFlushOnLoad, record.isFlushOnLoad);
  copy(marker.monsterAIEnable, record.monsterAIEnable);
}
}

void UnitObj::Init(bool visible, const MonsterAIInfo& info) {
  objVisible = visible;
  unitExtrInfo = info;
  // From here on the handles count; the names inside unitExtrInfo are replaced at export.
  pathNode = PathNodesOf(info);
}

std::shared_ptr<ObjectData> UnitObj::GetObjectData() const {
  auto record = RecordOf<UnitData>(node, node.Forward());
  record->visible = objVisible;
  record->unitExtrInfo = WithPath(unitExtrInfo, pathNode);
  return record;
}

void BoxObj::Init(const BoxData& record) { ShareBox(*this, record, TakeOver); }

std::shared_ptr<ObjectData> BoxObj::GetObjectData() const {
  auto record = RecordOf<BoxData>(node, node.Forward());
  ShareBox(*this, *record, HandOut);
  return record;
}

void StaticObj::Init(const std::string& name, bool visible, const DoorData& record) {
  prefabName = name;
  objVisible = visible;
  ShareStatic(*this, record, TakeOver);
  // The box is added if missing, since GetObjectData takes the door's size and outline from it.
  node.GetOrAdd<BoxCollider>().SetSize(record.Size());
}

std::shared_ptr<ObjectData> StaticObj::GetObjectData() const {
  auto record = RecordOf<DoorData>(node, node.Forward());
  record->visible = objVisible;
  ShareStatic(*this, *record, HandOut);
  // A ClickArea's prefabName is not exported; the record keeps the one RecordOf gave it.
  if (staticUnitType != StaticUnitType::ClickArea) record->prefabName = prefabName;
  if (const auto* box = node.Get<BoxCollider>()) SetOutline(*record, *box);
  return record;
}

void ResourcesObj::Init(const ResourcesData& record) {
  serverId = record.excelID;
  modelId = record.modelId;
  // The record holds the type as a number and the marker as an enum, so export converts it back.
  resourcesType = ResourceTypeDef(record.resourcesType);
  objVisible = record.visible;
}

std::shared_ptr<ObjectData> ResourcesObj::GetObjectData() const {
  auto record = RecordOf<ResourcesData>(node, node.Forward());
  record->visible = objVisible;
  record->excelID = serverId;
  record->modelId = modelId;
  record->resourcesType = std::to_underlying(*resourcesType);
  return record;
}

void SpawnPointObj::Init(const SpawnPointData& record) {
  ShareSpawnPoint(*this, record, TakeOver);
  unitExtrInfo = record.unitExtrInfo;
  pathNode = PathNodesOf(unitExtrInfo);
}

std::shared_ptr<ObjectData> SpawnPointObj::GetObjectData() const {
  // Spawn points and caves hand over their turn as angles, where units, boxes, doors and resources
  // hand over a forward vector.
  auto record = RecordOf<SpawnPointData>(node, node.Euler());
  ShareSpawnPoint(*this, *record, HandOut);
  record->unitExtrInfo = WithPath(unitExtrInfo, pathNode);
  return record;
}

void SpawnPointExObj::Init(const SpawnPointExData& record) {
  ShareSpawnPointEx(*this, record, TakeOver);
  spawnInfoList = record.spawnInfoList;
}

std::shared_ptr<ObjectData> SpawnPointExObj::GetObjectData() const {
  auto record = RecordOf<SpawnPointExData>(node, node.Euler());
  ShareSpawnPointEx(*this, *record, HandOut);
  record->spawnInfoList = spawnInfoList;
  return record;
}

// Takes the settings alone; doors and spawnPoints have to be linked by the caller.
void MonsterCaveObj::Init(const MonsterCaveData& record) { ShareCave(*this, record, TakeOver); }

// Writes into a record the caller has made, so that MonsterCaveExObj can pass its larger one and
// add to it.
void MonsterCaveObj::ExportTo(MonsterCaveData& record) const {
  ShareCave(*this, record, HandOut);
  record.doors_data = ExportAll<DoorData>(doors);
  record.spawn_points_data = ExportAll<SpawnPointData>(spawnPoints);
}

std::shared_ptr<ObjectData> MonsterCaveObj::GetObjectData() const {
  auto record = RecordOf<MonsterCaveData>(node, node.Euler());
  ExportTo(*record);
  return record;
}

void MonsterCaveExObj::Init(const MonsterCaveExData& record) {
  MonsterCaveObj::Init(record);
  ShareCaveEx(*this, record, TakeOver);
}

std::shared_ptr<ObjectData> MonsterCaveExObj::GetObjectData() const {
  auto record = RecordOf<MonsterCaveExData>(node, node.Euler());
  ExportTo(*record);
  ShareCaveEx(*this, *record, HandOut);
  record->spawn_ex_points_data = ExportAll<SpawnPointExData>(spawnExPoints);
  return record;
}
