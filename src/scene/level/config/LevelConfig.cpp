/*
 * Builds a level's records from its XML document. `Read` parses the text and hands the object list
 * to `ReadObjects`, which looks up each item's type name in `recordClasses` and calls the function
 * found there. That function makes an empty record and lets the `Fill` overload for its class read
 * the fields, base class first and nested records after. Below `Read` trouble travels as a
 * `ConfigError`, and `Read` turns it into a `Failure`, so one bad item fails the whole document.
 */
#include "scene/level/config/LevelConfig.h"

#include "scene/level/config/ConfigElement.h"

namespace {
// The strings are the attribute names of the document and are matched to the letter, case
// included. Odd spellings here and in the other overloads, such as "defultAni" or "sizey", have to
// stay as the documents write them.
void Fill(const ConfigElement& e, ObjectData& d) {
  e.Read("objectId", d.objectId, "visible", d.visible, "posX", d.posX, "posY", d.posY, "posZ", d.posZ, "rotX", d.rotX,
         "rotY", d.rotY, "rotZ", d.rotZ, "scaleX", d.scaleX, "scaleY", d.scaleY, "scaleZ", d.scaleZ, "useObjectY",
         d.useObjectY);
}

void Fill(const ConfigElement& e, MonsterAIInfo& d) {
  e.Read("showInMiniMap", d.showInMiniMap, "showBossEffect", d.showBossEffect, "isNpc", d.isNpc, "aiEnable", d.aiEnable,
         "monsterGroup", d.monsterGroup, "modelId", d.modelId, "aiType", d.aiType, "wanderRadius", d.wanderRadius,
         "pursueRadius", d.pursueRadius, "wanderSpeed", d.wanderSpeed, "pursueSpeed", d.pursueSpeed, "rotateSpeed",
         d.rotateSpeed, "restTime", d.restTime, "lastPathIndex", d.lastPathIndex, "currentPathIndex",
         d.currentPathIndex, "defultAni", d.defultAni, "defultUseOffset", d.defultUseOffset, "EnableClickDialog",
         d.EnableClickDialog, "ClickDialogId", d.ClickDialogId, "stopDistance", d.stopDistance);
  // The node names are child elements, not an attribute, so they need a call of their own.
  e.ReadChild("pathNode", d.pathNode);
}

void Fill(const ConfigElement& e, StoredTransform& d) {
  e.ReadChild("worldPos", d.worldPos);
  e.ReadChild("rot", d.rot);
  e.ReadChild("scale", d.scale);
}

void Fill(const ConfigElement& e, UnitData& d) {
  // The cast chooses the overload of the base class. Without it the call would choose this same
  // function and never end.
  Fill(e, static_cast<ObjectData&>(d));
  // Where the child is absent this reads from an empty element, which has no attributes, so the
  // nested fields keep their defaults.
  Fill(e.Child("unitExtrInfo"), d.unitExtrInfo);
}

void Fill(const ConfigElement& e, DoorData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("prefabName", d.prefabName, "isDoor", d.isDoor, "useDefultOffset", d.useDefultOffset, "staticObjType",
         d.staticObjType, "sizeX", d.sizeX, "sizey", d.sizey, "sizez", d.sizez, "x1", d.x1, "y1", d.y1, "z1", d.z1,
         "x2", d.x2, "y2", d.y2, "z2", d.z2, "x3", d.x3, "y3", d.y3, "z3", d.z3, "x4", d.x4, "y4", d.y4, "z4", d.z4);
}

void Fill(const ConfigElement& e, ResourcesData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("excelID", d.excelID, "modelId", d.modelId, "resourcesType", d.resourcesType);
}

void Fill(const ConfigElement& e, BoxData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("serverId", d.serverId, "modelId", d.modelId, "isOpen", d.isOpen);
}

void Fill(const ConfigElement& e, AreaData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("sizeX", d.sizeX, "sizeY", d.sizeY, "sizeZ", d.sizeZ, "radius", d.radius, "isCircle", d.isCircle);
}

void Fill(const ConfigElement& e, SpawnPointData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("diffLevel", d.diffLevel, "poolIndex", d.poolIndex, "cellId", d.cellId, "startAction", d.startAction);
  Fill(e.Child("unitExtrInfo"), d.unitExtrInfo);
}

void Fill(const ConfigElement& e, SpawnPointExData::SpawnInfo& d) {
  e.Read("aiStatus", d.aiStatus, "diffLevel", d.diffLevel, "poolIndex", d.poolIndex, "ratio", d.ratio, "startAction",
         d.startAction);
}

void Fill(const ConfigElement& e, SpawnPointExData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("delay", d.delay, "loopTime", d.loopTime, "totalSpawn", d.totalSpawn, "cellId", d.cellId);
  // An absent list leaves the field without a value, while a list without items gives an empty
  // vector, so the two stay distinct.
  if (e.Child("spawnInfoList")) d.spawnInfoList.emplace();
  // The item is added first and then filled in place through the reference that `emplace_back`
  // returns.
  for (const auto& item : e.Child("spawnInfoList").Items()) Fill(item, d.spawnInfoList->emplace_back());
}

// Declared ahead because `ListFrom` and some `Fill` overloads use it, while its definition has to
// come after the last overload.
template <class Data>
std::shared_ptr<Data> RecordFrom(const ConfigElement& element);

template <class Data>
DataList<Data> ListFrom(const ConfigElement& list) {
  // Like `spawnInfoList`, a missing list is told apart from an empty one.
  if (!list) return std::nullopt;
  std::vector<std::shared_ptr<Data>> records;
  for (const auto& item : list.Items()) records.push_back(RecordFrom<Data>(item));
  return records;
}

void Fill(const ConfigElement& e, MonsterCaveData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("monsterCaveType", d.monsterCaveType, "waveCount", d.waveCount, "waveCheck", d.waveCheck);
  // The field fixes the class of the items, so their type names are not looked at here, unlike
  // those in `ReadObjects`.
  d.doors_data = ListFrom<DoorData>(e.Child("doors_data"));
  d.spawn_points_data = ListFrom<SpawnPointData>(e.Child("spawn_points_data"));
}

void Fill(const ConfigElement& e, MonsterCaveExData& d) {
  // This reads the plain cave with its doors and points, and through it the `ObjectData` part, so
  // neither is repeated here.
  Fill(e, static_cast<MonsterCaveData&>(d));
  e.Read("monsterFlushMode", d.monsterFlushMode, "isFlushOnLoad", d.isFlushOnLoad, "monsterAIEnable",
         d.monsterAIEnable);
  d.spawn_ex_points_data = ListFrom<SpawnPointExData>(e.Child("spawn_ex_points_data"));
}

void Fill(const ConfigElement& e, SimpleCameraTrackData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("sizeX", d.sizeX, "sizeY", d.sizeY, "sizeZ", d.sizeZ, "startPosX", d.startPosX, "startPosY", d.startPosY,
         "startPosZ", d.startPosZ, "endPosX", d.endPosX, "endPosY", d.endPosY, "endPosZ", d.endPosZ, "finalCameraPosX",
         d.finalCameraPosX, "finalCameraPosY", d.finalCameraPosY, "finalCameraPosZ", d.finalCameraPosZ, "triggerType",
         d.triggerType);
}

void Fill(const ConfigElement& e, LevelPlayerSettingData& d) {
  Fill(e, static_cast<UnitData&>(d));
  e.Read("specaleModelId", d.specaleModelId, "useCallon", d.useCallon);
}

void Fill(const ConfigElement& e, LevelMapRangeData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  // The nested record is made only if its element is there. Otherwise the pointer stays as the
  // record was built.
  if (const auto own = e.Child("localPlayer_data")) d.localPlayer_data = RecordFrom<LevelPlayerSettingData>(own);
}

void Fill(const ConfigElement& e, DamageAreaData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("areaType", d.areaType, "size_x", d.size_x, "size_y", d.size_y, "size_z", d.size_z, "Radius", d.Radius,
         "lifeSpan", d.lifeSpan, "warningFrameTime", d.warningFrameTime, "areaDamageEnableTime", d.areaDamageEnableTime,
         "areaDamageEnableInteral", d.areaDamageEnableInteral, "buffId", d.buffId, "SimpleModelId", d.SimpleModelId,
         "warningFrameEffectId", d.warningFrameEffectId, "FrequencyEffectId", d.FrequencyEffectId, "isLocalEffect",
         d.isLocalEffect, "DisplayFrequency", d.DisplayFrequency);
  // Both poses are members of the record, so they are filled in place and need no check for an
  // absent child. `damageModel` in the next overload is a pointer and is set only for a child that
  // exists.
  Fill(e.Child("WarningEffectRoot"), d.WarningEffectRoot);
  Fill(e.Child("FrequencyEffectRoot"), d.FrequencyEffectRoot);
}

void Fill(const ConfigElement& e, DamageAreaSpawnData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("size_x", d.size_x, "size_y", d.size_y, "size_z", d.size_z, "circleRange", d.circleRange, "intervalTime",
         d.intervalTime, "startRectValue", d.startRectValue, "EndRectValue", d.EndRectValue, "spawnCount",
         d.spawnCount);
  if (const auto model = e.Child("damageModel")) d.damageModel = RecordFrom<DamageAreaData>(model);
}

void Fill(const ConfigElement& e, ScanningUnitData& d) {
  Fill(e, static_cast<ObjectData&>(d));
  e.Read("ScanningType", d.ScanningType, "scanningInterval", d.scanningInterval, "scanningSpeed", d.scanningSpeed,
         "EffectPath", d.EffectPath, "EffectPianPath", d.EffectPianPath);
  Fill(e.Child("Root"), d.Root);
  Fill(e.Child("EffectRoot"), d.EffectRoot);
  Fill(e.Child("BoxRoot"), d.BoxRoot);
  Fill(e.Child("EffectPianRoot"), d.EffectPianRoot);
  e.ReadChild("startForward", d.startForward);
  e.ReadChild("endForward", d.endForward);
}

// Which `Fill` is called depends on the overloads declared above this point, so a new one has to
// go above it too. A class without its own overload is filled by that of a base class, as
// `CameraData` and `PathNodeData` are. This compiles without a word, and fields that such a class
// adds would stay unread.
template <class Data>
std::shared_ptr<Data> RecordFrom(const ConfigElement& element) {
  auto record = std::make_shared<Data>();
  Fill(element, *record);
  return record;
}

// `RecordFrom` returns a different pointer type for each class. This wrapper gives them all one
// signature, so that their addresses fit into the map below.
template <class Data>
std::shared_ptr<ObjectData> ObjectFrom(const ConfigElement& element) {
  return RecordFrom<Data>(element);
}

// A new kind of object needs its line here besides its `Fill`. The keys are views of string
// literals, which live as long as the program.
const std::map<std::string_view, std::shared_ptr<ObjectData> (*)(const ConfigElement&)> recordClasses = {
    {"UnitData", ObjectFrom<UnitData>},
    {"DoorData", ObjectFrom<DoorData>},
    {"ResourcesData", ObjectFrom<ResourcesData>},
    {"BoxData", ObjectFrom<BoxData>},
    {"AreaData", ObjectFrom<AreaData>},
    {"CameraData", ObjectFrom<CameraData>},
    {"PathNodeData", ObjectFrom<PathNodeData>},
    {"SpawnPointData", ObjectFrom<SpawnPointData>},
    {"SpawnPointExData", ObjectFrom<SpawnPointExData>},
    {"MonsterCaveData", ObjectFrom<MonsterCaveData>},
    {"MonsterCaveExData", ObjectFrom<MonsterCaveExData>},
    {"SimpleCameraTrackData", ObjectFrom<SimpleCameraTrackData>},
    {"LevelMapRangeData", ObjectFrom<LevelMapRangeData>},
    {"LevelPlayerSettingData", ObjectFrom<LevelPlayerSettingData>},
    {"DamageAreaData", ObjectFrom<DamageAreaData>},
    {"DamageAreaSpawnData", ObjectFrom<DamageAreaSpawnData>},
    {"ScanningUnitData", ObjectFrom<ScanningUnitData>},
};
}

