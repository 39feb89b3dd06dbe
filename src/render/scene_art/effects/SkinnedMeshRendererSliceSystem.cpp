/*
 * Cuts a copy of a character to pieces and brings the character back afterwards. Init sets up a
 * root with the character's local placement, puts the copy in it, hides the character and grows
 * the tree of cuts. Play needs that tree and walks it breadth first, and Revert removes the root
 * and shows the character again.
 */
#include "render/scene_art/effects/SkinnedMeshRendererSliceSystem.h"

#include "engine/animation/Animator.h"
#include "render/scene_art/effects/CharacterSlicerEffect.h"
#include "render/tools/TransformEx.h"

// `unused` are the cuts that do not lie on the way here: a chain that comes back on itself ends there.
static std::unique_ptr<RuntimeSliceNode> GrowCuts(int16_t id, std::map<int16_t, const SliceEffectData*> unused) {
  // The map is passed by value, so each branch uses up its own copy, and a cut may appear on both
  // sides. The root takes id 0 out for every branch, so a piece whose next id is 0 is not cut
  // further.
  const auto taken = unused.extract(id);
  if (!taken) return nullptr;
  auto cut = std::make_unique<RuntimeSliceNode>(*taken.mapped());
  cut->slicePos = GrowCuts(cut->effectData.sliceIDPos, unused);
  cut->sliceNeg = GrowCuts(cut->effectData.sliceIDNeg, unused);
  return cut;
}

void SkinnedMeshRendererSliceSystem::Init(std::span<const SliceEffectData> cuts, Node& character) {
  m_OriginalObj = character;
  m_RootOfSlicePieces = MakeNode("RootOfSlice", character.Parent());
  m_RootOfSlicePieces->SetLocalPosition(character.LocalPosition());
  m_RootOfSlicePieces->SetLocalRotation(character.LocalRotation());
  m_RootOfSlicePieces->SetLocalScale(character.LocalScale());

  m_OriginalObjCopy = Copy(character, m_RootOfSlicePieces);
  TransformEx::PlaceInParent(*m_OriginalObjCopy);
  TransformEx::CleanUpComponent(*m_OriginalObjCopy, typeid(Animator));
  // The copy also contains the effect that started this slicing; left in place, it could begin to
  // slice the copy in turn.
  for (auto* slicer : m_OriginalObjCopy->GetAllBelow<CharacterSlicerEffect>(true)) DestroyNow(slicer);
  MakeSureHide();
  BuildSliceTree(cuts, *m_OriginalObjCopy);
}

void SkinnedMeshRendererSliceSystem::BuildSliceTree(std::span<const SliceEffectData> cuts, Node& firstPiece) {
  std::map<int16_t, const SliceEffectData*> byId;
  for (const SliceEffectData& cut : cuts) {
    // A repeated id gives up the whole tree, and without a root Play just logs an error.
    if (!byId.emplace(cut.sliceID, &cut).second) return Log::Error("数据非法 重复包含ID ：{}", cut.sliceID);
  }
  m_RootNode = GrowCuts(0, std::move(byId));
  // Only the root gets its piece here; the other cuts receive theirs when the cut before them has
  // been made.
  if (m_RootNode) m_RootNode->curPieceGameObj = firstPiece;
}

Routine SkinnedMeshRendererSliceSystem::Play() {
  if (!m_RootNode || m_RootNode->slicedPerformed)
    co_return Log::Error("m_RootNode==null || m_RootNode.slicedPerformed");
  if (!m_RootNode->CalculatePlane()) co_return Log::Info("RootNode is Not Vaild");
  for (std::deque<Handle<RuntimeSliceNode>> queue{*m_RootNode}; !queue.empty(); queue.pop_front()) {
    const auto cut = queue.front();
    // The waits add up: delays of 1, 0.5 and 0.5 put the cuts at about 1, 1.5 and 2 seconds. The
    // handle is tested again afterwards, because a cut whose piece is missing may have been
    // destroyed during the wait.
    if (cut) co_await Seconds(cut->effectData.ExcuteDelay);
    if (!cut || !cut->CalculatePlane()) continue;
    cut->ExcuteSliceNode();
    queue.emplace_back(cut->slicePos.get());
    queue.emplace_back(cut->sliceNeg.get());
  }
}

void SkinnedMeshRendererSliceSystem::MakeSureHide() const {
  if (m_OriginalObj) TransformEx::HideRenderer(*m_OriginalObj);
}

void SkinnedMeshRendererSliceSystem::Revert() {
  Destroy(m_RootOfSlicePieces.Get());
  if (m_OriginalObj) TransformEx::ShowRenderer(*m_OriginalObj);
  *this = {};
}
