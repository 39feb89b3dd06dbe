/*
 * Carries out a single cut in a tree of cuts. CalculatePlane lays the plane through a bone of the
 * current piece and has to succeed before ExcuteSliceNode, which slices a copy and hides the piece
 * itself. Each half that the slicer reports is then handed to the follow-up cut on its side.
 */
#include "render/scene_art/effects/RuntimeSliceNode.h"

#include "base/Random.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipList.h"
#include "engine/looks/Slicer.h"
#include "render/tools/TransformEx.h"

static void HandPieceOn(Node* piece, const std::shared_ptr<const Controller>& motion,
                        std::unique_ptr<RuntimeSliceNode>& nextCut) {
  // Without a piece there is nothing more to cut on this side, so the follow-up goes, and the cuts
  // it owns go with it.
  if (!piece) return nextCut.reset();
  if (motion) {
    // The old animator is removed at once, so that the piece never has two.
    DestroyNow(piece->Get<Animator>());
    piece->Add<Animator>().SetController(motion);
  }
  if (nextCut) nextCut->curPieceGameObj = piece;
}

std::string_view SliceEffectData::BoneTypeToBoneName(QxBoneType type) {
  return type == QxBoneType::Neck ? "Bip001 Neck" : type == QxBoneType::Spine ? "Bip001" : "";
}

bool RuntimeSliceNode::CalculatePlane() {
  isVaild = false;
  if (!curPieceGameObj) return false;
  TransformEx::GetChildOnAction(*curPieceGameObj, [this](Node& bone) {
    if (bone.Name() != SliceEffectData::BoneTypeToBoneName(effectData.boneType)) return;
    // Each match overwrites the plane, so with several bones of that name the last one visited
    // counts.
    slicePlane = Plane::Through(bone.Position(), Normalize(effectData.planeNormal));
    isVaild = true;
  });
  return isVaild;
}

void RuntimeSliceNode::ExcuteSliceNode() {
  Node& copy = Copy(*curPieceGameObj, curPieceGameObj->Parent());
  TransformEx::CleanUpComponent(copy, typeid(Animator), typeid(ClipList));
  const int id = Random::Int(0, std::numeric_limits<int>::max());
  copy.GetOrAdd<Slicer>().Slice(slicePlane, id, {this, &RuntimeSliceNode::OnSliced});
  TransformEx::HideRenderer(*curPieceGameObj);
  slicedPerformed = true;
}

void RuntimeSliceNode::OnSliced(Node* positive, Node* negative) {
  HandPieceOn(positive, effectData.playTrackPos, slicePos);
  HandPieceOn(negative, effectData.playTrackNeg, sliceNeg);
}
