#pragma once
#include "engine/animation/Controller.h"
#include "engine/nodes/Node.h"

enum class QxBoneType { Neck, Spine };

// One cut, through a bone. The one with id 0 comes first, and each names the cuts of its two pieces.
struct SliceEffectData {
  static std::string_view BoneTypeToBoneName(QxBoneType type);

  float ExcuteDelay = 0;
  int16_t sliceID = 0, sliceIDPos = 0, sliceIDNeg = 0;
  std::shared_ptr<const Controller> playTrackPos{}, playTrackNeg{};
  QxBoneType boneType = QxBoneType::Neck;
  Vec3 planeNormal = Vec3::up;  // in the world
};

class RuntimeSliceNode : public Object {
 public:
  explicit RuntimeSliceNode(SliceEffectData data) : effectData(std::move(data)) {}

  bool CalculatePlane();  // whether its piece has the bone
  void ExcuteSliceNode();

  const SliceEffectData effectData;
  std::unique_ptr<RuntimeSliceNode> slicePos, sliceNeg;
  Plane slicePlane;
  bool isVaild = false, slicedPerformed = false;
  Handle<Node> curPieceGameObj;

 private:
  void OnSliced(Node* positive, Node* negative);
};