ObjectList LevelConfig::ReadObjects(const ConfigElement& list) {
  ObjectList records;
  for (const auto& item : list.Items()) {
    const auto found = recordClasses.find(item.TypeName());
    // An item with an unknown type, or with none, ends the reading. Skipping it would leave a
    // level that lacks an object without anyone being told.
    if (found == recordClasses.end()) throw ConfigError(fmt::format("no object is a \"{}\"", item.TypeName()));
    records.push_back(found->second(item));
  }
  return records;
}

Result<LevelConfig> LevelConfig::Read(std::string_view xml) {
  pugi::xml_document document;
  // The parser works on its own copy of the text, so `xml` is left unchanged. The elements below
  // point into `document`, which has to live until the records are filled.
  if (const auto parsed = document.load_buffer(xml.data(), xml.size()); !parsed) {
    return Failure("{} at byte {}", parsed.description(), parsed.offset);
  }
  const ConfigElement root(document.document_element());
  // Only a missing list is refused here. One without items gives a level without objects.
  if (!root.Child("objectList")) return Failure("it has no objectList");
  try {
    return LevelConfig{ReadObjects(root.Child("objectList"))};
  } catch (const ConfigError& error) {
    // Only a `ConfigError` becomes a `Failure`. Other exceptions pass on to the caller.
    return Failure("{}", error.what());
  }
}
