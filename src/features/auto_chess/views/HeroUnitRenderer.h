#pragma once
#include "base/Callback.h"
#include "features/auto_chess/views/BaseRenderer.h"

class AutoChessHeroInfoUI;
class CellModelLoadHelper;
class CommonEffect;
class GridUnit;
class HeroBehaviourCtr;
class HeroUnit;
enum class GridType;
enum class JumpType;

// A piece on the field: its model, what floats over it and how it moves. While a piece is dragged, another one of these
// shows it half transparent under the finger.
class HeroUnitRenderer : public BaseRenderer {
 public:
  HeroUnitRenderer();
  ~HeroUnitRenderer() override;

  void OnConnect(BaseUnit* data) override;
  void OnDisconnect() override;
  void OnConnectPreviewModel(HeroUnit* dragged);
  void OnDisconnectPreviewModel();
  void RefreshRenderer() override;
  void OnRendererUpdate() override;
  void OnRendererDestroy() override;

  void UpdatePosition(const Vec3& position, GridType gridType);
  void UpdatePosition(GridUnit* fromGrid, GridUnit* toGrid, bool refreshModelTransform);  // from none: it was bought
  void UpdateRotation(float angle);

  void JumpToTarget(const Vec3& targetPos, JumpType jumpType, Callback<void()> jumpEnd);
  void ShowUp(Callback<void()> end);  // hops into its place
  void Show(const std::string& animName, Callback<void()> end);

  void PlayAnimation(std::string_view anim, float speed);
  void SetAnimSpeed(float speed);
  float GetAnimationTime(std::string_view anim) const;
  bool IsCanPlayAnim() const;

  void SetModelActiveState(bool active);
  void PlayEnterFieldEffect();
  void OnUpStarBuff();
  void OnOffStarBuff();

  HeroUnit* Hero() const;  // none while it rests
  Node& ModelParent();

 private:
  void TakeLoader(Callback<void()> onLoaded);
  HeroBehaviourCtr* Motions() const;
  void LoadModel();
  void RefreshModelTransform();
  void PlaceModel(float angle);
  bool StandsOn(std::initializer_list<GridType> areas) const;
  void RefreshHeroRootInGrid();
  void ReturnToField();
  void RefreshHeroSceneUI();
  void RefreshStarEffect();
  void ToIdle();
  Routine ShowStarBuff();

  std::unique_ptr<HeroBehaviourCtr> heroCtr;
  std::unique_ptr<CellModelLoadHelper> cellModelLoadHelper;
  Handle<AutoChessHeroInfoUI> sceneUI;
  std::shared_ptr<CommonEffect> starEffect;
  Handle<Node> modelParent;
  bool isPreviewModel = false;
};
