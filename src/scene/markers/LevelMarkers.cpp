/*
 * Turns marker nodes into the data records of a level. Each `GetObjectData` builds a new record
 * from the present state of its node, so edits to the node show in the next record. Box sizes live
 * in the node's collider, where the `Init` methods put them and the records read them back.
 */
#include "scene/markers/LevelMarkers.h"

#include "engine/templates/Class.h"
#include "scene/level/SceneObj.h"

static Class<AreaObj> areaObjEntry{"AreaObj"};
static Class<PathNodeObj> pathNodeObjEntry{"PathNodeObj"};
static Class<LevelMapRangeObj> levelMapRangeObjEntry{"LevelMapRangeObj"};
static Class<CameraObj> cameraObjEntry{"CameraObj"};
static Class<SimpleCameraTraceObj> simpleCameraTraceObjEntry{"SimpleCameraTraceObj"};

// A node without a box collider counts as zero size.
static Vec3 BoxSizeOf(const Node& node) {
  const auto* box = node.Get<BoxCollider>();
  return box ? box->Size() : Vec3::zero;
}

void AreaObj::Init(const Vec3& size, float circleRadius, bool visible, bool circle) {
  node.GetOrAdd<BoxCollider>().SetSize(size);
  radius = circleRadius;
  objectVisible = visible;
  isCircle = circle;
}

std::shared_ptr<ObjectData> AreaObj::GetObjectData() const {
  auto data = RecordOf<AreaData>(node, node.Forward());
  data->visible = objectVisible;
  data->SetAreaSize(BoxSizeOf(node), radius, isCircle);
  return data;
}

std::shared_ptr<ObjectData> PathNodeObj::GetObjectData() const { return RecordOf<PathNodeData>(node, node.Forward()); }

// Built on the first call and shared by later ones, hence handed out as const.
const LevelMapRangeData& LevelMapRangeObj::DefaultObjectData() {
  static const LevelMapRangeData usual = [] {
    LevelMapRangeData data;
    data.objectId = "levelMapRange";
    data.localPlayer_data = std::make_shared<LevelPlayerSettingData>();
    data.localPlayer_data->Init("localplayer00", true);
    return data;
  }();
  return usual;
}

std::shared_ptr<ObjectData> LevelMapRangeObj::GetObjectData() const {
  auto data = std::make_shared<LevelMapRangeData>();
  data->Init(node.Name(), true);
  // Without a proxy the record goes out with the player data that it was created with.
  if (!localPlayerProxy) return data;
  const auto player = RecordOf<LevelPlayerSettingData>(*localPlayerProxy, localPlayerProxy->Forward());
  player->SetRotation(player->Forward(), Vec3::one);  // the proxy's size is not the player's
  player->specaleModelId = PlayerModelId;
  player->useCallon = cullOnStates;
  data->localPlayer_data = player;
  return data;
}

std::shared_ptr<ObjectData> CameraObj::GetObjectData() const {
  auto data = RecordOf<CameraData>(node, node.Forward());
  data->useObjectY = false;
  return data;
}

const SimpleCameraTrackData& SimpleCameraTraceObj::DefaultObjectData() {
  static const SimpleCameraTrackData usual = [] {
    SimpleCameraTrackData data;
    data.Init("simpleCameraTrace_00", true);
    // The track from -1.5 to 1.5 spans the box's depth of 3, half on each side of the middle, so
    // these numbers change together.
    data.SetAreaSize({4, 1, 3});
    data.startPosZ = -1.5f;
    data.endPosZ = 1.5f;
    data.finalCameraPosY = 7;
    data.finalCameraPosZ = -7;
    return data;
  }();
  return usual;
}

std::shared_ptr<ObjectData> SimpleCameraTraceObj::GetObjectData() const {
  // The record gets Euler angles here, where the other markers pass the forward direction, so the
  // two cannot be read alike.
  auto data = RecordOf<SimpleCameraTrackData>(node, node.Euler());
  data->SetAreaSize(BoxSizeOf(node));
  // Visibility comes from a `SceneObj` on the same node; without one the record keeps the value it
  // has.
  if (const auto* object = node.Get<SceneObj>()) data->visible = object->m_visible;
  return data;
}
