#pragma once
#include "engine/routines/Routine.h"
#include "render/scene_art/effects/RuntimeSliceNode.h"

// One slicing of a character. A copy stands in for it and is cut up; the character itself is only hidden.
class SkinnedMeshRendererSliceSystem {
 public:
  void Init(std::span<const SliceEffectData> cuts, Node& character);
  void BuildSliceTree(std::span<const SliceEffectData> cuts, Node& firstPiece);
  Routine Play();
  void MakeSureHide() const;
  void Revert();

 private:
  Handle<Node> m_OriginalObj, m_OriginalObjCopy, m_RootOfSlicePieces;
  std::unique_ptr<RuntimeSliceNode> m_RootNode;
};
