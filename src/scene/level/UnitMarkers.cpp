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

std::vector<Handle<Node>> PathNodesOf(const MonsterAIInfo& info) {
  std::vector<Handle<Node>> nodes;
  for (const std::string& name : info.pathNode) {
    if (Node* found = Find(name)) nodes.emplace_back(found);
  }
  return nodes;
}

MonsterAIInfo WithPath(MonsterAIInfo info, const std::vector<Handle<Node>>& nodes) {
  info.pathNode.clear();
  for (const auto& node : nodes) {
    if (node) info.pathNode.push_back(node->Name());
  }
  return info;
}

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
}

void UnitObj::Init(bool visible, const MonsterAIInfo& info) {
  objVisible = visible;
  unitExtrInfo = info;
  pathNode = PathNodesOf(info);
}

std::shared_ptr<ObjectData> UnitObj::GetObjectData() const {
  auto record = RecordOf<UnitData>(node, node.Forward());
  record->visible = objVisible;
  record->unitExtrInfo = WithPath(unitExtrInfo, pathNode);
  return record;
}

void BoxObj::Init(const BoxData& record) {
  boxServerId = record.serverId;
  boxModelId = record.modelId;
  isOpen = record.isOpen;
  objVisible = record.visible;
}

std::shared_ptr<ObjectData> BoxObj::GetObjectData() const {
  auto record = RecordOf<BoxData>(node, node.Forward());
  record->visible = objVisible;
  record->serverId = boxServerId;
  record->modelId = boxModelId;
  record->isOpen = isOpen;
  return record;
}

void StaticObj::Init(const std::string& name, bool visible, const DoorData& record) {
  prefabName = name;
  objVisible = visible;
  staticUnitType = record.staticObjType;
  isDoor = record.isDoor;
  useDefultOffset = record.useDefultOffset;
  node.GetOrAdd<BoxCollider>().SetSize(record.Size());
}

std::shared_ptr<ObjectData> StaticObj::GetObjectData() const {
  auto record = RecordOf<DoorData>(node, node.Forward());
  record->visible = objVisible;
  record->staticObjType = staticUnitType;
  record->prefabName = record->staticObjType == StaticUnitType::ClickArea ? "" : *prefabName;
  record->isDoor = isDoor;
  record->useDefultOffset = useDefultOffset;
  if (const auto* box = node.Get<BoxCollider>()) SetOutline(*record, *box);
  return record;
}

void ResourcesObj::Init(const ResourcesData& record) {
  serverId = record.excelID;
  modelId = record.modelId;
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
  diffLevel = record.diffLevel;
  poolIndex = record.poolIndex;
  cellId = record.cellId;
  startAction = record.startAction;
  unitExtrInfo = record.unitExtrInfo;
  pathNode = PathNodesOf(unitExtrInfo);
}

std::shared_ptr<ObjectData> SpawnPointObj::GetObjectData() const {
  auto record = RecordOf<SpawnPointData>(node, node.Euler());
  record->diffLevel = diffLevel;
  record->poolIndex = poolIndex;
  record->cellId = cellId;
  record->startAction = *startAction;
  record->unitExtrInfo = WithPath(unitExtrInfo, pathNode);
  return record;
}

void SpawnPointExObj::Init(const SpawnPointExData& record) {
  delay = record.delay;
  loopTime = record.loopTime;
  totalSpawn = record.totalSpawn;
  cellId = record.cellId;
  spawnInfoList = record.spawnInfoList;
}

std::shared_ptr<ObjectData> SpawnPointExObj::GetObjectData() const {
  auto record = RecordOf<SpawnPointExData>(node, node.Euler());
  record->delay = delay;
  record->loopTime = loopTime;
  record->totalSpawn = totalSpawn;
  record->cellId = cellId;
  record->spawnInfoList = spawnInfoList;
  return record;
}

void MonsterCaveObj::Init(const MonsterCaveData& record) {
  monsterCaveType = record.monsterCaveType;
  waveCount = record.waveCount;
  waveCheck = record.waveCheck;
}

void MonsterCaveObj::ExportTo(MonsterCaveData& record) const {
  record.monsterCaveType = monsterCaveType;
  record.waveCount = waveCount;
  record.waveCheck = waveCheck;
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
  monsterFlushMode = record.monsterFlushMode;
  isFlushOnLoad = record.isFlushOnLoad;
  monsterAIEnable = record.monsterAIEnable;
}

std::shared_ptr<ObjectData> MonsterCaveExObj::GetObjectData() const {
  auto record = RecordOf<MonsterCaveExData>(node, node.Euler());
  ExportTo(*record);
  record->monsterFlushMode = monsterFlushMode;
  record->isFlushOnLoad = isFlushOnLoad;
  record->monsterAIEnable = monsterAIEnable;
  record->spawn_ex_points_data = ExportAll<SpawnPointExData>(spawnExPoints);
  return record;
}
